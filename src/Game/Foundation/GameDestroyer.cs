using System.Collections.Immutable;

namespace Quarnel;

/// <summary>What a restart takes down: the kept objects by their names, and what every class holds for the whole process.</summary>
public static partial class GameDestroyer
{
    static readonly ImmutableArray<string> s_list =
    [
        "GameCore", "CombatRoot", "BuffManager", "BehaviorManager", "UI Root", "Launcher", "BuiltinLocalization", "ResourceMgr",
        "Gestures", "resolution_selector", "_GlobalConfig", "AudioListener", "CombatMgr", "LootMgr", "PlayerMgr", "CombatTimebase",
        "QuestMgr", "EventTriggerMgr", "GameEventMgr", "ClientContext", "LevelMgr", "AbilityManager", "CommandRunner", "StoreMgr",
        "LuckTreeMgr",
        "ManorMgr", "CampaignMgr", "CrusaderMgr", "MailMgr", "PromotionShopMgr", "PremiumShopMgr", "PlayerBuffSnapshot", "PoolManager",
        "Invoker", "FX Root", "CampaignMapSnapshot", "DailyTimer", "AllianceMgr", "AllianceCampaignMgr", "DeployMgr", "HeroViewer",
        "UnitsViewer", "Purchaser", "SiegeMgr", "DeepLinkListener", "WebPool", "BuiltinLocalization", "MemoryWarningListener",
        "WorldBossCampaignMgr", "AllianceMiniEventMgr", "TournamentMgr", "TVMgr", "SteamPurchaser", "RandomDungeonMgr", "ElementFXMgr",
        "MiniBossCampaignMgr", "StoryDialogMgr", "CinematicMgr", "SeqServer",
    ];

    public static void KillAll()
    {
        foreach (var name in s_list) Node.DestroyNow(Scene.Find(name));
    }
}
