/*
 * Announces incoming chat messages one at a time and holds at most one more in m_waiting.
 * HandleOnMessageReceived filters messages and starts a switch or fills that place; OnFrame then
 * compares the clock with m_msgReadyTime and m_vanishTime to scroll, bring in the waiting message
 * or hide the line. Init must run before anything moves, because it records the resting places
 * that all motions return to. Each screen decides through SetPosition where the line stands, or
 * that it is off.
 */
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>The line that announces new messages on every screen. Long ones scroll; a tap opens the chat.</summary>
public sealed partial class UIChatMessageBottom : Component
{
    const float MSG_DURATION_MAX_DEFAULT = 10, MSG_DURATION_MIN_DEFAULT = 1, SCROLL_SPEED_DEFAULT = 100, SCROLL_DELAY_DEFAULT = 0.25f;
    const int HISTORY = 100;

    /// <summary>Whoever reads the chat needs no announcements, and its window would cover half of them.</summary>
    static bool IsChatOpen => GameUI.Common is { ChatPanelActive: true };

    /// <summary>Where it stands on a screen.</summary>
    public enum AnchorPos { None, Bottom, Top }

    enum State { Idle, Switching, Scrolling, ScrollEnd }

    public Sprite? icon;
    public Node? background;
    public Vector4 iconColorNormal = Vector4.One, iconColorAlliance = new(0.5019608f, 1, 0.5019608f, 1);
    public UIChatMessage currentMessage = null!, nextMessage = null!;
    public Node? anchorTop, anchorBottom;
    public Panel clipPanel = null!;
    public float switchDuration = 0.25f;
    public Ease switchEaseType = Ease.Linear;
    public int scrollMargin = 25;

    readonly Queue<ChatMsg> m_messageHistroy = [];
    ChatMsg? m_waiting;
    /// <summary>
    /// These swap roles after each switch, so currentMessage and nextMessage tell only how the pair
    /// began.
    /// </summary>
    UIChatMessage m_current = null!, m_next = null!;
    Vector3 m_offsetCurrent, m_offsetNext;
    float m_msgDurationMax, m_msgDurationMin, m_scrollSpeed, m_scrollDelay;
    float m_msgReadyTime, m_vanishTime;         // 0 is never
    int m_lastMsgId;
    bool m_isInit;
    State m_state;
    InvokerEntry? m_scrollTimeOutChecker, m_switchTimeoutChecker;

    public static bool IsInBattle(string screen) => CombatMgr.Instance.IsInCombat || screen == "CombatNew" || screen.Contains("Deploy") || screen.Contains("Report");

    /// <summary>
    /// Without an anchor, be it None or one that is not set, the node is switched off and stays
    /// under its former parent.
    /// </summary>
    public void SetPosition(AnchorPos pos)
    {
        var anchor = pos switch { AnchorPos.Top => anchorTop, AnchorPos.Bottom => anchorBottom, _ => null };
        if (anchor != null) Node.SetParent(anchor, keepWorld: false);
        Node.Active = anchor != null;
    }

    /// <summary>A message that comes while another one waits takes its place.</summary>
    public void HandleOnMessageReceived(ChatMsg msg)
    {
        // Comes before the filter, so that old messages and the player's own are remembered as
        // well, though they are not announced.
        RememberChallenge(msg);
        if (msg.id <= m_lastMsgId || msg.history || msg.from == QNetworkClient.Instance?.UserId) return;
        // Counted even while the chat is open, so that a message already passed over there is not
        // announced after it closes.
        m_lastMsgId = msg.id;
        if (IsChatOpen) return;
        // A ready time above 0 means that a line is on display and may not have had its minimum
        // time; OnFrame decides then when the new message gets its turn.
        if (m_state is State.Idle or State.ScrollEnd && m_msgReadyTime <= 0 && m_waiting is null) SwitchMsg(msg);
        else
        {
            if (m_waiting is not null) Log.Info("Message queue is full, discarded all 1 messages.");
            m_waiting = msg;
        }
    }

    protected override void OnCreated() => Init();

    protected override void OnEnabled()
    {
        Init();
        ChatMgr.Instance.onMessageReceived += HandleOnMessageReceived;
    }

    protected override void OnDisabled()
    {
        if (ChatMgr.Exists) ChatMgr.Instance.onMessageReceived -= HandleOnMessageReceived;
        // While the game quits, the tweens, timers and nodes that Vanish would touch are left
        // alone.
        if (GameCore.IsQuiting) return;
        Vanish();
    }

    protected override void OnDestroyed() => GameUI.OnScreenSwitchBegin -= HandleOnScreenSwitchBegin;

    protected override void OnFrame()
    {
        // Idle without a ready time means that nothing is shown. Vanish leads back to exactly
        // this, so the checks below cannot hide the line again in each frame.
        if (m_state == State.Idle && m_msgReadyTime <= 0) return;
        var now = QUtility.realtimeSinceStartup;
        if (IsChatOpen)
        {
            Vanish();
            return;
        }
        if (m_state != State.Idle && GameCore.Configuration.GetBool("EnableChatBarFix", true) && !ChatSetting.IsChatBarEnabledInBattle() && IsInBattle(GameUI.CurrentScreen ?? ""))
        {
            Vanish();
            return;
        }
        // The delay lets the start of the line be read first. ScrollMsg leaves Idle in either
        // case, so it runs once for each line.
        if (m_state == State.Idle && now > m_msgReadyTime + m_scrollDelay) ScrollMsg();
        // A waiting message may cut a scroll short once the line has had its minimum time. By
        // default that is 1 s from the end of the switch.
        if (m_state != State.Switching && m_msgReadyTime > 0 && now > m_msgReadyTime + m_msgDurationMin && m_waiting is { } next)
        {
            // Emptied before the switch, so that a message which cannot be shown is not tried
            // again.
            m_waiting = null;
            SwitchMsg(next);
        }
        // Checked after the waiting message, which thus goes first when both are due: a successful
        // switch sets m_vanishTime to 0. By default a line stays 10 s after its scroll has ended.
        if (m_state is State.Idle or State.ScrollEnd && m_vanishTime > 0 && now > m_vanishTime) Vanish();
    }

    void Init()
    {
        // OnCreated and OnEnabled both call this. A second run would add the click handlers twice
        // and could take a place in mid-motion for the resting place.
        if (m_isInit) return;
        m_isInit = true;
        var config = GameCore.Configuration;
        m_msgDurationMax = config.GetFloat("ChatBarMsgDurationMax", MSG_DURATION_MAX_DEFAULT);
        m_msgDurationMin = config.GetFloat("ChatBarMsgDurationMin", MSG_DURATION_MIN_DEFAULT);
        m_scrollSpeed = config.GetFloat("ChatBarScrollSpeed", SCROLL_SPEED_DEFAULT);
        m_scrollDelay = config.GetFloat("ChatBarScrollDelay", SCROLL_DELAY_DEFAULT);
        m_current = currentMessage;
        m_next = nextMessage;
        m_offsetCurrent = m_current.Node.LocalPosition;
        m_offsetNext = m_next.Node.LocalPosition;
        ShowAll(false);
        foreach (var button in Node.GetAllDown<Button>(inactiveToo: true)) button.OnClick.Add(HandleBtnViewClick);
        // Kept until destruction and not tied to OnEnabled, because SetPosition can switch the
        // node off and only this event brings it back on a later screen.
        GameUI.OnScreenSwitchBegin += HandleOnScreenSwitchBegin;
    }

    /// <summary>Whoever helps later refers to these.</summary>
    void RememberChallenge(ChatMsg msg)
    {
        // Only a message whose parsed parameters begin with the daily challenge type is kept; an
        // empty result does not match.
        if (ChatLink.ParseMsgParameters(msg.msg, out _) is not [ChatLink.TYPE_DAILYCHALLENGE, ..]) return;
        m_messageHistroy.Enqueue(msg);
        // One in, one out: with a limit of 100, the 101st entry pushes out the first.
        if (m_messageHistroy.Count > GameCore.Configuration.GetInt("ChatMessageBottomHistroyMaxNumber", HISTORY)) m_messageHistroy.Dequeue();
    }

    void HandleOnScreenSwitchBegin(string? oldScreen, string newScreen)
    {
        if (GameUI.Objects?.GetScreen(newScreen) is { } screen) SetPosition(screen.chatPos);
    }

    static void HandleBtnViewClick()
    {
        if (GameUI.IsOpMasked) GameUI.Message(UIUtility.GetLocal("TUTORIAL/ACTION_DISABLED"));
        else GameUI.Common?.SetChatPanel(true);
    }
}
