/*
 * Lays out a small world of figures in place of built bundles and design tables. The constructor
 * sets the tables and the bundle loader before CharacterDef.Init, and Load then fetches figures
 * through them, so a test can tell from Loads whether a bundle was asked for or a cache was used.
 */
namespace Quarnel.Tests;

/// <summary>A bundle with a baked soldier, one that changes his mesh and one with bones; every "RIG_crowdN" has a bundle of its own.</summary>
public abstract class FigureTest : WorldTest
{
    protected const string BAKED = "RIG_spear", SWAPPED = "RIG_spear_old", BONED = "RIG_spear_S2";

    protected FigureTest()
    {
        RunningCore.Start();
        var design = new DesignBundle();
        design.Add("Character", "Tab,RIG Name,Combat Scale,Viewer Scale,Hud Height", "t,RIG_spear,2,3,2.5");
        design.Add("AwakeningInfo", "Tab,AwakeningType,AwakeningFx", "AwakeningInfo,Dawn,halo");
        ResourceMgr.ExternalLoaderAll = Bundle;
        CharacterDef.Init();
    }

    /// <summary>
    /// Counts requests for bundles, including those that find nothing.
    /// </summary>
    protected int Loads { get; private set; }

    protected static Node Load(string rig, CharacterDef.LoadType type = CharacterDef.LoadType.Combat) => CharacterDef.Load(rig, type, null, false, false)!;

    bool Bundle(string bundle, Type[] types, out EngineObject[]? assets)
    {
        Loads++;
        // "add_char_crowd3" gives "RIG_crowd3"; an unknown bundle gives null but still counts as
        // answered.
        assets = bundle == "add_char_spear" ? [Soldier(), .. Puppets.Swapped(SWAPPED), .. Hero()]
            : bundle.StartsWith("add_char_crowd") ? [Puppets.Baked("RIG_" + bundle["add_char_".Length..])] : null;
        return true;
    }

    static Node Soldier()
    {
        var soldier = Puppets.Baked(BAKED);
        // Half size, so that the scales 2 and 3 give 1 and 1.5.
        soldier.LocalScale = new(0.5f);
        Node.Template("HUD", soldier);
        Node.Template("Sparks", soldier).Add<StaticFx>();
        return soldier;
    }

    static EngineObject[] Hero()
    {
        var hero = Node.Template(BONED);
        hero.Add<Animator>();
        var states = new AnimatorAsset { Layers = [new(new AnimatorState("Idle", "", new AnimatorWay("Victory", "Victory")), new AnimatorState("Victory", ""))] };
        // Both controllers share their states, so only the name tells which one was chosen.
        return [hero, new AnimatorOverride(states) { Name = "CTL_spear" }, new AnimatorOverride(states) { Name = "CTL_spear_CITY" }];
    }
}
