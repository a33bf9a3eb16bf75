/*
 * Draws short sprite-sheet flashes, one instanced call for each element. Play checks once whether
 * flashes can be drawn, then Begin adds a record to m_activeInstances. Every frame the elements'
 * lists are emptied, each running flash enters its matrix and frame in its element, finished ones
 * are dropped, and each element draws what it has gathered. The manager makes itself from its
 * template when first needed, and a newer one replaces the older.
 */
using System.Collections.Immutable;
using System.Runtime.InteropServices;

namespace Quarnel;

/// <summary>One element's flash.</summary>
public sealed class ElementFXInfo
{
    /// <summary>The name of its material among the shared effects.</summary>
    public string sheet = "";
    public Material? material;
    public float scale = 1;
    public int totalFrame = 16;
    public float time = 1;

    /// <summary>
    /// Runs parallel to frames: the same index is the same flash, so both are filled and cleared
    /// together.
    /// </summary>
    readonly List<Matrix4x4> matrixes = [];
    readonly List<float> frames = [];

    public void Load()
    {
        // While the material is missing, each call tries again.
        if (material == null && sheet != "") material = ResourceMgr.Load(CommonDef.AB_FX_SHARED, sheet, typeof(Material)) as Material;
    }

    public bool IsSupported()
    {
        Load();
        // At least one frame is needed, or the Clamp in Add would get an upper bound below 0 and
        // throw.
        return material != null && totalFrame >= 1;
    }

    public void PrepareFrame()
    {
        matrixes.Clear();
        frames.Clear();
    }

    public void Add(Matrix4x4 place, float share)
    {
        matrixes.Add(place);
        // With 16 frames, a share of 0.5 gives frame 8 and 0.99 gives 15.
        frames.Add(Math.Clamp((int)(share * totalFrame), 0, totalFrame - 1));
    }

    public void DrawAll(Mesh mesh)
    {
        if (matrixes.Count == 0 || material == null) return;
        // The spans look straight into the lists, so neither list may grow or shrink during the
        // call.
        Draw.Instanced(mesh, material, CollectionsMarshal.AsSpan(matrixes), CollectionsMarshal.AsSpan(frames), null, 0);
    }
}

/// <summary>One flash. It stands still while the battle does.</summary>
/// <param name="Offset">How far it is pulled towards the camera, out of the figure that it is on.</param>
readonly record struct ElementFXInstance(ElementFXInfo Element, Vector3 Position, float Scale, float Offset)
{
    /// <summary>
    /// Taken when the record is made; copying the record keeps it.
    /// </summary>
    readonly float m_beginTime = Now;

    /// <summary>
    /// The battle's clock if there is one, otherwise the game's.
    /// </summary>
    static float Now => CombatTimebase.InstanceValid ? CombatTimebase.Instance.TotalTime : Clock.Now;

    /// <summary>True when it is over; until then it enters itself in its element's picture.</summary>
    public bool Update(Vector3 cameraPosition)
    {
        // With a time of 0.45, a flash that is 0.225 seconds old has a share of 0.5.
        var share = (Now - m_beginTime) / Element.time;
        if (share is >= 1 or < 0) return true;      // the next battle's clock begins at 0
        var toCamera = (cameraPosition - Position).Unit();
        var place = Matrix4x4.CreateScale(Scale * Element.scale) * Matrix4x4.CreateFromQuaternion(Turn.Towards(-toCamera));
        // Set after scaling and turning, so that neither moves it. The pull grows with the size:
        // an offset of 0.9 at scale 2 is 1.8 towards the camera.
        place.Translation = Position + toCamera * Offset * Scale;
        Element.Add(place, share);
        return false;
    }
}

/// <summary>The small flashes on whoever is hit. There can be hundreds, so they are plain records, drawn an element at a time.</summary>
public sealed class ElementFXMgr : Component
{
    const string MGR_NAME = "ElementFXMgr", FLASH = "fx_flash_";
    const int PREALLOCATE_INSTANCE_NUM = 200, MAX_INSTANCE_NUM = 1000;

    sealed class Shared { public ElementFXMgr? s_instance; public bool? s_supportsInstancing; }
    static Shared S => World.State<Shared>();

    /// <summary>By the value of their element.</summary>
    static readonly ImmutableArray<string> PAINTS = ["wheat", "ember", "tide", "dawn", "grove", "dusk"];

    public Mesh? fxMesh;
    public float fxOffset;
    /// <summary>By the value of their element.</summary>
    public ElementFXInfo?[] elements = [];

    readonly List<ElementFXInstance> m_activeInstances = new(PREALLOCATE_INSTANCE_NUM);

    /// <summary>
    /// Makes a new manager when there is none or its node is destroyed.
    /// </summary>
    public static ElementFXMgr Instance => S.s_instance.OrNone() ?? Make();

    public static void Play(Vector3 position, Element element, float scale) => Play(position, (int)element, scale);

    public static void Play(Vector3 position, int element, float scale)
    {
        var s = S;
        // Settled at the first flash and then remembered; later changes to the setting have no
        // effect on it.
        s.s_supportsInstancing ??= !GameCore.Configuration.GetBool("ElementFxDisabled", false)
            && DeviceProbe.IsGpuInstancingSupported;
        if (s.s_supportsInstancing == true) Instance.Begin(position, element, scale);
    }

    public static void UnpackAhead()
    {
        // Does nothing while the bundle is not loaded.
        foreach (var paint in PAINTS) ResourceMgr.GetLoadedAssetBundle(CommonDef.AB_FX_SHARED)?.UnpackAhead(FLASH + paint);
    }

    public void LoadElements()
    {
        // Loads the materials early; otherwise each loads when its first flash is asked for.
        foreach (var element in elements) element?.Load();
    }

    public void ClearAll() => m_activeInstances.Clear();

    protected override void OnCreated()
    {
        // The older one is destroyed at once, before the new one takes its place in the shared
        // state.
        if (S.s_instance != null) Node.DestroyNow(S.s_instance.Node);
        S.s_instance = this;
        Node.Keep();
    }

    protected override void OnFrame()
    {
        // Skipped frames don't lengthen a flash, since its age comes from its begin time.
        if (m_activeInstances.Count == 0 || Camera.Main is not { } camera || fxMesh == null) return;
        // Elements without a running flash are emptied too, or they would draw the last frame's
        // flashes again.
        foreach (var element in elements) element?.PrepareFrame();
        var eye = camera.Node.Position;
        // Closes the gaps in one pass and keeps the order. If 1 and 3 of five are over, 0, 2 and 4
        // move to places 0 to 2 and the count becomes 3. The target is never ahead of i, so no
        // unread flash is overwritten.
        var running = 0;
        for (var i = 0; i < m_activeInstances.Count; i++)
            if (!m_activeInstances[i].Update(eye)) m_activeInstances[running++] = m_activeInstances[i];
        CollectionsMarshal.SetCount(m_activeInstances, running);
        foreach (var element in elements) element?.DrawAll(fxMesh);
    }

    static ElementFXMgr Make()
    {
        var template = BuiltIn.Load<Node>(MGR_NAME);
        if (template is null) Log.Error("ElementFXMgr not found! Create dummy(not configured) object instead.");
        // The bare node has no elements and no mesh, so Begin only warns and nothing is drawn.
        var node = template?.Copy() ?? new Node(MGR_NAME);
        node.Name = MGR_NAME;
        return node.GetOrAdd<ElementFXMgr>();
    }

    void Begin(Vector3 position, int element, float scale)
    {
        // The range comes first because the next check indexes with it; that one also loads the
        // material. Beyond 1000 running flashes new ones are dropped, not queued.
        if (element < 0 || element >= elements.Length)
            Log.Warn($"ElementFXMgr: element type({element}) is invalid.");
        else if (elements[element] is not { } info || !info.IsSupported())
            Log.Warn($"ElementFXMgr: element type({element}) is not supported.");
        else if (m_activeInstances.Count >= MAX_INSTANCE_NUM)
            Log.Warn($"ElementFXMgr: max number of instance ({MAX_INSTANCE_NUM}) reached.");
        else
            m_activeInstances.Add(new(info, position, scale, fxOffset));
    }

    [Template(MGR_NAME)]
    static void Template(Node node)
    {
        var flashes = node.Add<ElementFXMgr>();
        flashes.fxMesh = Squares.Upright();
        flashes.fxOffset = 0.9f;
        // Follows the order of PAINTS, so the index is the element's number: 2 is "tide".
        flashes.elements = [.. PAINTS.Select(static paint => new ElementFXInfo { sheet = FLASH + paint, scale = 1.7f, time = 0.45f })];
    }
}
