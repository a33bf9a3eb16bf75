namespace Quarnel;

/// <summary>The player's currencies, tickets and keys at the top of a screen. Each layout has what its screen needs.</summary>
public sealed partial class UIGameResourcePanel : Component
{
    public Button? buttonAddGem, buttonAddGold;
    public Node? foodView, pvpTicketView, warTokenView, tournamentTokenView;
    public UIReportLabelControl? pvp1RatingValue, pvp2RatingValue, pvp3RatingValue, pvp4RatingValue, pvp5RatingValue,
        raidTicketValue, eventValue, challengeValue, goldKeyValue, silverKyeValue, miniBossCoinValue;
    public UIReportLabelControl[] currencyValues = [];
    public Label? foodCapacity, pvpTicketCapacity, warTokenCapacity, tournamentTokenCapacity;
    public bool forbidToClickButton;
    public Node?[] allResObjList = [];

    /// <summary>The player wants to buy more.</summary>
    public event Action? OnAddButtonClick;

    /// <summary>The label that counts a currency, if this bar has one.</summary>
    public UIReportLabelControl? this[GameThing currency] => Array.Find(currencyValues, label => label.currency == currency);

    /// <summary>Shows what the player has now.</summary>
    /// <param name="isInit">At once; otherwise the numbers count for a second.</param>
    public void SetResource(bool isInit)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        var seconds = isInit ? 0 : UIReportLabelControl.S_PLAY_NORMAL_TIME;
        ShowCurrencies(player, seconds);
        ShowRatings(player, seconds);
        ShowItems(player, seconds);
        ShowCapacities();
    }

    public void HideAll()
    {
        foreach (var part in allResObjList) if (part is { Active: true }) part.Active = false;
    }

    void ShowCurrencies(Player player, float seconds)
    {
        foreach (var label in currencyValues) Count(label, player.GetAmount(label.currency) ?? 0, seconds);
    }

    void ShowRatings(Player player, float seconds)
    {
        Count(pvp1RatingValue, player.GetRating(1), seconds);
        Count(pvp2RatingValue, player.GetRating(2), seconds);
        Count(pvp3RatingValue, player.GetRating(3), seconds);
        Count(pvp4RatingValue, player.GetRating(4), seconds);
        Count(pvp5RatingValue, player.GetRating(5), seconds);
    }

    void ShowItems(Player player, float seconds)
    {
        var config = GameCore.Configuration;
        CountItem(challengeValue, player, config.Get("Challenge Ticket Item", ""), seconds);
        CountItem(raidTicketValue, player, config.Get("Raid Ticket Item", ""), seconds);
        CountItem(eventValue, player, ItemMgr.EventCurrencyId, seconds);
        CountItem(goldKeyValue, player, "ChestGoldKey", seconds);
        CountItem(silverKyeValue, player, "ChestSilverKey", seconds);
        CountItem(miniBossCoinValue, player, ItemMgr.UsualEventCurrencyId, seconds);
    }

    void ShowCapacities()
    {
        Limit(foodCapacity, ResourceType.ResFoodCurrency);
        Limit(pvpTicketCapacity, ResourceType.ResPvpTicket);
        Limit(warTokenCapacity, ResourceType.ResWarToken);
        Limit(tournamentTokenCapacity, ResourceType.ResTournamentToken);
    }

    static void Count(UIReportLabelControl? label, int value, float seconds) => label.OrNone()?.SetPlayInfo(label!.lastValue, value, seconds, 0, "{0}");

    static void CountItem(UIReportLabelControl? label, Player player, string item, float seconds)
    {
        if (item == "") label.OrNone()?.SetPlayInfo(0, 0, 0, 0, "{0}");
        else Count(label, player.GetItem(item)?.number ?? 0, seconds);
    }

    static void Limit(Label? label, ResourceType type)
    {
        if (label != null) label.Text = UIUtility.StatsFormat(PlayerMgr.GetResourceLimit(type));
    }
}
