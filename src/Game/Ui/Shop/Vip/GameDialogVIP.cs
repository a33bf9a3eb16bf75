namespace Quarnel;

/// <summary>The player's standing as a guest: rank, gift and privileges.</summary>
public sealed class GameDialogVIP : Component, IGameDialog<IVIPInfoProvider>
{
    const float GIFT_SCALE = 0.9f;

    public Label? labelThanksDesc, labelVipTip, labelVipLevel, labelLevel, labelNextLevel, labelEvolve;
    public Label? labelPrivilege, labelVip0Desc, labelVip1Reward, labelAllClaimedDesc;
    public Button? btnNextVip, btnToPurchase, btnToStore, btnClaim, btnClose;
    public Slider? vipExpBar;
    public Grid? rewardGrid, privilegeGrid;
    public Template? privilegeItem, rewardItem;
    public Node? vipInfo;

    IVIPInfoProvider? m_infoProvider;
    Player? m_listenedTo;

    public void OnOpen(IVIPInfoProvider provider)
    {
        m_infoProvider = provider;
        m_listenedTo?.onActiveGiftTagChanged -= HandleRewardRefresh;
        m_listenedTo = PlayerMgr.GetLocalPlayer();
        m_listenedTo?.onActiveGiftTagChanged += HandleRewardRefresh;
        SetContent(provider);
    }

    protected override void OnCreated()
    {
        btnClaim?.OnClick.Add(Claim);
        btnToStore?.OnClick.Add(() => m_infoProvider?.SwitchToStore());
        btnToPurchase?.OnClick.Add(() => m_infoProvider?.SwitchToPurchase());
        btnNextVip?.OnClick.Add(() => m_infoProvider?.SwitchToNextVIP());
        btnClose?.OnClick.Add(static () => GameUI.CloseDialog("DialogVIP"));
    }

    protected override void OnDestroyed() => m_listenedTo?.onActiveGiftTagChanged -= HandleRewardRefresh;

    void SetContent(IVIPInfoProvider info)
    {
        var level = info.currentVipLevel;
        labelThanksDesc.Write(info.thanksDesc ?? "");
        labelVipTip.Write(info.vipTip);
        labelVipLevel.Write(info.vipLevel);
        vipExpBar?.Value = info.vipExpPercent;
        labelLevel.Write(level.ToString());
        labelNextLevel.Write(info.nextVipLevel.ToString());
        labelNextLevel?.Node.Parent.Show(!info.isMaxLevel);
        labelEvolve.Write(info.evolve);
        labelPrivilege.Write(UIUtility.Format(UIUtility.GetLocal("VIP/VIP_PRIVILIEGE"), Math.Max(level, 1)));
        vipInfo.Show(level != 0);
        labelVip0Desc.Write(UIUtility.Format(UIUtility.GetLocal("VIP/PURCHASE_TO_VIP"), info.purchaseToVip1));
        labelVip0Desc.Show(level == 0);
        btnNextVip.Show(info.canSwitchToNextVIP);
        ShowGift(info);
        UIVIPItemObj.List(privilegeGrid, privilegeItem, info.privilege);
    }

    void Claim() => m_infoProvider?.Claim();

    void HandleRewardRefresh(int from, int to) => ShowGift(m_infoProvider!);

    void ShowGift(IVIPInfoProvider info)
    {
        btnClaim.Show(info.canClaim);
        labelVip1Reward.Write(UIUtility.GetLocal("VIP/VIP") + info.nextVipLevel + UIUtility.GetLocal("REWARDS_RECEIVED"));
        labelVip1Reward?.Node.Parent.Show(!info.canClaim && !info.isMaxLevel);
        labelAllClaimedDesc.Write(UIUtility.GetLocal("VIP/ALL_REWARD_CLAIMED_DESC"));
        labelAllClaimedDesc.Show(!info.canClaim && info.isMaxLevel);
        UIVIPGiftItemObj.List(rewardGrid, rewardItem, info.rewards, GIFT_SCALE);
    }
}
