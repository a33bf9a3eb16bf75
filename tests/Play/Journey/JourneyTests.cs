namespace Quarnel.Tests;

/// <summary>
/// One player from the first lesson to the end of the road, by clicks alone and with nothing given: he looks at what the screens offer him.
/// docs/campaign.md says how to read what he prints.
/// </summary>
public sealed partial class JourneyTests : LessonTest
{
    readonly Diary m_diary = new();

    [Fact]
    public void From_the_first_lesson_to_Firstcut()
    {
        Game.Start();
        foreach (var stop in Enumerable.Range(1, 5).SelectMany(static chapter => Realm.Road.Stops.Select(static row => row["Name"]).Where(name => name.StartsWith($"C{chapter}_"))))
        {
            Travel(() => IsWon(stop));
            m_diary.Tell($"{stop} is won");
            if (Realm.Road.Stop(stop).Bool("Is Final")) EndChapter();
        }
    }

    static bool IsWon(string stop) => CampaignMgr.Instance is not null && PlayerMgr.GetLocalPlayer() is not null && CampaignMgr.IsCampaignFinished(stop + "_Tier1", checkStar: false);

    void EndChapter()
    {
        Game.AssertSameAfterLogin();
        m_diary.EndChapter();
    }
}
