namespace Quarnel;

/// <summary>What the view models of runes and tactics do alike.</summary>
static class GearRules
{
    public static bool IsHighLevel(int colorRank, int otherwise)
    {
        var configured = GameCore.Configuration.GetInt("HighLevelRune", 0);
        return colorRank >= (configured == 0 ? otherwise : configured);
    }

    /// <summary>The sets that the pieces complete, each as often as they do.</summary>
    public static IEnumerable<TSet> CompleteSets<TSet>(IEnumerable<int> serials, Func<int, TSet> setOf)
        where TSet : EquipmentSetDef
    {
        var counter = new SetCounter();
        foreach (var serial in serials) counter.Add(serial);
        foreach (var (serial, count) in counter.Sets)
        {
            var set = setOf(serial);
            for (var i = set.TimesComplete(count); i > 0; i--) yield return set;
        }
    }

    /// <summary>Favourites are not for sale, and the player is told so.</summary>
    public static bool MaySell(FavouriteUnitType kind, params List<string> ids)
    {
        if (!FavoriteUnitMgr.HasFavoriteUnits(ids, kind)) return true;
        if (kind == FavouriteUnitType.FU_RUNE) GameUI.MessageBox(UIUtility.GetLocal("RUNE/CANNOT_SELL_CONTENT"), UIUtility.GetLocal("RUNE/CANNOT_SELL_TITLE"));
        else GameUI.MessageBox(UIUtility.GetLocal("TACTICS/CANNOT_SELL_CONTENT"), UIUtility.GetLocal("TACTICS/CANNOT_SELL_TITLE"));
        return false;
    }

    /// <summary>A piece of a high rank is sold only after one more yes.</summary>
    /// <returns>True for the caller to pass on: the sale is under way.</returns>
    public static bool SellAfterYes(string contentKey, Action sell)
    {
        GameUI.Prompt(UIUtility.GetLocal(contentKey), UIUtility.GetLocal("RUNE/SELL_HIGH_LEVEL_TITLE"), HandleAnswer,
            UIUtility.GetLocal("RUNE/SELL"), UIUtility.GetLocal("RUNE/SELL_HIGH_LEVEL_CANCEL"), useRedConfirm: true);
        return true;

        void HandleAnswer(UIPromptInfo.CallbackDetail answer)
        {
            if (answer == UIPromptInfo.CallbackDetail.Yes) sell();
        }
    }

    /// <summary>Offers the shop to a player whose gold does not pay an upgrade.</summary>
    public static void OfferGold(string upgradeDialog) => Shortage.Offer(GameThing.GameGoldCurrency, "screen_hero_rune_upgrade_check", () =>
    {
        if (GameUI.IsDialogOpened(upgradeDialog)) GameUI.CloseDialog(upgradeDialog);
    });

    /// <summary>Warns, and answers false for the caller to pass on.</summary>
    public static bool Refuse(string textKey)
    {
        GameUI.Warn(textKey);
        return false;
    }
}
