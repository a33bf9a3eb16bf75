/*
 * Waits until the player has reached a screen, won a stop or set his name. TutorialArrival adds a
 * limit of patience to the polling of TutorialWait, so its subclasses only say what counts as
 * arrived and when there is nothing to wait for. TActionWaitPveComplete stands apart: it has no
 * limit and listens for the campaign's finish event.
 */
namespace Quarnel;

/// <summary>Until the player is where his last step leads him. If he has turned back, the lesson goes on without that.</summary>
public abstract class TutorialArrival : TutorialWait
{
    Patience m_patience;

    public override void UpdateAction()
    {
        base.UpdateAction();
        // Runs after the base check, so an arrival in this very frame ends the step without
        // spending patience.
        if (!Complete && !m_patience.Wait()) End();
    }
}

/// <summary>Until the armies of a stop can be placed.</summary>
public sealed class TActionWaitPveCombat : TutorialArrival
{
    string m_pveId = "";

    protected override bool IsEmpty => m_pveId == "";
    /// <summary>
    /// Only the placing of armies for this very stop counts; a fight already under way, or another
    /// stop, does not.
    /// </summary>
    protected override bool HasCome => ClientControl.Instance is { GameMode: GameMode.GAMEMODE_BATTLE }
        && CombatMgr.Instance is { BattleMode: BattleMode.BATTLE_MODE_CAMPAIGN, IsInDeploy: true } combat && combat.CampaignUId == m_pveId;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_pveId = sheet.GetString(tabName, "PVE ID", row, "");
}

/// <summary>Until the team for a stop can be chosen.</summary>
public sealed class TActionWaitPveEditTeam : TutorialArrival
{
    string m_id = "";

    protected override bool IsEmpty => m_id == "";
    protected override bool HasCome => ClientContext.Instance.GetStackTopType() == ContextNodeType.CampaignEditTeam && CampaignMgr.CampaignUID == m_id;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_id = sheet.GetString(tabName, "Campaign Id", row, "");
}

/// <summary>Until a stop is won, perhaps long ago.</summary>
public sealed class TActionWaitPveComplete : TutorialAction
{
    string m_id = "";

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_id = sheet.GetString(tabName, "PVE ID", row, "");

    public override void Execute()
    {
        // A stop won earlier completes the step at once, without subscribing to an event that may
        // not come again.
        if (CampaignMgr.IsCampaignFinished(m_id, false)) ActionComplete();
        else EventProviderMgr.Instance.onCampaignFinish += HandleGameEvent;
    }

    public override void Abort() => EventProviderMgr.Instance.onCampaignFinish -= HandleGameEvent;

    void HandleGameEvent(string id, int score)
    {
        // A score of 0 is a defeat, so the step keeps listening, as it does when another stop is
        // finished.
        if (score <= 0 || id != m_id) return;
        ClientContext.Instance.TutorialCampaignFix();
        // Unsubscribes before completing, so that winning the stop once more can't complete the
        // step again.
        Abort();
        ActionComplete();
    }
}

public sealed class TActionWaitPvpContext : TutorialArrival
{
    protected override bool HasCome => GameUI.IsDialogOpened("PVPNode");
}

public sealed class TActionWaitCityContext : TutorialArrival
{
    protected override bool HasCome => ClientContext.Instance.GetStackTopType() == ContextNodeType.Manor;
}

public sealed class TActionWaitPlayerNameSet : TutorialArrival
{
    protected override bool IsEmpty => HasCome;
    /// <summary>
    /// Only a player who is there and has no name yet is waited for; with no player at all the step
    /// ends.
    /// </summary>
    protected override bool HasCome => PlayerMgr.GetLocalPlayer() is not { hasSetName: false };
}
