/*
 * Holds the three ways on from a normal report: retry through the team editor, repeat at once, or
 * go forward. Retry and Repeat serve the campaign only and first ask whether there is food enough.
 * TurnForward is guarded by the base lock and hands the choice of place to LeadOn, which derived
 * reports override, often by way of Leave.
 */
namespace Quarnel;

/// <summary>The ways out of the report.</summary>
public partial class CombatReportNormalSnapshot
{
    public override void Retry()
    {
        if (!IsCampaign) Log.Error($"Normal Battle Snapshot Not allow retry in this BattleMode {battleMode}");
        else if (CampaignMgr.CheckFoodEnoughToBattleOrBan())
        {
            ClientContext.Instance.SwitchOutParam(
                new() { Trigger = ContextNodeType.CampaignEditTeam, BI = "screen_pvereport_btn_retry", Snapshot = null });
        }
    }

    public override void Repeat()
    {
        if (!IsCampaign)
        {
            Log.Error("should not allow other types tap repeat function");
            return;
        }
        if (!CampaignMgr.CheckFoodEnoughToBattleOrBan()) return;
        // A second tap while the first request is still awaited must not start another battle.
        if (QNetworkClient.IsAwaited(MessageId.MSG_COMBAT_INIT_REQ)) return;
        // The team has to be cleared and saved before the request goes out, or the battle would be
        // asked for with guardians still listed.
        DismissGuardians(CampaignMgr.TeamType);
        CombatMessage.SendCampaignCombatInitReq(CampaignMgr.CampaignId, CampaignMgr.Instance.EncounterTier);
    }

    public override void TurnForward()
    {
        if (!TakeTurnForwardLock()) return;
        LeadOn();
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatResultConfirm);
    }

    /// <summary>To where the battle was begun.</summary>
    protected virtual void LeadOn()
    {
        CampaignMgr.Instance.SetBackFromReport();
        ClientContext.Instance.SwitchOutToRegions("");
    }

    /// <summary>
    /// For overrides of LeadOn: sets the same mark for the way back as the default does, then
    /// switches to the place given.
    /// </summary>
    protected static void Leave(ContextParams way)
    {
        CampaignMgr.Instance.SetBackFromReport();
        ClientContext.Instance.SwitchOutParam(way);
    }

    /// <summary>A guardian is hired for one battle. The realm fights with the team that it has been told of.</summary>
    static void DismissGuardians(BattleTeamType type)
    {
        // Without a local player or a team of this type there is nothing to clear, and Repeat goes
        // on to its request.
        if (PlayerMgr.GetLocalPlayer()?.Teams is not { } teams || teams.GetTeam(type, null) is not { } team) return;
        team.ClearGuardians();
        teams.UpdateBattleTeams(type, team, save: true, null);
    }
}
