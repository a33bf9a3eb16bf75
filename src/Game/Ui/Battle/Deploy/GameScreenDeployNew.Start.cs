/*
 * Handles starting a battle and leaving the deploy, and reports battle starts to analytics. Start
 * and back ask ButtonMgr first, and the provider finishes the deploy or turns back only if the
 * button is allowed. ReloadDeploy stays on the deploy and only refreshes it.
 */
namespace Quarnel;

/// <summary>The ways out of a deploy.</summary>
public partial class GameScreenDeployNew
{
    void HandleOnButtonStartClick()
    {
        if (m_deployInfoProvoider is not { } provider) return;
        if (ButtonMgr.Instance.NotifyButtonActivate("CombatStart")) provider.FinishDeploy();
        Guard.Call(provider, TracePlayStarts);
    }

    void HandleOnButtonBackClick()
    {
        // The provider is tested first, so ButtonMgr hears nothing of the click when there is
        // none.
        if (m_deployInfoProvoider is { } provider && ButtonMgr.Instance.NotifyButtonActivate("ExitDeploy")) provider.TurnBack();
    }

    /// <summary>The ability's pop-up sends this when an artifact has been changed.</summary>
    public void ReloadDeploy() => DeployReload.Run();

    static void TracePlayStarts(ICombatDeployInfoProvider provider)
    {
        var combat = CombatMgr.Instance;
        // A campaign battle without a campaign name is not reported.
        if (combat.BattleMode == BattleMode.BATTLE_MODE_CAMPAIGN && string.IsNullOrEmpty(combat.CampaignName)) return;
        var isPvp = combat.IsPvP;
        // Both energy keys are sent, and the one that does not apply holds -1: a PvP battle
        // costing 5 sends pvp_energy_used 5 and pve_energy_used -1.
        QBi.TraceEvent("play_starts", new Dictionary<string, string>
        {
            ["play_id"] = PlayerMgr.GetLocalPlayer()?.m_userId ?? "",
            ["is_pvp"] = isPvp.ToString(),
            ["mode"] = combat.BattleMode.ToString(),
            ["defender_id"] = combat.OpponentId ?? "",
            [isPvp ? "pvp_energy_used" : "pve_energy_used"] = provider.thingCost.ToString(),
            [isPvp ? "pve_energy_used" : "pvp_energy_used"] = "-1",
            ["map_name"] = combat.CampaignUId ?? "",
            ["mission_number"] = (combat.Kind.MissionNumber ?? 0).ToString(),
            ["mastery_number"] = combat.CampaignTier.ToString(),
            ["is_revenge"] = combat.IsRevenge.ToString(),
        });
    }
}
