/*
 * Finds the battles and stores where an item can be had and takes the player there. GetItemFroms
 * builds the list from the campaign's links, adds stores when no battle drops the item repeatedly,
 * and caches it by item id. Each source carries a link string, which GoToItemLink later reads to
 * open a store or set up a battle. UpdateFromTriesInfo renews the chapter text and raid price each
 * time a cached list is handed out.
 */
namespace Quarnel;

/// <summary>Where an item can be won or bought, and the way there.</summary>
public sealed partial class ItemsSnapshot
{
    public const int LIMIT_OF_ITEM_FROM = 20;
    /// <summary>
    /// Marks a link as leading to a store; StoreSources puts it before the store's name and
    /// GoToItemLink takes it off again.
    /// </summary>
    public const string STORE_LINK_STR = "STORE_LINK_";

    readonly Dictionary<string, List<UIInventoryItemDetailFrom>> cacheItemFroms = [];

    public static void UpdateFromTriesInfo(UIInventoryItemDetailFrom? from)
    {
        // Sources whose link leads to no campaign are left as they are.
        if (from is null || CampaignOf(from.link, out _) is not { } campaign) return;
        from.campaignNo = UIUtility.Format(UIUtility.GetLocal("CAMPAIGN/CHAPTER_{0}_NUM_STR"), campaign.chapter);
        // Without the raid unlocked, the tier's own food cost set by SourceOf stays.
        if (from.raidUnlock) from.cost1?.count = CampaignMgr.GetRaidFoodCost(campaign.name);       // raids grow dearer
    }

    /// <summary>The battles that drop it; if none does each time anew, the stores that sell it too. Null for neither.</summary>
    public List<UIInventoryItemDetailFrom>? GetItemFroms(string itemId)
    {
        if (cacheItemFroms.TryGetValue(itemId, out var known))
        {
            // Only the chapter text and raid price are renewed. Other fields, such as linkable,
            // stay as they were first worked out until the cache is cleared.
            known.ForEach(UpdateFromTriesInfo);
            return known;
        }
        // Checked before adding, so the cache grows to 21 items; the next new item empties it and
        // starts again at 1.
        if (cacheItemFroms.Count > LIMIT_OF_ITEM_FROM) ClearItemsFromsCache();
        var links = CampaignMgr.GetItemLinks(itemId) ?? [];
        var sources = CampaignSources(links);
        // TrueForAll is also true for an empty list, so an item that no battle drops gets its
        // stores as well. A single link that is not a gift keeps the stores out.
        if (links.TrueForAll(static link => link.isGift)) sources.AddRange(StoreSources(itemId));
        // Nothing is cached for an item without sources, so it is searched for anew each time.
        if (sources.Count == 0) return null;
        cacheItemFroms.Add(itemId, sources);
        return sources;
    }

    public void ClearItemsFromsCache() => cacheItemFroms.Clear();

    /// <returns>Whether the player is on his way; if not, he has been told why.</returns>
    public static bool GoToItemLink(string linkStr)
    {
        // Has to be tested first, since what follows reads the link as a campaign's name.
        if (linkStr.Contains(STORE_LINK_STR, StringComparison.Ordinal))
            return StoreMgr.Instance.OpenStore(linkStr.Replace(STORE_LINK_STR, ""), "HeroRelicFrom");
        // Asked with the whole link, tier included; CampaignOf then takes the tier off to find the
        // campaign.
        if (!CampaignMgr.CanDoCampaign(linkStr)) return Refuse(ErrorCode.CAMPAIGN_PRE_NODE_NOT_ALLOW);
        if (CampaignOf(linkStr, out var tier) is not { } campaign) return Refuse(ErrorCode.CAMPAIGN_NOT_EXIST);
        GoToBattle(campaign, tier);
        return true;
    }

    static void GoToBattle(ResCampaignInfo campaign, int tier)
    {
        CampaignMgr.SetupCampaign(campaign, tier);
        var wayBack = PlayerSnapshot.Instance.States;
        // The state for the way back is added before the screen changes, and left out if the
        // player came by a hero stone's link.
        if (!wayBack.Contains("AddHeroStoneLink")) wayBack.Add("BackItemLink");
        ClientContext.Instance.SwitchIn(ContextNodeType.BattleSetupScreen, new()
        {
            EnterCampaign = campaign, IsThread = true, DoTrans = false,
        });
    }

    /// <summary>One for each stop: its lowest tier, or a higher one that can be raided.</summary>
    static List<UIInventoryItemDetailFrom> CampaignSources(List<ItemLinkInfo> links)
    {
        // Links whose tier or campaign is not found are dropped. The order matters below: the
        // first source met for a campaign is its lowest tier.
        var drops =
            from link in links
            let tier = CampaignMgr.GetResCampaignTierInfo(link.node, link.tier)
            let campaign = CampaignMgr.GetResCampaignInfo(link.node)
            where tier is not null && campaign is not null
            orderby tier.chapter, tier.tier
            select (campaign, tier, link);

        var sources = new OrderedDictionary<string, UIInventoryItemDetailFrom>();
        foreach (var (campaign, tier, link) in drops)
        {
            var source = SourceOf(campaign, tier, link);
            if (sources.TryAdd(campaign.name, source)) continue;
            // The lowest tier stays even if it cannot be played yet; a higher one replaces it only
            // when its raid is unlocked and it is not above the highest tier reached. With drops
            // in tiers 1, 2 and 3 and raids unlocked up to 2, tier 2 is shown.
            var isReachable = (source.raidUnlock || source.tier == 1) && source.tier <= CampaignMgr.GetHighestTier(campaign.name);
            if (isReachable && source.tier > sources[campaign.name].tier) sources[campaign.name] = source;
        }
        return [.. sources.Values];
    }

    static UIInventoryItemDetailFrom SourceOf(ResCampaignInfo campaign, ResCampaignTierInfo tier, ItemLinkInfo link)
    {
        var source = new UIInventoryItemDetailFrom
        {
            link = tier.UniqueName,
            tier = tier.tier,
            icon = CampaignMgr.GetChapterInfo(campaign.chapter)?.icon ?? "",
            dropRateDesc = UIUtility.GetLocal(link.RateText),
            description = UIUtility.Format(UIUtility.GetLocal("CAMPAIGN_NAME_FORMAT"), UIUtility.GetLocal(campaign.DisplayName), CampaignMgr.NameOfTier(tier.tier)),
            linkable = CampaignMgr.IsChapterLvLocked(campaign.chapter) < 0 && CampaignMgr.CanDoCampaign(tier.UniqueName),
            cost1 = ThingOf(GameThing.GameFoodCurrency, "", tier.GetFoodCost(0)),
        };
        source.raidCampaign += CampaignMgr.Instance.RaidCampaign;
        source.raidable = source.linkable && CampaignMgr.GetRecord(source.link) is not null;
        // Each flag needs the one before it: no raid unlock without a record, and no record asked
        // for when the battle cannot be reached.
        source.raidUnlock = source.raidable && CampaignMgr.CanRaidAt(campaign.name, tier.tier);
        // Must follow raidUnlock and cost1, because it reads the one to decide whether to
        // overwrite the other with the raid price.
        UpdateFromTriesInfo(source);
        return source;
    }

    static List<UIInventoryItemDetailFrom> StoreSources(string itemId)
    {
        var sources = new OrderedDictionary<string, UIInventoryItemDetailFrom>();
        foreach (var name in ItemMgr.GetInfo(itemId)?.storeList ?? [])
        {
            // Blank names and stores without a design are passed over.
            if (name == "" || StoreMgr.GetResStoreInfo(name) is not { } store) continue;
            // Keyed by the store's own name, so two entries that lead to the same store show once,
            // with the data of the later one. A building that is not there counts as locked.
            sources[store.storeName] = new()
            {
                link = STORE_LINK_STR + name,
                icon = store.dockedIcon,
                description = UIUtility.GetLocal("STORE/TITLE_" + name.ToUpperInvariant()),
                linkable = BuildingBehavior.Instance.GetInst(store.buildingType) is { isLock: false } && StoreMgr.ChapterBefore(store) is null,
            };
        }
        return [.. sources.Values];
    }

    static ResCampaignInfo? CampaignOf(string link, out int tier)
    {
        // Cuts the tier off this method's own copy of the reference, so the caller's link stays
        // whole.
        CampaignMgr.SplitTierFromCampaignId(ref link, out tier);
        return CampaignMgr.GetResCampaignInfo(link);
    }

    /// <summary>
    /// The false is for the caller to return directly, once the player has seen the message named
    /// after the error code.
    /// </summary>
    static bool Refuse(ErrorCode error)
    {
        GameUI.Message(UIUtility.GetLocal($"ERROR/{error}"), GameUI.MessageType.Error);
        return false;
    }
}
