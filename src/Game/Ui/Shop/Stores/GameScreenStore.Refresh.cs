/*
 * Handles the refresh of the goods and the card that earns a free purchase. A refresh is free
 * while refreshTime is above zero and otherwise asks for gems; HandleOnRefreshConfirmed then calls
 * the record's callback and empties the shelf until HandleOnItemUpdated brings new goods. The card
 * goes from ShowRewardedAd through HandleVideoResult to a request, and the record's adState
 * decides what is offered.
 */
namespace Quarnel;

// The two ways to better offers: other goods, and the clerk's card.
public sealed partial class GameScreenStore
{
    public Label? labelRefreshTime;
    public Node? refreshTimeRoot, refreshRoot;
    public Button? buttonRefresh;
    public Label? labelRefresh, labelRefreshCost;
    public Node? iconRefreshCost;
    public Table? tableRefreshCost;
    public Vector4 refreshCostColorUnaffordable = UIUtility.LACKING;
    public Node? adsBuyRoot;
    public Button? adWatchBtn;
    public Label? adHintLabel;
    Vector4? m_refreshCostColorNormal;

    static string Placement => GameCore.Configuration.Get("RewardedVideoPlacement", RewardedVideo.PLACEMENT);

    public bool CanWatchAd() => m_info is { resStore.adsBuy: true, adState: WatchAdState.NOT_WATCHED } && RewardedVideo.IsReady(Placement);

    /// <summary>
    /// Excludes CanWatchAd, since adState holds one value at a time: the card is offered before it
    /// is watched, the free purchase after.
    /// </summary>
    public bool CanBuyFree() => m_info is { resStore.adsBuy: true, adState: WatchAdState.WATCHED };

    void HandleOnRefreshClicked()
    {
        // While updatingRoot is visible an earlier refresh is unanswered, and a second click must
        // not ask, or pay, again.
        if (m_info is not { items.Count: > 0 } info || updatingRoot is { Active: true }) return;
        if (info.refreshTime >= 1)
        {
            HandleOnRefreshConfirmed();
            return;
        }
        var content = UIUtility.Format(UIUtility.GetLocal("STORE/REFRESH_CONFIRMATION_MSG"), info.refreshCost, info.refreshedCount);
        GameUI.PromptGemCost(UIUtility.GetLocal("STORE/REFRESH_TITLE"), content, info.refreshCost, UIUtility.GetGemIcon(), HandleOnRefreshConfirmed,
            context: "dialog_store_btn_fresh");
    }

    void HandleOnRefreshConfirmed()
    {
        if (m_info?.refreshClickedCallback is not { } refresh) return;
        refresh();
        // MinValue stands for an unknown time and hides the clock until the update supplies the
        // next one.
        UpdateRefreshTime(DateTime.MinValue);
        ClearItems();
        updatingRoot.Show(true);
    }

    void UpdateRefreshCost()
    {
        if (m_info is not { } info) return;
        var isFree = info.refreshTime > 0;
        // With no free refresh, a cost of 50 and 40 gems, the button is disabled and the price
        // tinted. With no player the comparison with null is false, which also counts as
        // unaffordable.
        var isAffordable = isFree || PlayerMgr.GetLocalPlayer()?.gemCurrency >= info.refreshCost;
        UIUtility.SetLocal(labelRefresh, info.resStore?.locTagRefresh);
        if (labelRefreshCost is not null)
        {
            // Taken before the first tint, so that the label can return to its own colour.
            m_refreshCostColorNormal ??= labelRefreshCost.Color;
            labelRefreshCost.Color = isAffordable ? m_refreshCostColorNormal.Value : refreshCostColorUnaffordable;
            labelRefreshCost.Text = isFree ? UIUtility.GetLocal("FREE") : info.refreshCost.ToString();
        }
        iconRefreshCost.Show(!isFree);
        tableRefreshCost?.RepositionNow = true;
        buttonRefresh?.Enabled = isAffordable && info.items is { Count: > 0 };      // a refused store has none to change
    }

    void UpdateRefreshTime(DateTime time)
    {
        var isKnown = time != DateTime.MinValue;
        labelRefreshTime.Write(isKnown ? QUtility.DateTimeToString(time) : "   <N/A>   ");
        refreshTimeRoot.Show(isKnown);
    }

    void UpdateWatchAdBtn()
    {
        // The block stays up in both states, but the button goes once the card is watched and the
        // hint changes to the reward. A card neither ready nor watched hides it all.
        adsBuyRoot.Show(CanWatchAd() || CanBuyFree());
        adWatchBtn.Show(CanWatchAd());
        UIUtility.SetLocal(adHintLabel, CanBuyFree() ? "STORE/GET_AD_REWARD_HINT" : "STORE/WATCH_AD_HINT");
    }

    void ShowRewardedAd()
    {
        if (!RewardedVideo.IsReady(Placement)) return;
        Log.Info($"Showing the video of {Placement}");
        RewardedVideo.Show(HandleVideoResult);
        Guard.Call(static () => QBi.TraceEvent("ad_start", new Dictionary<string, string>
        {
            ["is_optional"] = "true", ["ad_type"] = "rewardedVideo", ["context_of_offer"] = "Revival Screen",
        }));
    }

    /// <summary>
    /// Can run before RewardedVideo.Show returns, with Failed, when the card cannot be opened.
    /// Finished grants nothing here: it only sends the store's name, and the free purchase waits
    /// for adState to become WATCHED.
    /// </summary>
    void HandleVideoResult(RewardedVideo.Result result)
    {
        if (result == RewardedVideo.Result.Failed) GameUI.Message(UIUtility.GetLocal("NETWORK_ERROR_PROMPT_MSG"));
        else if (result == RewardedVideo.Result.Skipped) GameUI.Message(UIUtility.GetLocal("STORE/WATCH_AD_SKIPPED"));
        else if (m_info is not null) PlayerMessage.WatchAdReq(m_info.name);
    }
}
