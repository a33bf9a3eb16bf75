/*
 * Times two things on 500 made-up units: handling a full unit update, and reading one hero's
 * stats. Run enters a world, offers the design sheets as assets, loads the configuration and
 * initialises the managers; only then can Login draw on the hero definitions. The login list is
 * handled once before the clock starts, so the timed reload meets a manager that already has the
 * units.
 */
using Quarnel.Content;

namespace Quarnel.Bench;

/// <summary>The player's units, as the login brings them and as screens ask for their stats.</summary>
static class UnitBench
{
    const int UNITS = 500;

    public static void Run()
    {
        World.Enter(Faults.WatchedWorld());
        Log.Output = TextWriter.Null;
        var files = DesignSheets.Names.ToDictionary(name => name + "b", name => new TextAsset(DesignSheets.Get(name).ToBytes()));
        // Answers true to every request and leaves asset null for a name that no sheet has; the
        // null test only lets the assignment stand inside the expression.
        ResourceMgr.ExternalLoader = (string bundle, string name, Type type, out EngineObject? asset) => (asset = files.GetValueOrDefault(name)) is null || true;
        GameCore.Configuration.LoadGameConfig();
        HeroMgr.Init();
        RuneMgr.Init();
        TacticsMgr.Init();

        var (manager, login) = (new HeroMgr(), Login());
        manager.heroListChanged += static () => { };
        HeroMessage.HandleUnitFullUpdate(manager, login);
        var hero = HeroMgr.GetAllHero().First();
        Measure.Print(
            ($"reload {UNITS} units, heroes with six runes each (aim: 10 ms)", () => HeroMessage.HandleUnitFullUpdate(manager, login)),
            ("a hero's stats", () => _ = hero.Stats));
    }

    static List<Units> Login()
    {
        var lists = HeroMgr.AllHeroDef.GroupBy(def => def.unitClass).ToDictionary(same => same.Key, same => new Units { unit = same.Key });
        var designs = HeroMgr.AllHeroDef.ToList();
        for (var i = 0; i < UNITS; i++)
        {
            // Goes round the definitions again when they run out; the "#" and number keep the ids
            // apart.
            var def = designs[i % designs.Count];
            var unit = new MemHero { id = $"{def.id}#{i}", star = 1 + i % 5, level = 1 + i % 20, state = HeroState.HERO_STATE_READY };
            unit.abilities.Add(new() { slot = (int)AbilitySlot.AS_Active, level = 1 + i % 3 });
            // Unit 0 gets runes 1 to 6, unit 1 gets 7 to 12, so no rune id comes twice.
            if (def.unitClass == UnitClass.HERO) for (var slot = 1; slot <= 6; slot++) unit.runes.Add(Rune(i * 6 + slot, (RuneSlot)slot));
            unit.power = UnitPower.EvaluateHeroPower(unit);
            lists[def.unitClass].units.Add(unit);
        }
        return [.. lists.Values];
    }

    static Rune Rune(int id, RuneSlot slot)
    {
        var rune = new Rune { id = id, slot = slot, setSerial = 1 + id % 7, star = 1 + id % 5, colorRank = 5, attach = 2 };
        // The bound is inclusive: attach = 2 gives three attributes, of which the middle one is a
        // percentage.
        for (var i = 0; i <= rune.attach; i++) rune.attrs.Add(new() { index = i, attrSerial = 1 + i, qty = 5 + i, isPercent = i == 1 });
        return rune;
    }
}
