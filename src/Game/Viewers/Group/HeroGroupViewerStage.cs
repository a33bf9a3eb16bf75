/*
 * Adds to the single-hero stage what a line-up needs: the side's dye, a size for spacing,
 * colliders for touches, and the shader to return to after an outline. OnHeroReady notes the main
 * material and its shader when the model is there; Clear undoes the outline and drops both. The
 * group viewer sets Info and Camera before it calls SetHero.
 */
namespace Quarnel;

/// <summary>One unit of a line-up. The group's camera films it.</summary>
public sealed class HeroGroupViewerStage : HeroViewerStage
{
    const int MAX_MESH_NUM = 3;

    /// <summary>
    /// Two metres each way, so a unit whose model is missing still takes up room in the line.
    /// </summary>
    static readonly Bounds DEFAULT_BOUNDS = new(-Vector3.One, Vector3.One);
    static readonly Vector4 OUR_SIDE = new(.25f, .44f, .71f, 1), THEIR_SIDE = new(.72f, .22f, .18f, 1);

    readonly List<Mesh> m_meshes = [];
    bool m_isPlayer = true;
    Camera? m_camera;

    /// <summary>The unit's place in the list that the viewer was given.</summary>
    public int Index { get; private set; }
    public HeroGroupViewer.HeroInfo? Info { get; set; }
    public Shader? OriginalShader { get; private set; }
    public Material? MainMaterial { get; private set; }
    public Camera? Camera { set => m_camera = value; }

    public void SetHero(string name, string? awakeningType, int index, bool isPlayer, out bool alreadyLoaded, bool dye, Element element)
    {
        Index = index;
        m_isPlayer = isPlayer;
        SetHero(name, awakeningType, out alreadyLoaded, isTroop: false, dye, element);
    }

    /// <summary>
    /// Takes the size from the character's data and not from its renderers, so the spacing does not
    /// depend on the pose of the moment.
    /// </summary>
    public Bounds GetStaticBounds()
    {
        if (Info is null || Model is not { } model) return DEFAULT_BOUNDS;
        var size = CharacterDef.GetInfo(Info.model).boundsSize;
        var low = model.Position - size.Flat() / 2;
        return new(low, low + size);
    }

    public Bounds GetDynamicBounds()
    {
        if (Info is null) return DEFAULT_BOUNDS;
        var all = ModelRenderers().Aggregate(Bounds.None, static (box, renderer) => box.With(renderer.Bounds));
        // A model without renderers gives default bounds, not DEFAULT_BOUNDS.
        return all.IsNone ? default : all;
    }

    /// <summary>Makes touches meet the unit as it stands just now.</summary>
    public void UpdateCollider()
    {
        if (Model is not { } model) return;
        // The meshes baked for the last touch are replaced, and would pile up if they were not
        // destroyed here.
        ClearMeshes();
        foreach (var collider in model.GetAllDown<MeshCollider>())
        {
            // A stiff part lends its own mesh. It is not put into m_meshes, because ClearMeshes
            // destroys what is in there.
            if (collider.Node.Get<MeshRenderer>() is { } stiff) collider.Mesh = stiff.Mesh;
            // Past MAX_MESH_NUM no more skinned parts are baked, which bounds the work for one
            // touch.
            if (m_meshes.Count >= MAX_MESH_NUM || collider.Node.Get<SkinRenderer>() is not { Mesh: { } mesh } skin) continue;
            collider.Mesh = Bake(mesh, skin.Pose);
            m_meshes.Add(collider.Mesh);
        }
    }

    public void ClearMeshes()
    {
        foreach (var mesh in m_meshes) Node.Destroy(mesh);
        m_meshes.Clear();
    }

    public void RestoreShader()
    {
        if (MainMaterial != null && OriginalShader != null) MainMaterial.Shader = OriginalShader;
    }

    public override bool Clear()
    {
        // Must come first, while MainMaterial and OriginalShader are still known.
        RestoreShader();
        var wasShowing = base.Clear();
        ClearMeshes();
        OriginalShader = null;
        MainMaterial = null;
        return wasShowing;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        loadType = CharacterDef.LoadType.Preview;
    }

    protected override void OnDisabled() => Node.LocalRotation = Quaternion.Identity;

    protected override void SetupModel(Node model)
    {
        base.SetupModel(model);
        if (m_camera != null) CharacterDef.SetupBillboards(model, m_camera);
    }

    protected override void OnHeroReady(bool alreadyLoaded)
    {
        CharacterDef.SetDyeColor(Model, m_isPlayer ? OUR_SIDE : THEIR_SIDE);        // first, for a tower's own dye goes over it
        base.OnHeroReady(alreadyLoaded);
        // The first renderer alone stands for the unit, so an outline shows on that part. Without
        // renderers both properties stay null and the unit cannot be outlined.
        if (ModelRenderers() is not [var first, ..]) return;
        MainMaterial = first.OwnMaterial;
        OriginalShader = MainMaterial?.Shader;
    }

    List<Renderer> ModelRenderers() => Model is { } model ? CharacterDef.ModelRenderers(model) : [];

    /// <summary>Of the lightest model: a finger does not feel the difference, and a drag bakes at every step.</summary>
    Mesh Bake(Mesh mesh, Vector4[] pose)
    {
        while (mesh.Lighter.OrNone() is { } lighter) mesh = lighter;
        // Fills a new array with moved copies of the corners, so the mesh shared with the renderer
        // stays as it is. An empty pose leaves the corners where they are.
        var corners = Array.ConvertAll(mesh.Corners, corner => pose.Length > 0 ? corner with { Place = Skinning.Place(corner, pose) } : corner);
        return new(corners, mesh.Indices) { Name = Node.Name };
    }

    [Template(nameof(HeroGroupViewerStage))]
    static void Build(Node set)
    {
        set.Layer = Layers.Find(HeroGroupViewer.LAYER);
        set.Add<HeroGroupViewerStage>().root = ViewerKit.AddSpot(set, "Root");
    }
}
