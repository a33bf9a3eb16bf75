using System.Runtime.CompilerServices;

namespace Quarnel.Ui;

/// <summary>What was made from which element: kept only for checks and for layouts that change while the program runs.</summary>
sealed class LayoutMemory
{
    readonly ConditionalWeakTable<Node, Element> m_elements = [];
    readonly List<(Node Node, Func<Element?> Now)> m_roots = [];

    public static LayoutMemory Current => World.State<LayoutMemory>();

    public bool IsOn { get; set; }

    /// <summary>Takes the mistakes instead of the log.</summary>
    public HashSet<Mistake>? Mistakes { get; set; }
    public List<(Template Template, Node Owner)> Templates { get; } = [];

    public Element? this[Node node] => m_elements.TryGetValue(node, out var element) ? element : null;

    public void Add(Node node, Element element)
    {
        if (IsOn) m_elements.AddOrUpdate(node, element);
    }

    /// <summary>The top of something that was made at once, and where its element stands now.</summary>
    public void AddRoot(Node node, Func<Element?> now)
    {
        if (IsOn) m_roots.Add((node, now));
    }

    public void Add(Template template, Node owner)
    {
        if (IsOn && Mistakes is not null) Templates.Add((template, owner));
    }

    public void Tell(IReadOnlyCollection<Mistake> mistakes)
    {
        if (Mistakes is not null) Mistakes.UnionWith(mistakes);
        else foreach (var mistake in mistakes) Log.Error(mistake.ToString());
    }

    /// <summary>Brings everything that is open in line with the layouts as they are now. Templates change with their owners, so those come first.</summary>
    public void Follow(LayoutIndex index)
    {
        m_roots.RemoveAll(static root => root.Node == null);
        foreach (var (node, now) in m_roots.ToArray())
            if (now() is { } element && this[node] is { } before) new LayoutBuilder(index).Follow(node, before, element);
    }
}
