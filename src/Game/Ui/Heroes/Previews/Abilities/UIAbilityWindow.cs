/*
 * Shows the shared AbilityWindow stage in a frame and plays one ability on it. FireAbility only
 * leaves a request, which OnFrame passes on once the stage has loaded its hero. OnFrame also
 * copies the stage's playing state into IsPlaying, whose fall from true to false raises
 * onAbilityFinished. Disabling the window drops the request and unloads the hero, so Setup is
 * needed again before the next showing.
 */
namespace Quarnel;

/// <summary>The frame in which a hero shows his ability. A host calls Appear, Setup and FireAbility, and lets it vanish when it is over.</summary>
public sealed class UIAbilityWindow : Component
{
    const string PREFS_KEY_FULLSCREEN = "AbilityWindowFullscreen";

    public Picture? uiTexture;
    public Sprite? frame;
    public Button? buttonClose;
    public WidgetTween[] vanishTweeners = [];

    bool m_fireRequested, m_isPlaying, m_isFullscreen;
    InvokerEntry? m_delayFireInvoker;

    public event Action? onAbilityFinished;

    /// <summary>For films of abilities. It counts for windows that are made afterwards.</summary>
    public static bool Fullscreen
    {
        get => Settings.Int(PREFS_KEY_FULLSCREEN) > 0;
        set => Settings.Set(PREFS_KEY_FULLSCREEN, value ? 1 : 0);
    }

    public bool IsPlaying
    {
        get => m_isPlaying;
        set
        {
            // OnFrame sets this each frame, so equal values are passed over; otherwise the end
            // would be reported again and again.
            if (m_isPlaying == value) return;
            m_isPlaying = value;
            if (!value) onAbilityFinished?.Invoke();
        }
    }

    public void Setup(string model, string? awakeningType, string abilityName) => AbilityWindow.Instance?.CreateHero(model, awakeningType, abilityName);

    public void FireAbility()
    {
        // A new call replaces a waiting one, so two quick calls do not fire twice.
        CancelFireAbility();
        // In fullscreen the shot waits for the configured delay, 3 if none is set.
        if (!m_isFullscreen) DoFireAbility();
        else m_delayFireInvoker = Invoker.Instance.Invoke(DoFireAbility, GameCore.Configuration.GetFloat("AbilityWindowFullscreenDelay", 3));
    }

    public void Appear() => VanishingWindow.Appear(Node, vanishTweeners);

    public void Vanish() => VanishingWindow.Vanish(vanishTweeners, Hide);

    /// <summary>
    /// False means there is no picture or no stage yet, and nothing has been attached.
    /// </summary>
    public bool AttachWindow()
    {
        if (uiTexture == null || AbilityWindow.Instance is not { } window) return false;
        uiTexture.MainTexture = window.PreviewTexture;
        return true;
    }

    protected override void OnCreated()
    {
        if (Fullscreen) SetFullscreen();
        buttonClose?.OnClick.Add(Vanish);
    }

    protected override void OnEnabled()
    {
        // The stage gets its size before its texture is fetched, so that the picture receives the
        // one that fits.
        VanishingWindow.Fit(AbilityWindow.Instance, uiTexture);
        AttachWindow();
        VanishingWindow.Rest(vanishTweeners);
    }

    protected override void OnFrame()
    {
        if (AbilityWindow.Instance is not { } window) return;
        if (m_fireRequested && window.IsLoaded)
        {
            m_fireRequested = false;
            window.FireAbility();
        }
        IsPlaying = window.IsPlaying;
    }

    protected override void OnDisabled()
    {
        if (GameCore.IsQuiting) return;
        CancelFireAbility();
        // The field is set and not the property, so closing the window midway does not report the
        // ability as finished.
        m_isPlaying = false;
        AbilityWindow.Instance?.UnloadCharacter();
        VanishingWindow.Rest(vanishTweeners);
    }

    void Hide() => Node.Active = false;

    void DoFireAbility()
    {
        m_delayFireInvoker = null;
        // Without a stage the request is dropped here and does not wait for one to appear.
        m_fireRequested = AbilityWindow.Instance is not null;
    }

    void CancelFireAbility()
    {
        if (m_delayFireInvoker is not null) Invoker.Instance.CancelInvoke(m_delayFireInvoker);
        m_delayFireInvoker = null;
        m_fireRequested = false;
    }

    void SetFullscreen()
    {
        m_isFullscreen = true;
        if (frame == null || Node.Parent?.GetUp<Panel>() is not { } panel) return;
        frame.Anchors.Fill(panel.Node);
        // The frame takes its new size first, because the picture is then anchored to it and the
        // close button follows.
        frame.UpdateAnchors();
        uiTexture?.Anchors.Fill(frame.Node);
        uiTexture?.UpdateAnchors();
        buttonClose?.Node.Get<Widget>()?.UpdateAnchors();
    }
}
