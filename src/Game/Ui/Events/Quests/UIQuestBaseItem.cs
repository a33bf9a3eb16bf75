/*
 * Draws what list rows for quests and missions share: icon, name, description, claim notice,
 * rewards and a countdown. Derived rows call SetBaseInfo and may start CountDown, after which
 * OnFrame rewrites the time whenever the timer reports a step. A null m_timer means that nothing
 * is being counted.
 */
namespace Quarnel;

/// <summary>What quests and missions have in common in their lists.</summary>
public class UIQuestBaseItem : UIReportLootBaseView
{
    public Picture itemIcon = null!;
    public Sprite itemFrameIcon = null!;
    public Label nameValue = null!, description = null!;
    public Node? notice;
    public Label timeValue = null!;

    protected GameTimer? m_timer;

    public virtual void SetBaseInfo(UIQuestBaseInfo entry)
    {
        UIUtility.SetTexture(itemIcon, entry.questIcon, "missing_texture");
        itemFrameIcon.Color = UIUtility.GetItemFragmentColor(entry.colorRank);
        nameValue.Text = NameOf(entry);
        description.Text = UIUtility.GetLocal(entry.description);
        notice.Show(entry.claim);
        CreateRewards(entry.rewards, rewardItemRoot, clickable: false, pressable: false, layer: -1, clearChildren: true,
            quantityActive: true, boxColider: true, showIndex: false, merge: true);
    }

    /// <summary>A mission's name says for whom it is, and how hard.</summary>
    public static string NameOf(UIQuestBaseInfo entry) =>
        entry.questType == QuestType.QUEST_TYPE_MISSION && QuestMgr.GetResMissionInfo(entry.questID) is { } mission
            ? UIUtility.Format(UIUtility.GetLocal(entry.questName), UIUtility.GetElementLocal(mission.requireType), QuestMgr.GetLoaclByQuestLevel(entry.colorRank))
            : UIUtility.GetLocal(entry.questName);

    protected virtual void ClearInfo()
    {
        if (rewardItemRoot != null) QUtility.ClearChildren(rewardItemRoot);
        m_timer = null;
    }

    protected void CountDown(int seconds)
    {
        m_timer = new(seconds, 1);
        // Writes the starting time at once, without waiting for the timer's first step.
        UpdateTime();
    }

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) UpdateTime();
    }

    void UpdateTime()
    {
        // While the real time is being updated the old text stays and the timer is kept for a
        // later step.
        if (m_timer is not { } timer || QUtility.InRealtimeUpdateProgress) return;
        timeValue.Text = QUtility.GetFriendlyTimeString(timer.Remaining);
        // Dropped after the last text is written, so the row stops at zero.
        if (timer.Remaining <= 0) m_timer = null;       // the manager tells what has come of it
    }
}
