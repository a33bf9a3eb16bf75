/*
 * Looks after the company as a player would: chooses whom he wants, changes the battle team to
 * match, and feeds, stars and teaches units at the table. Wanted decides for both, so those he
 * tends are those he takes along. TendTheCompany runs Tend for heroes and then troops, and Tend
 * calls Feed, RaiseStar and Teach while a unit's portrait is selected. State is read directly from
 * the managers, but changes go through taps and drags, which can fail; IsLed ends the longer loops
 * early.
 */
namespace Quarnel.Tests;

/// <summary>At the Long Table and in the editor: whom he raises, and whom he takes along.</summary>
public sealed partial class JourneyTests
{
    static IEnumerable<MemHero> Company(UnitClass kind) =>
        HeroMgr.GetAllUnit(kind)!.Select(static unit => unit.info).Where(static unit => unit.state == HeroState.HERO_STATE_READY);

    static bool IsLampling(string id) => id.Contains("Lampling");

    /// <summary>Somebody who heals, somebody who holds out in front, and then the strongest.</summary>
    static List<string> Wanted(UnitClass kind)
    {
        var places = PlayerMgr.GetSlotCap(Player.level, kind);
        // Lampling heroes never fight; RaiseStar uses them up instead.
        var strongest = Company(kind).Where(unit => kind != UnitClass.HERO || !IsLampling(unit.id)).OrderByDescending(Realm.Growth.Power).ToList();
        var chosen = new List<MemHero>();
        if (kind == UnitClass.HERO)
        {
            if (strongest.Find(static hero => hero.id == "Hero_Maren") is { } healer) chosen.Add(healer);
            if (strongest.Find(IsWall) is { } wall) chosen.Add(wall);
        }
        // Half of the places, rounded up, are for walls: three of five. If he has fewer walls, the
        // strongest fill the rest.
        if (kind == UnitClass.TROOP) chosen.AddRange(strongest.Where(IsWall).Take((places + 1) / 2));
        // Heroes and spells join only if nobody of their kind is chosen yet. Troops all join, even
        // walls chosen above, whose second mention Distinct drops below.
        foreach (var unit in strongest)
            if (kind == UnitClass.TROOP || !chosen.Exists(taken => Realm.Growth.KindOf(taken.id) == Realm.Growth.KindOf(unit.id))) chosen.Add(unit);
        // The first mention counts and the cut comes last, so healer and walls keep their places
        // before stronger units.
        return [.. chosen.Select(static unit => unit.id).Distinct().Take(places)];
    }

    static bool IsWall(MemHero unit) => Realm.Growth.Definition(unit.id)["Hero Class"] == "INFANTRY";

    static Player Player => PlayerMgr.GetLocalPlayer()!;

    /// <summary>Changes whoever is in the team for whoever he wants.</summary>
    void MakeUpTeam()
    {
        // Does nothing unless the team editor is on the screen.
        if (World.Current.Root.GetDown<GameScreenBasicEditTeam>() is not { } editor) return;
        foreach (var (kind, tab) in ((UnitClass, string)[])[(UnitClass.HERO, "heroes"), (UnitClass.TROOP, "troops"), (UnitClass.SPELL, "spells")])
        {
            var wanted = Wanted(kind);
            var taken = TakenIn(editor, kind);
            // Compared as sets, since the order of places does not matter. With nobody to put in,
            // the team stays as it is.
            if (wanted.Count == 0 || wanted.ToHashSet().SetEquals(taken)) continue;
            Tap(tab + "Off", patience: 0);
            Game.Step(10);
            // The unwanted leave first to make room; the team is then read again, so that only
            // those still missing are tapped.
            foreach (var id in taken.Except(wanted)) Toggle(editor, id);
            foreach (var id in wanted.Except(TakenIn(editor, kind))) Toggle(editor, id);
        }
    }

    void Toggle(GameScreenBasicEditTeam editor, string id)
    {
        var list = editor.heroWrapHelper.Node;
        // A tap that succeeds ends the search; otherwise the list is dragged on by 200, up to six
        // times, to bring other items within reach.
        for (var drags = 0; drags < 6 && !IsLed; drags++)
        {
            if (Tap(list.GetAllDown<UIBattlePlayerHeroItem>().Find(item => item.heroID == id)?.Node)) return;
            var middle = Ui.Testing.UiHost.CentreOf(list);
            Game.Hand.Drag(middle, middle with { Y = middle.Y + 200 });
            Game.Step(20);
        }
    }

    /// <summary>
    /// A slot with an empty id is free and is left out.
    /// </summary>
    static List<string> TakenIn(GameScreenBasicEditTeam editor, UnitClass kind) => kind switch
    {
        UnitClass.HERO => [.. editor.grideSelected!.Node.GetAllDown<UIBattlePlayerHeroItem>().Select(static slot => slot.heroID).Where(static id => id != "")],
        UnitClass.TROOP => [.. editor.grideTroopSelected!.Node.GetAllDown<UITroop3DItem>().Select(static slot => slot.troopId).Where(static id => id != "")],
        _ => [.. editor.grideSpellSelected!.Node.GetAllDown<UIUnit3DItem>().Select(static slot => slot.id).Where(static id => id != "")],
    };

    /// <summary>Feeds those who fight, and gives them their stars.</summary>
    void TendTheCompany()
    {
        if (!Enter(BuildingType.BUILDING_HEROTEMPLE, "Hero")) { m_diary.Tell($"NO TABLE {GameUI.CurrentScreen} {IsLed} {GameUI.GetCurDialogName()}"); return; }
        Tend(UnitClass.HERO);
        // Troops are tended only if their tab could be tapped; the way back to the Manor is taken
        // in either case.
        if (Tap("unitTroopOff")) Tend(UnitClass.TROOP);
        Tap("buttonReturn");
        Comes("Manor");
    }

    /// <summary>Goes through the portraits from the first on, until he has seen all who fight.</summary>
    void Tend(UnitClass kind)
    {
        var strip = All<GameScreenHero>()[0].unitSelectListViewer.Node;
        // Settled once before anyone is fed, since growth may change the ranking by power halfway
        // through the strip.
        var wanted = Wanted(kind);
        for (var place = 0; wanted.Count > 0 && !IsLed; place++)
        {
            Game.Step(20);
            if (strip.GetAllDown<UIHeroSelectItem>().Find(item => item.Node.ActiveInScene && item.index == place) is not { } portrait) { m_diary.Tell($"NO PORTRAIT {place}"); return; }
            var id = portrait.heroId;
            // A portrait that is selected already needs no tap, and one that cannot be tapped ends
            // the round.
            if (!portrait.select && !Tap(portrait.Node)) { m_diary.Tell($"NO TAP {place}"); return; }
            // Others are only passed by. Each one found shortens the list, and the loop ends when
            // it is empty.
            if (!wanted.Remove(id)) continue;
            Game.Step(20);
            m_diary.Tell($"TEND {id}");
            // Feeding comes before the star, so any room for levels that a new star opens waits
            // until the next visit.
            Feed(id);
            RaiseStar(id);
            Teach(id);
        }
    }

    void Feed(string id)
    {
        if (!Tap("btnAddXp", patience: 0)) return;
        foreach (var size in (string[])["Major", "Middle", "Minor"])
        {
            // For a hero the first is ExpItem_Major_XP_Hero: the sizes are tried from Major down
            // to Minor.
            var item = $"ExpItem_{size}_XP_{(id.StartsWith("Troop") ? "Troop" : "Hero")}";
            // The level is read again before each meal. He stops at the cap, after 30 meals of a
            // size, or when the item cannot be tapped.
            for (var meals = 0; meals < 30 && HeroMgr.GetMemHero(id) is { } unit && unit.level < Cap(unit); meals++)
                if (!Tap(item, patience: 0)) break;
        }
        Tap("buttonCloseXpPanel", patience: 0);
        Game.UntilAnswered();
    }

    /// <summary>A chisel for his main ability.</summary>
    void Teach(string id)
    {
        var item = id.StartsWith("Troop") ? "Ability_Item_Troop" : "Ability_Item_Hero";
        // Without the item there is no point in opening the panel.
        if ((Player.GetItem(item)?.number ?? 0) == 0 || !Tap("abilityItems", patience: 0)) return;
        Game.Step(10);
        if (Tap("buttonAbilityAddXp") && Tap("ExpItem_" + item))
        {
            Game.Step(30);
            Tap("buttonConfirm");
            Game.UntilAnswered();
            m_diary.Tell($"   {id} learns");
        }
        // Also reached when a tap above failed, so that no dialog stays in the way of the next
        // portrait.
        CloseDialogs();
    }

    /// <summary>
    /// The lower of two limits, one from the unit's stars and one from the player's level: 20 and
    /// 14 give 14.
    /// </summary>
    static int Cap(MemHero unit) => Math.Min(Realm.Growth.LevelCap(unit.star), Realm.Design.Row("LevelInfo", Player.level.ToString()).Int("Unit Level Cap"));

    /// <summary>Lamplings give their Spark, as they were found for it.</summary>
    void RaiseStar(string id)
    {
        if (HeroMgr.GetMemHero(id) is not { } unit || !Tap("btnStarUp", patience: 0)) return;
        Game.Step(20);
        // It takes as many Lamplings as the unit has stars, each with that same number: two of two
        // stars for a unit of two. With fewer, none is offered and the panel is closed again.
        var helpers = Company(Realm.Growth.ClassOf(id)).Where(other => other.star == unit.star && other.id != id && IsLampling(other.id)).Take(unit.star).ToList();
        if (helpers.Count == unit.star)
        {
            foreach (var helper in helpers) Tap("item_" + helper.id);
            if (Tap("buttonConfirm", patience: 0))
            {
                Game.UntilAnswered();
                Game.Step(60);
                m_diary.Tell($"   {id} has {HeroMgr.GetMemHero(id)?.star} stars");
            }
        }
        if (GameUI.IsAnyDialogOpened) CloseDialogs();
        Tap("buttonClose", patience: 0);
        Game.Step(20);
    }
}
