using System.Collections.Concurrent;
using Quarnel.Content.Vistas;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>Reads a great picture when somebody wants it, and lets it go with its last user: each takes eight megabytes.</summary>
public sealed class CarriedVistas(FileStore package)
{
    readonly ConcurrentDictionary<string, WeakReference<Texture>> m_shown = [];

    /// <summary>All of them, in the order in which a start may show them. Any thread may read them; they are at hand as long as the answer is kept.</summary>
    public List<Texture?> ReadAhead() => [.. VistaJobs.All().OrderBy(job => job.Chapter).Select(job => Load(job.Name, typeof(Texture)))];

    /// <summary>Null for all that is no vista, and for one that is not built yet.</summary>
    public Texture? Load(string name, Type type)
    {
        if (!type.IsAssignableFrom(typeof(Texture)) || VistaJobs.Find(name)?.Bundle is not { } bundle) return null;
        if (m_shown.TryGetValue(name, out var shown) && shown.TryGetTarget(out var known) && known != null) return known;
        var file = bundle + BuiltBundles.ENDING;
        if (!package.Has(file) || package.Read(file) is not { } bytes || new Bundle(bundle, bytes).Load<Texture>(name) is not { } picture) return null;
        m_shown[name] = new(picture);
        return picture;
    }
}
