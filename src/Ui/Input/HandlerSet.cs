namespace Quarnel.Ui;

/// <summary>Handlers in the order they came, each once however often it is added. Raising walks a copy, so handlers may change the set.</summary>
public sealed class HandlerSet<T> where T : Delegate
{
    T[] m_all = [];

    public int Count => m_all.Length;

    /// <summary>The handlers of this moment; later changes make a new list.</summary>
    public ReadOnlySpan<T> All => m_all;

    public void Add(T? handler)
    {
        if (handler is not null && Array.IndexOf(m_all, handler) < 0) m_all = [.. m_all, handler];
    }

    public void Set(T? handler) => m_all = handler is null ? [] : [handler];

    public void Remove(T? handler)
    {
        var at = Array.IndexOf(m_all, handler);
        if (at >= 0) m_all = [.. m_all[..at], .. m_all[(at + 1)..]];
    }

    public void Clear() => m_all = [];
}

public static class Handlers
{
    /// <summary>Calls every handler; one that throws is logged and the next runs.</summary>
    public static void Raise(this HandlerSet<Action> set)
    {
        foreach (var handler in set.All)
            try { handler(); }
            catch (Exception e) { Log.Exception(e); }
    }

    public static void Raise<T>(this HandlerSet<Action<T>> set, T with)
    {
        foreach (var handler in set.All)
            try { handler(with); }
            catch (Exception e) { Log.Exception(e); }
    }
}
