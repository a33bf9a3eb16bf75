/*
 * Sorts the renderers of a scene into what one camera has to draw. Gather empties everything, then
 * goes through the renderers once and files each as solid, as a disc on the ground or as
 * see-through, while it lists the shadow casters and their common bounds. GatherShadows works on
 * that list, so it must follow Gather, once the light's view is known. Both write copies through
 * Fill, which also appends bone poses to the shared Poses buffer.
 */
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>What one camera shows: solid things by mesh and material, see-through ones from far to near, and what throws shadows.</summary>
sealed class Scenery(GL gl)
{
    /// <summary>
    /// Reset keeps room for a resting pose of this many bones at the front of Poses.
    /// </summary>
    const int MOST_BONES = 64;

    /// <summary>
    /// Also holds things outside the camera's view, since their shadows may fall into it.
    /// </summary>
    readonly List<(Renderer Renderer, Mesh Mesh, Material Material, Bounds Bounds)> m_casters = [];
    /// <summary>
    /// Runs parallel to m_clear: same length, same index.
    /// </summary>
    ulong[] m_keys = new ulong[64];
    Renderer[] m_clear = new Renderer[64];
    int m_clearCount;

    public MeshBatches Solid { get; } = new();
    public MeshBatches OnGround { get; } = new();       // soft discs under figures: over the ground, below all else that is see-through
    public MeshBatches Shadows { get; } = new();
    public StreamBuffer<Vector4> Poses { get; } = new(gl, BufferTargetARB.TextureBuffer);
    public Bounds CasterBounds { get; private set; }
    public bool IsEmpty => Solid.Used.Count == 0 && OnGround.Used.Count == 0 && m_clearCount == 0;

    /// <summary>See-through things, the farthest first.</summary>
    public ReadOnlySpan<Renderer> Clear => m_clear.AsSpan(0, m_clearCount);

    public void Gather(Camera camera, in Frustum frustum)
    {
        Reset();
        var eye = camera.Node.Position;
        foreach (var renderer in Renderer.All)
        {
            // The mask has one bit a layer: layer 3 shows if the bit worth 8 is set. Only the
            // first material counts.
            if ((camera.Mask >> renderer.Node.Layer & 1) == 0 || renderer.Shared is not [{ } material, ..] || material == null) continue;
            var bounds = renderer.Bounds;
            if (MeshOf(renderer) is not { } mesh)
            {
                // Something without a mesh goes with the see-through things. If it has no bounds
                // it can't be tested against the view and is kept.
                if (bounds.IsNone || frustum.Sees(bounds)) AddClear(renderer, bounds, eye);
                continue;
            }
            if (mesh == null || bounds.IsNone) continue;
            mesh = Fitting(mesh, bounds, camera);
            var isSolid = !material.Shader.IsTransparent && material.Shader.Label != Shader.SHADOW;
            // Must come before the view test below, or shadows would vanish as soon as their
            // casters leave the picture.
            if (isSolid && renderer.CastsShadow)
            {
                m_casters.Add((renderer, mesh, material, bounds));
                CasterBounds = CasterBounds.With(bounds);
            }
            if (!frustum.Sees(bounds)) continue;
            renderer.MarkSeen();
            // Squared distances sort the same way and spare the root.
            if (isSolid) AddSolid(renderer, mesh, material, Vector3.DistanceSquared(bounds.Centre, eye));
            else if (material.Shader.Label == Shader.SHADOW) Add(OnGround, renderer, mesh, material);
            else AddClear(renderer, bounds, eye);
        }
        Solid.SortNearFirst();
        // Orders the keys and moves the renderers along with them; only the filled part takes
        // part.
        Array.Sort(m_keys, m_clear, 0, m_clearCount);
    }

    /// <summary>The mesh or, when it stands small in the picture, a plainer one.</summary>
    static Mesh Fitting(Mesh mesh, in Bounds bounds, Camera camera)
    {
        if (mesh.Lighter is null) return mesh;
        // The height that the view covers at the thing's distance.
        var view = camera.HalfHeightAt(Vector3.Distance(bounds.Centre, camera.Node.Position)) * 2;
        var rows = camera.Blur > 0 ? Screen.Height : camera.PixelSize.Y;        // its one picture takes the meshes that the card has already
        // A thing 2 high in a view 20 high with 1,000 rows covers 100 pixels. If LighterBelow is
        // 150, the lighter mesh is taken and its own limit is tested next. The lower bound keeps
        // the division from zero.
        var pixels = bounds.Size.Y / MathF.Max(view, 1e-3f) * rows;
        while (mesh.Lighter.OrNone() is { } lighter && pixels < mesh.LighterBelow) mesh = lighter;
        return mesh;
    }

    /// <summary>Takes up the things whose shadows fall into the light's view.</summary>
    public void GatherShadows(in Frustum sun)
    {
        foreach (var (renderer, mesh, material, bounds) in m_casters)
        {
            if (!sun.Sees(bounds)) continue;
            renderer.MarkSeen();
            Add(Shadows, renderer, mesh, material);
        }
    }

    public static Mesh? MeshOf(Renderer renderer) => renderer switch
    {
        MeshRenderer plain => plain.Mesh,
        SkinRenderer bent => bent.Mesh,
        _ => null,
    };

    /// <summary>Once a picture.</summary>
    public void Forget()
    {
        Solid.Forget();
        OnGround.Forget();
        Shadows.Forget();
    }

    /// <summary>Writes where and how this renderer's copy stands.</summary>
    public void Fill(ref MeshCopy copy, Renderer renderer, Mesh mesh, SurfaceLook look)
    {
        // The look came by value, so these overrides touch this copy alone and not the batch's
        // look. They are taken after the material's values and therefore win.
        if (renderer.Block is { } block) look.Take(block);
        look.Write(ref copy);
        copy.Place(renderer.Node.ToWorld);
        if (renderer is SkinRenderer { Pose: { Length: > 0 } pose })
        {
            // Read before Take moves the count. The resting pose fills the first 3 * 64 = 192
            // vectors, so the first posed figure starts at 192. A mesh with neither pose nor
            // motion gets 0, the resting pose.
            copy.Motion.X = Poses.Count;
            pose.CopyTo(Poses.Take(pose.Length));
        }
        else copy.Motion.X = mesh.Motion is { } motion ? look.ClipTime(World.Current.Time.SinceLevel) * motion.FrameRate : 0;
    }

    void Reset()
    {
        Solid.Clear();
        OnGround.Clear();
        Shadows.Clear();
        m_casters.Clear();
        CasterBounds = Bounds.None;
        // Otherwise the array would keep renderers alive that are gone from the scene.
        Array.Clear(m_clear, 0, m_clearCount);
        m_clearCount = 0;
        Poses.Clear();
        // Directly after the clearing, so that the resting pose lies at index 0.
        Rest(Poses.Take(3 * MOST_BONES));
    }

    /// <summary>The first pose of all is the one in which meshes were built.</summary>
    static void Rest(Span<Vector4> rows)
    {
        for (var i = 0; i < rows.Length; i += 3)
        {
            // Three rows make one bone's matrix; these leave a point where it is.
            rows[i] = Vector4.UnitX;
            rows[i + 1] = Vector4.UnitY;
            rows[i + 2] = Vector4.UnitZ;
        }
    }

    void AddSolid(Renderer renderer, Mesh mesh, Material material, float distance)
    {
        var batch = Add(Solid, renderer, mesh, material);
        // A batch starts each picture at the largest float, so its first copy sets the value.
        batch.Nearest = Math.Min(batch.Nearest, distance);
    }

    MeshBatch Add(MeshBatches batches, Renderer renderer, Mesh mesh, Material material)
    {
        var batch = batches.Of(mesh, material);
        // The batch's look already holds the material's values.
        Fill(ref batch.Add(), renderer, mesh, batch.Look);
        return batch;
    }

    void AddClear(Renderer renderer, in Bounds bounds, Vector3 eye)
    {
        // Both arrays grow together, as they share their index.
        if (m_clearCount == m_clear.Length)
        {
            Array.Resize(ref m_clear, m_clearCount * 2);
            Array.Resize(ref m_keys, m_clearCount * 2);
        }
        var distance = Vector3.Distance(bounds.IsNone ? renderer.Node.Position : bounds.Centre, eye);
        // The order fills the upper half and decides first. Flipping its sign bit makes -1
        // (0x7FFFFFFF) sort before 0 (0x80000000) as unsigned numbers. The bits of a float that
        // isn't negative rise with its value, so subtracting them puts the farthest first within
        // one order.
        m_keys[m_clearCount] = (ulong)(uint)(renderer.Order ^ int.MinValue) << 32 | uint.MaxValue - BitConverter.SingleToUInt32Bits(distance);
        m_clear[m_clearCount++] = renderer;
    }
}
