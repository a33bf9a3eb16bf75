namespace Quarnel.Ui;

/// <summary>An element of a layout from which nodes are made as often as somebody asks.</summary>
public sealed class Template
{
    readonly Func<Node?, Node> m_make;

    internal Template(Func<Node?, Node> make) => m_make = make;

    /// <summary>Copies of a live node serve as well.</summary>
    public Template(Node source) => m_make = parent => source.Copy(parent);

    public Node Make(Node? parent) => m_make(parent);

    public T Make<T>(Node? parent) where T : class =>
        Make(parent) is var made && made.Get<T>() is { } found ? found : throw new InvalidOperationException($"The template \"{made.Name}\" has no {typeof(T).Name}.");
}
