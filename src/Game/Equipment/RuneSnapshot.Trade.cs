/*
 * Sells, upgrades and binds runes for the snapshot's owner. A sale passes the checks for binding
 * and high level, then BookSale changes the local bag or hero and adds the gold, and only then do
 * the request and the update notice go out. When the player has to confirm, the method hands over
 * a callback that calls it again with the level check off, so the other checks run anew. Binding
 * first brings the favourite mark into line, then sends its own request.
 */
namespace Quarnel;

/// <summary>A sale is booked at once; an upgrade or a binding changes the rune only with the server's reply.</summary>
public sealed partial class RuneSnapshot
{
    /// <summary>A bound rune is not for sale, even after its heart has been taken away.</summary>
    const string BOUND = "ERROR/RUNE_CAN_NOT_SELL";

    /// <returns>Also true while the player is still being asked.</returns>
    public bool SellRune(string id, bool checkHighLevel)
    {
        // The selected hero is looked up only if the bag lacks the rune. A null wearer thus tells
        // BookSale to take it from the bag.
        var wearer = InBag(id) is null ? SelectedHero : null;
        if (owner is null || (InBag(id) ?? WornBy(wearer, id)) is not { } rune) return false;
        if (rune.soulBind != "") return GearRules.Refuse(BOUND);
        if (checkHighLevel && IsHighLevelRune(GetRuneItem(id))) return GearRules.SellAfterYes("RUNE/SELL_HIGH_LEVEL_CONTENT", () => SellRune(id, false));

        BookSale(rune, wearer);
        ItemMessage.SendSellReq(id, 1);
        NotifyUpdate(rune.id);
        return true;
    }

    /// <summary>Sells those that are in the bag.</summary>
    public bool SellMutiRunes(List<string>? runeIds, bool checkHighLevel)
    {
        if (runeIds is null or []) return false;
        // The confirmation may come later, so the callback needs a list that the caller cannot
        // change meanwhile.
        List<string> ids = [.. runeIds];
        // One bound rune refuses the whole batch before anything is booked.
        if (ids.Exists(id => InBag(id) is { soulBind: not "" })) return GearRules.Refuse(BOUND);
        if (checkHighLevel && ids.Exists(id => IsHighLevelRune(GetRuneItem(id))))
            return GearRules.SellAfterYes("RUNE/SELL_MULTI_HIGH_LEVEL_CONTENT", () => SellMutiRunes(ids, false));

        foreach (var id in ids)
        {
            if (InBag(id) is not { } rune) continue;
            BookSale(rune, wearer: null);
            NotifyUpdate(rune.id);
        }
        ItemMessage.SendMutiSellReq(ids);
        return true;
    }

    /// <returns>Whether the server has been asked.</returns>
    public bool UpgradeRune(string id, Action<ErrorCode>? answered = null)
    {
        // The bag is searched first, then the selected hero, so worn runes can be upgraded too.
        if ((GetRuneItem(id) ?? GetOwnRuneItem(id)) is not { } rune)
        {
            Log.Error($"RuneSnapshot.UpgradeRune()  can not find runeItem id = {id}");
            return false;
        }
        if (gold < rune.upgradeCost)
        {
            GearRules.OfferGold("RuneUpgrade");
            return false;
        }
        return RuneMessage.SendRunePowerUpReq(int.Parse(rune.id), answered);
    }

    public void BindRune(string heroId, int runeId)
    {
        SetFavorite(runeId.ToString(), true);
        RuneMessage.SendHeroBindRuneReq(heroId, runeId);
    }

    public void UnbindRune(string heroId, int runeId)
    {
        SetFavorite(runeId.ToString(), false);
        RuneMessage.SendHeroUnbindRuneReq(heroId, runeId);
    }

    /// <summary>
    /// Needs an owner: both callers have found a rune through it or checked it before they get
    /// here.
    /// </summary>
    void BookSale(Rune rune, Hero? wearer)
    {
        RuneGetHelper.NotifyRuneFocus(rune.id);
        if (wearer is null) owner!.RemoveRune(rune.id);
        else
        {
            // The hero is changed as a copy and handed to UpdateUnit, which also gets the kind of
            // change.
            var copy = new Hero(wearer.info);
            copy.RemoveRune(rune);
            owner!.HeroMgr.UpdateUnit(copy, UnitChange.Rune);
        }
        owner.AddResource(ResourceType.ResGoldCurrency, RuneMgr.GetSellPrice(rune.star, rune.colorRank), false);
    }

    static void SetFavorite(string id, bool favorite)
    {
        // Already as wanted, so neither the local mark nor the server needs a change.
        if (FavoriteUnitMgr.HasFavoriteUnit(id, FavouriteUnitType.FU_RUNE) == favorite) return;
        if (favorite) FavoriteUnitMgr.Add(id, FavouriteUnitType.FU_RUNE);
        else FavoriteUnitMgr.Remove(id, FavouriteUnitType.FU_RUNE);
        PlayerMessage.SendSetFavoriteUnit(id, favorite, FavouriteUnitType.FU_RUNE);
    }
}
