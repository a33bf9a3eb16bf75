namespace Quarnel;

public static class Objects
{
    public enum Type { None, Terrain, Unit, Building, Helper, Hero, Count }

    /// <summary>The kind of an object, by its layer.</summary>
    public static Type GetType(Node? obj) => obj is null ? Type.None : Layers.NameOf(obj.Layer) switch
    {
        "Terrain" => Type.Terrain,
        "Unit" => Type.Unit,
        "Building" => Type.Building,
        "Helper" => Type.Helper,
        "Hero" => Type.Hero,
        _ => Type.None,
    };
}

/// <summary>What was picked on the ground, and where.</summary>
public sealed class SelectionObj(Objects.Type t, Node obj, int x, int y)
{
    public Objects.Type Type => t;
    public Node Obj => obj;
    public int GridX => x;
    public int GridY => y;

    public static SelectionObj FactorySelection(Objects.Type t, Node obj, int x, int y) => new(t, obj, x, y);
}
