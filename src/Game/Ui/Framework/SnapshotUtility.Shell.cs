/*
 * Answers for rewards, heroes, abilities, runes and artifacts with fixed results that depend on no
 * game state. Only the two set lookups use their argument, which they copy into the new object.
 * The return type tells a caller what to expect: nullable results are null, lists are empty and
 * texts are empty, while the others are new objects or plain numbers. Nothing here changes an
 * argument or keeps anything between calls.
 */
namespace Quarnel;

public static partial class SnapshotUtility
{
    /// <summary>
    /// The reward is left untouched, and the result is 0 with or without one.
    /// </summary>
    public static int GtToCombatReward(GameThingInfo? info, UIGameThingInfo? reward, Player? player = null, bool playerIsUpdated = false) => 0;
    /// <summary>
    /// Null even for a positive count, so a caller has to check before using the thing.
    /// </summary>
    public static GameThingInfo? GameThingGen(int count, string drop) => null;
    public static string GetIconStrFromGameThing(GameThing type) => "";
    /// <summary>
    /// Both overloads give a new empty list, which a caller can walk through without a null check.
    /// </summary>
    public static List<UIGameThingInfo> GetCombatRewardsFromLoots(List<string> lootTables, bool makeCount, bool sort) => [];
    public static List<UIGameThingInfo> GetCombatRewardsFromLoots(string lootTable, bool makeCount, bool sort) => [];
    public static UICombatRewardDetail? GetRewardDetail(string? id) => null;
    /// <summary>
    /// Unlike the loot lists above this is null, not empty, so it needs a check before a loop.
    /// </summary>
    public static List<UIGameThingInfo>? GetLevelUpRewards(int oldLevel, int level) => null;
    public static string GetCampaignDropRateLocTag(int rate) => "";
    public static UIResTipsInfo? GetResRateTips(ResourceType resType) => null;

    /// <summary>
    /// Never null: both hero tips come as a new object with its default values.
    /// </summary>
    public static UIBattlePveHeroInfo CreateHeroTipsInfo(string heroId) => new();
    public static UIBattlePveHeroInfo GetHeroTips(string heroId, bool inAllianceView = false) => new();
    public static UIHeroPreviewInfo? GetHeroPreviewInfo(string id, int star = 0, int[]? abilityLevels = null) => null;
    public static UIBattlePlayerHeroInfo? CreateUIBattlePvePlayerHeroInfo(HeroItemStatus status, string name, int level, int star, int skinSlot, float hpRate,
        string? awakeningType, string? bestAwakeningType) => null;
    public static UIBattlePlayerHeroInfo? CreateUIBattlePvePlayerHeroInfo(HeroItemStatus status, MemHero hero, bool isPlayerSelf, float hpRate) => null;
    /// <summary>
    /// Both overloads accept a null team and give 0 for it, as for any other.
    /// </summary>
    public static int CalcLocalTeamPower(List<string>? team) => 0;
    public static int CalcLocalTeamPower(List<TeamHeroInfo>? team) => 0;
    public static UIHeroItemDetailInfo? CreatAuxiliaryTipsInfo(string id, UnitType type, bool owner, int abilityId) => null;
    public static List<UIHeroStatEntry> GetStatsList(Hero hero) => [];
    /// <summary>
    /// No node is made under the parent, and the template is not used.
    /// </summary>
    public static Node? CreateUIHeroItem(UIBattlePlayerHeroInfo h, Template? template, Node parent, bool isReserver, bool clickable, bool pressable, bool draggable,
        HeroItemStatus status, bool iconIs3D) => null;
    public static UIHeroStatEvolvedItem? CreatHeroStatItem(UIHeroStatChangedEntry stat, Node parent, Template? template) => null;
    public static UIHeroStatEvolvedItem? CreatHeroStatItem(UIHeroStatEntry stat, Node parent, Template? template) => null;

    /// <summary>
    /// The overloads that take an ability's id give a new object; those below that start from a
    /// hero's slot or an artifact give null.
    /// </summary>
    public static UIHeroAbilityInfo CreatAbilityInfo(string abilityId, int level, Hero? hero) => new();
    public static UIHeroAbilityInfo CreatAbilityInfo(string abilityId, int level, Artifact artifact) => new();
    public static UIHeroAbilityInfo? CreatAbilityInfo(Hero? hero, int slot) => null;
    public static UIHeroAbilityInfo? CreateSynerAbilityInfo(Hero? hero) => null;
    public static UIHeroAbilityInfo? CreatArtifactAbilityInfo(ArtifactDef? artifactDef) => null;
    public static UIHeroAbilityInfo? CreatArtifactAbilityInfo(Artifact? artifact, Hero owner) => null;
    public static string GetAbilityDes(string abilityId, int level, Hero? hero) => "";

    public static UIRuneItemInfo? GetRuneItemInfo(Rune? rune) => null;
    public static UITacticsItemInfo? GetTacticItemInfo(Tactics? tactics) => null;
    /// <summary>
    /// The name of the set is the one field filled in, here and in the tactics lookup below; each
    /// call makes its own object.
    /// </summary>
    public static UIRuneSetInfo GetRuneSetInfo(string set) => new() { set = set };
    public static UITacticsSetInfo GetTacticsInfo(string set) => new() { set = set };
    public static string FormatedRuneAttrStat(RuneStatsDef statsDef, float value, bool isPercent, bool isUnbind) => "";
    public static string FormatedRuneAttackSpeedStat(RuneStatsDef statsDef, int qty, int currentQty, bool bind) => "";
    /// <summary>
    /// The result is -1 for every rank, so it must not be used as an index or an amount unchecked.
    /// </summary>
    public static int ReadAddRuneNewBonus(int colokRankTo) => -1;

    /// <summary>
    /// Only the class is set, also by name below; SetUnitBlockMask draws that class with the square
    /// block.
    /// </summary>
    public static UIBattlePveHeroInfo GetArtifactTips(int id) => new() { unitClass = UnitClass.ARTIFACT };
    public static UIBattlePveHeroInfo GetArtifactDefaultTips(string name) => new() { unitClass = UnitClass.ARTIFACT };
    public static UIHeroPreviewInfo? GetArtifactPreviewInfo(string artifactId, int star = 0, int[]? abilityLevels = null) => null;
    /// <summary>
    /// Empty, as GetStatsList is for a hero.
    /// </summary>
    public static List<UIHeroStatEntry> GetArtifactStatsEntry(Artifact artifact) => [];
}
