using System.Reflection;

namespace Quarnel.Ui;

/// <summary>The layouts of all assemblies that have joined. What it hands out never changes; a change makes a new index.</summary>
sealed class LayoutLibrary
{
    readonly Lock m_lock = new();
    readonly List<LayoutSource> m_sources;
    volatile LayoutIndex? m_index;

    public LayoutLibrary() => m_sources = [new(typeof(LayoutLibrary).Assembly)];

    /// <summary>The same layouts, for a World in which they will change.</summary>
    public LayoutLibrary(LayoutLibrary other) => m_sources = [.. other.Sources];

    public LayoutIndex Index
    {
        get
        {
            if (m_index is { } known) return known;
            lock (m_lock) return m_index ??= new(m_sources, static _ => null);
        }
    }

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

    /// <summary>Reads the texts as they stand in their folders now.</summary>
    public LayoutIndex Read(Func<LayoutSource, string> folder)
    {
        lock (m_lock) return m_index = new(m_sources, folder);
    }
}
