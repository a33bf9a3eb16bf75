namespace Quarnel;

public sealed partial class AllianceMgr
{
    /// <summary>One that is just opening or closing lets nobody leave.</summary>
    const float SECONDS_FOR_A_DIALOG = 0.5f;

    /// <summary>Forgets what the screens were filled with. Whether the player has an alliance stands in himself.</summary>
    public void Close()
    {
        m_allianceList = null;
        m_alliance = null;
        m_applicationList = null;
        m_guardians = null;
        guardiansHireable = null;
        m_leaderBoardCache = null;
        m_warLeaderBoardCache = null;
        contextChapterId = "";
    }

    public bool TurnBack()
    {
        Close();
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        return true;
    }

    public bool JoinTurnBack() => TurnBack();

    /// <summary>From the list of houses to the player's own, or the other way: who has the one needs the other no more.</summary>
    public void TurnOver(ContextNodeType place, string context)
    {
        Close();
        ClientContext.Instance.SwitchOver(place, new() { Snapshot = this, BI = context });
    }

    public static void OpenAllianceMain(string context) =>
        ClientContext.Instance.SwitchInWhenIdle(ContextNodeType.AllianceMain, new() { Snapshot = Instance, BI = context });

    public static void OpenAlliancejoin(string context) =>
        ClientContext.Instance.SwitchInWhenIdle(ContextNodeType.AllianceJoin, new() { Snapshot = Instance, BI = context });

    /// <summary>One who has just been put out has nothing left to do there.</summary>
    public void BeKicked()
    {
        var choosesForTheHeath = GameUI.CurrentScreen == "BattlePveEditTeam" && ClientContext.Instance.HasNodeInStack(ContextNodeType.AllianceWarMap);
        if (!choosesForTheHeath && GameUI.CurrentScreen is not ("Alliance" or "AllianceWarMap")) return;
        if (!GameUI.IsIdle)
        {
            Call(nameof(BeKicked), SECONDS_FOR_A_DIALOG);
            return;
        }
        GameUI.CloseDialogs();
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor);
    }
}
