/*
 * Writes an ability's name, level, text and energy cost, then one line for each further level.
 * Arrange is called last, because showing and hiding lines changes the height of the table it lays
 * out.
 */
namespace Quarnel;

/// <summary>An ability in full, with what each of its levels adds.</summary>
public sealed class UIHeroAbilityDetailPanel : Component
{
    /// <summary>
    /// The first entry of levelStats belongs to level 2.
    /// </summary>
    const int FULL_ENERGY = 50, LEVEL_OF_FIRST_LINE = 2;

    public Label? labelSkillName, labelLevel, labelDescription;
    public Label[] labelLevelStats = [];
    public Table? skillLabelsRoot;
    public ScrollView? scrollView;
    public UIEnergyGrid? energyGrid;
    public UIHeroAbilityInfo? m_info;

    public void SetInfo(UIHeroAbilityInfo? info)
    {
        if (info is null) return;
        m_info = info;
        // The description may be a key or ready text; text without a translation is shown
        // unchanged.
        labelDescription.Write(UIUtility.HasLocal(info.description) ? UIUtility.GetLocal(info.description) : info.description);
        UIUtility.SetLocal(labelSkillName, info.displayName);
        labelLevel.Show(info.level > 0);
        labelLevel.Write(UIUtility.GetLocal("LEVEL_WITH_COLON") + info.level);

        energyGrid?.Total = FULL_ENERGY;
        energyGrid?.UpdateCurrent(info.energyCost, fillEffect: false);
        energyGrid.Show(info.energyCost > 0);
        if (labelLevelStats.Length == 0) return;

        foreach (var (index, line) in labelLevelStats.Index())
        {
            // Labels beyond the list are hidden: of five labels with three entries, the first
            // three remain. Entries beyond the labels are not shown.
            line.Show(index < info.levelStats.Count);
            if (index >= info.levelStats.Count) continue;
            // Index 0 stands for level 2. For an ability at level 3, the lines of levels 2 and 3
            // are white and that of level 4 is grey.
            var level = index + LEVEL_OF_FIRST_LINE;
            line.Text = $"Lv.{level}: {info.levelStats[index]}";
            line.Color = info.level < level ? UIUtility.GREY : UIUtility.WHITE;
        }
        Call(nameof(Arrange));
    }

    void Arrange()
    {
        skillLabelsRoot?.Reposition();
        scrollView?.ResetPosition();
    }
}
