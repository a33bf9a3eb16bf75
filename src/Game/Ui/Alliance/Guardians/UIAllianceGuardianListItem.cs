namespace Quarnel;

/// <summary>One of the player's rooms for a guest hero: closed, empty, or with a hero whose time there counts.</summary>
public sealed class UIAllianceGuardianListItem : UIAllianceGuardianListItemBase
{
    const float UPDATE_INTERVAL = 1;

    public Node? dispatchTran;
    public Button? btnRecall;
    public Label? guardingTime;
    public Node? earnedItem;
    public Label? heroName;
    public Node? lockTran;
    public Label? unlockRequirement;
    public Button? btnUnlock, btnUnlockGray;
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
        m_targetClickable = slot.isEmpty;
        heroItem?.SetClickable(false);
        heroName.Write(slot.name == "" ? "" : UIUtility.GetLocal(slot.name));
        dispatchTran.Show(slot.isDisPatched);
        lockTran.Show(slot.isLock);
        emptyTran.Show(slot.isEmpty);
        if (slot.isLock)
        {
            unlockRequirement.Write(slot.unLockRequirement);
            btnUnlock.Show(slot.enableUnLock);
            btnUnlockGray.Show(slot.enableUnLock);
        }
        if (slot.isDisPatched) ShowTime(slot);
        if (slot.id == "") ClearInfo();
        else base.SetContent(slot);
        return true;
    }

    public override void ClearInfo()
    {
        base.ClearInfo();
        guardingTime.Write("");
        heroName.Write("");
        earnedItem.OrNone()?.Get<UIItemGeneric>()?.SetInfo(null);
        earnedItem.Show(false);
        m_ownItem = null;
    }

    protected override void OnCreated()
    {
        btnRecall?.OnClick.Add(() => Node.SendUp("HandleGuardianRecall", guardianHeroID));
        btnUnlock?.OnClick.Add(() => Node.SendUp("UnlockClick", index));
        btnUnlockGray?.OnClick.Add(() => Node.SendUp("UnlockGrayClick", index));
        btnTarget?.OnClick.Add(HandleTargetClick);
    }

    /// <summary>Between two answers of the realm the time goes on here.</summary>
    protected override void OnFrame()
    {
        if (m_ownItem is not { isDisPatched: true } slot || Clock.Now < m_nextUpdateTime) return;
        m_nextUpdateTime = Clock.Now + UPDATE_INTERVAL;
        slot.defenseTime++;
        guardingTime.Write(QUtility.GetFriendlyTimeString(slot.defenseTime));
        ShowTime(slot);
    }

    void HandleTargetClick()
    {
        if (m_targetClickable) Node.SendUp("HandleOwnGuardianItemClick", index);
    }

    void ShowTime(UIAllianceGuardianOwnItemInfo slot)
    {
        btnRecall?.Enabled = slot.isRecallable;
        if (slot.earnedItem is not { } earned || earnedItem.OrNone()?.Get<UIItemGeneric>() is not { } tile) return;
        earned.count = slot.GetDefenseTimeEarn();
        earned.context = "guardian";
        tile.SetInfo(earned);
    }
}
