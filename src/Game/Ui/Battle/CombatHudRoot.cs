namespace Quarnel;

/// <summary>What battles and the campaign's map write over their units and places lies below its node.</summary>
public sealed class CombatHudRoot : Component
{
    sealed class Shared { public Node? go; }

    public static Node? go => World.State<Shared>().go.OrNone();

    protected override void OnCreated() => World.State<Shared>().go = Node;
}
