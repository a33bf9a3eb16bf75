/*
 * Pairs each ability with the new level at the same index and makes a grid row for each one that
 * rose, such as from 3 to 4.
 */
namespace Quarnel;

public readonly record struct AbilityUpgradeStruct(string icon, int fromLv, int toLv);

/// <summary>Lists the abilities that have risen.</summary>
public sealed class UIHeroAbilityUpgradeInfoPanel : Component
{
    public Template itemRoot = null!;
    public Grid grid = null!;
    public TweenAlpha? tweeenAlpha;

    public void OnOpen(IReadOnlyList<UIHeroAbilityInfo?> oldInfos, IReadOnlyList<int> newLvs)
    {
        var risen = new List<AbilityUpgradeStruct>();
        // Zip stops at the shorter list. A null ability gives a null level, whose comparison is
        // false, so it gets no row.
        foreach (var (ability, level) in oldInfos.Zip(newLvs))
            if (ability?.level < level) risen.Add(new(ability.icon, ability.level, level));
        UIUtility.UpdateGrid(grid, itemRoot, risen, static (row, info) => row.Get<UIAbilityUpPanelItem>()?.SetContent(info));
    }
}
