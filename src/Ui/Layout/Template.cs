namespace Quarnel.Ui;

/// <summary>Something from which nodes are made as often as somebody asks: an element of a layout, or a node to copy.</summary>
public sealed class Template
{
    readonly Node? m_source;

    public Template(Node source) => m_source = source;

    internal Template(Element element) => Element = element;

    internal Element? Element { get; set; }

    /// <summary>What its nodes are called.</summary>
    public string Name => Element is null ? m_source!.Name : LayoutBuilder.NameOf(Element);

    public Node Make(Node? parent)
    {
        if (Element is null) return m_source!.Copy(parent);
        var made = new LayoutBuilder(Layouts.Library.Index).Make(Element, parent);
        LayoutMemory.Current.AddRoot(made, () => Element);
        return made;
    }

    public T Make<T>(Node? parent) where T : class
    {
        var made = Make(parent);
        return made.Get<T>() ?? throw new InvalidOperationException($"The template \"{made.Name}\" has no {typeof(T).Name}.");
    }
}
