namespace Quarnel;

/// <summary>Keeps a figure's blob shadow on the ground while the figure flies through the air.</summary>
public sealed class ShadowFollower : Component
{
    const string MATERIAL = "Material/BlobShadow2_MAT";

    Material? oldMat;
    Quaternion rotation;
    Vector3 locationPos;
    Node? target;

    public static Material? GetMaterial() => BuiltIn.Load<Material>(MATERIAL);

    public void StartShadow(Node obj)
    {
        target = obj;
        if (Node.Get<MeshRenderer>() is not { } blob || GetMaterial() is not { } inFlight) return;
        oldMat ??= blob.Shared[0];
        blob.Shared = [inFlight];
    }

    public void ResetShadow()
    {
        target = null;
        Node.LocalPosition = locationPos;
        Node.Rotation = rotation;
        if (oldMat is not null && Node.Get<MeshRenderer>() is { } blob) blob.Shared = [oldMat];
        oldMat = null;
    }

    protected override void OnCreated()
    {
        locationPos = Node.LocalPosition;
        rotation = Node.Rotation;
    }

    // Late, or it would hang in the air by the way that the figure has flown since.
    protected override void OnLateFrame()
    {
        if (target == null) return;
        Node.Position = target.Position with { Y = QUtility.SampleTerrainHeight(Node.Position) };
        Node.Rotation = rotation;
    }

    /// <summary>Paler than that of a figure on its feet.</summary>
    [Template(MATERIAL)]
    static Material InFlight()
    {
        var material = new Material(new Shader(Shader.SHADOW) { IsTransparent = true });
        material.Set(Property.COLOUR, new Vector4(1, 1, 1, 0.6f));
        return material;
    }
}
