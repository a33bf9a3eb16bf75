/*
 * Pop-up with one quest's full text, objective and rewards, and a button to claim or to dismiss
 * it. SetContent draws the quest and keeps its id, which HandleClaimClick passes to
 * GameScreenQuest; the capacity check is made there.
 */
namespace Quarnel;

/// <summary>Tells more of a quest.</summary>
public sealed class UIQuestDetailItem : UIReportLootBaseView
{
    public Label nameValue = null!, detailDesc = null!, labelObjective = null!;
    public Button btnClose = null!, btnOk = null!, btnClaim = null!;
    public Node tranObjective = null!;
    public Picture iconObjective = null!;
    public Sprite iconFrame = null!;

    string m_questId = "";

    public void SetContent(UIQuestItemInfo entry)
    {
        m_questId = entry.questID;
        nameValue.Text = UIUtility.GetLocal(entry.questName);
        detailDesc.Text = UIUtility.GetLocal(entry.detailDesc);
        // Without an objective the whole block is hidden, so its label may keep the text of an
        // earlier quest unseen.
        tranObjective.Show(entry.objectiveStr != "");
        if (entry.objectiveStr != "") labelObjective.Text = $"{UIUtility.GetLocal(entry.objectiveStr)} {entry.progress}";
        UIUtility.SetTexture(iconObjective, entry.questIcon, "missing_texture");
        iconFrame.Color = UIUtility.GetItemFragmentColor(entry.colorRank);
        CreateRewards(entry.rewards, rewardItemRoot, clickable: false, pressable: true, layer: -1, clearChildren: true,
            quantityActive: true, boxColider: true, showIndex: false, merge: true);
        // Claim and okay exclude each other, so one of the two is on offer.
        btnClaim.Show(entry.claim);
        btnOk.Show(!entry.claim);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnClose.OnClick.Add(HandleCloseClick);
        btnOk.OnClick.Add(HandleCloseClick);
        btnClaim.OnClick.Add(HandleClaimClick);
    }

    void HandleClaimClick()
    {
        // If ButtonMgr refuses the click, nothing is claimed and the panel stays open.
        if (!ButtonMgr.Instance.NotifyButtonActivate("QuestClaimConfirm")) return;
        Node.GetUp<GameScreenQuest>()?.HandleQuestClaim(m_questId);
        // Hidden whatever the screen decides, also when it opens the over-capacity panel instead
        // of claiming.
        Node.Active = false;
    }

    void HandleCloseClick()
    {
        if (ButtonMgr.Instance.NotifyButtonActivate("QuestDetailConfirm")) Node.Active = false;
    }
}
