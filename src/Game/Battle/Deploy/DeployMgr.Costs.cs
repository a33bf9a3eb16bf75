using static net.quarnel.proto.BattleMode;

namespace Quarnel;

/// <summary>What the battle will cost, and whom it is against.</summary>
public sealed partial class DeployMgr
{
    public int thingCost => Combat.CurrentBattleMode switch
    {
        BATTLE_MODE_CAMPAIGN => CampaignCost(),
        BATTLE_MODE_PVP => 1,
        BATTLE_MODE_DUNGEON => DungeonCost(),
        BATTLE_MODE_RANDOM_DUNGEON => RandomDungeonMgr.Instance.FoodCost,
        BATTLE_MODE_EVENT => MgrResEventBoss.GetInfo(Combat.CampaignName)?.foodCost ?? 0,
        BATTLE_MODE_DAILY_CHALLENGE => DailyChallengeProvider.s_lastDailyChallengeProvider?.CostNum ?? 0,
        BATTLE_MODE_SPECIAL_CHALLENGE => SpecialChallengeMgr.FoodCost,
        BATTLE_MODE_AWAKENING => TrialCost(),
        BATTLE_MODE_WORLDBOSS => WorldBossMgr.Instance.GetFoodCost(),
        BATTLE_MODE_ALLIANCE_CAMPAIGN => AllianceMgr.Instance.GetInprocessCampaignFoodCost(),
        _ => 0,
    };

    public GameThing thingType => isDefendDeploy ? GameThing.GameNone : Combat.CurrentBattleMode switch
    {
        BATTLE_MODE_PVP => Combat.IsTestBattle || Combat.IsPvpTestAll ? GameThing.GameNone : GameThing.GamePvpTicket,
        BATTLE_MODE_DAILY_CHALLENGE => FoodIf(DailyChallengeProvider.s_lastDailyChallengeProvider?.IsOwnChallenge() == false),
        BATTLE_MODE_SPECIAL_CHALLENGE => GameThing.GameFoodCurrency,
        _ => FoodIf(thingCost != 0),
    };

    /// <summary>Below 0 where none is shown.</summary>
    public int enemyPower
    {
        get
        {
            if (Combat.CurrentBattleMode != BATTLE_MODE_PVP) return -1;
            var heroes = isDefendDeploy ? Combat.PlayerHeroes : Combat.EnemyHeroes;
            return heroes?.Sum(static hero => hero?.memHero?.power ?? 0) ?? 0;
        }
    }

    static GameThing FoodIf(bool isPaid) => isPaid ? GameThing.GameFoodCurrency : GameThing.GameNone;

    /// <summary>Stops are known by their plain name; the record of one by the name with its tier.</summary>
    static int CampaignCost()
    {
        var playCount = CampaignMgr.GetRecord(Combat.CampaignUId)?.playCount ?? 0;
        return CampaignMgr.GetResCampaignInfo(Combat.CampaignName)?.GetFoodCost(playCount, Combat.CampaignTier) ?? 0;
    }

    static int DungeonCost()
    {
        return DungeonMgr.GetDungeonTier(Combat.RealmId) is { } tier ? DungeonMgr.GetFoodCost(DungeonMgr.Instance[tier.defId]) : 0;
    }

    static int TrialCost()
    {
        var tryCount = AwakeningMgr.GetAwakeningTrialById(Combat.AwakeningId)?.tryCount ?? 0;
        return MgrResAwakeningTrial.GetAwakeningTrial(Combat.CampaignName)?.GetFoodCost(tryCount) ?? 0;
    }
}
