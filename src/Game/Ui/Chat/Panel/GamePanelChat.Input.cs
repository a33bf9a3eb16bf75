namespace Quarnel;

/// <summary>What the player writes, and the faces he may put between the words.</summary>
public sealed partial class GamePanelChat
{
    public Button? btnChatOptions, btnEmoji, btnCloseEmoji;
    public Node? emojiRoot;
    public Grid? emojiGrid;
    public Template? emojiPrefab;

    public void OnInputSubmit()
    {
        if (input == null) return;
        IdleDetector.Ping();
        var text = Markup.Strip(input.Value);
        if (m_sharingReplayBattleId != 0 || string.IsNullOrWhiteSpace(text)) return;
        HandleInputSubmit(PlayerText.TYPED + text, m_activeWindow);
        Trace();
    }

    /// <returns>Whether it is on its way, or will be as soon as the chat is back.</returns>
    public bool HandleInputSubmit(string text, ChatWindowType window)
    {
        if (window == ChatWindowType.Sessions) return false;
        var chat = ChatMgr.Instance;
        var isSent = true;
        switch (window)
        {
            case ChatWindowType.Alliance:
                isSent = chat.SendAllianceMsg(text);
                break;
            // The programs of other players show nothing from those who are too young to talk. Townsfolk answer everybody.
            case ChatWindowType.Session when talks?.Current?.Id is { } id:
                if (!PlayerMgr.IsTownsfolk(PlayerMgr.Instance.GetPortraitFrameById(id)) && ChatMgr.ChatLevelLimit()) return false;
                chat.SendMsg(id, text);
                AppendAndSavePrivateMsg(text, id);
                break;
            case ChatWindowType.Session:
                return false;
            case ChatWindowType.TV:
                isSent = chat.SendTVMsg(text, disableSame: false, levelLimit: true);
                break;
            default:
                isSent = chat.SendWorldMsg(text);
                break;
        }
        if (isSent) input?.Value = "";       // words that were refused can be sent once more
        return isSent;
    }

    /// <summary>The player's own words stand at once in that player's conversation, and stay there.</summary>
    public void AppendAndSavePrivateMsg(string text, string userId)
    {
        var info = PlayerMgr.Instance.GetInfoById(userId, true);
        var message = new ChatMgr.MsgInfo
        {
            source = MessageSource.Player, time = QUtility.realtimeSinceStartup, msg = text, to = userId, toName = info?.userName, toLevel = info?.level ?? 0,
            toAllianceName = info?.allianceName, senderPortrait = info?.portrait, senderPortraitFrame = info?.portraitFrame,
        };
        if (m_hasHistory) AppendToSession(message, showSessionNotifications: false);      // otherwise it comes with the history
        if (info is null) return;
        PrivateChatHistory.SaveSendMessage(null, null, QUtility.NowMilliSec / QUtility.MISC_PER_SECOND, userId, text, null, info.userName, info.portrait, info.portraitFrame, info.allianceName, info.level);
        PrivateChatHistory.SaveFriend(info);
    }

    /// <summary>Whoever writes has thought better of sharing a battle.</summary>
    public void OnInputChange()
    {
        IdleDetector.Ping();
        if (m_sharingReplayBattleId == 0) return;
        ClearSharingReplay();
        input?.Value = "";
    }

    public void HandleBtnEmojiOnClick()
    {
        GameDialogChatOptions.Close();
        GameDialogRemoteUserMenu.Close();
        if (UIEmojiLoader.GetAllEmojis(true) is not { Count: > 0 } emojis) return;
        btnEmoji.Show(false);
        emojiRoot.Show(true);
        RowList.Fill(emojiGrid, emojiPrefab, emojis, static (UIEmojiSelectHelper row, EmojiVO emoji) => row.SetInfo(emoji.spriteName));
    }

    public void HandleBtnCloseEmojiOnClick()
    {
        btnEmoji.Show(true);
        emojiRoot.Show(false);
    }

    public void HandleEmojiSelected(string emoji)
    {
        if (input != null && input.Value.Length + emoji.Length <= input.CharacterLimit) input.Value += emoji;
    }

    public void OnChatOptionsClick()
    {
        HandleBtnCloseEmojiOnClick();
        GameDialogChatOptions.Open();
    }

    void Trace()
    {
        var report = QBi.CreatBIEvent();
        report.AddValue("d_c1", "chat_channel", m_activeWindow.ToString().ToLowerInvariant());
        Guard.Call(() => QBi.TraceEvent("player_chat_sent", report));
    }
}
