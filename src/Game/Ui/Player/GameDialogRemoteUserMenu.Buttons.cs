/*
 * Carries out what the menu's buttons ask: chat, inspect, block, like, invite, and a tip while the
 * portrait's frame is held. Most work on m_info, the player the menu was filled for, and do
 * nothing without it. Blocking is noted locally before the server is told, while a like is noted
 * only after the server has agreed. Inviting runs through a row of checks and tells the player the
 * first one that fails.
 */
namespace Quarnel;

public sealed partial class GameDialogRemoteUserMenu
{
    protected override void OnBtnChat()
    {
        Close();
        if (m_info is not { } info) return;
        // Level, portrait and frame go along only together: if either picture is missing, the chat
        // gets level 0 and no pictures.
        if (info is { UserPortrait: { } face, UserFrame: { } border }) GameUI.Common?.ChatToSomeone(info.UserId, info.UserName, info.UserLevel, face, border);
        else GameUI.Common?.ChatToSomeone(info.UserId, info.UserName, 0, null, null);
    }

    protected override void OnBtnInspect()
    {
        // Taken into a local before closing, so that Peek still has the player whatever closing
        // does to m_info.
        if (m_info is not { } info) return;
        Close();        // it would lie over the heroes
        if (info.IsFromPVP) GameUI.CloseDialog("PVPNode");
        PeekMgr.Peek(info.UserId, info.UserName, info.UserInfo, info.UserPortrait, info.UserFrame, info.UserLevel);
    }

    void OnBtnBlock() => GameUI.Prompt(UIUtility.GetLocal("CHAT_BLOCK_CONTEXT"), UIUtility.GetLocal("CHAT_BLOCK_TITLE"), BlockPlayerClick);

    void BlockPlayerClick(UIPromptInfo.CallbackDetail answer)
    {
        if (answer == UIPromptInfo.CallbackDetail.Yes) BlockPlayer();
    }

    void BlockPlayer()
    {
        // An empty id, or a black list that reports no change, ends it here: no message is sent
        // and the menu stays open.
        if (m_info is not { UserId: { Length: > 0 } userId } || !PlayerMgr.Instance.UpdateLoaclBlackList(userId)) return;
        PlayerMessage.SendAddSomeOneToBlackList(userId);
        ShowOppositeBtns(buttonHasBlocked, buttonBlock, true);
        S.onBlockClick?.Invoke(userId);
        Close();
    }

    void OnBtnLike()
    {
        // One who already has the like is not sent another. The lambda keeps info and userId,
        // since the menu may show someone else when the answer comes.
        if (m_info is not { UserId: { Length: > 0 } userId } info || PlayerMgr.Instance.HasLiked(userId)) return;
        PlayerMessage.SendLikeSomeOne(userId, error =>
        {
            if (error == ErrorCode.NONE) NoteLike(info, userId);
        });
    }

    /// <summary>
    /// Runs when the server has accepted the like. Lists and count are brought up to date in any
    /// case, so 24 becomes 25 even if the menu has moved on.
    /// </summary>
    void NoteLike(RemoteUserMenuInfo info, string userId)
    {
        PlayerMgr.Instance.UpdateLoaclDailyLikeList(userId);
        info.UserBeLiked++;
        PlayerMgr.Instance.UpdateLocalLikeTwice(userId, info.UserBeLiked);
        MgrLikeTwice.SaveLikeUser(userId);
        // Compares the object, not the id: after the menu has been filled with another info, its
        // label and buttons belong to that one.
        if (info != m_info) return;
        likeTwiceLabel.Write(info.UserBeLiked.ToString());
        ShowOppositeBtns(likedToday, buttonLike, true);
        btnsGrid?.Reposition();
    }

    /// <summary>
    /// The order matters: the name of the house is known to be filled after the first test, and the
    /// alliance to be there after the second. If only the invited player's id is missing, nothing
    /// is said or sent.
    /// </summary>
    void OnBtnInviteClick()
    {
        if (PlayerMgr.GetLocalPlayer() is not { allianceName: { Length: > 0 } house } player) Tell("INVITE/NO_ALLIANCE_CONTENT", "INVITE/NO_ALLIANCE_TITLE");
        else if (AllianceMgr.Instance.GetOwnAllianceInfo() is not { } alliance) Tell("INVITE/GET_ALLIANCE_INFO_FAILED_CONTENT", "INVITE/GET_ALLIANCE_INFO_FAILED_TITLE");
        else if (AllianceMgr.Instance.PositionOf(m_info?.UserId ?? "") is not null) Tell("INVITE/NEIGHBOUR_CONTENT", "INVITE/NEIGHBOUR_TITLE");
        else if (alliance.allianceType == AllianceType.AT_CLOSE) Tell("INVITE/ALLIANCE_TYPE_CLOSE_CONTENT", "INVITE/ALLIANCE_TYPE_CLOSE_TITLE");
        else if (m_info is { UserId: { Length: > 0 } userId })
        {
            // Closed alliances were turned away above, so "A" covers whatever is neither open nor
            // closed.
            var joinCode = alliance.allianceType == AllianceType.AT_OPEN ? "J" : "A";
            var invitation = ChatMgr.ContructData("alliance_invite", [player.name, "INVITE/INVITE_CONTENT", house, joinCode]);
            ChatMgr.Instance.SendMsg(userId, invitation);
            // The same invitation is added to the player's own chat panel, filed under the one it
            // went to.
            GameUI.Common?.panelChat.OrNone()?.AppendAndSavePrivateMsg(invitation, userId);
            Tell("INVITE/INVITE_SUCCESS_CONTENT", "INVITE/INVITE_SUCCESS_TITLE");
        }
    }

    static void Tell(string content, string title) => GameUI.MessageBox(UIUtility.GetLocal(content), UIUtility.GetLocal(title));

    void OnFramePress()
    {
        // A frame without a definition has no name or text to show, so holding it does nothing.
        if (PlayerMgr.GetFrameIconDefByName(m_info?.UserFrame ?? "") is not { } def) return;
        GameUI.Common?.ShowItemTips(FRAME_TIP_PLACE, new()
        {
            itemType = UIItemType.Common, name = def.nameLocTag, icon = def.frameIcon, useTexture = true, description = UIUtility.GetLocal(def.descLocTag),
        });
    }

    void OnFrameRelease() => GameUI.Common?.HideToolTips(null);
}
