/*
 * Shows a power figure and a list of stats in one of two grids, chosen by the awakened flag.
 * SetInfo and UpdateInfo both end in SetStats, which builds the rows and then shows the matching
 * scroll view and hides the other. The filled rows are collected in items, through which
 * HideStatsExtra reaches them later.
 */
namespace Quarnel;

/// <summary>A unit's power and all its stats.</summary>
public sealed class UIHeroStatMore : Component
{
    public Grid? grid, gridHasAwakened;
    public ScrollView? scrollview, scrollViewHasAwakened;
    public Label? powerValue;
    public Template? evolvedItemTemplate;

    readonly List<UIHeroStatEvolvedItem> items = [];
    /// <summary>
    /// SetStatItem reads this while the rows are filled, so SetInfo sets it before SetStats.
    /// UpdateInfo leaves it alone and keeps the last choice.
    /// </summary>
    bool m_isShowRating;

    public void SetInfo(int power, IList<UIHeroStatEntry> stats, bool showRate, bool awakened)
    {
        m_isShowRating = showRate;
        UpdatePowerValue(power);
        SetStats(stats, awakened);
    }

    /// <summary>Follows the unit that the hero screen shows.</summary>
    public void UpdateInfo()
    {
        // With no current unit the page keeps what it shows.
        if (PlayerSnapshot.Instance.CurrentUnit is not { } unit) return;
        UpdatePowerValue(unit.powerValue);
        SetStats(unit.stats, awakened: false);
    }

    public void UpdatePowerValue(int value) => powerValue.Write(UIUtility.NumFormat(value));

    public void SetStats(IList<UIHeroStatEntry> stats, bool awakened)
    {
        CreateHeroStatItem(stats, awakened);
        scrollview?.ResetPosition();
        scrollview.Show(!awakened);
        scrollViewHasAwakened?.ResetPosition();
        scrollViewHasAwakened.Show(awakened);
    }

    public void CreateHeroStatItem(IList<UIHeroStatEntry> stats, bool awakened)
    {
        // Cleared before the early return, so items is empty, not outdated, when the grid or the
        // template is missing.
        items.Clear();
        if ((awakened ? gridHasAwakened : grid) is not { } rows || evolvedItemTemplate is null) return;
        UIUtility.UpdateGrid(rows, evolvedItemTemplate, stats.ToList(), SetStatItem);
        rows.Enabled = true;
    }

    public void HideStatsExtra()
    {
        foreach (var item in items) item.HideStatsExtra();
    }

    void SetStatItem(Node row, UIHeroStatEntry entry)
    {
        // A row without the item component is neither filled nor remembered.
        if (row.Get<UIHeroStatEvolvedItem>() is not { } item) return;
        item.SetInfo(entry, m_isShowRating, "{0}");
        items.Add(item);
    }
}
