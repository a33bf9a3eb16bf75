namespace Quarnel;

/// <summary>The one viewer of a class. It is made from its template when first asked for, and lives below the core.</summary>
static class SoleViewer<T> where T : Component
{
    // The scene keeps a living viewer. Held strongly, a destroyed one would keep the whole game before a restart in memory.
    sealed class Shared { public readonly WeakReference<T?> s_instance = new(null); }

    public static T? Current
    {
        get => World.State<Shared>().s_instance.TryGetTarget(out var viewer) ? viewer.OrNone() : null;
        set => World.State<Shared>().s_instance.SetTarget(value);
    }

    public static T? Get(string template, Vector3 position, bool hidden = false) => Current ??= Create(template, position, hidden);

    /// <summary>One more, for whoever wants it to himself and destroys it afterwards.</summary>
    public static T? Create(string template, Vector3 position, bool hidden = false)
    {
        if (ViewerKit.Make(template) is not { } node)
        {
            Log.Error($"The template \"{template}\" of {typeof(T).Name} could not be loaded.");
            return null;
        }
        if (node.Get<T>() is not { } viewer)
        {
            Log.Error($"The template \"{template}\" holds no {typeof(T).Name}.");
            Node.Destroy(node);
            return null;
        }
        node.LocalPosition = position;
        node.Active = !hidden;
        return viewer;
    }
}
