namespace Quarnel;

/// <summary>The screens and dialogs that are still to come. Until one has a layout of its own, a common one stands in, so that no tap leads nowhere.</summary>
static class ComingSoon
{
    static readonly FrozenSet<string> SCREENS =
    [
        "AbilityTree", "Alliance", "AllianceJoin", "AllianceWarMap", "AllianceWarNodeOverView", "Armory", "AwakeningTrialEditTeam",
        "BattleAllianceWarEditTeam", "BattleFortressEditTeam", "BattlePveEditTeam", "BattlePveSetup", "BattlePvpEditTeam", "BattlePvpSetup",
        "BattlePvpTestAllEditTeam", "BattleTestPvpEditTeam", "BattleToc", "BattleTocEditTeam", "Campaign", "Chest", "ChestOpen", "CombatDeploy",
        "CombatEmpty", "CombatNew", "CombatReport", "CombatReportPvp", "Credit", "DailyReward", "DefenderDeploy", "Emporium", "Hero", "HeroCouncil",
        "Inventory", "LuckTree", "Mail", "Manor", "PlayerCenter", "PlayerElement", "PvpHistory", "PvpRanking", "Quest", "RegionSelect",
        "RolCityEntrances", "RolReport", "RolSetup", "ScreenDailyChallenge", "ScreenEvent", "ScreenMapTreasure", "ScreenTV", "SiegeHistory",
        "SiegeSetup", "SingleStore", "SyntheticalEvent", "Tournament", "TournamentHeroSelect", "Trial", "TroopCouncil", "TroopOverride",
        "WorldBossRanking",
    ];

    static readonly FrozenSet<string> DIALOGS =
    [
        "(ours to name)", "AllianceRaidsBonusReward", "AllianceRecords", "AllianceWarWeeklyRewards", "ArmoryInfo", "ArmoryUpgrade", "Barrack",
        "BarrackFinishTraining", "BarrackInfo", "BarrackUpgrade", "BattleTowerSelect", "CampaignRanking", "CastleInfo", "CastleUpgrade",
        "ChatOptions", "ChestHeroRelicGain", "ChestOutOfKeys", "ChestSpellBook", "CityTheme", "CombatPause", "CombatReportStats", "Console",
        "ContinuousPurchase", "ContinuousPurchaseItem", "DailyChallengeHelp", "DialogNextVIP", "DialogSpecialEvent", "DialogVIP", "Donate", "FXTest",
        "FarmInfo", "FarmUpgrade", "FortressUpgrade", "GameThingGains", "HeroAwakenedEx", "HeroDiscuss", "HeroPreview", "HeroRelicGains",
        "HeroSummoned", "HeroSummonedEx", "HeroesPromoDialog", "InputPromoCode", "InputRecoverCode", "InputTransferCode", "InventoryInfo",
        "LackForResource", "LevelPackage", "LoginServerSelect", "MailEdit", "Maintenance", "ManaWellInfo", "ManaWellUpgrade", "MarketInfo",
        "MarketUpgrade", "MineInfo", "MineUpgrade", "MiniEvent", "MiniEventRank", "MissionComplete", "MysteryChest", "NotificationOption", "Options",
        "OutOfResource", "PVPNode", "PlayerLevelUp", "PlayerPeek", "PowerRankRreward", "PresetTeamSet", "Promotion", "PromotionHero", "PromotionNew",
        "PromotionRankItem", "PurchaseEvent", "PveRaidResult", "PvpRankingRewardTips", "PvpRankingRol", "RaidCampaign", "RandomDungeonRanking",
        "RankingSc", "RemoteAllianceUserMenu", "RemoteUserMenu", "ReplayInfo", "ReplayShare", "ResourceRecharge", "RewardReceived", "RuneAttribute",
        "RuneMutiSell", "RunePreset", "RuneSell", "RuneUpgrade", "SalePromotion", "SeasonEvent", "SelectServer", "SetPlayerName", "ShowGamerInfo",
        "ShowTransferCode", "SpecialChallengeRefresh", "SpecialItemBuy", "Store", "StoreConfirmation", "StorePackage", "StorePremium",
        "StoreRefreshConfirmation", "StreamerPerspective", "TacticSell", "TacticUpgrade", "TempleInfo", "TempleUpgrade", "TournamentReplay",
        "TournamentReward", "TroopIntroduce", "UnlockScroll", "WareHouseInfo", "WareHouseUpgrade", "WorldBossBonusReport",
    ];

    public static IEnumerable<GameUIObjects.ScreenCfg> Screens(IEnumerable<string> known) =>
        SCREENS.Except(known).Select(static name => new GameUIObjects.ScreenCfg { name = name, prefab = "screen ComingSoon" });

    public static IEnumerable<GameUIObjects.DialogCfg> Dialogs(IEnumerable<string> known) =>
        DIALOGS.Except(known).Select(static name => new GameUIObjects.DialogCfg { name = name, prefab = "dialog ComingSoon", priority = 5, doAlpha = true });
}
