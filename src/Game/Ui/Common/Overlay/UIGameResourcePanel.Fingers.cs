namespace Quarnel;

/// <summary>What fingers do on the bar: a held resource tells how it refills, a plus leads to the shop.</summary>
public sealed partial class UIGameResourcePanel
{
    protected override void OnCreated()
    {
        buttonAddGem.OrNone()?.OnClick.Add(HandleOnButtonAddGemClick);
        buttonAddGold.OrNone()?.OnClick.Add(HandleOnButtonAddResClick);
        WhileHeld(foodView, OnFoodPress);
        WhileHeld(pvpTicketView, OnPvpTicketPress);
        WhileHeld(warTokenView, OnWarTokenPress);
        WhileHeld(tournamentTokenView, OnTournamentTokenPress);
    }

    void HandleOnButtonAddGemClick() => OpenShop("gems", "screen_common_btn_addgem");

    void HandleOnButtonAddResClick() => OpenShop("resources", "screen_common_btn_addres");

    void OnFoodPress() => ShowRefill(foodView!, SnapshotUtility.GetResRateTips(ResourceType.ResFoodCurrency));

    void OnPvpTicketPress() => ShowRefill(pvpTicketView!, SnapshotUtility.GetResRateTips(ResourceType.ResPvpTicket));

    void OnWarTokenPress() => ShowRefill(warTokenView!, SnapshotUtility.GetResRateTips(ResourceType.ResWarToken));

    void OnTournamentTokenPress() => ShowRefill(tournamentTokenView!, TournamentMgr.Instance.GetTournamentTokenTipsInfo());

    static void OnRelease() => GameUI.Common?.HideToolTips(null);

    static void WhileHeld(Node? view, Action show)
    {
        if (view != null) view.GetOrAdd<Trigger>().WhileHeld(show, OnRelease);
    }

    static void ShowRefill(Node view, UIResTipsInfo? tip) => GameUI.Common?.ShowResTips(UIUtility.PlaceOnCanvas(view), tip);

    void OpenShop(string category, string context)
    {
        if (forbidToClickButton) return;
        OnAddButtonClick?.Invoke();
        PremiumShopMgr.Instance.OpenShop(category, context, fromBuilding: false);
    }
}
