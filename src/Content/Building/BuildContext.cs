using System.Collections.Concurrent;

namespace Quarnel.Content;

/// <summary>What a running build offers its jobs, on whatever thread they run.</summary>
public sealed class BuildContext(CancellationToken stop = default)
{
    readonly ConcurrentDictionary<string, Lazy<object>> m_shared = new();

    /// <summary>Long jobs ask it now and then and leave by its exception.</summary>
    public CancellationToken Stop => stop;

    /// <summary>Makes what several jobs need (a figure for its model and its portrait) only once a build.</summary>
    public T Share<T>(string name, Func<T> make) where T : class =>
        (T)m_shared.GetOrAdd(name, _ => new Lazy<object>(make)).Value;
}
