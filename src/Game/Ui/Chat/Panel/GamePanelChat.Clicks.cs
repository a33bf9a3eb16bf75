/*
 * Turns a tap on a chat row into an action. NewMessage adds OnChatMessageClick to the buttons of a
 * fresh row, and the handler finds the row and the button through UiInput. A tap on portrait or
 * name goes on to PopupUserMenu, anything else to Follow, and that only at home in the manor.
 * Follow tries news first, then a battle to watch, then a call such as an invitation or a plea for
 * help. A battle id waits in m_challengeReplayBattleId until the prompt is answered.
 */
namespace Quarnel;

/// <summary>A tap on a row: the sender's portrait or name opens his menu, a link leads where it says.</summary>
public sealed partial class GamePanelChat
{
    public const string MAIL_PANEL = "chat_panel_menu_mail";

    /// <summary>
    /// Carries the battle from PromptReplay to the prompt's callback, which is given only a bool. A
    /// later prompt overwrites it, and a refusal leaves it as it is.
    /// </summary>
    long m_challengeReplayBattleId;

    public void OnChatMessageClick()
    {
        GameDialogRemoteUserMenu.Close();
        GameDialogChatOptions.Close();
        // The handler gets no argument, so the row is looked up from the pressed button. A row
        // without a message ends the tap here.
        if (UiInput.CurrentButton?.Node is not { } button || button.GetUp<UIChatMessage>() is not { Msg: { } msg } row) return;
        if (row.MsgType is ChatMessageType.AllianceWar or ChatMessageType.AllianceWarNode) return;
        if (button.Name is "playerPortrait" or "playerName")
        {
            // Neither special senders nor the player himself get a menu, and the tap does not fall
            // through to the links below.
            if (ChatMgr.IsSpecialSender(msg.sender) || msg.IsSelf) return;
            HandleBtnCloseEmojiOnClick();
            PopupUserMenu(msg, button.Position, row.isPrivate || m_activeWindow == ChatWindowType.TV);
        }
        else if (GameUI.IsOpMasked) Tell("CHAT_LINK_NOT_AVAILABLE");
        else if (ClientControl.Instance?.GameMode == GameMode.GAMEMODE_MANOR && GameUI.CurrentScreen == "Manor") Follow(row, msg);
        else if (row.MsgType != ChatMessageType.Normal) Tell("CHAT_LINK_NOT_IN_CITY");
    }

    public void PopupUserMenu(ChatMgr.MsgInfo message, Vector3 btnPosition, bool isChatting)
    {
        // Asked here as well, because a tap on portrait or name never reaches the same test in
        // OnChatMessageClick.
        if (GameUI.IsOpMasked)
        {
            Tell("CHAT_LINK_NOT_AVAILABLE");
            return;
        }
        var players = PlayerMgr.Instance;
        var userId = message.sender ?? "";
        GameDialogRemoteUserMenu.Open(new()
        {
            UserId = userId, UserName = message.senderName ?? "", UserInfo = UIUtility.GetLocal("LEVEL_WITH_COLON") + message.senderLevel, UserLevel = message.senderLevel,
            MailPanel = MAIL_PANEL, MenuPosition = btnPosition, IsChatting = isChatting,
            UserFrame = players.GetPortraitFrameById(userId) ?? "", UserPortrait = players.GetPortraitById(userId) ?? "", UserBeLiked = players.GetLikedTwiceById(userId),
        }, true);
    }

    public void HandleSearchAlliance(string? allianceName)
    {
        if (allianceName is not null) AllianceMgr.OpenAllianceJoinWithSearch(allianceName, true, "");
    }

    public void HandleOnDailyChallengeReplayPrompt(bool val)
    {
        if (val) CombatMessage.SendCombatReplayReq(ReplayMode.RM_InstantReplay, m_challengeReplayBattleId);
    }

    void Follow(UIChatMessage row, ChatMgr.MsgInfo msg)
    {
        // The order matters: a row with a battle behind it opens the replay even if it is also a
        // call for help. A replay row whose battle cannot be read stops at the IsReplay test or
        // finds no case in FollowCall.
        if (row.MsgType is ChatMessageType.Replay or ChatMessageType.Hero or ChatMessageType.AllianceCampaign) FollowNews(row);
        else if (ReplayBehind(row) is { } battleId) PromptReplay(battleId);
        else if (row.IsReplay || msg.special) return;
        else FollowCall(row, msg);
    }

    void FollowNews(UIChatMessage row)
    {
        switch (row.MsgType)
        {
            // If the details cannot be read, this guard fails and the next case reports the error.
            // A hero row whose preview is already open matches no case, so nothing happens.
            case ChatMessageType.Replay when row.GetReplayInfo(out var playerId, out var battleId):
                BattleHistoryMgr.Instance.RequestCombatReplaySummary(playerId, battleId);
                break;
            case ChatMessageType.Replay:
                GameUI.Message("Unable to get replay info!", GameUI.MessageType.Error);
                break;
            case ChatMessageType.Hero when row.GetHeroMessageInfo(out var heroId, out var star) && !GameUI.IsDialogOpened("HeroPreview"):
                GameUI.OpenHeroPreviewDialog(heroId, star);
                break;
            case ChatMessageType.AllianceCampaign:
                AllianceMgr.Instance.EnterAllianceCampaignView();
                break;
        }
    }

    /// <summary>The battle that a row tells of, or that has answered its call for help.</summary>
    static long? ReplayBehind(UIChatMessage row)
    {
        // These three kinds answer for themselves: if their details cannot be read the result is
        // null, and the inner message is not consulted.
        switch (row.MsgType)
        {
            case ChatMessageType.DailyChallengeReplay:
                return row.GetDailyChallengeReplayInfo(out _, out var helped) ? helped : null;
            case ChatMessageType.InstantReplay:
                return row.GetInstantReplayInfo(out var shared) ? shared : null;
            case ChatMessageType.SpecialChallenge:
                return row.GetSpecialChallengeReplayInfo(out var special) ? special : null;
        }
        // Other rows may carry a second message inside. It counts only if it is a daily challenge
        // replay, so a call for help that has been answered leads to the battle and no longer to
        // HelpInChallenge.
        if (row.innerMsg is not { } inner || !GameCore.Configuration.GetBool("EnableChatInnerMsg", true)) return null;
        var parameters = UIChatMessage.Parse(inner, out var type, out _, out _, null);
        return type == ChatMessageType.DailyChallengeReplay && UIChatMessage.GetDailyChallengeReplayInfo(parameters, out _, out var answer) ? answer : null;
    }

    void PromptReplay(long battleId)
    {
        // Stored before the prompt opens, since the answer reads it.
        m_challengeReplayBattleId = battleId;
        GameUI.Prompt(UIUtility.GetLocal("DAILYCHALLENGE/REPLAY_CONTEXT"), UIUtility.GetLocal("DAILYCHALLENGE/REPLAY"), HandleOnDailyChallengeReplayPrompt);
    }

    void FollowCall(UIChatMessage row, ChatMgr.MsgInfo msg)
    {
        switch (row.MsgType)
        {
            // Both kinds share one body, and house comes from whichever guard has succeeded.
            case ChatMessageType.Recruit when row.GetAllianceName(out var house):
            case ChatMessageType.AllianceInvite when row.GetAllianceNameInInviteMsg(out house):
                SearchAlliance(house);
                break;
            case ChatMessageType.DailyChallenge:
                HelpInChallenge(row, msg);
                break;
            case ChatMessageType.ThanksgivingCode when row.GetThanksgivingCode(out var code) && code != "":
                PromoCodeMgr.HandleUsePromoCodeReq(code, UsePromoCodeSource.UPCS_CHAT);
                break;
        }
    }

    void SearchAlliance(string house)
    {
        if (house == "") return;
        // Only a building that is found and locked brings the warning. If GetInst finds none, the
        // pattern fails and the search opens.
        if (BuildingBehavior.Instance.GetInst(BuildingType.BUILDING_ALLIANCE) is { isLock: true }) GameUI.Warn("ERROR/ALLIANCE_LOCKED");
        else HandleSearchAlliance(house);
    }

    static void HelpInChallenge(UIChatMessage row, ChatMgr.MsgInfo msg)
    {
        row.GetDailyChallengeStuff(out var challengeId, out var startTime, out var level);
        var config = GameCore.Configuration;
        var own = PlayerMgr.LocalPlayerLevel;
        // The first test that fails decides the message. With limits of 5 both ways, a player of
        // level 30 is too high for a challenge of level 20 (30 - 20 > 5), and one of level 20 too
        // low for level 30. A gap of exactly 5 passes. A start time that is no whole number opens
        // nothing and says nothing.
        if (!config.GetBool("DailyChallengeEnable", false)) Tell("DAILYCHALLENGE/DISABLE");
        else if (own - level > DailyChallengeMgr.GetHelpLevelUpLimit()) Tell("DAILYCHALLENGE/LEVEL_TOO_HIGH");
        else if (own < config.GetInt("DailyChallengeEnableLevel", 0) || level - own > DailyChallengeMgr.GetHelpLevelLowLimit()) Tell("DAILYCHALLENGE/LEVEL_TOO_LOW");
        else if (int.TryParse(startTime, out var start)) DailyChallengeMgr.OpenDailyChallenge(msg.sender, challengeId, start, msg.source);
    }

    static void Tell(string key) => GameUI.Message(UIUtility.GetLocal(key));
}
