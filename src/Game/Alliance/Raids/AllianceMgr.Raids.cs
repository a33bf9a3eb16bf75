/*
 * Keeps the list of raid chapters and leads the player from it into a chapter. ReqGetRaidData asks
 * for the list, and UpdateRaidsChapters stores the answer and raises OnRaidDataReady. From there
 * RaidView loads an open chapter or asks for its fee, while RaidUnlock shows the gifts towards a
 * closed one. Gifts and fees travel in the same reset request, and its answer comes back through
 * UpdateRaidsChapter, which renews the one brief and opens whichever view fits the new state.
 */
using static net.quarnel.proto.AllianceRaidsState;

namespace Quarnel;

/// <summary>The chapters that the members open together, and fight in against bosses who keep their wounds.</summary>
public sealed partial class AllianceMgr : IAllianceRaidInfoProvider
{
    /// <summary>
    /// Null until the first answer, and again once the player is found to be in no alliance.
    /// </summary>
    List<AllianceRaidsChapterBrief>? m_raidsChapterList;

    /// <summary>The chapter that was looked at last.</summary>
    AllianceRaidsChapter? m_raidsChapter;
    bool m_isUIDisplay;
    /// <summary>
    /// The chapter whose fee the prompt is asking for, since the callback takes no argument; 0
    /// stands for none.
    /// </summary>
    int payingChapter;

    public event Action? OnRaidDataReady, TurnToRaidView;
    public event Action<UIAllianceRaidItemInfo>? UpdateRaidItem;
    public event Action<UIAllianceRaidChapterViewDetail>? OnViewDataReady;
    public event Action<UIAllianceRaidChpaterUnlockDetail>? OnUnlockDataReady;

    public IAllianceRaidInfoProvider allianceRaidInfoProvider => this;

    /// <summary>Opens again when the player comes back from its battle.</summary>
    public string contextChapterId { get; set; } = "";

    /// <summary>Somebody has followed a link here; the screen begins with the raids.</summary>
    public bool isInCampaignProgress { get; set; }

    public void SetUIDisplayStatus(bool show) => m_isUIDisplay = show;

    public void ReqGetRaidData() => AllianceMessage.SendAllianceRaidsBriefReq();

    public IReadOnlyCollection<UIAllianceRaidItemInfo>? GetRaidList() =>
        m_raidsChapterList is { Count: > 0 } list ? [.. list.Select(CreateRaidsChapterItem)] : null;

    public AllianceRaidsChapterBrief? GetChapterBrief(int chapter) => m_raidsChapterList?.Find(brief => brief.chapter == chapter);

    /// <summary>
    /// The loaded chapter speaks first, then the list; a chapter found in neither counts as locked.
    /// </summary>
    public AllianceRaidsState GetChapterState(int chapter) =>
        m_raidsChapter?.chapter == chapter ? m_raidsChapter.state : GetChapterBrief(chapter)?.state ?? AllianceRaidsLocked;

    public void UpdateRaidsChapters(List<AllianceRaidsChapterBrief> chapters)
    {
        // The details belong to the former list. Until a chapter is asked for again, its state
        // comes from the new briefs.
        m_raidsChapter = null;
        if (isInAlliance)
        {
            m_raidsChapterList = chapters;
            OnRaidDataReady?.Invoke();
            return;
        }
        m_raidsChapterList = null;
        Log.Info("Player is not in Alliance now!");
        if (GameUI.CurrentScreen == "Alliance") ClientContext.Instance.SwitchOut(ContextNodeType.None);
    }

    /// <summary>After a gift or a fee. The player may have left the house meanwhile.</summary>
    public void UpdateRaidsChapter(AllianceRaidsChapterBrief brief)
    {
        if (!isInAlliance || m_raidsChapterList is not { } list) return;
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].chapter != brief.chapter) continue;
            // Stored before the item is built, because the checks behind CreateRaidsChapterItem
            // look the brief up in this list.
            list[i] = brief;
            UpdateRaidItem?.Invoke(CreateRaidsChapterItem(brief));
        }
        // The list is up to date by now; what is skipped is opening a view for an asker who is no
        // longer there.
        if (QNetworkClient.IsAskerGone) return;
        // After a fee the new brief should hold the player's payment; HasPaidForRaid then holds
        // and RaidView goes straight to the details. Without a payment of his own the player meets
        // the fee prompt.
        if (brief.state == AllianceRaidsInProcess) RaidView($"{brief.chapter}");
        else RaidUnlock($"{brief.chapter}");
    }

    /// <summary>By a gift or the fee, since the chapter was opened last.</summary>
    public bool HasPaidForRaid(int chapter) => GetChapterBrief(chapter)?.contributions.Exists(static gift => gift.userId == OwnId) == true;

    /// <summary>Whoever has not paid yet is asked for the fee first.</summary>
    public bool RaidView(string chapterId)
    {
        var chapter = int.Parse(chapterId);
        // Refuses has already shown the reason, so callers need no message of their own.
        if (Refuses(CanDoRaidsChapter(chapter))) return false;
        if (HasPaidForRaid(chapter))
        {
            AllianceMessage.SendAllianceRaidsChapterDetailReq(chapter);
            return true;
        }
        payingChapter = chapter;
        var row = CampaignMgr.GetChapterInfo(chapter)!;
        var resource = GlobalConfig.TransResourceType(row.element);
        GameUI.PromptGemCost("ALLIANCE/CAMPAIGN_ENTRY_TITLE", "ALLIANCE/CAMPAIGN_ENTRY_CONTENT", row.entryFee, UIUtility.GetResourceTypeIcon(resource),
            HandlePayEntryFee, needLoc: true, canOffer: PlayerMgr.GetLocalPlayer()!.GetResource(resource) >= row.entryFee, context: "alliance_campaign_entry_fee");
        return true;
    }

    public void HandlePayEntryFee()
    {
        // The row is looked up again when the player agrees, and nothing is sent if there is none.
        if (payingChapter != 0 && CampaignMgr.GetChapterInfo(payingChapter) is { } row)
            AllianceMessage.SendAllianceRaidsChapterResetReq(payingChapter, row.entryFee);
    }

    /// <summary>Shows what is still missing until the chapter opens.</summary>
    public bool RaidUnlock(string chapterId)
    {
        var chapter = int.Parse(chapterId);
        if (Refuses(CanUnlockRaidsChapter(chapter)) || GetChapterBrief(chapter) is not { } brief) return false;
        // A time of 0 or less means no waiting. A later one holds the view back while seconds
        // remain, and the player is told how long.
        if (brief.availableTime > 0 && QUtility.SecondsUntil(brief.availableTime) is > 0 and var wait)
        {
            var text = UIUtility.Format(UIUtility.GetLocal("ALLIANCE/RAID_CHAPTER_RESET_IN"), QUtility.GetFriendlyTimeString(wait, singleNum: false));
            GameUI.Message(text, GameUI.MessageType.Warning);
            return false;
        }
        if (CampaignMgr.GetChapterInfo(chapter) is not { } row) return false;
        OnUnlockDataReady?.Invoke(CreateChapterUnlockDetail(brief, row));
        return true;
    }

    /// <summary>The gift leaves the purse at once.</summary>
    public void Contribute(string chapterId, GameThing thing, int count, Action<ErrorCode>? answered = null)
    {
        // Taken off before the request goes out, so the purse shows the new amount without waiting
        // for the server. Whether the gift was accepted reaches the caller through answered.
        PlayerMgr.GetLocalPlayer()!.AddResource(GlobalConfig.TransResourceType(thing), -count, overLimit: false);
        AllianceMessage.SendAllianceRaidsChapterResetReq(int.Parse(chapterId), count, answered);
    }

    public void RaidBonus(string chapterId) => AllianceCampaignMgr.Instance.OpenBounsReward();

    /// <summary>A link in the chat leads here.</summary>
    public void EnterAllianceCampaignView()
    {
        if (!isInAlliance) return;
        if (GameUI.CurrentScreen == "Alliance")
        {
            TurnToRaidView?.Invoke();
            return;
        }
        // Set before the screen opens, so that it can find the flag while it starts.
        isInCampaignProgress = true;
        OpenAllianceMain(nameof(EnterAllianceCampaignView));
    }

    public void ReloadRaidsUI()
    {
        // Spares the server a request while the raids are not on display.
        if (!m_isUIDisplay) return;
        Log.Info("Chat ReloadRaidsUI");
        ReqGetRaidData();
    }

    /// <summary>
    /// Empty rather than null without a local player, so the comparisons with user ids need no
    /// check.
    /// </summary>
    static string OwnId => PlayerMgr.GetLocalPlayer()?.m_userId ?? "";

    /// <summary>
    /// True means stop: the code was an obstacle, and its text under ERROR/ has been shown. NONE
    /// passes in silence.
    /// </summary>
    static bool Refuses(ErrorCode code)
    {
        if (code == ErrorCode.NONE) return false;
        GameUI.Warn($"ERROR/{code}");
        return true;
    }
}
