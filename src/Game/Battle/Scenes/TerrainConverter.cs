/*
 * Turns a HeightMap into a mesh node that stands beside it, with the same name, layer, tag and
 * position. ConvertToMesh asks the map for the mesh, replaces the node of its previous run, and
 * dresses the new one with the material from GetMaterial. The node made last is also kept in world
 * state, where the static Terrain reads it whichever converter made it.
 */
namespace Quarnel;

/// <summary>A tool for those who make scenes: turns a height map into a plain mesh. In a running scene it removes itself.</summary>
public sealed class TerrainConverter : Component
{
    /// <summary>
    /// Only the first alpha map is bound, and each layer takes one of its channels, so further
    /// layers would have nothing to show them.
    /// </summary>
    const int MOST_LAYERS = 4;

    sealed class Shared { public Node? s_lastMeshTerrain; }

    public bool castShadows;
    public int vertexCountVertical = 25, vertexCountHorizontal = 25;
    public HeightMap? m_terrain;

    Node? m_meshTerrain;

    /// <summary>What the last conversion has made, of any converter.</summary>
    public static Node? Terrain => World.State<Shared>().s_lastMeshTerrain.OrNone();

    /// <summary>
    /// Takes away only this component; the node it sits on stays.
    /// </summary>
    protected override void OnFirstFrame() => Node.Destroy(this);

    public bool ConvertToMesh()
    {
        if (m_terrain == null)
        {
            Log.Error("Terrain not assigned!");
            return false;
        }
        // ToMesh gives null for an empty map, for fewer than 2 corners a side, or for more than
        // 65535 in all: 255 by 257 just fits, 256 by 256 does not.
        if (m_terrain.ToMesh(vertexCountHorizontal, vertexCountVertical) is not { } mesh)
        {
            Log.Error($"Failed to convert terrain to mesh! VertexCountVertical={vertexCountVertical} " +
                $"VertexCountHorizontal={vertexCountHorizontal} VertexCountTotal={vertexCountVertical * vertexCountHorizontal}");
            return false;
        }

        // Happens only after the mesh is made, so a failed conversion leaves the previous land
        // standing.
        Node.Destroy(m_meshTerrain);
        var land = m_terrain.Node;
        m_meshTerrain = new(land.Name, land.Parent) { Layer = land.Layer, Tag = land.Tag, Position = land.Position };
        var renderer = m_meshTerrain.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Shared = [GetMaterial()];
        renderer.CastsShadow = castShadows;
        // The new land gets a collider only if the old one had one, and copies whether it is a
        // trigger.
        if (land.Get<Collider>() is { } original)
        {
            var collider = m_meshTerrain.Add<MeshCollider>();
            collider.Mesh = mesh;
            collider.IsTrigger = original.IsTrigger;
        }
        World.State<Shared>().s_lastMeshTerrain = m_meshTerrain;
        return true;
    }

    public Material? GetMaterial()
    {
        if (m_terrain == null) return null;
        var material = new Material(m_terrain.materialTemplate);
        // Layer 0 goes to "_Splat0", layer 3 to "_Splat3"; the template is copied first, so it
        // stays unchanged.
        foreach (var (i, layer) in m_terrain.layers.Take(MOST_LAYERS).Index()) SetSplatTexture(material, "_Splat" + i, layer, m_terrain.size);
        if (m_terrain.alphaMaps is [var control, ..]) material.Set(Material.IdOf("_Control"), control);
        return material;
    }

    /// <summary>The property's picture is the layer's; its four numbers are the tiling and the offset.</summary>
    public static void SetSplatTexture(Material material, string property, HeightMap.SplatLayer layer, Vector3 size)
    {
        var id = Material.IdOf(property);
        // Tiling counts repeats over the land: 100 by 50 metres with tiles of 10 gives 10 and 5.
        // An offset of 5 metres becomes 0.5 of a tile.
        var tiling = new Vector2(size.X, size.Z) / layer.tileSize;
        var offset = layer.tileOffset / layer.tileSize;
        material.Set(id, layer.texture);
        material.Set(id, new Vector4(tiling, offset.X, offset.Y));
    }
}
