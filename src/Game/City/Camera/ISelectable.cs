namespace Quarnel;

/// <summary>Hears that its object has been tapped, and that the player has turned to something else.</summary>
public interface ISelectable
{
    void OnSelectionChanged(bool selected);

    static void Tell(Node? node, bool selected)
    {
        if (node == null) return;
        foreach (var part in node.GetAll<ISelectable>()) part.OnSelectionChanged(selected);
    }
}
