/*
 * Declares what the hero screen needs from its source of data. The screen reads units, lists,
 * currencies and hints, asks for changes such as evolving or summoning, and hears of growth
 * through events that carry the values before and after. Narrower providers for inventory, runes
 * and tactics hang from it and may be null. ISnapshotState stands apart because
 * ITroopOverrideInfoProvider builds on it too.
 */
namespace Quarnel;

/// <summary>Navigation marks that screens leave for each other, such as "BackItemLink".</summary>
public interface ISnapshotState
{
    /// <summary>
    /// A collection that can be changed, so one screen can add a mark and another can take it away.
    /// </summary>
    ICollection<string> States { get; }
}

/// <summary>The player's units, or another player's, as the hero screen reads and changes them.</summary>
public interface IHeroInfoProvider : ISnapshotState
{
    /// <summary>
    /// Null when there is no current unit, so readers must check it.
    /// </summary>
    UIHeroInfo? CurrentUnit { get; }
    ScreenUnitType GetScreenUnitType();
    List<UIHeroSelectInfo> GetScreenUnitList(ScreenUnitType type);
    void SetScreenUnitType(ScreenUnitType type);
    bool SwitchToHero(string id, bool switchScreen);
    string? ChosenUnit { get; set; }
    void ForgetWishes();
    bool TurnBack();
    void SetHeroes(List<string> heroes);
    bool SwitchListView();
    int goldPoint { get; }
    int gemCurrency { get; }
    void ReSetUnit();
    bool isPeek();
    PeekPlayerContext? GetPeekInfo();
    /// <summary>
    /// The result may be null whatever is passed for create, so callers must check it.
    /// </summary>
    Hero? GetUnit(string id, bool create);
    UIHeroSelectInfo? GetHeroSelectInfo(string heroId);
    List<UIHeroSelectInfo> GetAllHeroInfo(bool sort, bool isGetDefault);
    List<UIHeroSelectInfo> RefreshUnitLists(bool sort, bool isGetDefault);
    List<UIHeroSkinInfo> GetCurHeroSkinList();
    /// <summary>
    /// Neither this nor SummonHero takes an id, so the unit concerned has to come from the
    /// provider's own state.
    /// </summary>
    bool EvolveHero();
    bool SummonHero();
    UIInventoryItemDetail? GetHeroStoneFrom();
    UIInventoryItemDetail? GetLastHeroStoneFrom();
    bool UpgradeAbility(string id);
    UIHeroAbilityInfo? GetAbilityInfo(string id);
    event Action<UIHeroEvolvedInfo>? onHeroEvolved;
    event Action<UIHeroChangeArtifactInfo>? onHeroChangeArtifact;
    event Action<UIHeroLevelUpInfo>? onHeroLevelUp;
    event Action<UIHeroLevelUpInfo>? onArtifactLevelUp;
    event Action<UIHeroEvolvedInfo>? onArtifactStarUp;
    event Action<string>? onHeroFocus;
    event Action? onHeroListRefresh;
    event Action<ScreenUnitType>? OnScreenTypeChange;
    bool IsLockRune { get; }
    bool IsNoticeRune { get; }
    void OpenInventory();
    void OpenTroopView();
    void OpenHeroView();
    void ChangeHeroSkin(int slot);
    IInventoryInfoProvider? InventoryInfoProvider { get; }
    IRuneInfoProvider? RuneInfoProvider { get; }
    ITacticsInfoProvider? TacticsInfoProvider { get; }

    // The battle report sends the player here with a hint of what to improve.
    bool IsDefeatHint { get; set; }
    string DefeatHintUnitId { get; set; }
    DefeatHintType HintType { get; set; }
    int ForceToTab { get; set; }
}
