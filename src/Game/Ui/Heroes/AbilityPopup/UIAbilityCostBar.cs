/*
 * Turns a number from 0 to 100 into rows of at most three pips, clearing and rebuilding the rows
 * when the cost is set to a new value.
 */
namespace Quarnel;

/// <summary>A cost as rows of pips.</summary>
public sealed class UIAbilityCostBar : Component
{
    const int ITEM_PER_ROW = 3, MOST = 100;

    /// <summary>Rows of one, two and three pips.</summary>
    public Template[] rows = [];
    public Grid? grid;

    int m_cost;

    public int cost
    {
        get => m_cost;
        set
        {
            if (value == m_cost) return;
            m_cost = Math.Clamp(value, 0, MOST);
            Rebuild();
        }
    }

    void Rebuild()
    {
        grid ??= Node.Get<Grid>();
        QUtility.ClearChildren(Node);
        // Cost 5 makes rows[2], then rows[1]; cost 0 makes none. The templates must therefore
        // stand in order of one, two and three pips.
        for (var left = m_cost; left > 0; left -= ITEM_PER_ROW) rows[Math.Min(left, ITEM_PER_ROW) - 1].Make(Node);
        grid?.Reposition();
    }
}
