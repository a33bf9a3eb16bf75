using static net.quarnel.proto.BattleMode;

namespace Quarnel;

/// <summary>What the screens tell of the armies.</summary>
public sealed partial class DeployMgr
{
    public UIArmyAbilityInfo? GetArmyAbilityInfo(int id) => GetAbilityInfo(CombatObjMgr.Instance.GetArmy(id));

    public UIArmyAbilityInfo? GetAbilityInfo(Army? army) => army == null ? null : ArmyCard.Of(army, army.GetDeployAbility());

    public List<UIBattlePlayerHeroInfo> GetArmyHeros(bool isPlayer) =>
        [.. ArmiesOf(isPlayer ? Team.TEAM_FRIEND : Team.TEAM_ENEMY).Select(ArmyCard.PortraitOf)];

    public static bool CheckArmyUnitIsBoss(string heroUnitId)
    {
        var encounter = EncounterOfBattle();
        if (string.IsNullOrEmpty(encounter)) return false;
        var unit = Encounters.Instance.GetEncounterData(encounter)?.FirstOrDefault(row => row.UnitId == heroUnitId);
        return unit is not null && (unit.IsBoss || unit.IsBossPartner);
    }

    static string? EncounterOfBattle()
    {
        switch (Combat.CurrentBattleMode)
        {
            case BATTLE_MODE_CAMPAIGN:
                return CampaignMgr.CampaignId;
            case BATTLE_MODE_DAILY_CHALLENGE:
                return MgrResDailyChallenge.GetResDailyChallenge(Combat.DailyChallengeId)?.campaignId;
            case BATTLE_MODE_WORLDBOSS:
                var boss = WorldBossMgr.Instance.campaignId;
                return MgrResWorldBossCampaign.GetWorldBossCampaign(boss)?.encounterId ?? boss;
            case BATTLE_MODE_ALLIANCE_CAMPAIGN:
                var road = AllianceCampaignMgr.Instance;
                return string.IsNullOrEmpty(road.CampaignName) ? null : road.GetResCampaignInfo()?.encounterId ?? road.CampaignName;
            default:
                return null;
        }
    }
}
