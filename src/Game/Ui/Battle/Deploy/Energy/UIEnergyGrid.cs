namespace Quarnel;

/// <summary>Energy as a row of cells. Each has a child "energy_fill", and may have one called "effect".</summary>
public sealed class UIEnergyGrid : Component
{
    /// <summary>Energy in a cell.</summary>
    public const int ENERGY_DIVIDER = 10;

    // The picture has a margin: between these shares of it, the cell goes from empty to full.
    const float SPRITE_FILL_AMOUNT_MIN = 0.15f, SPRITE_FILL_AMOUNT_MAX = 0.94f, SPRITE_FILL_AMOUNT_MAX_COMPARE = 0.93f;

    public List<Node> items = [];
    public Grid? gridItem;

    /// <summary>Covers what is lacking.</summary>
    public Sprite? fillSprite;

    float m_current = -1;

    public float Total
    {
        get;
        set
        {
            if (field == value) return;
            field = Math.Clamp(value, 0, ENERGY_DIVIDER * items.Count);
            for (var i = 0; i < items.Count; i++) items[i].Active = ENERGY_DIVIDER * i < field;
            gridItem?.Reposition();
        }
    } = -1;

    /// <summary>Reads what lies over the cells; writing moves only the cover.</summary>
    public float Current
    {
        get => m_current;
        set
        {
            value = Math.Clamp(value, 0, MathF.Max(Total, 0));
            if (value != m_current) fillSprite?.FillAmount = 1 - value;
        }
    }

    public void UpdateCurrent(float target, bool fillEffect)
    {
        for (var i = 0; i < items.Count && items[i].Active; i++) SetItemDirectly(items[i], target - ENERGY_DIVIDER * i);
        m_current = target;
    }

    public static void SetItemDirectly(Node cell, float value)
    {
        if (cell.Child("energy_fill") is not { } fill) return;
        fill.Active = value > 0;
        if (value <= 0)
        {
            foreach (var tween in TweensOf(cell)) tween.Reset();
            return;
        }
        if (fill.Get<Sprite>() is not { } sprite) return;
        var wasFull = sprite.FillAmount >= SPRITE_FILL_AMOUNT_MAX_COMPARE;
        sprite.FillAmount = float.Lerp(SPRITE_FILL_AMOUNT_MIN, SPRITE_FILL_AMOUNT_MAX, MathF.Min(value / ENERGY_DIVIDER, 1));
        if (wasFull || sprite.FillAmount < SPRITE_FILL_AMOUNT_MAX_COMPARE) return;
        foreach (var tween in TweensOf(cell)) tween.Play();
    }

    static IEnumerable<WidgetTween> TweensOf(Node cell) =>
        cell.GetAll<WidgetTween>().Concat(cell.Child("effect")?.GetAll<WidgetTween>() ?? []);
}
