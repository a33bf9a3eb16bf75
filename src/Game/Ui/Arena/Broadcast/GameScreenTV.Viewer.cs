/*
 * Handles what the viewer does on the broadcast screen: leaving, changing channel, cheering,
 * taking gems, opening the numbers and being in the chat room. Hearts are collected in
 * m_heartRequestList and sent from OnFrame at intervals, or at once when watching stops. The chat
 * room is entered from OnFrame as soon as chat works, with enterChatRoom telling whether that has
 * happened. Leave stops the watching first and then goes home once the interface is idle.
 */
namespace Quarnel;

/// <summary>What the viewer does: he cheers, finds gems, talks, looks at the numbers, and goes elsewhere.</summary>
public sealed partial class GameScreenTV
{
    /// <summary>
    /// In seconds, on the same clock as realtimeSinceStartup.
    /// </summary>
    const float m_heartRequestInterval = 1;

    readonly record struct HeartRequest(string UserId, long BattleId);

    readonly List<HeartRequest> m_heartRequestList = [];
    float m_lastRequestTime;
    /// <summary>
    /// True while this screen counts itself as inside the chat room.
    /// </summary>
    bool enterChatRoom;
    /// <summary>
    /// The chat room last noted for the channel, compared with the new one when the channel
    /// changes.
    /// </summary>
    string currentChatChannelId = "";

    void AskToLeave() =>
        GameUI.Prompt(UIUtility.GetLocal("TV/CLOSE_CONTENT"), UIUtility.GetLocal("TV/CLOSE_TITLE"), isYes =>
        {
            // The answer may come when the screen is no longer active; then it has nothing left to
            // close.
            if (isYes && Node.ActiveInScene) Leave();
        });

    void Leave()
    {
        StopWatching();
        Run(GoHome());
    }

    void StopWatching()
    {
        m_displayMatchTimer = 0;
        SetTvState(TvState.Stop);
        TVMgr.Instance.CloseTV();
        // Forced, since no later frame may come to send the waiting hearts. It stands before the
        // room is left because it also posts a chat line.
        HandleHeartRequest(forceRequest: true);
        ExitTVRoom();
    }

    /// <summary>No screen changes while the question still fades.</summary>
    static IEnumerator<Wait> GoHome()
    {
        while (!GameUI.IsIdle) yield return Wait.Frame;
        ClientContext.Instance.SwitchOut(ContextNodeType.Manor);
        ManorMgr.Instance.PlayCityMusic();
    }

    void AskToChangeChannel() =>
        GameUI.Prompt(UIUtility.GetLocal("TV/CHANGE_CHANNEL_CONTENT"), UIUtility.GetLocal("TV/CHANGE_CHANNEL_TITLE"), isYes =>
        {
            if (!isYes) return;
            Log.Info("ScreenTV - change channel");
            TVMgr.Instance.StopTV();
            btnGem.Show(false);
            SystemMessage.SendChangeTVChannelReq();
        });

    public void OpenStats()
    {
        // Takes the finished match and not the current one, which may already be replaced by the
        // next.
        m_tvCombatStats.SetContent(new TVBattleInfo { info = m_finishedMatch }.GetReportStats());
        m_tvCombatStats.Show(true);
    }

    /// <summary>One for each battle.</summary>
    void SendHeart()
    {
        // Hidden at once so a second press cannot follow; TVI_CombatStart brings it back for the
        // next battle.
        btnHeart.Show(false);
        cheerFxMgr.PlayCheerFx(1);
        // The cheer plays in either case, but a heart is queued just when the match has a replay
        // header and a winner.
        if (m_tvUIData is { ReplayHeader: { } battle, WinnerId: not "" }) m_heartRequestList.Add(new(m_tvUIData.WinnerId, battle.BattleId));
    }

    /// <summary>However many hearts there are, they go together, and not too often.</summary>
    void HandleHeartRequest(bool forceRequest)
    {
        if (m_heartRequestList.Count == 0) return;
        var now = QUtility.realtimeSinceStartup;
        if (!forceRequest && now - m_lastRequestTime < m_heartRequestInterval) return;
        // The request names the user and battle of the first heart, and the chat line carries the
        // count: three waiting hearts give one request and a "3" in the chat.
        var first = m_heartRequestList[0];
        CombatMessage.SendTVChannelHeartStreamerReq(first.UserId, first.BattleId);
        Say("tv_like", Channel.ToString(), m_heartRequestList.Count.ToString(), first.BattleId.ToString());
        m_heartRequestList.Clear();
        m_lastRequestTime = now;
    }

    void TakeGem()
    {
        TVMgr.Instance.HandleClaimReward();
        PlayGemEffect();
        btnGem.Show(false);
        Say("tv_gem", Channel.ToString());
    }

    void PlayGemEffect() => UIUtility.PlayUIFX("fx_ui_gem", null, btnGem?.Node);

    static void Say(string type, params string[] parameters) =>
        ChatMgr.Instance.SendTVMsg(ChatMgr.ContructData(type, parameters), disableSame: true, levelLimit: false);

    void EnterChatRoom()
    {
        // Noted on each call, even when already inside, so it follows the manager's current
        // channel.
        currentChatChannelId = TVMgr.Instance.CurrentChannel?.ChatChannel ?? "";
        // OnFrame calls this again and again, so an attempt made before chat works is simply
        // repeated later.
        if (enterChatRoom || !ChatMgr.Instance.IsWorking) return;
        ChatMgr.Instance.EnterTVRoom();
        enterChatRoom = true;
    }

    void ExitTVRoom()
    {
        if (enterChatRoom) ChatMgr.Instance.ExitTVRoom(locally: false);
    }

    void MoveToRoomOf(TVChannelRes channel)
    {
        // No move when no room was noted yet or when both channels share one.
        if (currentChatChannelId == "" || currentChatChannelId == channel.ChatChannel) return;
        ExitTVRoom();
        if (chatRoot.OrNone()?.GetDown<GamePanelChat>(inactiveToo: true) is { } chat) Clear(chat);
        // ExitTVRoom leaves the flag as it is, and without this line EnterChatRoom would return at
        // once.
        enterChatRoom = false;
        EnterChatRoom();
    }

    static void Clear(GamePanelChat chat)
    {
        chat._Clear(ChatWindowType.TV);
        if (chat.GetWindow(ChatWindowType.TV) is not { window: { } view } window) return;
        // The clip offset and the position of the scroll view are reset together, as they belong
        // to one scroll state; the sideways position is kept.
        view.ClipOffset = default;
        view.Node.LocalPosition = new(view.Node.LocalPosition.X, 0, 0);
        window.messageRoot?.Node.LocalPosition = default;
        chat.UpdateScrollView(ChatWindowType.TV);
    }
}
