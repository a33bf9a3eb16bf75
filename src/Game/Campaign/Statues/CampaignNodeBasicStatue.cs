/*
 * Keeps the models of a stop by tag and loads and shows the one that CurrentStatue names.
 * Subclasses register models with AddStatue, and this must happen before the stop's onInit, since
 * Init hands anchors to the models known by then. LoadStatue fetches the current model,
 * OnInitFinish checks whether the choice has changed meanwhile, and ActiveCurrent shows the
 * result. OnAwake ties all this to the stop's events, and the rising half of the class moves the
 * whole group. The level root and the symbol materials are shared through World.State.
 */
namespace Quarnel;

/// <summary>What stands on a stop that is won. It may have several models and shows one of them.</summary>
public abstract partial class CampaignNodeBasicStatue : CampaignNodeComponent
{
    public const string MaterailGoldStr = "MAT_SYM_Gold", MaterailBronzeStr = "MAT_SYM_Bronze", MaterailSilverStr = "MAT_SYM_Silver";
    public const int PRE_ANCHOR_COUNT = 4;
    public const float BOB_SCALE = 0.4f;
    const int STARS = 3;
    const float PREVIEW_SCALE = 0.35f, PREVIEW_HEIGHT = 0.2f;

    sealed class Shared { public Material?[]? s_materailList; public Node? currentLevelRoot; }

    /// <summary>The first one is moved, the others hold a model each.</summary>
    public Node[] preAnchors = [];

    /// <summary>
    /// Null stands for a tag without a model. Two tags may point to the same StatueCtrl.
    /// </summary>
    readonly Dictionary<int, StatueCtrl?> m_statues = [];
    int preUseIndex;
    bool m_isLoading;
    /// <summary>
    /// What the stop wants called once the model is there, kept with its argument while loading
    /// runs.
    /// </summary>
    Action<object?>? m_loadCallback;
    object? m_loadedParam;

    /// <summary>It is a sign of victory, which takes the colour of the stars.</summary>
    protected abstract bool CtrlSymbols { get; }

    /// <summary>It is a living figure, which also stands on a stop that is not won.</summary>
    protected abstract bool CtrlAnimation { get; }

    protected abstract int CurrentStatue { get; }

    static Shared S => World.State<Shared>();

    StatueCtrl? Current => m_statues.GetValueOrDefault(CurrentStatue);

    IEnumerable<StatueCtrl> Statues => m_statues.Values.OfType<StatueCtrl>();

    /// <summary>
    /// Without a current level the last known root stays in use.
    /// </summary>
    public static void PreForInit() => S.currentLevelRoot = LevelMgr.Instance.Current ?? S.currentLevelRoot;

    public static void SetSymbolMaterials(Material bronze, Material silver, Material gold) => S.s_materailList = [bronze, silver, gold];

    /// <summary>
    /// Stars 1 to 3 map to slots 0 to 2, so 2 gives silver. Any other number gives slot 0. The
    /// result is null until SetSymbolMaterials has run.
    /// </summary>
    public static Material? LoadMaterialByStar(int star) =>
        (S.s_materailList ??= new Material?[STARS])[star is >= 1 and <= STARS ? star - 1 : 0];

    public void AddStatue(int tag, string? id, bool isBoss, float bossDelay, string? awakeningType)
    {
        m_isBoss = isBoss;
        m_bossDelay = bossDelay;
        // A model that another tag already has is reused, so it takes one anchor and loads once.
        var same = Statues.FirstOrDefault(statue => statue.Model == id);
        m_statues[tag] = same ?? (string.IsNullOrEmpty(id) ? null : new StatueCtrl(id, awakeningType));
    }

    /// <returns>Whether a model is on its way.</returns>
    public bool LoadStatue()
    {
        // One load runs at a time. True may therefore mean that another tag's model is still
        // coming, and OnInitFinish then looks again.
        if (m_isLoading) return true;
        // No model for this tag, or one that has already answered, leaves nothing to wait for.
        if (Current is not { loaded: false } statue) return false;
        m_isLoading = true;
        // Subscribing before Load means that an answer given during Load is heard as well.
        statue.onInitFinish += OnInitFinish;
        statue.Load(CtrlAnimation ? CharacterDef.LoadType.Preview : CharacterDef.LoadType.CampaignStatue);
        return true;
    }

    public void ActiveCurrent()
    {
        var current = Current;
        foreach (var statue in Statues) statue.anchor.Show(statue == current);
        if (current?.anchor is not { } anchor) return;
        // A symbol shows on a won stop and is hidden otherwise. A living figure shows either way
        // and gets its preview size. A bust keeps the pose that its anchor has.
        if (CtrlSymbols && node_owner.IsFinished)
        {
            PaintSymbol(current, anchor);
        }
        else if (CtrlSymbols)
        {
            anchor.Active = false;
        }
        else if (CtrlAnimation)
        {
            anchor.LocalScale = new(PREVIEW_SCALE);
            anchor.LocalPosition = new(0, PREVIEW_HEIGHT, 0);
        }
    }

    protected override void OnAwake()
    {
        node_owner.onInit += Init;
        node_owner.onBobAwake += OnNodeBobAwake;
        node_owner.onBobEnd += OnNodeBobEnd;
        node_owner.onSinkStart += DownStatue;
        node_owner.onSinkAwake += OnNodeSinkAwake;
        node_owner.onRefresh += OnNodeRefresh;
        // These two handlers are assigned, not added, so whichever component sets them last is the
        // one the stop calls.
        node_owner.preloadHandler = doLoadStatue;
        node_owner.postRefreshHandler = OnNodeBobFirstLoad;
        node_owner.onReRiseBoss += ReRiseStatue;
    }

    /// <summary>What it moves hangs in the level, not under the stop.</summary>
    protected override void OnDestroyed()
    {
        foreach (var statue in Statues) statue.Drop();
        Node.Destroy(bob_ctrl);
    }

    protected virtual void Init()
    {
        // The first anchor becomes the moving parent, so it must be taken before the models take
        // theirs.
        bob_ctrl = GetPreObject();
        // The filter is evaluated as the loop goes, so a model that stands under two tags has its
        // anchor by the second time and does not use up another.
        foreach (var statue in Statues.Where(static statue => statue.anchor is null))
        {
            statue.anchor = GetPreObject();
            statue.anchor.SetParent(bob_ctrl, keepWorld: true);
        }
        bob_ctrl.SetParent(S.currentLevelRoot.OrNone(), keepWorld: true);
        // Scaling comes after the anchors are attached, so that they shrink along with their
        // parent.
        bob_ctrl.LocalScale *= BOB_SCALE;
        // Recorded after the change of parent and scale, because UpStatue puts these values back
        // before each rise.
        m_origin_rotation = bob_ctrl.LocalAngles;
        m_origin_scale = bob_ctrl.LocalScale;
        m_isUp = false;
    }

    protected virtual void OnInitFinish(Node? asset, object? passby)
    {
        // The flag must fall before LoadStatue is asked again, or that would report a load in
        // progress. If the tier changed meanwhile, the newly current model loads first, and
        // showing it and calling back wait for that.
        m_isLoading = false;
        if (LoadStatue()) return;
        ActiveCurrent();
        m_loadCallback?.Invoke(m_loadedParam);
    }

    static void PaintSymbol(StatueCtrl statue, Node anchor)
    {
        if (anchor.GetDown<MeshRenderer>() is not { } renderer || LoadMaterialByStar(1) is not { } symbol) return;
        var previous = renderer.Shared.FirstOrDefault();
        // The material is destroyed just once, while it is still the renderer's own. After that
        // the renderer holds the shared symbol, which other statues use too.
        if (!statue.matSet && renderer.Owns(previous)) Node.Destroy(previous);
        renderer.Shared = [symbol];
        statue.matSet = true;
    }

    /// <summary>
    /// Anchors are handed out in order and not given back. Asking for more than preAnchors holds
    /// throws.
    /// </summary>
    Node GetPreObject() => preAnchors[preUseIndex++];

    void doLoadStatue() => LoadStatue();

    /// <summary>The next stop's refresh waits until this one's model is there.</summary>
    void OnNodeBobFirstLoad(Action<object?> calllback, object? param)
    {
        // The callback is kept only for a stop with some victory whose model still has to load. In
        // all other cases the refresh goes on at once.
        if (node_owner.IsAnyFinish)
        {
            m_loadCallback = calllback;
            m_loadedParam = param;
            if (LoadStatue()) return;
        }
        calllback(param);
    }

    /// <summary>
    /// A stop that sinks gives up its waiting callback, so a model that arrives late does not
    /// continue the refresh.
    /// </summary>
    void OnNodeSinkAwake() => m_loadCallback = null;
}
