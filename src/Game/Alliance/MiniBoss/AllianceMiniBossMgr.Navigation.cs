/*
 * Opens the set-up, team and ranking screens of the house's boss and holds the snapshot handed to
 * each. The set-up and ranking snapshots are made once and used again, while the team's is made
 * anew at each opening.
 */
using static Quarnel.ContextNodeType;

namespace Quarnel;

/// <summary>The ways to the boss's screens.</summary>
public sealed partial class AllianceMiniBossMgr
{
    public AllianceMiniBossSetupSnapshot? setupSnapshot { get; private set; }
    public AllianceMiniBossEditTeamSnapshot? editTeamSnapshot { get; private set; }
    public AllianceMiniBossRankSnapshot? rankRnapshot { get; private set; }

    public void OpenSetup()
    {
        // Without an active boss nothing opens. The realm is asked instead, and its answer only
        // refreshes the data, so the player has to open the screen again.
        if (!GetMiniBossActive())
        {
            ReqUpdate();
            return;
        }
        setupSnapshot ??= new();
        ClientContext.Instance.SwitchIn(BattleSetupScreen, new()
        {
            Snapshot = setupSnapshot, BI = "alliance_miniboss_campaign_setup", DoTrans = false,
        });
    }

    public bool CheckFoodEnoughToBattle()
    {
        if (CampaignInfo is not null) return SideBattle.DemandFood(GetFoodCost(), "screen_alliance_miniboss_campaign_setup_enter_check");
        Log.Error("not found alliance mini campaign res to check food before edtiteam");
        return false;
    }

    public AllianceMiniBossEditTeamSnapshot? CheckForEnterEditTeam() => CheckFoodEnoughToBattle() ? new() : null;

    public bool OpenEditTeam()
    {
        // Null when there is no campaign or the demand for food is not met; then no screen opens,
        // yet the answer is still true.
        editTeamSnapshot = CheckForEnterEditTeam();
        if (editTeamSnapshot is not null) ClientContext.Instance.SwitchIn(CampaignEditTeam, new()
        {
            Snapshot = editTeamSnapshot, BI = "screen_mini_boss_setup",
        });
        return true;
    }

    public bool OpenScreenRanking()
    {
        // Subscribing belongs to the making: done at each opening, it would notify the screen once
        // more for every visit.
        if (rankRnapshot is null)
        {
            rankRnapshot = new();
            OnRankUpdate += rankRnapshot.OnUpdate;
        }
        ClientContext.Instance.SwitchIn(WorldBossRanking, new() { Snapshot = rankRnapshot, BI = "screen_worldboss_ranking_btn_enter" });
        return true;
    }
}
