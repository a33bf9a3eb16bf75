/*
 * Turns a store's goods into the items its screen draws, with text, price, stock and lock.
 * ToUIItem chooses between Describe and an empty placeholder, then lets DescribeLock add what the
 * player has to reach. UpdateStore calls it for the whole list and Buy for the one item sold.
 * Nothing is kept between calls.
 */
namespace Quarnel;

public sealed partial class StoreMgr
{
    public static UIStoreItemInfo ToUIItem(StoreGoods goods, string id)
    {
        var item = goods.goods is { thing: not GameThing.GameNone } thing ? Describe(goods, thing) : new UIStoreItemInfoNull();
        // The id is the position in the store's goods, which OnItemClicked parses back, so an
        // empty slot keeps its place too.
        item.id = id;
        if (goods.requirement is { } requirement) DescribeLock(item, requirement);
        return item;
    }

    public static string GetLockLocDesc(int chapter, int requireRating)
    {
        var element = CampaignMgr.GetChapterInfo(chapter) is { } info ? UIUtility.GetLocal($"ELEMENT/{info.element}_NAME") : "";
        return UIUtility.Format(UIUtility.GetLocal("STORE/REPUTATION_LOCK_TIP"), element, requireRating);
    }

    static UIStoreItemInfo Describe(StoreGoods goods, GameThingInfo thing)
    {
        var item = new UIStoreItemInfo
        {
            count = thing.count, price = goods.price, currencyType = goods.currency, inStock = goods.sold ? 0 : 1,
            purchaseTimes = goods.purchaseTimes, purchaseTimesLimit = goods.purchaseTimesLimit,
        };
        SnapshotUtility.GtToCombatReward(thing, item);
        item.description = DescriptionOf(thing);
        return item;
    }

    /// <summary>
    /// The first match wins: currency, then rune set, then item. A rune without a set text or an
    /// unknown item key falls to the last arm, so GameRune looks up STORE/GAMERUNE_DESC.
    /// </summary>
    static string DescriptionOf(GameThingInfo thing) => thing.thing switch
    {
        _ when Currency.Of(thing.thing) is { } currency => UIUtility.GetLocal(currency.Name + "_DESC"),
        GameThing.GameRune when thing.rune is { } rune && RuneMgr.GetSetDef(rune.setSerial) is { longDesc: not "" } set =>
            UIUtility.GetLocal(set.longDesc),
        GameThing.GameItem when ItemMgr.GetInfo(thing.key) is { } item => item.IsSpell
            ? AbilityLocalizationParser.LocalizeAbilityData(item.locLongDesc, PlayerMgr.LocalPlayerLevel, null)
            : item.longDesc,
        _ => UIUtility.GetLocal($"STORE/{thing.thing.ToString().ToUpperInvariant()}_DESC"),
    };

    static void DescribeLock(UIStoreItemInfo item, RequirementInfo requirement)
    {
        // Meeting the limit is enough: 1500 of 1500 leaves ratingLimit false, 1499 sets it. The
        // text is filled in both cases.
        void Demand(long reached, int limit, string text)
        {
            item.requirement = requirement.type;
            item.ratingLimitValue = limit;
            item.ratingLimit = reached < limit;
            item.lockLocDesc = text;
        }

        // Other types, or too few intParams for the pattern, leave the item as it was.
        switch (requirement)
        {
            case { type: Requirement.PvpRatingReach, intParams: [var chapter, var limit, ..] }:
                Demand(PlayerMgr.GetLocalPlayer()?.GetRating(chapter) ?? 0, limit, GetLockLocDesc(chapter, limit));
                item.ratingIcon = UIUtility.GetPvpRatingIcon();
                break;
            case { type: Requirement.MiniBossPiontReach, intParams: [var limit, ..] }:
                Demand(MiniBossMgr.Instance.totalContribution, limit, UIUtility.Format(UIUtility.GetLocal("MINIBOSS/STORE_UNLOCK"), limit));
                break;
            case { type: Requirement.AllianceLevelReach, intParams: [var limit, ..] }:
                Demand(AllianceMgr.Instance.Level, limit, UIUtility.Format(UIUtility.GetLocal("ALLIANCE/UNLOCK_AT_LEVEL"), limit));
                break;
        }
    }
}
