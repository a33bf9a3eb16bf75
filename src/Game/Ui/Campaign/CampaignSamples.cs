/*
 * Builds the campaign's dialogs, signs and hub page from fixed data, one method per sample. The
 * dialog samples make a layout under the given root and open it with loot from Loot. RoadPage and
 * RoadPageLocked both go through Page, which makes up a chapter of eight stops and hands it to a
 * UIRegionItem. GuildBonus and BusyRoad stand behind the provider interfaces, so no running game
 * has to supply bonus rewards or entrances.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The road's dialogs and signs, filled for their pictures.</summary>
static class CampaignSamples
{
    sealed class GuildBonus : IAllianceRaidBonusRewardInfoProvider
    {
        public string title => "For the whole house";
        public string rewardText => "Everybody who has fought gets";
        public string content => "It comes by letter when the last boss of the chapter has fallen. Who joins the house later gets nothing.";
        public string url => "rules";

        public List<UIGameThingInfo> GetBonusList() => Loot();
    }

    /// <summary>Everything goes on at once.</summary>
    sealed class BusyRoad : IRegionEntranceInfoProvider
    {
        /// <summary>
        /// Handlers are dropped on adding, so a page that subscribes gets no update from this
        /// provider.
        /// </summary>
        public event Action<UIEntranceType>? onEntranceUpdate { add { } remove { } }

        public UIRegionEntranceItemInfo? GetRegionEntranceItemInfo(UIEntranceType entranceType, int chapter)
        {
            // A type without an arm here yields null, which means no entrance of that kind.
            UIRegionEntranceItemInfo? entrance = entranceType switch
            {
                UIEntranceType.WorldBoss => new() { icon = "icon_crest_boar", showTime = true, remainTime = 5400, notice = true },
                UIEntranceType.HiddenTreasure => new() { icon = "icon_shining_chest", showTime = true, remainTime = 500 },
                UIEntranceType.PvpOpponent1 => new() { icon = "portrait_sign_hearth", frame = "frame_player_plain", glowColor = UIUtility.RED },
                UIEntranceType.PvpOpponent2 => new() { frame = "icon_node_boss_empty", glowColor = UIUtility.GREEN, showBar = true, barValue = 0.6f },
                _ => null,
            };
            // Nothing is assigned when entrance is null. Otherwise the target is the chapter asked
            // for, so ShowOnMap is true on that page, and ShowOnLeft and ShowOnMenu are false.
            entrance?.targetChapter = chapter;
            return entrance;
        }

        public void SendEntranceUpdateReq(UIEntranceType entranceType) { }
    }

    [Sample]
    static void RoadPage(Node root) => Page(root, unlockedLv: -1);

    /// <summary>
    /// Differs from RoadPage only in unlockedLv, 7 instead of -1.
    /// </summary>
    [Sample]
    static void RoadPageLocked(Node root) => Page(root, unlockedLv: 7);

    [Sample]
    static void PveRaidResult(Node root)
    {
        var dialog = Layouts.Make<UIPveRaidResultPanel>(root);
        dialog.soundStr = "";
        dialog.OnOpen(new UICampaignRaidInfo { loots = Loot() });
    }

    [Sample]
    static void RaidCampaign(Node root) =>
        Layouts.Make<DialogRaidCampain>(root).OnOpen(new UICampaignInfo { campaignName = "CAMPAIGN/C1_E2_NAME", chapter = 1, raidFoodCost = 4 });

    [Sample]
    static void AllianceRaidsBonusReward(Node root) => Layouts.Make<UIAllianceRaidBonusRewardPopPanel>(root).OnOpen(new GuildBonus());

    /// <summary>
    /// The slice drops one more reward per rank: rank 1 lists three, rank 2 two and rank 3 one.
    /// </summary>
    [Sample]
    static void WorldBossBonusReport(Node root) => Layouts.Make<GameDialogWorldBossBonusReport>(root).SetContent(new()
    {
        totalDamage = 182_400,
        lootList = Loot(),
        finalRewardList = [.. Enumerable.Range(1, 3).Select(static rank =>
            new UIWorldBossFinalRewardInfo { name = $"CAMPAIGN/CHAPTER{rank}_NAME", rank = rank, rewardList = Loot()[(rank - 1)..] })],
    });

    [Sample]
    static void RoadSigns(Node root)
    {
        // Empty is among the values too; its sign shows no part and leaves the last place in the
        // row blank.
        foreach (var type in Enum.GetValues<UICampaignHUDType>())
        {
            var hud = UICampaignHUD.CreateIn(root);
            // Fill reads strValue as an image for a boss and as a text key for the two name types;
            // the other types ignore it.
            var picture = type == UICampaignHUDType.Region_Boss ? "portrait_thornback" : "CAMPAIGN/C1_E2_NAME";
            hud.SetContext(new() { hudType = type, intValue = 2, strValue = picture, progress = 0.6f, rewards = Loot()[..1] });
            // The enum's number gives the place: World_Name (0) lies at -1000 and Region_Reward
            // (8) at 1000.
            hud.Node.LocalPosition = new(250 * (int)type - 1000, 100, 0);
        }
        for (var chapter = 1; chapter <= 3; chapter++)
        {
            var label = Layouts.Make<UIMapRegionInfo>(root);
            label.SetContext(new()
            {
                chapterName = $"CAMPAIGN/CHAPTER{chapter}_NAME",
                chapterNumStr = $"{chapter}",
                chapterIcon = UIUtility.GetChapterIconById(chapter),
                locked = chapter == 3,
                inChapter = true,
            });
            // This has to follow SetContext, which clears the mark for a locked chapter and leaves
            // it untouched for an open one.
            label.UpdateNoticeNew(chapter == 2);
            // Chapters 1, 2 and 3 lie at -700, 0 and 700, below the row of signs.
            label.Node.LocalPosition = new(700 * (chapter - 2), -200, 0);
        }
    }

    static void Page(Node root, int unlockedLv)
    {
        const int CHAPTER = 2, STOPS = 8, READY = 6;
        CampaignMgr.Init();
        var region = new UIRegionDetailInfo { regionId = CHAPTER, regionMap = "map_page_2", regionNameTag = "CAMPAIGN/CHAPTER2_NAME", unlockedLv = unlockedLv };
        for (var stop = 1; stop <= STOPS; stop++)
        {
            // Stops 1 and 2 have both tiers behind them, the others one of two, and only stop 8 is
            // the boss.
            var node = new UIRegionNodeInfo { nodeId = $"C2_E{stop}", IsBossNode = stop == STOPS, lastTier = stop <= 2 ? 2 : 1, maxTier = 2 };
            // The stars run 3, 2, 1 and start again, so stop 4 has 3 and stop 8 has 2.
            node.starLevel = 3 - (stop - 1) % 3;
            // Stops 1 to 5 become complete and 6 ready; 7 and 8 are not touched and keep the
            // default state, Locked.
            if (stop < READY) node.SetComplete();
            if (stop == READY) node.SetReady();
            region.nodeList.Add(node);
        }
        var page = Layouts.Make<UIRegionItem>(root);
        var widget = page.Node.Get<Widget>()!;
        // The page is given the size of the active screen before its content is set.
        widget.Width = Root.ActiveWidth;
        widget.Height = Root.ActiveHeight;
        page.SetContent(region, NodePosPreSet.Of(CHAPTER), new BusyRoad(), static _ => { });
    }

    /// <summary>
    /// Each call builds a new list, so samples share none. The order counts: RoadSigns takes only
    /// the first entry, and the boss report cuts entries from the front.
    /// </summary>
    static List<UIGameThingInfo> Loot() =>
    [
        Currency(GameThing.GameGoldCurrency, "icon_resgoldcurrency", 240),
        Currency(GameThing.GameGemCurrency, "icon_resgemcurrency", 10),
        Currency(GameThing.GameFoodCurrency, "icon_resfoodcurrency", 12),
    ];

    static UIGameThingInfo Currency(GameThing thing, string icon, int count) =>
        new() { thing = thing, id = thing.ToString(), icon = icon, count = count, itemType = UIItemType.Resource, isHideCount = false };
}
