/*
 * Shows the progress of one task in one of several layouts, which are loaded by name when first
 * asked for. OnOpen leads through Show to SwitchLayout, which loads the wanted layout, leaves the
 * old one and turns the new one on; then the layout gets the task. The transitions play one tween
 * and report their end to GameUI after its duration. m_task and m_currentLayout together tell
 * whether a request is already on view.
 */
namespace Quarnel;

/// <summary>Covers every long wait with the progress of a task, and plays the intro on the first start.</summary>
public sealed partial class GameScreenLoading : Component, IGameScreen<UIScreenLoadingPassby>
{
    const string LAUNCH = "OnLaunchGameProcess";

    /// <summary>One look of the screen, made when it is first needed.</summary>
    public sealed class LayoutCfg
    {
        /// <summary>
        /// Serves as the key in m_layoutDict, the end of the load path and the name of the made
        /// node, which Show and IsShown compare.
        /// </summary>
        public string name = "";
        public UILoadingScreenLayout? layout;
        /// <summary>
        /// True: the node is destroyed when another layout takes over and made afresh next time.
        /// False: it is only made inactive and used again.
        /// </summary>
        public bool destroyOnSwitch = true;
    }

    public List<LayoutCfg> layouts = [];
    public string loadPathPrefix = "ScreenLoadingLayout/";
    public Node? gameInfoRoot;       // shows until the intro begins

    readonly Dictionary<string, LayoutCfg> m_layoutDict = [];
    ITask? m_task;
    WidgetTween? m_tweener;
    UILoadingScreenLayout? m_currentLayout;
    bool m_isInit;
    float m_shownAt;

    public string Context { get; set; } = "";

    public void OnOpen(UIScreenLoadingPassby passby) => Show(passby);

    public void OnVisibleWithoutTransition()
    {
        m_currentLayout.OrNone()?.UpdateTask();
        if (m_tweener is null) return;
        // Puts the tween where a transition out would begin and holds it there, since no
        // transition in has brought it to that state.
        m_tweener.Play(forward: false);
        m_tweener.Reset();
        m_tweener.Enabled = false;
    }

    public bool BeginTransitionIn()
    {
        m_currentLayout.OrNone()?.UpdateTask();
        return Begin(nameof(EndTransitionIn), forward: true);
    }

    public bool BeginTransitionOut() => Begin(nameof(EndTransitionOut), forward: false);

    /// <summary>
    /// Gives null for an unknown name or a prefab that cannot be loaded, and the current layout
    /// then stays as it is.
    /// </summary>
    public UILoadingScreenLayout? SwitchLayout(string name)
    {
        // Init runs its work once, so it does not matter whether this or OnCreated comes first.
        Init();
        if (!m_layoutDict.TryGetValue(name, out var cfg) || Load(cfg) is not { } next) return null;
        next.cfg = cfg;
        // Going on with the same layout would make it inactive, and destroy it when
        // destroyOnSwitch is set.
        if (next == m_currentLayout) return next;
        Leave(m_currentLayout.OrNone());
        m_currentLayout = next;
        next.Node.Active = true;
        return next;
    }

    protected override void OnCreated() => Init();

    protected override void OnFirstFrame()
    {
        if (NeedSlideShow()) Run(PlayIntro());
        if (GameUI.Objects is { } ui) ui.Run(ui.MakeViewsAhead());
    }

    protected override void OnEnabled()
    {
        // TellLoadingTime measures from here, so each time the screen is enabled the count starts
        // anew.
        m_shownAt = Clock.RealNow;
        if (GameUI.Common?.panelChat.OrNone() is { } chat) chat.Node.Active = false;
    }

    protected override void OnDisabled()
    {
        // Reported for the launch only, and not when the screen goes because the game is quitting.
        if (Context == LAUNCH && !GameCore.IsQuiting) TellLoadingTime();
    }

    void Init()
    {
        if (m_isInit) return;
        m_isInit = true;
        // Of two layouts with the same name the later one wins.
        foreach (var layout in layouts) m_layoutDict[layout.name] = layout;
        m_tweener = Node.Get<WidgetTween>();
    }

    void Show(UIScreenLoadingPassby passby)
    {
        if (passby.task is not null && !IsShown(passby))
        {
            m_task = passby.task;
            // Once the cut scene has started, the title layout that may carry it must not be
            // switched away; the new task is remembered but not given to the layout.
            if (m_currentLayout.OrNone()?.Node.Name == UIScreenLoadingPassby.TITLE_LAYOUT && UILoadingSlideCutScene.s_started) return;
            if (SwitchLayout(passby.layout) is not { } layout) return;
            layout.SetInfo(passby.task, passby.tipCategory, passby.imageCategory, passby.loadingHeroInfo);
        }
    }

    /// <summary>
    /// Another hero on the same task and layout counts as a new request, so the info is set again.
    /// </summary>
    bool IsShown(UIScreenLoadingPassby passby) =>
        passby.task == m_task && m_currentLayout.OrNone() is { } layout && layout.Node.Name == passby.layout && layout.SameHero(passby.loadingHeroInfo);

    UILoadingScreenLayout? Load(LayoutCfg cfg)
    {
        if (cfg.layout != null) return cfg.layout;
        var path = loadPathPrefix + cfg.name;
        if (!Layouts.Has(path))
        {
            Log.Error($"Faild to load Loading Screen Layout at \"{path}\".");
            return null;
        }
        // Made inactive, so that it is not seen before SwitchLayout has left the old layout.
        var made = Layouts.Make(path, Node, active: false);
        made.Name = cfg.name;
        cfg.layout = made.Get<UILoadingScreenLayout>();
        return cfg.layout;
    }

    static void Leave(UILoadingScreenLayout? layout)
    {
        if (layout is null) return;
        layout.Node.Active = false;
        if (layout.cfg is not { destroyOnSwitch: true } cfg) return;
        // Forgotten together with the node, or Load would hand back the destroyed layout next
        // time.
        cfg.layout = null;
        Node.Destroy(layout.Node);
    }

    bool Begin(string end, bool forward)
    {
        // False means that no transition began, and no end will be reported to GameUI.
        if (m_tweener is null) return false;
        // The direction comes before the reset, so that the tween is put at the start of that
        // direction.
        m_tweener.Play(forward);
        m_tweener.Reset();
        Call(end, m_tweener.Duration);
        return true;
    }

    void EndTransitionIn() => GameUI.OnScreenTransitionInEnd();
    void EndTransitionOut() => GameUI.OnScreenTransitionOutEnd();

    void TellLoadingTime()
    {
        Guard.Call(() =>
        {
            // The clock counts in seconds: 12.5 of them are sent as "12500".
            QBi.TraceEvent("loading_ends", new Dictionary<string, string>
            {
                ["load_time_ms"] = ((long)((Clock.RealNow - m_shownAt) * 1000)).ToString(),
                ["loading_type"] = Context,
            });
        });
    }
}
