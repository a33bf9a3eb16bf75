namespace Quarnel;

/// <summary>The hand that shows how to drag.</summary>
public sealed class UITutorialFinger : Component
{
    public Node? finger;
}
