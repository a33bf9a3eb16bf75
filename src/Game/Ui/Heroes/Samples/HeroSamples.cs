/*
 * Fills the hero screen, its dialogs and single panels with a small invented company. Company is
 * the common ground: it reads the tables, sets up artifacts and heroes and returns the snapshot,
 * after which the samples find their heroes through HeroMgr's static methods. Some samples build
 * on others and search the nodes these left under the root: HeroAwakening starts from Hero, and
 * TalentPopup from PlayerElement. Detail fills the fields that the various tooltips share.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The hero screen and its parts, filled for their pictures.</summary>
static class HeroSamples
{
    const string BRANN = "Hero_Brann";

    [Sample(Figures = true)]
    static void Hero(Node root)
    {
        var company = Company();
        var screen = Layouts.Make<GameScreenHero>(root);
        // The lookup relies on Company having added this hero just before.
        var brann = company.GetHeroInfo(HeroMgr.GetUnit(BRANN, false))!;
        screen.panelAbility.OnOpen(brann, ScreenUnitType.HERO, company, isUpdate: false);
        // The list leaves the viewer alone, because the model is loaded explicitly at the end of
        // this method.
        screen.unitSelectListViewer.SetHeroFlowList([.. company.GetAllHeroInfo(true, false)], resetCurIndex: true, setViewer: false);
        screen.starRating!.SetStars(brann.star);
        UIUtility.SetImage(screen.iconRarity, brann.iconRarity);
        UIUtility.SetImage(screen.iconRace, brann.raceInfo!.icon);
        UIUtility.SetImage(screen.wardrobe.curHeroSkinIcon, brann.icon);
        HeroViewer.Instance?.Show(screen, 0);
        HeroViewer.Instance?.SetHero(brann.model, CharacterDef.LoadType.Viewer, "", false, out _);
    }

    [Sample(Figures = true)]
    static void HeroAwakening(Node root)
    {
        Hero(root);
        // The door belongs to the screen that Hero has just laid out, so that call has to come
        // first.
        var door = root.GetDown<UIAwakeningDoor>()!;
        door.buttonAwaken.Show(true);
        door.window.Active = true;
        door.heroAwakening.SetInfo(new UIHeroInfo { id = BRANN });
    }

    [Sample(Figures = true)]
    static void AwakeningPages(Node root)
    {
        Company();
        var brann = HeroMgr.GetUnit(BRANN, false)!;
        // Two awakenings with the second one selected. This is set before either page is filled,
        // since both read the same unit.
        brann.info.awakening = new() { awakenings = { "KINDLED", "GILDED" }, selected = "GILDED" };
        SampleBoard.Place<UIHeroAwakening>(root, -480, 0).SetInfo(brann);
        var choosing = SampleBoard.Place<UIHeroAwakening>(root, 480, 0);
        choosing.SetInfo(brann);
        // Only the right-hand page goes on to the choice of a trial ability, so both states stand
        // side by side.
        choosing.Node.GetDown<UIAwakeningAbility>()!.HandleOpenTrialAbility();
    }

    [Sample(Figures = true)]
    static void Trial(Node root)
    {
        Company();
        var trial = new AwakeningTrial { awakeningId = "BrannKindled", startTime = QUtility.NowSecond };
        trial.casualities.Add(new() { casualty = 60_000 });
        Layouts.Make<GameScreenBattleAwakeningSetup>(root).OnOpen(new AwakeningTrialInfoProvider(trial));
    }

    [Sample(Figures = true)]
    static void UnlockScroll(Node root)
    {
        Company();
        var dialog = Layouts.Make<GameDialogUnlockScroll>(root);
        // Set ahead of OnOpen, which would otherwise start with the dialog's usual delay.
        dialog.delayHeroView = 0;
        dialog.OnOpen(new UIUnlockScroll { scroll = "Scroll_Kindled_Hero_Brann", awakeningType = "KINDLED" });
    }

    [Sample(Figures = true)]
    static void HeroAwakenedEx(Node root)
    {
        Company();
        var info = new UIHeroSummonedInfo { newHero = HeroMgr.GetMemHero(BRANN), model = "RIG_hc0012", awakeningType = "KINDLED" };
        var dialog = Layouts.Make<GameDialogHeroAwakenedEx>(root);
        dialog.delayHeroView = 0;
        dialog.OnOpen(info);
    }

    [Sample(Figures = true)]
    static void PlayerElement(Node root)
    {
        Company();
        var tree = new PlayerArchetypeTreeData { resetCost = 50, freeResetRemainingTime = 400_000_000 };
        var sheet = new Spreadsheet("ElementAbility");
        foreach (var (tab, row) in sheet.Rows)
        {
            var id = sheet.GetString(tab, "Id", row, "");
            var tier = sheet.GetInt(tab, "Tier", row, 1);
            var element = sheet.GetEnum(tab, "Element", row, Element.NULL);
            // Rows numbered below 4 get level 2 of 5 and the others level 0, so that begun and
            // untouched abilities both appear. The experience to the next level equals the tier,
            // so a tier 3 ability asks for 3.
            tree.info.Add(new() { id = id, ability = id, element = element, tier = tier, toNextLevelExp = tier, level = row < 4 ? 2 : 0, maxLevel = 5 });
        }
        // The manager has to hold the tree before the screen opens, because the provider is handed
        // no data of its own.
        PlayerHeroElementMgr.Init(tree, update: false);
        Layouts.Make<GameScreenPlayerHeroElement>(root).OnOpen(new PlayerHeroArchetypeTreeInfoProvider());
    }

    [Sample(Figures = true)]
    static void TalentPopup(Node root)
    {
        // Loads the tree and lays out the screen that the next lines search. The ability chosen
        // below has to be a row of the ElementAbility sheet, from which the tree is made.
        PlayerElement(root);
        var garden = root.GetDown<GameScreenPlayerHeroElement>()!;
        // The ability is selected first, because the upgrade handler is not told which one is
        // meant.
        garden.HandleSelectPlayerElementAbility(PlayerHeroElementMgr.GetElementInfo("Tree_Ember2")!);
        garden.HandleBtnUpgradeOnClick();
    }

    [Sample(Figures = true)]
    static void HeroLevelUpPreview(Node root)
    {
        var brann = Company().GetHeroInfo(HeroMgr.GetUnit(BRANN, false))!;
        Layouts.Make<GameDialogInventoryHero>(root).OnOpen(brann, InventoryScreenType.LEVELUP);
    }

    [Sample(Figures = true)]
    static void HeroPageParts(Node root)
    {
        var company = Company();
        var brann = company.GetHeroInfo(HeroMgr.GetUnit(BRANN, false))!;
        SampleBoard.Place<UIHeroStatLess>(root, -690, -20, "ShortHeroPage").SetInfo(brann, new ItemsSnapshot(new Player("", "")), reset: true);
        // Takes the names of the hero's first three stats, but invents the values: shifting by the
        // place doubles them each time, so the old ones are 60, 120 and 240 and the new ones 94,
        // 188 and 376.
        SampleBoard.Place<UIHeroStatEvolved>(root, 260, 260, "StarResult").SetInfo(new()
        {
            name = brann.name, powerOld = 1240, powerNew = 1935,
            stats = [.. brann.stats.Take(3).Select(static (stat, i) => new UIHeroStatChangedEntry(stat.name, 60 << i, 94 << i, UIValueType.Number, "", ""))],
        });
        SampleBoard.Place<UIHeroAbilityUpgradeInfoPanel>(root, 960, 400).OnOpen(brann.abilities, [3, 3]);
        SampleBoard.Place<UISelectItemListView>(root, 0, -510).SetHeroFlowList(company.GetAllHeroInfo(true, false), false, false);

        var tabs = Layouts.Make("SampleUnitTabs", root).Get<UIUnitTabManager>()!;
        tabs.Init(isForging: false, reset: true, sendMessage: false, index: 0);
        // Takes the statuses at places 1 to 4 in order of value, so the enum needs at least five
        // or the range throws. A status of value 1 stands at x = -80, and each next value 170
        // further right.
        foreach (var status in Enum.GetValues<HeroEquipItemStatus>()[1..5])
            SampleBoard.Place<UIHeroEquipButton>(root, 170 * (int)status - 250, -250).SetInfo(new()
            {
                itemId = "Ability_Item_Hero", icon = "icon_item_ability_item_hero", status = status, level = 20, promotionItemFrame = "frame_square_r",
            });
    }

    [Sample]
    static void TroopGrowth(Node root)
    {
        var panel = SampleBoard.Place<UITroopStatPromotionPanel>(root, 0, 0);
        panel.SetInfo(new UITroopEvolvedInfo
        {
            starOld = 1, starNew = 2, oldSkillStats = "Wall of shields 12%", newSkillStats = "15%",
            stats = [new(UIUtility.GetLocal("STATS/HEALTH"), 640, 780, UIValueType.Number, "", ""), new(UIUtility.GetLocal("STATS/DEFENSE"), 42, 51, UIValueType.Number, "", "")],
        }, "HERO/STAR_INCREASED");
        panel.alphaItemStats!.ResetInvoke();    // the picture is taken before they would come by themselves
        panel.alphaItemStats.OnShow();
    }

    [Sample(Figures = true)]
    static void UnitTips(Node root)
    {
        var brann = Company().GetHeroInfo(HeroMgr.GetUnit(BRANN, false))!;
        SampleBoard.Place<UIPopTowerInfoPanel>(root, -740, 220).SetInfo(Detail(new UIHeroItemDetailInfo(), "Tower_Beacon"));
        SampleBoard.Place<UITroopTipsPanel>(root, -740, -240).SetInfo(Detail(new UITroopItemDetailInfo { iconRarity = "Icon_Rarity_N" }, "Troop_Boar"));
        // Kept in a variable, since the spell panel below borrows its name, icon and description
        // tag.
        var star = Detail(new UIUnitGlobalItemDetailInfo { qualityIcon = "Icon_Rarity_N" }, "Spell_0001");
        SampleBoard.Place<UIPopUnitGlobalInfoPanel>(root, -740, -650).SetContent(star);
        SampleBoard.Place<UISpellTipsPanel>(root, 160, 290).SetInfo(new UISpellItemDetailInfo
        {
            name = star.name, icon = star.icon, level = 3, abilityDesc = star.descTag,
        });
        SampleBoard.Place<UIHeroAbilityDetailPanel>(root, 120, -160).SetInfo(brann.abilities[0]);
    }

    /// <summary>
    /// Writes into the object it is given and returns the same one, so a caller can set the fields
    /// of its own subtype in the initializer and keep the exact type. The unit needs a definition
    /// in the tables. Level 12, two stars and a power of 1240 are the same for every unit, whatever
    /// its definition says.
    /// </summary>
    static T Detail<T>(T detail, string unit) where T : UIHeroItemDetailInfo
    {
        var def = HeroMgr.GetDef(unit)!;
        detail.id = unit;
        detail.name = def.DisplayName;
        detail.icon = def.portrait;
        detail.unitClass = def.unitClass;
        detail.descTag = def.Description;
        detail.abilityDesc = UIUtility.GetLocal(def.Description);
        detail.level = 12;
        detail.starRating = 2;
        detail.power = 1240;
        return detail;
    }

    /// <summary>
    /// Each call makes a new HeroMgr and new units, so a sample begins with these values and not
    /// with what an earlier one changed. The tables are read first, because the hero definitions
    /// and the experience sums below depend on them.
    /// </summary>
    public static PlayerSnapshot Company()
    {
        SampleBoard.ReadTables();
        ArtifactMgr.Init();
        var heroes = new HeroMgr();
        string[] names = [BRANN, "Hero_Sorrel", "Hero_Maren", "Hero_Wenna"];
        foreach (var (place, name) in names.Index())
        {
            var unit = HeroMgr.GetSummonedHeroInfo(name, HeroState.HERO_STATE_READY, place + 1, "");
            // Gives levels 18, 15, 12 and 9. A seventh name would come down to level 0.
            unit.level = 18 - 3 * place;
            // Experience is counted as a total: all that the level took, and a third of the way to
            // the next. The level therefore has to be set first.
            unit.exp = HeroMgr.GetTotalXpFromLevel(unit.level) + HeroMgr.GetXpToNextLevel(unit.level) / 3;
            // Judged only once level and experience are in place, so that the power fits the
            // finished unit.
            unit.power = UnitPower.EvaluateHeroPower(unit);
            heroes.AddUnit(new(unit), notify: false, UnitClass.HERO);
        }
        return PlayerSnapshot.Instance;
    }
}
