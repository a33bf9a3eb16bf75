namespace Quarnel;

/// <summary>The loose pieces of the board.</summary>
static class BoardProps
{
    public static Node Add(Node parent, string name, Vector3 place = default) => new(name, parent) { LocalPosition = place };

    /// <param name="enamel">The colour of its enamelled places.</param>
    public static Material Paint(string name, string enamel = "#FFFFFF")
    {
        var material = new Material(new Shader(Shader.PLACE)) { Name = name };
        material.Set(Property.COLOUR, Colours.White);
        material.Set(Property.TINT, Colours.Parse(enamel));
        return material;
    }

    /// <summary>Wood and enamel in one colour.</summary>
    public static Material Dye(string colour)
    {
        var material = Paint(colour, colour);
        material.Set(Property.COLOUR, Colours.Parse(colour));
        return material;
    }

    public static MeshRenderer Draw(Node node, string piece, Material material)
    {
        var renderer = node.Add<MeshRenderer>();
        renderer.Mesh = (ResourceMgr.Load(CommonDef.AB_SCENE_SHARED, piece, typeof(Node)) as Node)?.Get<MeshRenderer>()?.Mesh;
        renderer.Shared = [material];
        return renderer;
    }

    /// <summary>A box that stands on the node and answers taps.</summary>
    public static BoxCollider Box(Node node, float width, float height)
    {
        var box = node.Add<BoxCollider>();
        box.Size = new(width, height, width);
        box.Centre = new(0, height / 2, 0);
        return box;
    }
}
