/*
 * One reusable row of the quest list. SetContent replaces whatever the row showed before, and
 * clicks act on the quest held in m_questItem at that moment. Each click must first pass ButtonMgr
 * under a name made of the button's prefix and the quest's id, and then goes up to
 * GameScreenQuest, which does the work.
 */
namespace Quarnel;

/// <summary>A quest in its list. It is another one whenever the list moves.</summary>
public sealed class UIQuestListItem : UIQuestBaseItem
{
    public Button btnClaim = null!, btnShow = null!, btnDetail = null!;
    /// <summary>The whole row.</summary>
    public Button btnTarget = null!;
    public Node finishRoot = null!, claimRoot = null!;
    [Authored] Vector4 comeInTimeColor = Vector4.One, keepTimeColor = Vector4.One;

    UIQuestItemInfo? m_questItem;

    /// <param name="showMe">There is a place to lead the player to.</param>
    /// <param name="showDetail">Doing it is no more than a tap.</param>
    public void SetContent(UIQuestItemInfo entry, bool showMe, bool showDetail)
    {
        // Set before the buttons are offered, because Offer reads the id from it.
        m_questItem = entry;
        SetBaseInfo(entry);
        claimRoot.Show(entry.claim);
        finishRoot.Show(entry.isFinished);
        // Replaces the plain description from SetBaseInfo with one that carries the progress, in
        // green when the quest can be claimed.
        description.Text = $"{UIUtility.GetLocal(entry.description)}{(entry.claim ? " [00FF00]" : " ")}{entry.progress}";
        timeValue.Show(entry.showRemainTime);
        timeValue.Color = entry.keepTime ? keepTimeColor : comeInTimeColor;
        // The row may still be counting for the quest it showed before; that timer would go on
        // writing into this one's time.
        m_timer = null;
        if (entry is { showRemainTime: true, remainTime: > 0 }) CountDown(entry.remainTime);
        // A claimable quest offers the claim button alone; showing the way and the detail give way
        // to it.
        Offer(btnShow, "QuestShow_", showMe && !entry.claim);
        Offer(btnDetail, "QuestItem_", showDetail && !entry.claim);
        Offer(btnClaim, "QuestClaim_", entry.claim);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnTarget.OnClick.Add(HandleTargetClick);
        btnDetail.OnClick.Add(HandleTargetClick);
        btnShow.OnClick.Add(HandleShowClick);
        btnClaim.OnClick.Add(HandleClaimClick);
    }

    protected override void OnDisabled()
    {
        // When the interface as a whole is hidden the row keeps its quest; otherwise it is
        // emptied, and clicks find nothing to act on.
        if (!GameUI.IsVisible) return;
        ClearInfo();
        m_questItem = null;
    }

    /// <summary>The tutorial knows the button by the quest that it stands for at the moment.</summary>
    void Offer(Button button, string name, bool isOffered)
    {
        GameButton.ScriptSetup(button.Node, name + m_questItem!.questID);
        button.Show(isOffered);
    }

    void HandleTargetClick()
    {
        if (m_questItem is not { isFinished: false } quest || !Passes("QuestItem_", quest)) return;
        // With the setting on, which is the default, a tap on a daily quest claims it or leads to
        // it straight away. Other quests open the detail panel.
        var isDoneAtOnce = quest.questType == QuestType.QUEST_TYPE_DAILY && GameCore.Configuration.GetBool("QuestDailyClaimShort", true);
        if (Node.GetUp<GameScreenQuest>() is not { } screen) return;
        if (!isDoneAtOnce) screen.OnShowQuestDetail(quest);
        else if (quest.claim) screen.OnQuestItemClaimClick(quest);
        else screen.OnQuestItemShowClick(quest);
    }

    void HandleShowClick()
    {
        if (m_questItem is { } quest && Passes("QuestShow_", quest)) Node.GetUp<GameScreenQuest>()?.OnQuestItemShowClick(quest);
    }

    void HandleClaimClick()
    {
        if (m_questItem is { isFinished: false } quest && Passes("QuestClaim_", quest)) Node.GetUp<GameScreenQuest>()?.OnQuestItemClaimClick(quest);
    }

    /// <summary>
    /// For the claim button of quest D_ROAD the name is "QuestClaim_D_ROAD", the same that Offer
    /// gave to the button.
    /// </summary>
    static bool Passes(string name, UIQuestItemInfo quest) => ButtonMgr.Instance.NotifyButtonActivate(name + quest.questID);
}
