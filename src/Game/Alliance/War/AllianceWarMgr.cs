/*
 * Keeps the last war detail received and tells listeners when it changes. RequestWarDetails sends
 * the question, and UpdateWar stores a full detail or applies a bare change of state to the one
 * already held. While a war screen is open and the war is in process, OnFrame asks again when the
 * phase changes and after a set interval. The design tables and the instance live in Shared, which
 * is reached through World.State.
 */
namespace Quarnel;

/// <summary>The war on the heath as the realm has told it last. All that happens there is decided by the realm and its clock.</summary>
public sealed partial class AllianceWarMgr : Component, IAllianceWarInfoProvider, IAllianceWarNodeOverViewInfo
{
    /// <summary>
    /// A threshold for the summed Clock.Delta between two requests, not a number of requests.
    /// </summary>
    const float REQUEST_UPDATE_PER_MINUTE = 60;

    sealed class Shared
    {
        public AllianceWarMgr? s_instance;
        public Dictionary<string, OrderedDictionary<string, ResAllianceWarNode>> s_resAllianceWarNodes = [];
        public ResAllianceWarTier?[]? s_resAllianceWarTiers;
    }

    AllianceWarDetail? war;
    float m_updateDeltTime;
    string m_curNodeSlot = "";
    string? attackingNode;

    /// <summary>The war itself, its places or its points have changed.</summary>
    public event Action? OnWarInfoUpdate;

    /// <summary>A place that was touched has been described.</summary>
    public event Action<string>? OnNodeClicked;

    public event Action<string>? OnNodeUpdated;

    static Shared S => World.State<Shared>();

    /// <summary>
    /// Made on first use on a kept node and remembered in Shared; a new one is made when OrNone
    /// yields nothing.
    /// </summary>
    public static AllianceWarMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("AllianceWarMgr").Add<AllianceWarMgr>());

    public int food => PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResFoodCurrency) ?? 0;
    public int warToken => PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResWarToken) ?? 0;

    static bool IsShown => GameUI.CurrentScreen is "AllianceWarMap" or "AllianceWarNodeOverView";
    static long OwnAllianceId => PlayerMgr.GetLocalPlayer()?.allianceId ?? 0;

    public void RequestWarDetails(Action<ErrorCode>? answered = null) => AllianceMessage.SendAllianceWarDetailReq(answered);

    public void UpdateWar(AllianceWarDetail detail)
    {
        war = detail;
        // Listeners run before the flag is repainted below, so they already see the new war but
        // not yet the new icon.
        OnWarInfoUpdate?.Invoke();
        if (AllianceArtCfg.Instance.OrNone() is not { } art) return;
        // The neutral icon stays unless another alliance in the detail has a logo; if several have
        // one, the last in the list wins.
        var icon = art.NeutralIcon;
        foreach (var alliance in detail.alliances)
            if (alliance.allianceId != OwnAllianceId && AllianceMgr.GetLogoStr(alliance.logo) is { } logo) icon = logo.icon;
        art.UpdateFlag(icon, null, friend: false);
    }

    /// <summary>The chat has told of it. Who has won is known only with the last points, and these come with the details.</summary>
    public void UpdateWar(AllianceWarState state)
    {
        if (war is null) return;
        if (state == AllianceWarState.AllianceWarFinished)
        {
            // The held state is left as it was until the full detail arrives, and listeners are
            // not told here.
            RequestWarDetails();
            return;
        }
        war.state = state;
        OnWarInfoUpdate?.Invoke();
    }

    public static void OnEnterState() => BackgroundMusicMgr.Crossfade(GameCore.Configuration.Get("MusicAllianceWar", ""));

    public bool TurnBack()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        return true;
    }

    public bool ShowRule()
    {
        GameUI.OpenDialog("AllianceRaidsBonusReward", new AllianceWarBonusReawardSnapshot(), "dialog_alliance_campaign_bouns_click");
        return true;
    }

    public bool HandleTimeOver() => true;

    protected override void OnFrame()
    {
        // Time is summed only past this check, so the interval pauses while other screens are open
        // and goes on from where it stopped.
        if (!IsShown || war is not { state: AllianceWarState.AllianceWarInProcess } running || running.phase == AllianceWarPhase.AllianceWarPhaseNone) return;
        var phase = GetPhase();
        if (phase != AllianceWarPhase.AllianceWarPhaseNone && phase != running.phase)
        {
            // Stored before the request goes out; otherwise each following frame would see the
            // same difference and ask again until the answer came.
            running.phase = phase;
            RequestWarDetails();
        }
        m_updateDeltTime += Clock.Delta;
        if (m_updateDeltTime <= REQUEST_UPDATE_PER_MINUTE) return;
        m_updateDeltTime = 0;
        RequestWarDetails();
    }
}
