namespace Quarnel;

public enum TTCanUpgradeResult { YES, MAX_LEVEL, LACK_TALENT_POINT, ERROR }

/// <summary>What the Star Garden shows and does.</summary>
public interface IPlayerHeroArchetypeTreeInfoProvider
{
    List<Element> GetAllElements();
    List<PlayerElementInfo>? GetPlayerHeroArchetypeTreeInfo(Element element);
    string? GetHeroElementName(Element element);
    string? GetHeroElementIcon(Element element);
    long GetReaminingTime();
    int GetResetCost();
    void Reset();
    void UpgradeAbility(Element element, string? id);

    /// <param name="prevCostTalentPoint">Spent already, but perhaps still in the purse.</param>
    TTCanUpgradeResult CanUpgrade(string? elementId, int prevCostTalentPoint);
}
