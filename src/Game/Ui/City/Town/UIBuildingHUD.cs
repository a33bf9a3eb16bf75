/*
 * Create hangs a plate in the shared UIBuildingNames and lets a Follow component tie it to its
 * building. Three readiness flags are folded into one state, which decides the root that shows,
 * while a timer fills the progress bar frame by frame. Changes of name or target stir the
 * container, which then decides anew whether the plate has room and sets the alpha of its body.
 */
namespace Quarnel;

/// <summary>A building's name, which hangs over it in the city, and what waits there.</summary>
public sealed class UIBuildingHUD : Component
{
    public enum State { Init, Idle, AllianceApply, ShopReady, FortuneTellerReady }

    /// <summary>What shows in a state.</summary>
    public sealed class StateCfg
    {
        public State state;
        public Node? root;
    }

    const int NameFontSizeNormal = 30, NameFontSizeBig = 40;

    public Vector4 UnlockNameColor, LockNameColor;
    public Label? labelName;
    public Button? buttonCancel;
    public List<StateCfg> states = [];
    public WidgetTween? guideFx;
    public Slider? progressBar;
    public Label? progressLabel;
    public Node? openPlate, lockedPlate;

    /// <summary>What it covers of the city, and what fades when that is in the way.</summary>
    public Widget outline = null!, body = null!;

    /// <summary>
    /// Starts as Init, which UpdateState never chooses, so the first switch always goes through and
    /// sets the roots.
    /// </summary>
    State m_currentState;
    bool m_shopReady, m_fortuneTellerReady, m_allianceApply;
    ICancelable? m_cancelable;
    GameTimer? m_progressBarTimer;
    /// <summary>
    /// In seconds; a float, so that the divisions for the bar keep their fractions.
    /// </summary>
    float m_progressBarTotalTime;

    public event Action<BuildingType>? onCollectClicked;

    public bool IsLocked { get; private set; }
    public bool AllianceApply { get => m_allianceApply; set => Change(ref m_allianceApply, value); }
    public bool ShopReady { get => m_shopReady; set => Change(ref m_shopReady, value); }
    public bool FortuneTellerReady { get => m_fortuneTellerReady; set => Change(ref m_fortuneTellerReady, value); }

    /// <summary>Null when there is no interface to hang it in.</summary>
    public static UIBuildingHUD? Create(Node building)
    {
        if (GameUI.PrimaryUI.OrNone() is not { } ui) return null;
        var names = UIBuildingNames.In(ui);
        var hud = Layouts.Make<UIBuildingHUD>(names.Node);
        names.Add(hud);
        var follow = hud.Node.Add<Follow>();
        // A child named "HUD" marks the point to hang over; without one, the building's own node
        // serves.
        follow.Target = building.Child("HUD") ?? building;
        follow.GameCamera = GameCore.CityCamera?.MyCamera;
        return hud;
    }

    /// <summary>
    /// Takes the node as it is, without looking for a "HUD" child as Create does. A plate without a
    /// Follow component is left alone.
    /// </summary>
    public void ResetFollowTarget(Node building)
    {
        if (Node.Get<Follow>() is not { } follow) return;
        follow.Target = building;
        follow.GameCamera = GameCore.CityCamera?.MyCamera;
        foreach (var child in Node.Children) child.Active = false;
        follow.UpdateNextFrame();
        Stir();
    }

    /// <param name="name">Key of its text.</param>
    public void SetName(string name, bool isLock, bool show, bool useBigFont)
    {
        if (labelName is not { } label) return;
        label.Text = UIUtility.GetLocal(name);
        label.Color = isLock ? LockNameColor : UnlockNameColor;
        label.FontSize = useBigFont ? NameFontSizeBig : NameFontSizeNormal;
        label.Node.Active = show;
        // UIBuildingNames reads this to give open plates their places before locked ones.
        IsLocked = isLock;
        openPlate.Show(!isLock);
        lockedPlate.Show(isLock);
        Stir();
    }

    public void Show() => Node.Active = true;
    public void Hide() => Node.Active = false;

    /// <summary>Counts down so many seconds of a whole; 0 ends it.</summary>
    /// <param name="cancelable">With one, the player can call it off.</param>
    public void SetProgressBar(int leftTime, int totalTime, ICancelable? cancelable = null)
    {
        // Without a bar nothing is stored, not even the cancelable, so the cancel button keeps its
        // earlier target.
        if (progressBar is not { } bar) return;
        m_cancelable = cancelable;
        if (buttonCancel is { } cancel) cancel.Node.Active = cancelable is not null;
        // Runs before the timer check, so that a call with 0 hides the bar and then drops the
        // timer.
        ShowBar(leftTime > 0);
        m_progressBarTimer = leftTime < 1 ? null : new(leftTime, 1);
        if (m_progressBarTimer is null) return;
        m_progressBarTotalTime = totalTime;
        // With 30 seconds left of 120 the bar starts at 1 - 30 / 120 = 0.75.
        bar.Value = 1 - leftTime / m_progressBarTotalTime;
    }

    public void ShowGuideAnimation()
    {
        // Plays only in Idle, so the guide effect does not mix with the sign of another state.
        if (m_currentState != State.Idle || guideFx.OrNone() is not { } guide) return;
        guide.Play();
        guide.Reset();
    }

    protected override void OnCreated()
    {
        buttonCancel?.OnClick.Add(HandleOnButtonCancelClick);
        UpdateState();
    }

    protected override void OnEnabled() => Stir();

    protected override void OnFrame()
    {
        // Nothing is redrawn until the timer reports that an update is due.
        if (m_progressBarTimer is not { } timer || !timer.Update()) return;
        if (timer.Remaining <= 0)
        {
            ShowBar(false);
            m_progressBarTimer = null;
            return;
        }
        // A timer is made only after SetProgressBar has found a bar, hence no null check here.
        progressBar!.Value = 1 - timer.Remaining / m_progressBarTotalTime;
        if (progressLabel is { } label) label.Text = QUtility.GetFriendlyTimeString(timer.Remaining);
    }

    /// <summary>
    /// Reaches the container through the parent node; a plate that hangs elsewhere stirs nothing.
    /// </summary>
    void Stir() => Node.Parent?.Get<UIBuildingNames>()?.Stir();

    /// <summary>
    /// The three flag properties share this, and setting a flag to the value it has does no work.
    /// </summary>
    void Change(ref bool flag, bool value)
    {
        if (flag == value) return;
        flag = value;
        UpdateState();
    }

    /// <summary>
    /// The fortune teller goes before the shop, and the shop before the alliance. The flags are
    /// kept apart, so with shop and alliance both set ShopReady shows, and once the shop flag falls
    /// AllianceApply takes its turn.
    /// </summary>
    void UpdateState() => SwitchState(m_fortuneTellerReady ? State.FortuneTellerReady : m_shopReady ? State.ShopReady : m_allianceApply ? State.AllianceApply : State.Idle);

    void SwitchState(State state)
    {
        if (state == m_currentState) return;
        m_currentState = state;
        // A state without an entry hides the roots of all entries. If two entries share a root,
        // the later one decides.
        foreach (var cfg in states) if (cfg.root.OrNone() is { } root) root.Active = cfg.state == state;
    }

    void ShowBar(bool isOn)
    {
        // Switches the bar's parent, so whatever else lies under that node comes and goes with the
        // bar.
        if (progressBar?.Node.Parent is { } group) group.Active = isOn;
    }

    void HandleOnButtonCancelClick() => m_cancelable?.CancelIt();
}
