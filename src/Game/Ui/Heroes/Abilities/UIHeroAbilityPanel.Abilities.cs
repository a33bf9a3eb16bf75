/*
 * Fills a fixed set of items with the abilities of the current unit and marks the one picked.
 * SetSkillInfo reads curUnit for the unit's type and the number of places, so the unit must be set
 * before it is called; without a unit all items are hidden.
 */
namespace Quarnel;

/// <summary>The row of abilities, which other screens use by itself.</summary>
public sealed partial class UIHeroAbilityPanel
{
    const int HERO_ABILITIES = 3;

    public UIHeroAbilityPanelItem[] abilityItems = [];
    public Node? abilitiesRoot;
    public Grid? itemGrid;
    public List<UIHeroAbilityInfo> m_abilities = [];

    /// <summary>
    /// The smaller of the items at hand and what the class allows: a hero with 2 items gets 2, a
    /// troop with 3 gets 1.
    /// </summary>
    int AbilityPlaces => Math.Min(abilityItems.Length, curUnit?.unitClass switch
    {
        UnitClass.HERO => HERO_ABILITIES,
        UnitClass.TROOP or UnitClass.STRUCTURE or UnitClass.SPELL => 1,
        _ => 0,
    });

    /// <summary>
    /// Only keeps the list; SetSkillInfo draws it.
    /// </summary>
    public void Init(List<UIHeroAbilityInfo> abilities) => m_abilities = abilities;

    /// <param name="isActive">False draws the icons grey.</param>
    public void SetSkillInfo(List<UIHeroAbilityInfo> abilities, bool isActive)
    {
        m_abilities = abilities;
        var type = curUnit?.unitType ?? UnitType.UNIT_NONE;
        // Filtered before counting, so an ability that cannot be shown takes no place from a later
        // one.
        var shown = abilities.Where(ability => HeroDef.IsAbilityCanShow((AbilitySlot)ability.slot, type)).Take(AbilityPlaces).ToList();
        foreach (var (index, item) in abilityItems.Index())
        {
            item.Node.Active = index < shown.Count;
            if (!item.Node.Active) continue;
            item.SetInfo(shown[index]);
            item.labelLevel.Show(shown[index].slot != (int)AbilitySlot.AS_Command);
            UIUtility.SetIconGray(item.icon, isActive ? 0 : 2);
            // The items are reused, so a mark from the previous unit must go.
            item.SetSelected(false);
        }
        itemGrid?.Reposition();
    }

    public void SetSkillItemSelected(UIHeroAbilityInfo? info)
    {
        if (info is null) return;
        // Compared by name, so an info object from another list still finds its item.
        foreach (var item in abilityItems) item.SetSelected(item.m_info?.name == info.name);
    }

    public void ShowAddButtons(bool inShow)
    {
        foreach (var item in abilityItems) item.ShowAddButton(inShow);
    }

    public void HandleOnPopInfoClose()
    {
        foreach (var item in abilityItems) item.SetSelected(false);
    }

    public void HandleOnPopInfoDisable()
    {
        abilityWindow?.IsPlaying = false;
        abilityWindow.Show(false);
    }
}
