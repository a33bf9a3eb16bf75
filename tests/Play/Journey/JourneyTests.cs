namespace Quarnel.Tests;

/// <summary>
/// One player from the first lesson to the end of the road, by clicks alone and with nothing given: he looks at what the screens offer him.
/// "tests/Play/journey" shows what he writes down.
/// </summary>
public sealed partial class JourneyTests : LessonTest
{
    readonly Diary m_diary = new();

    /// <summary>He needs some minutes, so he plays only when asked.</summary>
    [Fact(Explicit = true)]
    public void From_the_first_lesson_to_Firstcut()
    {
        Game.Start();
        foreach (var stop in Realm.Road.Stops)
        {
            Travel(() => IsWon(stop["Name"]));
            if (stop.Bool("Is Final")) EndChapter();
        }
    }

    static bool IsWon(string stop) => CampaignMgr.Instance is not null && PlayerMgr.GetLocalPlayer() is not null && CampaignMgr.IsCampaignFinished(stop + "_Tier1", checkStar: false);

    void EndChapter()
    {
        Game.AssertSameAfterLogin();
        m_diary.EndChapter();
    }
}
