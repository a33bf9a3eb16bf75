/*
 * Shows one letter in the layout that suits it and carries out what its buttons ask. SetContent
 * copies id, link and battle id into fields, chooses the layout by whether there are rewards, and
 * shows the buttons that apply. The handlers are added once in OnCreated and read those fields
 * when pressed, so the one panel serves letter after letter. Claiming, replying and deleting go up
 * to GameScreenMail and close the panel; replays and links are handled here.
 */
namespace Quarnel;

/// <summary>An open letter. It has two layouts, one with room for what was in the envelope.</summary>
public sealed partial class UIMailReadPanel : UIReportLootBaseView
{
    const string VIP_LINK = "VIP";

    public Button? btnClose, btnClaim, btnDelete, btnSmallClose, btnReplay, btnReplayWithoutAttachments, btnTranslate;
    public Button? btnReplyWithAttachments, btnReplyWithoutAttachments, btnOpenLinkWithAttachments, btnOpenLinkWithoutAttachments, btnCheck;
    public Grid? btnGridWithAttachments, btnGridWithoutAttachments;
    public Label? title, bodyWithAttachments, bodyWithoutAttachments;
    public Node? attachMentView, withoutAttachMentView;
    public ScrollView? scrollViewAttach, scrollViewNoAttach;

    string m_mailID = "", m_mailLink = "";
    /// <summary>
    /// OnEnabled reads showAttachment, so SetContent has to run before the node is made active.
    /// </summary>
    bool m_bZendeskLink, showAttachment;
    long m_challengeReplayBattleId;
    /// <summary>
    /// A label that still shows its source is translated at the next press; one that differs from
    /// it is put back.
    /// </summary>
    string titleSource = "", textSource = "";       // before they were translated

    public void SetContent(UIMailDetailInfo? detail)
    {
        if (detail is null) return;
        m_mailID = detail.mailID;
        m_mailLink = detail.link;
        m_bZendeskLink = detail.bZendeskLink;
        m_challengeReplayBattleId = detail.replayBattleId;
        titleSource = detail.title;
        textSource = detail.body;
        showAttachment = detail.rewards.Count > 0;
        title.Write(detail.title);
        withoutAttachMentView.Show(!showAttachment);
        attachMentView.Show(showAttachment);
        // A VIP letter hides this button further down, so it has to come back for the letter after
        // it.
        btnClose.Show(true);
        if (showAttachment) ShowWithAttachments(detail);
        else ShowWithoutAttachments(detail);
        btnTranslate.Show(GameCore.Configuration["LocalOverride"] != "Vaelstorm");
    }

    protected override void OnCreated()
    {
        btnClose?.OnClick.Add(Close);
        btnSmallClose?.OnClick.Add(Close);
        btnClaim?.OnClick.Add(() => SendAndClose(static (screen, id) => screen.OnClaimMail(id)));
        btnReplyWithAttachments?.OnClick.Add(HandleBtnReplyClick);
        btnReplyWithoutAttachments?.OnClick.Add(HandleBtnReplyClick);
        btnDelete?.OnClick.Add(HandleBtnDeleteClick);
        btnOpenLinkWithAttachments?.OnClick.Add(HandleBtnOpenLinkClick);
        btnOpenLinkWithoutAttachments?.OnClick.Add(HandleBtnOpenLinkClick);
        btnReplay?.OnClick.Add(HandleBtnOpenReplay);
        btnReplayWithoutAttachments?.OnClick.Add(HandleBtnOpenReplay);
        btnCheck?.OnClick.Add(static () => GameUI.OpenDialog("DialogVIP", new VIPInfoProvider(PlayerMgr.GetLocalPlayer())));
        btnTranslate?.OnClick.Add(HandleBtnTranslateClick);
    }

    /// <summary>
    /// Each opened letter starts at its top; the layout that is out of sight is left alone.
    /// </summary>
    protected override void OnEnabled() => (showAttachment ? scrollViewAttach : scrollViewNoAttach).OrNone()?.ResetPosition();

    void ShowWithAttachments(UIMailDetailInfo detail)
    {
        bodyWithAttachments.Write(detail.body);
        // clearChildren is set because the same root held the rewards of the letter before.
        CreateRewards(detail.rewards, rewardItemRoot, clickable: false, pressable: true, layer: -1, clearChildren: true,
            quantityActive: true, boxColider: true, showIndex: false, merge: true);
        btnOpenLinkWithAttachments.Show(detail.link != "");
        btnReplyWithAttachments.Show(detail.replyable);
        btnReplay.Show(detail.replayable);
        // Handed to Invoker with no delay, after the buttons have been shown or hidden, so that
        // the grid is laid out for the final set.
        Invoker.Instance.Invoke(() => Reposition(btnGridWithAttachments), 0);
    }

    void ShowWithoutAttachments(UIMailDetailInfo detail)
    {
        bodyWithoutAttachments.Write(detail.body);
        // "VIP" in place of a link is a mark, not an address. With "" neither the link button nor
        // btnCheck shows; with "VIP" btnCheck shows and takes the place of btnClose; with any
        // other text only the link button does.
        btnOpenLinkWithoutAttachments.Show(detail.link is not ("" or VIP_LINK));
        btnReplyWithoutAttachments.Show(detail.replyable);
        btnReplayWithoutAttachments.Show(detail.replayable);
        if (btnCheck != null)
        {
            btnCheck.Show(detail.link == VIP_LINK);
            btnClose.Show(detail.link != VIP_LINK);
        }
        Invoker.Instance.Invoke(() => Reposition(btnGridWithoutAttachments), 0);
    }

    /// <summary>Buttons that are hidden leave no gap.</summary>
    static void Reposition(Grid? buttons)
    {
        if (buttons == null) return;
        buttons.Enabled = true;
        buttons.Reposition();
    }

    /// <summary>
    /// Only hides the panel: the fields keep the letter until the next SetContent.
    /// </summary>
    void Close() => Node.Active = false;

    /// <summary>
    /// The static lambdas capture nothing and get screen and id handed in, so the id is the one in
    /// the field at that moment. With no GameScreenMail above, the panel merely closes.
    /// </summary>
    void SendAndClose(Action<GameScreenMail, string> what)
    {
        if (Node.GetUp<GameScreenMail>() is { } screen) what(screen, m_mailID);
        Close();
    }

    void HandleBtnReplyClick() => SendAndClose(static (screen, id) => screen.OnReply(id));

    void HandleBtnDeleteClick() => GameUI.Prompt(UIUtility.GetLocal("MAIL/DELETE_CONTENT"), UIUtility.GetLocal("MAIL/DELETE_TITLE"), DeleteMailCallback);

    /// <summary>
    /// A refusal leaves the letter open. The id is read when the answer comes, not when the
    /// question was put.
    /// </summary>
    void DeleteMailCallback(bool isSure)
    {
        if (isSure) SendAndClose(static (screen, id) => screen.OnDeleteMail(id));
    }

    void HandleBtnOpenReplay() =>
        GameUI.Prompt(UIUtility.GetLocal("DAILYCHALLENGE/REPLAY_CONTEXT"), UIUtility.GetLocal("DAILYCHALLENGE/REPLAY"), HandleOnDailyChallengeReplayPrompt);

    void HandleOnDailyChallengeReplayPrompt(bool isSure)
    {
        // The battle id is taken from the field at the answer, as SetContent last left it.
        if (isSure) CombatMessage.SendCombatReplayReq(ReplayMode.RM_InstantReplay, m_challengeReplayBattleId);
    }

    void HandleBtnOpenLinkClick()
    {
        // The buttons are hidden for an empty link, but the handler does not rely on that.
        if (m_mailLink == "") return;
        if (m_bZendeskLink) GameCore.OpenCommunity(m_mailLink);
        else WebUtility.LoadURL(m_mailLink);
    }
}
