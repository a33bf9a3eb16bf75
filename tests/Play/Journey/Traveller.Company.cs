/*
 * Decides who belongs to the company and carries that out on the screens. Choose ranks the units
 * for two purposes: Fighters goes by present power and fills the team, Hopes goes by power at the
 * level cap of their stars and says who is raised. MakeUpTeam brings the editor in line with
 * Fighters. TendTheCompany opens the Hero screen, where Tend selects one portrait after another
 * and calls Feed, RaiseStar, Teach and then runes or tactics; these act on the unit that is
 * selected, so the selection must come first.
 */
namespace Quarnel.Tests;

/// <summary>At the Long Table and in the editor: whom he raises, and whom he takes along.</summary>
public abstract partial class Traveller
{
    /// <summary>So many levels he lets somebody be above the youngest of those whom he raises.</summary>
    const int AHEAD = 6;

    /// <summary>
    /// Only units in the ready state. The query is lazy and reads the states anew whenever it is
    /// walked, so callers that change units meanwhile need a copy.
    /// </summary>
    protected static IEnumerable<MemHero> Company(UnitClass kind) =>
        HeroMgr.GetAllUnit(kind)!.Select(static unit => unit.info).Where(static unit => unit.state == HeroState.HERO_STATE_READY);

    static bool IsLampling(string id) => id.Contains("Lampling");

    /// <summary>Whom he takes along: the strongest as they are.</summary>
    protected static List<string> Fighters(UnitClass kind) => Choose(kind, Realm.Growth.Power);

    /// <summary>Whom he raises: those who will be the strongest with the stars that they have.</summary>
    static List<string> Hopes(UnitClass kind) =>
        Choose(kind, static unit => Realm.Growth.Power(new() { id = unit.id, star = unit.star, level = Realm.Growth.LevelCap(unit.star) }));

    /// <summary>Heroes: a wall, a healer and a blade, as the road asks for them, and then the best. Lamplings are found for their Spark.</summary>
    static List<string> Choose(UnitClass kind, Func<MemHero, int> worth)
    {
        // False sorts before true, so Lamplings come after everyone else, however strong they are.
        var best = Company(kind).OrderBy(static unit => IsLampling(unit.id)).ThenByDescending(worth).Select(static unit => unit.id).ToList();
        // Each role takes the best unit that fits it, and a role nobody fits drops out. The whole
        // ranking follows, so the role picks appear twice for now.
        var chosen = kind == UnitClass.HERO ? RoadCompany.Roles.Select(role => best.Find(role.Contains)).OfType<string>().Concat(best) : best;
        // Keeps the first of each kind, which removes the repeats and leaves the role picks in
        // front. With A, B, C of different kinds and C picked for a role, C, A, B, C becomes C, A,
        // B; two slots take C and A.
        return [.. chosen.DistinctBy(Realm.Growth.KindOf).Take(PlayerMgr.GetSlotCap(Player.level, kind))];
    }

    /// <summary>
    /// Writes the part of the id after its first underscore, then level and stars: "Troop_X" at
    /// level 5 with 2 stars gives "X:5*2". The id must contain an underscore.
    /// </summary>
    static string Describe(UnitClass kind) =>
        string.Join(" ", Fighters(kind).Select(static id => HeroMgr.GetMemHero(id)!).Select(static unit => $"{unit.id.Split('_')[1]}:{unit.level}*{unit.star}"));

    protected static Player Player => PlayerMgr.GetLocalPlayer()!;

    /// <summary>Changes whoever is in the team for whoever he wants.</summary>
    protected virtual void MakeUpTeam()
    {
        if (World.Current.Root.GetDown<GameScreenBasicEditTeam>() is not { } editor) return;
        foreach (var (kind, tab) in ((UnitClass, string)[])[(UnitClass.HERO, "heroes"), (UnitClass.TROOP, "troops"), (UnitClass.SPELL, "spells")])
        {
            var wanted = Fighters(kind);
            var taken = TakenIn(editor, kind);
            // Compared as sets, so a different order in the slots is no reason to change anything.
            // With nobody wanted, this part of the team stays as it is.
            if (wanted.Count == 0 || wanted.ToHashSet().SetEquals(taken)) continue;
            Tap(tab + "Off", patience: 0);
            Game.Step(10);
            // Takes out before putting in, so that places are free: with A and B wanted and B and
            // C taken, C leaves and then A joins. The team is read again in between.
            foreach (var id in taken.Except(wanted)) Toggle(editor, id);
            foreach (var id in wanted.Except(TakenIn(editor, kind))) Toggle(editor, id);
        }
    }

    /// <summary>
    /// The same tap puts a unit in or takes it out, so call it only for a unit whose place must
    /// change. If the item is missing or out of reach, the list is dragged and searched again, six
    /// times at most; then it gives up without a word.
    /// </summary>
    protected void Toggle(GameScreenBasicEditTeam editor, string id)
    {
        var list = editor.heroWrapHelper.Node;
        for (var drags = 0; drags < 6 && !IsLed; drags++)
        {
            if (Tap(list.GetAllDown<UIBattlePlayerHeroItem>().Find(item => item.heroID == id)?.Node)) return;
            var middle = Ui.Testing.UiHost.CentreOf(list);
            Game.Hand.Drag(middle, middle with { Y = middle.Y + 200 });
            Game.Step(20);
        }
    }

    /// <summary>
    /// An empty id marks a free slot and is left out. Every kind other than hero and troop is read
    /// from the spell slots.
    /// </summary>
    protected static List<string> TakenIn(GameScreenBasicEditTeam editor, UnitClass kind) => kind switch
    {
        UnitClass.HERO => [.. editor.grideSelected!.Node.GetAllDown<UIBattlePlayerHeroItem>().Select(static slot => slot.heroID).Where(static id => id != "")],
        UnitClass.TROOP => [.. editor.grideTroopSelected!.Node.GetAllDown<UITroop3DItem>().Select(static slot => slot.troopId).Where(static id => id != "")],
        _ => [.. editor.grideSpellSelected!.Node.GetAllDown<UIUnit3DItem>().Select(static slot => slot.id).Where(static id => id != "")],
    };

    /// <summary>Feeds those who fight, and gives them their stars.</summary>
    void TendTheCompany()
    {
        if (!Enter(BuildingType.BUILDING_HEROTEMPLE, "Hero")) return;
        Tend(UnitClass.HERO);
        // The same screen serves both kinds; Tend reads its strip again after the switch.
        if (Tap("unitTroopOff")) Tend(UnitClass.TROOP);
        OpenParcels();
        Tap("buttonReturn");
        Comes("Manor");
    }

    /// <summary>Goes through the portraits from the first on, until he has seen all who fight.</summary>
    void Tend(UnitClass kind)
    {
        var strip = All<GameScreenHero>()[0].unitSelectListViewer.Node;
        // Fixed at the start and shortened as he meets them, so feeding or a new star cannot
        // change the choice halfway.
        var wanted = Hopes(kind);
        for (var place = 0; wanted.Count > 0 && !IsLed; place++)
        {
            Game.Step(20);
            // Searched by the item's index rather than its position in the tree. A missing index
            // means the end of the strip.
            if (strip.GetAllDown<UIHeroSelectItem>().Find(item => item.Node.ActiveInScene && item.index == place) is not { } portrait) return;
            var id = portrait.heroId;
            // Portraits he does not want are selected as well, on his way along the strip.
            if (!portrait.select && !Tap(portrait.Node)) return;
            if (!wanted.Remove(id)) continue;
            Game.Step(20);
            Feed(id);
            RaiseStar(id);
            Teach(id);
            if (kind == UnitClass.HERO) PutOnRunes(id);
            else TakeUpTactics(id);
        }
    }

    void OpenParcels()
    {
        if (Count("Parcel_Carver") == 0 || !Tap(All<GameScreenHero>()[0].buttonInventory?.Node) || !Comes("Inventory")) return;
        // Remembers the count before opening. If it has not dropped afterwards, the loop breaks,
        // or he would go on at the same parcel forever.
        while (Count("Parcel_Carver") is > 0 and var before && Tap("Parcel_Carver") && Tap("buttonOpen") && Agree())
        {
            Game.Step(60);
            CloseDialogs();
            if (Count("Parcel_Carver") == before) break;
            Saw("a parcel");
        }
        Game.Hand.Back();
        Comes("Hero");
    }

    protected static int Count(string item) => Player.GetItem(item)?.number ?? 0;

    /// <summary>A rune for each empty slot, and gold for those that he wears.</summary>
    protected void PutOnRunes(string id)
    {
        // The tab is left alone while runes are locked, or when neither the stock nor this unit
        // has any.
        if (Player.IsRuneLocked || Player.Runes.Count == 0 && HeroMgr.GetMemHero(id)!.runes.Count == 0 || !Tap("runesOff", patience: 8)) return;
        Game.Step(10);
        if (All<UIHeroRunesPanel>().FirstOrDefault() is { } page)
            for (var slot = 0; slot < page.slotItems.Length; slot++)
            {
                if (page.slotItems[slot].runeID == "") FillSlot(page, slot);
                // Reads the slot again, so a rune put in just now can be improved on the same
                // visit.
                if (page.slotItems[slot].runeID != "" && IsRich) ImproveRune(page, slot);
            }
        // Back to the main tab before the next unit is tended.
        Tap("mainOff", patience: 8);
    }

    void FillSlot(UIHeroRunesPanel page, int slot)
    {
        if (!Tap(page.slotShapeMenus[slot].Node)) return;
        Game.Step(10);
        // Takes the first rune that the grid offers. Whether it worked is read below from the
        // slot, not from the taps.
        if (Tap(page.gridRunes.Node.GetAllDown<UIRuneListItem>().FirstOrDefault()?.Node)) Tap(page.CompareInfoPanel.btnUse?.Node);
        Game.UntilAnswered();
        if (page.slotItems[slot].runeID != "") Saw("a rune");
    }

    void ImproveRune(UIHeroRunesPanel page, int slot)
    {
        if (!Tap(page.slotItems[slot].Node) || !Tap(page.OwnInfoPanel.btnUpgrade?.Node)) return;
        Game.Step(30);
        // At most three improvements per slot and visit, and the gold is checked before each one.
        for (var times = 0; times < 3 && IsRich && Tap(All<UIRuneUpgradeConfirmPanel>().FirstOrDefault()?.btnUpgrade?.Node); times++) Game.Step(90);
        Tap(All<UIRuneUpgradeConfirmPanel>().FirstOrDefault()?.btnClose?.Node);
        CloseDialogs();
    }

    /// <summary>The first type that he has a tactic of.</summary>
    protected void TakeUpTactics(string id)
    {
        if (!IsWon("C1_E7") || !Tap("troopTacticsOff", patience: 8)) return;
        Game.Step(10);
        if (All<UITroopTacticsPanel>().FirstOrDefault() is { } page)
        {
            // Once a type is accepted and the choice of types is hidden, the remaining types fail
            // the first condition and are passed over.
            foreach (var type in page.tacticsTypeGrid.Node.GetAllDown<UITacticsTypeItem>())
                if (page.tacticsTypeTrans!.ActiveInScene && Tap(type.Node) && Tap(page.btnConfirmTactics?.Node))
                {
                    Game.UntilAnswered();
                    Game.Step(20);
                }
            // Counts tries, not successes: with one tactic already taken there are two tries, and
            // a missed tap uses one up.
            for (var taken = HeroMgr.GetMemHero(id)!.tacticsData!.tactics.Count; taken < 3; taken++)
                if (Tap(page.tacticsItemGrid.Node.GetAllDown<UITacticsItem>().FirstOrDefault()?.Node) && Tap(page.CompareInfoPanel.btnUse?.Node)) Game.UntilAnswered();
            if (HeroMgr.GetMemHero(id)!.tacticsData!.tactics.Count > 0) Saw("tactics");
        }
        Tap("troopMainOff", patience: 8);
    }

    static bool IsRich => Player.GetResource(ResourceType.ResGoldCurrency) > 10_000;

    /// <summary>The largest meals first, until he is too far ahead of the others.</summary>
    protected void Feed(string id)
    {
        // The limit is set once, before eating: if the youngest of the hopes is at level 10,
        // nobody is fed beyond reaching 16. The unit itself may be that youngest.
        var enough = Hopes(Realm.Growth.ClassOf(id)).Min(static hope => HeroMgr.GetMemHero(hope)!.level) + AHEAD;
        if (!Tap("btnAddXp", patience: 0)) return;
        foreach (var size in (string[])["Major", "Middle", "Minor"])
        {
            var item = $"ExpItem_{size}_XP_{(id.StartsWith("Troop") ? "Troop" : "Hero")}";
            // The unit is read again before each meal. With a limit of 16 and a cap of 14 he stops
            // at 14; a size that cannot be tapped gives way to the next smaller one.
            for (var meals = 0; meals < 30 && HeroMgr.GetMemHero(id) is { } unit && unit.level < Math.Min(enough, Cap(unit)); meals++)
                if (!Tap(item, patience: 0)) break;
        }
        Game.UntilAnswered();
    }

    /// <summary>A chisel for his main ability.</summary>
    protected void Teach(string id)
    {
        var item = id.StartsWith("Troop") ? "Ability_Item_Troop" : "Ability_Item_Hero";
        // Binds the count only if it is above zero; the drop from it later proves that the chisel
        // was used.
        if (Count(item) is not (> 0 and var before) || !Tap("abilityItems", patience: 0)) return;
        Game.Step(10);
        if (Tap("buttonAbilityAddXp") && Tap("ExpItem_" + item))
        {
            Game.Step(30);
            Tap("buttonConfirm");
            Game.UntilAnswered();
            if (Count(item) < before) Saw("a chisel");
        }
        CloseDialogs();
    }

    /// <summary>
    /// The lower of two caps holds, one from the unit's stars and one from the player's level: 20
    /// and 15 give 15.
    /// </summary>
    static int Cap(MemHero unit) => Math.Min(Realm.Growth.LevelCap(unit.star), Realm.Design.Row("LevelInfo", Player.level.ToString()).Int("Unit Level Cap"));

    /// <summary>Lamplings give their Spark, as they were found for it: as many as he has stars, of those that the list shows.</summary>
    protected void RaiseStar(string id)
    {
        if (HeroMgr.GetMemHero(id) is not { } unit || !Tap("btnStarUp", patience: 0)) return;
        Game.Step(20);
        // The star count is kept from before, as both the price and the mark by which success is
        // judged.
        var (stars, chosen) = (unit.star, 0);
        // Helpers need the same number of stars: a unit with two stars takes two Lamplings with
        // two stars each. The copy is needed because Company is lazy and the taps let the game run
        // on.
        foreach (var helper in Company(Realm.Growth.ClassOf(id)).Where(other => other.star == stars && IsLampling(other.id)).ToList())
            if (chosen < stars && Tap("item_" + helper.id, patience: 0)) chosen++;
        // With too few helpers nothing is confirmed, and the panel is just closed again below.
        if (chosen == stars && Tap("buttonConfirm", patience: 0))
        {
            Game.UntilAnswered();
            Game.Step(60);
            if (HeroMgr.GetMemHero(id)!.star > stars) Saw("a star");
        }
        if (GameUI.IsAnyDialogOpened) CloseDialogs();
        Tap("buttonClose", patience: 0);
        Game.Step(20);
    }
}
