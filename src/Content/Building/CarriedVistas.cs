using System.Collections.Concurrent;
using Quarnel.Content.Vistas;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>Reads a great picture when somebody wants it, and lets it go with its last user: each takes eight megabytes.</summary>
public sealed class CarriedVistas(FileStore package)
{
    const string LOADING = "loading_";

    readonly ConcurrentDictionary<string, WeakReference<Texture>> m_shown = [];

    /// <summary>Null for all that is no vista. For one of the loading screen's that is still being built the title stands in.</summary>
    public Texture? Load(string name, Type type)
    {
        if (!type.IsAssignableFrom(typeof(Texture)) || VistaJobs.Find(name)?.Bundle is not { } bundle) return null;
        if (Read(name, bundle) is { } picture) return picture;
        var hasStandIn = name.StartsWith(LOADING) && name != VistaJobs.TITLE;
        return hasStandIn ? Load(VistaJobs.TITLE, type) : null;
    }

    Texture? Read(string name, string bundle)
    {
        if (m_shown.TryGetValue(name, out var shown) && shown.TryGetTarget(out var known) && known != null) return known;
        var path = bundle + BuiltBundles.ENDING;
        using var file = package.Has(path) ? package.Open(path) : null;
        if (file is null || new Bundle(bundle, file).Load<Texture>(name) is not { } picture) return null;
        m_shown[name] = new(picture);
        return picture;
    }
}
