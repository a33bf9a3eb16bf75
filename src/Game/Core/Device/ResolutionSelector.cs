/*
 * Fits the picture to a configured largest size for the screen's density. UpdateResolution and
 * ResetResolution only note a target; StartSwitchProcess then covers the screen, resizes in
 * RealSwitch and uncovers it. OnCreated must have run first, since it records the original size
 * and measures the diagonal that other code reads from World state.
 */
namespace Quarnel;

/// <summary>Chooses how large the game's picture is on this machine, and switches to it behind a black dialog.</summary>
public sealed class ResolutionSelector : Component
{
    public const int DEFAULT_FPS = 30, DEFAULT_FPS_EDITOR = 60;
    const string TEMPLATE = "resolution_selector", BLACK = "Black", PLATFORM = "Desktop";
    const float POINTS_PER_INCH = 96;

    /// <summary>The largest picture for a platform and a range of densities; a bound of 0 is none.</summary>
    public sealed class ResolutionCfg
    {
        public string platform = "Android";
        public float dpiMin, dpiMax;
        public int width = 1280, height = 800;
        public int refreshRate = 30;
        public bool enabled = true;
    }

    /// <summary>
    /// The 10 inches hold until a selector has measured the screen, and stay if the density is
    /// unknown.
    /// </summary>
    sealed class Shared { public float s_sizeInch = 10; public ResolutionSelector? _instance; }

    public int targetFrameRate = DEFAULT_FPS, targetFrameRateEditor = DEFAULT_FPS_EDITOR;
    public List<ResolutionCfg> platforms = [];

    bool m_isOriginal = true, m_hasTarget;
    int m_originalWidth, m_originalHeight, m_originalRefreshRate;
    int m_targetWidth, m_targetHeight, m_targetRefreshRate;

    static Shared S => World.State<Shared>();
    /// <summary>
    /// Density is a factor on 96 dots per inch, so 1.5 gives 144.
    /// </summary>
    static float Dpi => Screen.Density * POINTS_PER_INCH;

    public static ResolutionSelector? Instance => S._instance.OrNone();

    /// <summary>The screen's diagonal.</summary>
    public static float DeviceSizeInch => S.s_sizeInch;

    public bool IsSwitchRequired => m_hasTarget;

    public static void Create()
    {
        if (Instance is not null) return;
        // The copy makes itself the Instance in OnCreated.
        if (BuiltIn.Load<Node>(TEMPLATE) is { } template) template.Copy().Name = TEMPLATE;
        else Log.Warn($"Failed to load \"{TEMPLATE}\".");
    }

    /// <summary>Wishes for a smaller picture where this machine should have one.</summary>
    public void UpdateResolution()
    {
        // Once a smaller size has been chosen, the configuration isn't applied again until
        // ResetResolution goes back to the original.
        if (m_isOriginal && GetCfg(PLATFORM) is { } cfg) SetProperResolution(cfg);
    }

    public void ResetResolution()
    {
        if (m_isOriginal || m_originalWidth == 0 || m_originalHeight == 0) return;
        SetTarget(m_originalWidth, m_originalHeight, m_originalRefreshRate);
        m_isOriginal = true;
    }

    /// <summary>Nothing changes on the screen before the switch.</summary>
    public void SetTarget(int width, int height, int refreshRate)
    {
        m_targetWidth = width;
        m_targetHeight = height;
        m_targetRefreshRate = refreshRate;
        m_hasTarget = true;
    }

    public void StartSwitchProcess() => Run(SwitchResolutionProcess());

    public IEnumerator<Wait> SwitchResolutionProcess()
    {
        // The waits are part of the effect: the dialog gets a frame to appear before the resize,
        // and the new size gets two frames to settle before the dialog closes.
        yield return Wait.FrameEnd;
        GameUI.OpenDialog(BLACK, false, "", false);
        yield return Wait.FrameEnd;
        RealSwitch();
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        GameUI.CloseDialog(BLACK);
        yield return Wait.FrameEnd;
    }

    public void RealSwitch()
    {
        if (!m_hasTarget) return;
        // A target is used up by one switch; a further switch without a new SetTarget does
        // nothing.
        m_hasTarget = false;
        Host.Current.Resize(m_targetWidth, m_targetHeight);
        App.FrameRate = m_targetRefreshRate;
    }

    /// <summary>
    /// The first enabled entry that fits wins, so the order of the list counts. Both density bounds
    /// are inclusive.
    /// </summary>
    public ResolutionCfg? GetCfg(string platform) => platforms.Find(cfg => cfg.enabled && cfg.platform == platform
        && (cfg.dpiMin <= 0 || Dpi >= cfg.dpiMin) && (cfg.dpiMax <= 0 || Dpi <= cfg.dpiMax));

    /// <summary>Keeps the picture's shape.</summary>
    public void SetProperResolution(ResolutionCfg cfg)
    {
        var (width, height) = (Screen.Width, Screen.Height);
        // One scale for both sides, never above 1, so a small picture isn't enlarged. For
        // 1920x1080 under 1280x800 the ratios are 0.667 and 0.741; the smaller gives 1280x720.
        var scale = Math.Min(Math.Min(width, cfg.width) / (float)width, Math.Min(height, cfg.height) / (float)height);
        SetTarget((int)MathF.Round(width * scale), (int)MathF.Round(height * scale), cfg.refreshRate >= 1 ? cfg.refreshRate : targetFrameRate);
        m_isOriginal = false;
    }

    protected override void OnCreated()
    {
        S._instance = this;
        App.FrameRate = targetFrameRate;
        m_originalWidth = Screen.Width;
        m_originalHeight = Screen.Height;
        // The original rate is the configured one, not one read from the screen.
        m_originalRefreshRate = targetFrameRate;
        GetDeviceSize();
        Node.Keep();
    }

    static void GetDeviceSize()
    {
        // Pixels over dots per inch give inches: 1920x1080 at 96 is 20 by 11.25, a diagonal of
        // about 22.9. The check avoids dividing by zero.
        if (Dpi > 0) S.s_sizeInch = new Vector2(Screen.Width / Dpi, Screen.Height / Dpi).Length();
    }
}
