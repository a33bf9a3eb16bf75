/*
 * Fills the popup with the hero's name, its power before and after, and one row for each stat,
 * built by SnapshotUtility.
 */
namespace Quarnel;

/// <summary>What a new star has brought.</summary>
public sealed class UIHeroStatEvolved : Component
{
    public Label? labelName, powerOld, powerNew;
    public Grid? grid;
    public Template? evolvedItemTemplate;
    public Button? buttonClose;

    public void SetInfo(UIHeroEvolvedInfo? info)
    {
        if (info?.stats is null) return;
        UIUtility.SetLocal(labelName, info.name);
        powerOld.Write(info.powerOld.ToString());
        powerNew.Write(info.powerNew.ToString());
        // Name and power are already written, so they show even without a grid.
        if (grid == null) return;

        QUtility.ClearChildren(grid.Node);
        foreach (var stat in info.stats) SnapshotUtility.CreatHeroStatItem(stat, grid.Node, evolvedItemTemplate);
        grid.Reposition();
    }
}
