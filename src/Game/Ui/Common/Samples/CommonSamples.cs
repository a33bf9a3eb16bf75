/*
 * Builds pictures of the common widgets out of fixed, made-up data. Each method marked as a Sample
 * gets a root node, makes layouts below it and fills them through the widgets' own methods, so the
 * pictures show what the real code draws. Board makes a titled window, Place, PlaceNamed, Unit and
 * Star put widgets on it, and Tip makes a pop-up and positions it. The helpers place a widget
 * before they return it, and the caller fills it afterwards. EndlessGrid alone goes on working
 * after its method has returned, through Scroll.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The common widgets, filled for their pictures.</summary>
static class CommonSamples
{
    /// <summary>
    /// Both rows use the same seven columns, 184 apart and centred on 0, from -552 to 552. A
    /// further tile in either row needs new columns for both.
    /// </summary>
    [Sample]
    static void Items(Node root)
    {
        var board = Board(root, 1500, 760, "In the bag");
        string[] icons = ["icon_item_major_xp_hero", "icon_item_chestgoldkey", "icon_item_wildsplinter_hero", "icon_chest_silver", "icon_item_ability_item_hero", "icon_item_raidticket", "icon_item_lost_tablets"];
        for (var i = 0; i < icons.Length; i++)
        {
            var tile = Place<UIInventoryItem>(board, -552 + i * 184, 160);
            // The quantities look mixed but are the same on every run: i of 0, 1 and 4 gives 1, 38
            // and 19. The last tile is the fragment.
            tile.SetInfo(new UIInventoryItemInfo { id = icons[i], icon = icons[i], quantity = (i * 37 + 1) % 130, isFragment = i == 6 }, showQuantity: true);
            // Seven tiles share the ranks 0 to 5, so the last one shows rank 0 again.
            tile.frameFxTran!.SetColorRank(i % 6);
            tile.Selected = i == 1;
        }
        // A pattern for the tiles below: Unit copies its itemType, heroStar and count into a new
        // record for each, next to an icon of their own.
        var units = new UIGameThingInfo { itemType = UIItemType.Hero, heroStar = 4, count = 3, isHideFrame = false };
        Unit<UIInventoryItemHero>(board, -552, "portrait_sign_hearth", units);
        Unit<UIInventoryTroop>(board, -368, "image_unit_infantry", units);
        Unit<UIInventoryTower>(board, -184, "image_unit_tower", units);
        Unit<UIInventoryItemStone>(board, 0, "icon_resource_soulstone", units);
        Unit<UIInventoryItemScroll>(board, 184, "icon_element_ember", units);
        Place<UIInventoryItemUnitSkillUp>(board, 368, -40).SetInfo(new UIInventoryItemInfo { id = "x", icon = "icon_item_minor_xp_troop", quantity = 12 }, true);
        Place<UIGemUnlockItem>(board, 552, -40);
    }

    /// <summary>
    /// The tips share one root without a board, so their positions are what keeps them apart. A
    /// longer text may call for moving its neighbours.
    /// </summary>
    [Sample]
    static void ItemTips(Node root)
    {
        Tip<UIPopLootItemPanel>(root, -330, 120).SetInfo(new() { name = "ITEM/ABILITY_ITEM_HERO_NAME", icon = "icon_item_chestgoldkey", ownCount = 12, heroStar = 0, description = "Opens the great chest by the well. It has been copied, but never well.", context = "campaign", dropRateDesc = "GAMETHING/DESC_DROP_RATE_1" });
        Tip<UIPopLootCommonPanel>(root, 880, 120).SetInfo(new() { name = "GAMETHING/GOLD", icon = "icon_resgoldcurrency", ownCount = 128450, description = "What the town runs on, apart from soup." });
        Tip<UIPopResTips>(root, -700, -300).SetInfo(new UIResTipsInfo { desc = "Food: one more in 4:12,\nall of it in 6 h 20 min" });
        Tip<UIAwakeningShardPanel>(root, 1000, -420).SetInfo(new UIAwakeningShardDetail { name = "Shard of the second morning", iconHero = "icon_element_dawn", iconFrame = "frame_shard_sr", desc = "Ten of them make a scroll.", value = 240, colorRank = 3 });
        Tip<UIPopLootRolTips>(root, -40, -560).SetInfo(new UIRolTipsInfo { normalItem = new() { icon = "icon_resgoldcurrency", name = "GAMETHING/GOLD", count = 12000 }, runeDesc = "Up to 4 marks", showFx = true });
    }

    /// <summary>Much longer words, and other scripts.</summary>
    [Sample]
    static void TipsAbroad(Node root)
    {
        // Long German compounds leave few places to break a line, Arabic runs from right to left
        // and Chinese puts no spaces between words, so each tip strains the layout in its own way.
        Tip<UIPopLootCommonPanel>(root, -330, 120).SetInfo(new()
        {
            name = "GAMETHING/GOLD", icon = "icon_resgoldcurrency", ownCount = 128450, context = "campaign", dropRateDesc = "GAMETHING/DESC_DROP_RATE_1",
            description = "Womit in der Stadt beinahe alles bezahlt wird, ausgenommen die Suppe des Handwerksgesellenvereins am Unteren Mühlentor, die es seit Menschengedenken umsonst gibt.",
        });
        Tip<UIAwakeningShardPanel>(root, 1000, 120).SetInfo(new UIAwakeningShardDetail
        {
            name = "شظية الصباح الثاني", iconHero = "icon_element_dawn", iconFrame = "frame_shard_sr", value = 240,
            desc = "عشر منها تصنع لفافة واحدة، ومن يقرأها بصوت عال عند الفجر يوقظ ما نسيه البطل منذ زمن بعيد.",
        });
        var hero = Tip<UIPopOpponentHeroPanel>(root, -330, -460);
        hero.SetInfo(new()
        {
            level = 34, power = 12640, heroProfession = "步兵", Icon = "portrait_sign_hearth", starRating = 5, raceIcon = "icon_wood_oak", rarityIcon = "Icon_Rarity_SSR",
            energyGrowsRate = "能量增长很快", ability = new(),
            description = "他曾是下城门的铁匠，如今就是那道城墙。他替同排的伙伴挡下攻击，并灼伤每一个敢于出手的人。城里的人说，只要炉火不灭，他就不会倒下；只要他还站着，炉火就不会灭。",
        });
        // The record above has no name, so the label is written directly, and after SetInfo, which
        // could otherwise write over it.
        hero.labelName!.Text = "布兰，炉火之墙";
        Tip<UIPopResTips>(root, 560, -460).SetInfo(new UIResTipsInfo { desc = "Nahrungsmittelvorräte: die nächste Einheit kommt in 4 Minuten und 12 Sekunden, alle zusammen in 6 Stunden und 20 Minuten" });
    }

    /// <summary>
    /// Tips with little or no data to set: the skin tip, the star tip and the passive ability panel
    /// get no SetInfo here and show what their layouts hold.
    /// </summary>
    [Sample]
    static void RareTips(Node root)
    {
        var scroll = Tip<UIAwakeningScrollPanel>(root, -330, 220);
        scroll.SetInfo(new() { iconHero = "portrait_sign_hearth", iconFrame = "icon_element_ember", desc = "Read aloud at dawn, it wakes what a hero has forgotten." });
        scroll.labelName!.Text = "Scroll of the second morning";
        Tip<UIPopHeroSkinTips>(root, 700, -300);
        // Made by the layout's name, because the component's type is UIPopResTips here too and
        // would not tell this layout from the plain tip.
        Layouts.Make("StarTip", root).Get<UIPopResTips>()!.SetPopPosition(-700, -460, 0);
        Layouts.Make<UIPopPassiveAbilityInfoPanel>(root).Node.LocalPosition = new(-300, 0, 0);
    }

    [Sample]
    static void HeroTip(Node root) => Tip<UIPopOpponentHeroPanel>(root, 300, -100).SetInfo(new()
    {
        name = "GAMETHING/GOLD", level = 34, power = 12640, heroProfession = "Infantry", Icon = "portrait_sign_hearth", starRating = 5, raceIcon = "icon_wood_oak",
        rarityIcon = "Icon_Rarity_SSR", energyGrowsRate = "Quick to gather force", ability = new(),
        description = "Once the smith of the lower gate, now its wall. Takes blows meant for his row, and burns whoever strikes him.",
    });

    /// <summary>
    /// Each kind of choice appears in several states side by side, so that chosen and unchosen
    /// looks can be compared in one picture.
    /// </summary>
    [Sample]
    static void Choices(Node root)
    {
        var board = Board(root, 1500, 900, "Things to choose from");
        var tabs = Layouts.Make("SampleTabBar", board);
        tabs.LocalPosition = new(-560, 330, 0);
        // The counts run from 2 to 5, and Star marks the row with 4, which is the third.
        for (var i = 0; i < 4; i++) Star(board, -640 + i * 330, 190, i + 2);
        for (var i = 0; i < 3; i++)
        {
            var box = PlaceNamed<UICheckBoxItem>("CheckBox", board, -620, 60 - i * 84);
            // The middle box gets false and its neighbours true, so both states are seen.
            box.SetInfo(i != 1, null);
        }
        for (var i = 0; i < 3; i++)
        {
            var hero = Place<SelectorHeroItem>(board, -220 + i * 240, -60);
            // Gives the levels 34, 27 and 20, with 5, 4 and 3 stars; the first hero is the
            // highlighted one.
            hero.SetLevel(34 - i * 7);
            hero.SetStars(5 - i);
            hero.ShowHighlight(i == 0);
            hero.labelName!.Text = new[] { "Sorrel", "Maren", "Brann" }[i];
            UIUtility.SetImage(hero.image, new[] { "portrait_sign_leaf", "portrait_sign_drop", "portrait_sign_hearth" }[i]);
        }
        for (var i = 0; i < 3; i++)
        {
            var choice = Place<UIPlayerIconSelectHelper>(board, 560, 60 - i * 170);
            choice.SetInfo(new[] { "portrait_sign_star", "portrait_sign_moon", "portrait_sign_sun" }[i]);
            choice.SetMarked(i == 1);
        }
        Place<UILanguageItem>(board, -500, -330).SetInfo("pt", "Português (Brasil)");
        Place<UILanguageItem>(board, -110, -330).SetInfo("ar", "العربية");
        Place<UILanguageItem>(board, 280, -330).SetInfo("zh", "简体中文");
    }

    [Sample]
    static void EndlessGrid(Node root)
    {
        var board = Board(root, 1180, 1000, "Nine hundred and one");
        var list = Layouts.Make("SampleWrapGrid", board).Get<UIWrapListHelper>()!;
        // Set before RefreshCount, so that the rows find it when they are drawn. It fills a row
        // from the index alone: index 0 gets the silver chest and quantity 1, index 900 the same
        // chest and 901.
        list.OnRenderEvent = static (item, index) => item.Get<UIInventoryItem>()!.SetInfo(
            new UIInventoryItemInfo { id = $"{index}", icon = index % 3 == 0 ? "icon_chest_silver" : "icon_item_minor_xp_hero", quantity = index + 1 }, showQuantity: true);
        list.RefreshCount(901, resetPosition: true);
        list.Run(Scroll(list));
    }

    /// <summary>
    /// Shows the whole overlay at once. Nodes that the layout may keep switched off, such as Manor
    /// and the promotion panel, are switched on here.
    /// </summary>
    [Sample]
    static void Overlay(Node root)
    {
        var common = Layouts.Make<GameUICommon>(root);
        common.Node.Child("Manor")!.Active = true;
        common.panelPlayer!.SetInfo(new() { name = "Wenna of the Lower Mill", level = 34, expCurrent = 64, expTotal = 100, icon = "portrait_sign_star", frameIcon = "frame_player_brass" });
        common.commonBuffPanel!.SetBuffInfo([
            new() { Id = "sun", icon = "icon_daily_buff", leftTime = 11520, redDot = true },
            new() { Id = "bread", icon = "icon_tactic_bread", leftTime = 540, showIconFrame = true },
            new() { Id = "wall", icon = "icon_tactic_wall", leftTime = -1 },
        ]);
        common.commonPromotionPanelWithoutEvent!.Node.Active = true;
        common.commonPromotionPanelWithoutEvent.SetBuffInfo([
            new UICommonPromotionInfo { Id = "chest", icon = "icon_shining_chest", leftTime = 86400, redDot = true },
            new UICommonPromotionInfo { Id = "splinters", icon = "icon_item_wildsplinter_spell", leftTime = 7200, showFx = true },
        ]);
        // Raising the click opens the menu through the button's own handlers, so the sample need
        // not know what opening involves.
        common.buttonTopRightMenu!.OnClick.Raise();
        // Either badge may be missing from the layout, and a null is passed over.
        foreach (var badge in (Node?[])[common.notificationMenu, common.notificationDaily]) if (badge != null) badge.Active = true;
        foreach (var entrance in common.timerEntranceHelper!.TimerEntranceCfgList)
        {
            entrance!.root!.Active = true;
            // 11520 seconds are 3 hours and 12 minutes.
            entrance.SetTimer(11520, showTimeLabel: true);
            entrance.SetContent("icon_quest_ch1", "slot_on", Vector4.One);
        }
        var purses = Layouts.Make<UIGameResourcePanel>(root);
        // Positions count from the middle of the screen, so half its size less a margin is near
        // the upper right corner: 1920 by 1080 gives 930 and 486.
        purses.Node.LocalPosition = new(Root.ActiveWidth / 2f - 30, Root.ActiveHeight / 2f - 54, 0);
    }

    static IEnumerator<Wait> Scroll(UIWrapListHelper list)
    {
        // Gives the list half a second to show its rows before it is dragged.
        yield return Wait.Seconds(0.5f);
        list.DragScroll(0, 0.31f, immediately: true);
    }

    static Node Board(Node root, int width, int height, string title)
    {
        var board = Layouts.Make("SampleBoard", root);
        var window = board.Get<Widget>()!;
        (window.Width, window.Height) = (width, height);
        // Takes the first label found below the board as the title, so a label put ahead of it in
        // the layout would get the text instead.
        board.GetDown<Label>(inactiveToo: true)!.Text = title;
        // The parts follow the window's size through their anchors, so this must come after the
        // size is set. Inactive parts are included, or they would have the old size when switched
        // on.
        foreach (var part in board.GetAllDown<Widget>(inactiveToo: true)) part.UpdateAnchors();
        return board;
    }

    /// <summary>
    /// Expects a layout with the very name of the type. Where the names differ, as with CheckBox
    /// and UICheckBoxItem, PlaceNamed takes the layout's name.
    /// </summary>
    static T Place<T>(Node board, float x, float y) where T : Component => PlaceNamed<T>(typeof(T).Name, board, x, y);

    static T PlaceNamed<T>(string layout, Node board, float x, float y) where T : Component
    {
        // The layout's top node must carry a T. If it does not, made is null and the next line
        // throws.
        var made = Layouts.Make(layout, board).Get<T>()!;
        made.Node.LocalPosition = new(x, y, 0);
        return made;
    }

    /// <summary>
    /// The icon's name serves as the id as well, which keeps the tiles' ids distinct without a
    /// further argument.
    /// </summary>
    static void Unit<T>(Node board, float x, string icon, UIGameThingInfo like) where T : UIInventoryItem =>
        Place<T>(board, x, -40).SetInfo(new UIGameThingInfo { id = icon, icon = icon, frameIcon = "icon_item_challengeticket", itemType = like.itemType, heroStar = like.heroStar, count = like.count, unitClass = UnitClass.HERO });

    static void Star(Node board, float x, float y, int count)
    {
        var stars = Layouts.Make("MarkedStars", board).Get<StarRating>()!;
        // The row stands 100 to the right of the x given: -640 puts it at -540.
        stars.Node.LocalPosition = new(x + 100, y, 0);
        stars.SetStars(count);
        if (count == 4) stars.SetSelected(true);
    }

    /// <summary>
    /// Pop-ups are placed by SetPopPosition instead of LocalPosition, hence the limit to
    /// UIPopBasePanel.
    /// </summary>
    static T Tip<T>(Node root, float x, float y) where T : UIPopBasePanel
    {
        var tip = Layouts.Make<T>(root);
        tip.SetPopPosition(x, y, 0);
        return tip;
    }
}
