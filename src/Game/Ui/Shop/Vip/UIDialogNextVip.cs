namespace Quarnel;

/// <summary>What the next rank would bring.</summary>
public sealed class UIDialogNextVip : Component
{
    public Button? btnClose;
    public Label? vipLevel, vipNextLevel, vipGmValue, specialTabel;
    public Template? vipSpecialPrefab, vipGiftPrefab;
    public Grid? vipSpecialRoot, vipGiftRoot;
    public ScrollView? scrollView;

    protected override void OnCreated() => btnClose?.OnClick.Add(static () => GameUI.CloseDialog("DialogNextVIP"));

    protected override void OnEnabled() => InitUI();

    protected override void OnDisabled()
    {
        QUtility.ClearChildren(vipSpecialRoot?.Node);
        QUtility.ClearChildren(vipGiftRoot?.Node);
    }

    void InitUI()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player || VIPManager.GetNextVIPItem(player.UserVipLevel) is not { } next) return;
        UIVIPItemObj.List(vipSpecialRoot, vipSpecialPrefab, next.GetSpecialDesc());
        vipLevel.Write(player.UserVipLevel == 0 ? "" : UIUtility.GetLocal("VIP/VIP") + player.UserVipLevel);
        vipNextLevel.Write(UIUtility.GetLocal("VIP/VIP") + next.level);
        vipGmValue.Write($"{next.topUp - player.GmPurchaseValue}");
        specialTabel.Write(UIUtility.Format(UIUtility.GetLocal("VIP/VIP_PRIVILIEGE"), next.level));
        UIVIPGiftItemObj.List(vipGiftRoot, vipGiftPrefab, VIPInfoProvider.GiftOf(next)?.itemList, scale: 1);
        scrollView?.ResetPosition();
    }
}
