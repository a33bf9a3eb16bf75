/*
 * Declares how a screen for troops, towers and spells selects a unit, steps back and hears of
 * growth through events. ITroopOverrideInfoProvider adds summoning and star improvement for troops
 * and, through ISnapshotState, the navigation marks that screens share.
 */
namespace Quarnel;

/// <summary>Troops, towers and spells on a screen of their own.</summary>
public interface IAuxiliaryInfoProvider
{
    bool TurnBack();
    void SelectAuxiliary(string id);
    IInventoryInfoProvider? InventoryInfoProvider { get; }
    event Action<UIHeroLevelUpInfo>? onAuxiliaryLevelUp;
    event Action<UIRankPromotedInfo>? onAuxiliaryRankUp;
    event Action? onAuxiliaryExpChanged;
    void NotifyEnterView(string id);
    event Action? onAllUpdate;
}

public interface ITroopOverrideInfoProvider : IAuxiliaryInfoProvider, ISnapshotState
{
    bool SummonTroop(string id);
    bool ImproveStar(string id);
    UIInventoryItemDetail? GetTroopStoneFrom(string troopId, bool isUnlock);
    event Action<UITroopEvolvedInfo>? onTroopEvolved;
    event Action<UIHeroSummonedInfo>? onTroopSummoned;
    void OpenTroopCouncil();
}
