/*
 * Shows one offer in detail and hands it to the opener's callback if the player buys. SetInfo
 * draws the stock, price, owned count and either a plain description or the stats of a rune or
 * tactic, then decides whether the purchase button is enabled. Purchase checks the stock once
 * more, closes the dialog and calls confirmCallback; it sends no request itself.
 */
namespace Quarnel;

/// <summary>A close look at an offer before it is bought.</summary>
public sealed class GameDialogStoreConfirmation : Component, IGameDialog<UIStoreConfirmationInfo>
{
    public const string NAME = "StoreConfirmation";

    public Label? labelInStock, labelAmount, labelOwnAmount, labelDescription;
    public Node? ownRoot;
    public Node? runeDescription;
    public Label? setStat;
    public RuneStatsCfg?[] stats = [];
    public Button? buttonClose, buttonPurchase;
    public Vector4 noStockColor = new(1, 0, 0, 1);
    public UIStoreItemGeneric? itemGeneric;
    public Label? labelFree;
    UIStoreConfirmationInfo? m_info;
    /// <summary>
    /// The stock label's own colour, kept from the first drawing so that it can be put back after
    /// noStockColor.
    /// </summary>
    Vector4? m_inStockColor;

    public void OnOpen(UIStoreConfirmationInfo info) => SetInfo(info);

    public void SetInfo(UIStoreConfirmationInfo info)
    {
        m_info = info;
        var item = info.item;
        ShowStock(item.InStock());
        itemGeneric?.SetInfo(item, info.isFree);
        labelFree.Show(info.isFree);

        // Runes and tactics show their stats in place of the written description, so just one of
        // the two blocks is visible.
        var isGear = item.runeInfo is not null || item.tacticInfo is not null;
        labelDescription.Show(!isGear);
        labelDescription.Write(item.description);
        runeDescription.Show(isGear);
        if (item.runeInfo is { } rune) SetRuneDescription(rune);
        if (item.tacticInfo is { } tactic) SetTacticDescription(tactic);

        labelAmount.Write(UIUtility.NumFormat(item.count));
        // A negative count means that owning has no number here and hides the row; zero is a real
        // count and is shown.
        ownRoot.Show(info.ownCount >= 0);
        labelOwnAmount.Write(UIUtility.NumFormat(info.ownCount));
        var isPayable = info.isFree || UIStoreItem.CheckForPrice(item.currencyType, item.price);
        // A free offer skips the price test but not the stock and rating tests.
        buttonPurchase?.Enabled = !item.IsSoldOut && isPayable && !item.ratingLimit;
    }

    public void SetRuneDescription(UIRuneItemInfo rune)
    {
        setStat.Show(true);
        // Blanked first, since a rune without a set bonus would otherwise keep the text of the
        // rune shown before.
        setStat.Write("");
        if (rune.setInfo is { setStat: { } bonus } set)
        {
            var name = rune.isAbilityRune
                ? AbilityLocalizationParser.LocalizeAbilityData(bonus.statsNameLocTag, 1, null)
                : UIUtility.GetLocal(bonus.statsNameLocTag);
            setStat.Write(UIUtility.Format(UIUtility.GetLocal("RUNE/SET_N_ATTR"), set.setRequireCount, name, bonus.value));
        }
        // Runs over the slots, not the stats: with four slots and two stats, the last two slots
        // are given the default value instead of causing an exception.
        for (var i = 0; i < stats.Length; i++) stats[i]?.Show(rune.stats.ElementAtOrDefault(i));
    }

    public void SetTacticDescription(UITacticsItemInfo? tactic)
    {
        if (tactic?.setInfo is not { } set) return;
        var ability = AbilityData.GetAbilityData(TacticsMgr.GetTacticsAbilityInfo(set.set, 1)?.ability);
        setStat.Write(ability is null
            ? ""
            : UIUtility.GetLocal("TACTICS/SET_BOUNDS") + AbilityLocalizationParser.LocalizeAbilityData(ability.Detail, 1, null));
        for (var i = 0; i < stats.Length; i++)
        {
            if (tactic.stats.ElementAtOrDefault(i) is { } stat) stats[i]?.Show(stat.statsNameLocTag, stat.value, stat.upgradeValue);
            else stats[i]?.Clear();
        }
    }

    protected override void OnCreated()
    {
        buttonClose?.OnClick.Add(Close);
        buttonPurchase?.OnClick.Add(Purchase);
    }

    static void Close() => GameUI.CloseDialog(NAME);

    void ShowStock(int stock)
    {
        if (labelInStock is null) return;
        // Saved once only. Saving at each call would take noStockColor for the normal colour after
        // a sold-out item.
        m_inStockColor ??= labelInStock.Color;
        labelInStock.Text = stock.ToString();
        labelInStock.Color = stock < 1 ? noStockColor : m_inStockColor.Value;
    }

    void Purchase()
    {
        if (m_info is not { confirmCallback: { } confirm, item: var item }) return;
        if (item.IsSoldOut)
        {
            GameUI.Warn("STORE/ITEM_SOLD_OUT");
            return;
        }
        // Closed before the callback, because the store may answer by opening this same dialog
        // again, and a later close would shut the new one.
        Close();
        confirm(item);
    }
}
