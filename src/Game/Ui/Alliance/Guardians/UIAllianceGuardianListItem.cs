/*
 * Draws one of the player's guardian rooms and counts a lent hero's time on while the row is
 * shown. SetContent chooses between the locked, empty and dispatched parts and keeps the slot;
 * OnFrame then advances that slot once per interval. Clicks on the row go up the node tree to
 * UIAllianceGuardianView.
 */
namespace Quarnel;

/// <summary>One of the player's rooms for a guest hero: closed, empty, or with a hero whose time there counts.</summary>
public sealed class UIAllianceGuardianListItem : UIAllianceGuardianListItemBase
{
    const float UPDATE_INTERVAL = 1;

    public Node? dispatchTran;
    public Button? btnRecall;
    public Label? guardingTime;
    public Label? heroName;
    public Node? lockTran;
    public Label? unlockRequirement;
    public Node? emptyTran;
    public Button? btnTarget;
    public int index;

    float m_nextUpdateTime;
    UIAllianceGuardianOwnItemInfo? m_ownItem;
    bool m_targetClickable;

    public override bool SetContent(UIAllianceGuardianItemBaseInfo? itemInfo)
    {
        if (itemInfo is not UIAllianceGuardianOwnItemInfo slot)
        {
            ClearInfo();
            return false;
        }
        m_ownItem = slot;
        index = slot.index;
        // Kept apart from m_ownItem because ClearInfo drops the slot of an empty room, which must
        // still answer a tap.
        m_targetClickable = slot.isEmpty;
        heroItem?.SetClickable(false);
        heroName.Write(slot.name == "" ? "" : UIUtility.GetLocal(slot.name));
        dispatchTran.Show(slot.isDisPatched);
        lockTran.Show(slot.isLock);
        emptyTran.Show(slot.isEmpty);
        if (slot.isLock) unlockRequirement.Write(slot.unLockRequirement);
        btnRecall?.Enabled = slot.isRecallable;
        // A slot without a hero has no id. Clearing also sets m_ownItem to null, so OnFrame leaves
        // the row alone.
        if (slot.id == "") ClearInfo();
        else base.SetContent(slot);
        return true;
    }

    public override void ClearInfo()
    {
        base.ClearInfo();
        guardingTime.Write("");
        heroName.Write("");
        m_ownItem = null;
    }

    protected override void OnCreated()
    {
        btnRecall?.OnClick.Add(() => Node.GetUp<UIAllianceGuardianView>()?.HandleGuardianRecall(guardianHeroID));
        btnTarget?.OnClick.Add(HandleTargetClick);
    }

    /// <summary>Between two answers of the realm the time goes on here.</summary>
    protected override void OnFrame()
    {
        if (m_ownItem is not { isDisPatched: true } slot || Clock.Now < m_nextUpdateTime) return;
        m_nextUpdateTime = Clock.Now + UPDATE_INTERVAL;
        // Changes the slot object itself, so the time counts on from the value it came with: 59
        // becomes 60.
        slot.defenseTime++;
        guardingTime.Write(QUtility.GetFriendlyTimeString(slot.defenseTime));
        // Asked again with every update, as the answer may change while the row is open.
        btnRecall?.Enabled = slot.isRecallable;
    }

    void HandleTargetClick()
    {
        if (m_targetClickable) Node.GetUp<UIAllianceGuardianView>()?.HandleOwnGuardianItemClick(index);
    }
}
