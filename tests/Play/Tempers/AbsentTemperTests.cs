namespace Quarnel.Tests;

/// <summary>He does as he is told, but wherever he comes for the first time he is called away.</summary>
public sealed class AbsentTemperTests : Temper
{
    const int SOME_MINUTES = 3 * 60 * FRAMES_A_SECOND;

    static readonly TimeSpan AFTER_MIDNIGHT = TimeSpan.FromSeconds(2);

    readonly HashSet<string> m_known = [];
    string m_time = "";

    [Theory(Explicit = true)]
    [InlineData("minutes")]
    [InlineData("hours")]
    [InlineData("night")]
    [InlineData("month")]
    public void Whoever_is_called_away(string time)
    {
        m_time = time;
        Game.Start();
        Live();
    }

    static string Moment =>
        string.Join('/', GameUI.CurrentScreen, GameUI.GetCurDialogName(), Current, IsLed, CombatMgr.Instance?.State, CombatMgr.Instance?.BattleMode);

    protected override void Act()
    {
        if (m_known.Add(Moment)) GoAway();
        else Obey();
    }

    void GoAway()
    {
        Note($"  goes away from {Moment}");
        var now = QUtility.UserNow;
        switch (m_time)
        {
            case "minutes": Game.Step(SOME_MINUTES); break;      // he leaves the game running
            case "hours": Wait(TimeSpan.FromHours(5)); break;
            case "night": Wait(now.Date.AddDays(1) - now + AFTER_MIDNIGHT); break;
            case "month": Wait(TimeSpan.FromDays(31)); break;
        }
        ForgetErrors("GameCore.CheckTimescale");        // the game's own time has stood still
        ComeBack();
        Game.Step(60);
    }
}
