namespace Quarnel.Tests;

/// <summary>Takes the road by clicks alone. Whoever derives from him has a temper of his own.</summary>
public abstract partial class Traveller : LessonTest
{
    private protected readonly Diary m_diary = new();

    protected static bool IsWon(string stop) =>
        CampaignMgr.Instance is not null && PlayerMgr.GetLocalPlayer() is not null && CampaignMgr.IsCampaignFinished(stop + "_Tier1", checkStar: false);

    protected void Wait(TimeSpan time)
    {
        Game.Pass(time);
        m_diary.NoteWait(time);
    }
}
