using System.Runtime.CompilerServices;

namespace Quarnel.Ui;

/// <summary>What was made from which element: kept only for checks and for layouts that change while the program runs.</summary>
sealed class LayoutMemory
{
    readonly ConditionalWeakTable<Node, Element> m_elements = [];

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

    public void Add(Template template, Node owner)
    {
        if (IsOn && Mistakes is not null) Templates.Add((template, owner));
    }

    public void Tell(IReadOnlyList<Mistake> mistakes)
    {
        if (Mistakes is not null) Mistakes.UnionWith(mistakes);
        else foreach (var mistake in mistakes) Log.Error(mistake.ToString());
    }
}
