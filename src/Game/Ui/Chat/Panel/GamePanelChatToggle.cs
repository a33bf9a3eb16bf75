/*
 * Drives the button that opens the chat: tweens play when a message comes in, and a mark shows
 * while private messages are unread. OnFrame polls for the mark, and a received message makes the
 * next poll due at once. Messages are heard only while the component is enabled, but screen
 * changes from creation to destruction, so the button's alpha follows the screens even while it is
 * disabled.
 */
namespace Quarnel;

/// <summary>Opens the chat, and tells of private lines that nobody has read.</summary>
public sealed class GamePanelChatToggle : Component
{
    const float UPDATE_NOTIFICATION_INTERVAL = 0.5f;

    public Button button = null!;
    public List<WidgetTween> messageReceivedTweeners = [];
    public float messageReceivedEffectCooldown = 3;
    public Node? notification;

    /// <summary>
    /// Both hold points in time on the realtimeSinceStartup clock, not lengths: when the next poll
    /// is due, and until when the effect stays quiet.
    /// </summary>
    float m_updateNotificationTime, m_messageReceivedEffectCooldown;

    public void PlayMessageReceivedEffect()
    {
        foreach (var tween in messageReceivedTweeners)
        {
            tween.Play();
            tween.Reset();
            tween.Enabled = true;
        }
    }

    public void StopMessageReceivedEffect()
    {
        foreach (var tween in messageReceivedTweeners)
        {
            // Resetting before switching off leaves the widgets in the tween's reset state instead
            // of halfway through a motion.
            tween.Reset();
            tween.Enabled = false;
        }
    }

    public void UpdateNotification()
    {
        notification.Show(ChatMessageMonitor.Instance.HasUnreadPrivate());
        m_updateNotificationTime = QUtility.realtimeSinceStartup + UPDATE_NOTIFICATION_INTERVAL;
    }

    protected override void OnCreated()
    {
        StopMessageReceivedEffect();
        GameUI.OnScreenSwitchEnd += HandleOnScreenSwitchEnd;
        if (UIIphoneXReplaceHelper.UseIphonex()) SetAlpha(0.5f);
    }

    protected override void OnDestroyed() => GameUI.OnScreenSwitchEnd -= HandleOnScreenSwitchEnd;

    protected override void OnFirstFrame() => button.OnClick.Add(HandleOnButtonClick);

    protected override void OnEnabled()
    {
        ChatMgr.Instance.onMessageReceived += HandleOnMessageReceived;
        UpdateNotification();
    }

    protected override void OnDisabled()
    {
        if (ChatMgr.Exists) ChatMgr.Instance.onMessageReceived -= HandleOnMessageReceived;
        if (GameCore.IsQuiting) return;
        StopMessageReceivedEffect();
    }

    protected override void OnFrame()
    {
        if (QUtility.realtimeSinceStartup >= m_updateNotificationTime) UpdateNotification();
    }

    void HandleOnButtonClick()
    {
        if (GameUI.IsOpMasked) GameUI.Message(UIUtility.GetLocal("TUTORIAL/ACTION_DISABLED"));
        else GameUI.Common?.SetChatPanel(true);
    }

    void HandleOnMessageReceived(ChatMgr.MsgInfo msg)
    {
        var now = QUtility.realtimeSinceStartup;
        // Zero is always in the past, so the next OnFrame refreshes the mark; several messages in
        // one frame cost one check.
        m_updateNotificationTime = 0;
        // With a cooldown of 3, an effect played at second 10 blocks messages up to and including
        // second 13. Blocked messages do not prolong the wait.
        if (now <= m_messageReceivedEffectCooldown) return;
        m_messageReceivedEffectCooldown = now + messageReceivedEffectCooldown;
        PlayMessageReceivedEffect();
    }

    /// <summary>In a battle it stands back.</summary>
    void HandleOnScreenSwitchEnd(string? oldScreen, string newScreen)
    {
        var isWide = UIIphoneXReplaceHelper.UseIphonex();
        // Pairs that match no case leave the alpha as it is. The "when" guard belongs to the
        // EditTeam label alone, not to the labels above it.
        switch (oldScreen, newScreen)
        {
            case ("Empty", "CombatDeploy") or ("CombatDeploy", "CombatNew"):
                SetAlpha(isWide ? 0.25f : 0.5f);
                break;
            case (_, "Loading") or ("CombatNew", "Empty"):      // a refused start leaves by an empty screen
            case ("CombatDeploy", _) when newScreen.Contains("EditTeam"):
                SetAlpha(isWide ? 0.5f : 1);
                break;
        }
    }

    void SetAlpha(float alpha) => button.NormalColor = button.NormalColor with { W = alpha };
}
