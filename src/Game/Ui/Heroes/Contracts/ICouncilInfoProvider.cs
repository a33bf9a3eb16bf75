/*
 * Declares what the hero council reads and does: lists of locked and unlocked units, summoning,
 * navigation, and an event that calls for an update.
 */
namespace Quarnel;

/// <summary>The hero council.</summary>
public interface ICouncilInfoProvider
{
    IReadOnlyCollection<UIHeroCouncilInfoUnlocked> GetUnlockedHeroes();
    IReadOnlyCollection<UIHeroCouncilInfoUnlocked> GetUnlockedTroops();
    IReadOnlyCollection<UIHeroCouncilInfoLocked> GetLockedHeroes();
    ScreenUnitType GetScreenUnitType();
    void SummonHero(string id);
    void OpenInventory();
    void TurnBack();
    event Action? onForceUpdate;
}
