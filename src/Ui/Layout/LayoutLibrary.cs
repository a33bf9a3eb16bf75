using System.Reflection;

namespace Quarnel.Ui;

/// <summary>The layouts of all assemblies that have joined. What it hands out never changes; a change makes a new index.</summary>
sealed class LayoutLibrary
{
    readonly Lock m_lock = new();
    readonly List<LayoutSource> m_sources = [new(typeof(LayoutLibrary).Assembly)];
    volatile LayoutIndex? m_index;
    bool m_isFresh;

    public LayoutIndex Index => m_index ?? Read();

    public IReadOnlyList<LayoutSource> Sources { get { lock (m_lock) return [.. m_sources]; } }

    public void Add(Assembly assembly)
    {
        lock (m_lock)
        {
            if (m_sources.Any(source => source.Assembly == assembly)) return;
            m_sources.Add(new(assembly));
            m_index = null;
        }
    }

    /// <summary>From now on the texts count as they stand in their folders.</summary>
    public LayoutIndex Refresh()
    {
        lock (m_lock)
        {
            m_isFresh = true;
            return m_index = new(m_sources, fresh: true);
        }
    }

    LayoutIndex Read()
    {
        lock (m_lock) return m_index ??= new(m_sources, m_isFresh);
    }
}
