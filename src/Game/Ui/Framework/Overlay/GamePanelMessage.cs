/*
 * Stacks messages: Append lifts those that show and begins the new one, or restarts a text that is
 * still visible. OnFrame moves items that went inactive from m_items to m_cache, and TakeItem uses
 * those before it makes another.
 */
namespace Quarnel;

/// <summary>Short messages that push the older ones out of their place and fade.</summary>
public sealed class GamePanelMessage : Component
{
    public Node? root;
    public Template? messagePrefab;
    public float spacing = 50;

    readonly Queue<UIMessageItem> m_cache = [];
    readonly List<UIMessageItem> m_items = [];      // those that show, oldest first

    public void Append(string msg, float duration, Vector4 color)
    {
        if (m_items.Find(shown => shown != null && shown.Node.Active && shown.label?.Text == msg) is { } same)
        {
            // Put back after Begin, so a repeated text keeps its place in the stack.
            var place = same.Node.LocalPosition;
            same.Begin(msg, duration, color);
            same.Node.LocalPosition = place;
            return;
        }
        if (TakeItem() is not { } item) return;
        // The new item is not in the list yet, so it stays put. With a spacing of 50, two further
        // messages lift the first by 100.
        foreach (var older in m_items) if (older != null) older.Node.LocalPosition += new Vector3(0, spacing, 0);
        item.Begin(msg, duration, color);
        m_items.Add(item);
    }

    protected override void OnFrame()
    {
        // Backwards, because RemoveAt shifts the entries behind it.
        for (var i = m_items.Count - 1; i >= 0; i--)
        {
            var item = m_items[i];
            if (item != null && item.Node.Active) continue;
            m_items.RemoveAt(i);
            if (item != null) m_cache.Enqueue(item);
        }
    }

    UIMessageItem? TakeItem()
    {
        // A spare that was destroyed meanwhile is dropped, and a new item is made.
        if (m_cache.TryDequeue(out var spare) && spare != null)
        {
            spare.Node.Active = true;
            return spare;
        }
        var made = messagePrefab?.Make(root.OrNone() ?? Node);
        return made?.GetOrAdd<UIMessageItem>();
    }
}
