/*
 * Sets up a small world of design tables and settings for tests that calculate unit stats and
 * power. The constructor fills the design bundle, loads the power settings and then initialises
 * the hero, rune, tactics and artifact managers, which is why the tables come first. The numbers
 * are round on purpose of easy sums, and the helpers Unit and Rune build units and runes that
 * refer to these tables by name or serial number.
 */
namespace Quarnel.Tests;

/// <summary>Small tables of units whose numbers can be worked out by hand.</summary>
public abstract class UnitTest : WorldTest
{
    /// <summary>
    /// The columns are name, type, whether the stat grows, and serial number. Runes refer to a stat
    /// by that number, so serial 1 in a rune's attribute means Health.
    /// </summary>
    static readonly string[] STATS = ["Health,Integer,true,1", "Defense,Integer,false,2", "BasicAttackDamage,Float,true,3", "Command,Integer,true,4",
        "Penetration,Integer,false,5", "EnergyGenerationRate,Float,false,6", "BasicAttackSpeed,Float,false,9", "CriticalBonus,Float,false,13"];

    protected UnitTest()
    {
        Design = new();
        Mgr = new();
        // The first string is the header and the others are rows, with cells matched by position.
        // The Squire has no abilities, artifact or specialization, so he serves as the plain case
        // beside the Knight.
        Design.Add("HeroDef", "Tab,Identifier,In Citadel,Class,Hero Class,Rarity,HeroStats,DefaultAbility,ActiveAbility,PassiveAbility,Artifact,Specialization,Element,DefaultStarRating",
            "Units,Knight,Yes,HERO,INFANTRY,SSR,Sturdy,Stab,Cleave,,Axe,Tank,FIRE,2", "Units,Squire,no,HERO,INFANTRY,R,Sturdy,,,,,,,", "Units,Spears,Yes,TROOP,INFANTRY,N,Sturdy,,,Wall,,Dps,WATER,1",
            "Units,Pit,Yes,STRUCTURE,TRAP,N,Sturdy,,,,,,,");
        Design.Add("HeroStatsInfo", ["Tab,Stats Name,Type,Growth,Serial Number", .. STATS.Select(row => "Main," + row)]);
        // Artifacts have their stats here too: the Axe row is what the artifact of that name adds
        // at its greatest, 100 health for instance.
        Design.Add("HeroStatsDef", "Tab,Identifier,Health,Defense,BasicAttackDamage,Command,EnergyGenerationRate,BasicAttackSpeed,CriticalBonus,Health Rating",
            "Main,Sturdy,1000,100,1000,500,10,30,1.5,A", "Main,Axe,100,10,100,50,,,,");
        // Max Level ends a star's growth: 40 for three stars and 50 for five. A unit at 5 and 50
        // therefore has the full values of its row.
        Design.Add("HeroStarInfo", "Tab,Rarity Rank,Summon Cost,Max Level,Evolve Cost Hero,Evolve Cost Other",
            "Main,1,10,10,5,3", "Main,2,20,20,5,3", "Main,3,30,40,5,3", "Main,4,40,45,5,3", "Main,5,50,50,5,3");
        Design.Add("HeroXpInfo", "Tab,Level,Xp To Next Level,Total XP,Power Up XP", "Default,1,100,100,10", "Default,2,200,300,20", "Default,3,300,600,30");
        Design.Add("ArtifactDef", "Tab,Name,Series,Ability,DefaultStar,Rarity,HeroId,Title", "Main,Axe,Axes,Chop,1,SR,Knight,The Axe", "Main,BigAxe,Axes,Chop,3,SR,Knight,The Big Axe");
        Design.Add("Abilities", "Tab,Name,MaxLevel", "Main,Stab,5", "Main,Cleave,10", "Main,Wall,10", "Main,Chop,5");
        // The serial number is what a rune's setSerial refers to. Bark needs two pieces for 12%
        // health, while Three needs three for 5 health.
        Design.Add("RuneSetDef", "Tab,Rune Set,Set Bonus Require,Set Bonus,Set Qty,Serial Number,IsAbility",
            "Main,Bark,2,Health_%,12,1,false", "Main,Edge,4,BasicAttackDamage,100,2,false", "Main,Three,3,Health,5,3,false", "Main,Echo,2,Stab,0,4,true");
        // The first complete set gives 10 health and a further one 5, so two sets give 15.
        Design.Add("TacticsSetDef", "Tab,Tactics Set,Set Bonus Require,Set Bonus,Set Qty,Qty Growth,Serial Number,IsAbility", "Main,Drill,2,Health,10,5,1,false");
        // All five stars share the same steps, so the star of a rune does not change its worth. A
        // quantity of 2000 is 200 health at 0.1, and 10 is 10% at 1.
        string[] stats = ["Tab,ID,Step", .. Enumerable.Range(1, 5).SelectMany(star => new[] { $"StatsDefStar{star},Health,0.1", $"StatsDefStar{star},Health_%,1", $"StatsDefStar{star},BasicAttackDamage,1" })];
        Design.Add("RuneStatsDef", stats);
        Design.Add("TacticsStatsDef", stats);
        Design.Add("HeroRunePower", "Tab,State Id,Tank,Dps,Balanced", "Main,Health,2,0.5,1");
        // These tables have a header and no rows; the names can be found, but nothing in them
        // affects the numbers.
        foreach (var sheet in new[] { "HeroSkinDef", "HeroRaceInfo", "RuneStarCap", "RuneUpgradeCost", "RuneBonusAttach", "RuneGen", "RuneLoc", "RuneRemoveCost", "RuneSellStarBase",
            "TacticsUpgradeCost", "TacticsGen", "TacticsLoc", "TacticsSellStarBase", "TacticsAbilityColor", "TroopCapacity" }) Design.Add(sheet, "Tab");
        Design.Add("HeroRarityDef", "Tab,Rarity,LocHeroDesc", "Main,N,n", "Main,R,r", "Main,SR,sr", "Main,SSR,ssr");
        Design.Add("Element", "Tab,Element,Name", "Element,FIRE,Ember");
        Design.Add("ElementAbility", "Tab,Id", "ElementAbility,");
        GameCore.Configuration.Load("""
            MAX_BASE_POWER_N=10000
            MAX_BASE_POWER_R=10500
            MAX_BASE_POWER_SR=11000
            MAX_BASE_POWER_SSR=11500
            ABILITY_POWER_BOOST_PER_LEVEL_ACTIVE=0.1
            ABILITY_POWER_BOOST_PER_LEVEL_ARTIFACT=0.1
            ABILITY_POWER_BOOST_PER_LEVEL_TROOP=0.1
            """, "test");
        HeroMgr.Init();
        RuneMgr.Init();
        TacticsMgr.Init();
        ArtifactMgr.Init();
    }

    private protected DesignBundle Design { get; }
    protected HeroMgr Mgr { get; }

    /// <summary>
    /// The defaults are the highest star and level, where growth is exactly 1.
    /// </summary>
    protected static MemHero Unit(string id, int star = 5, int level = 50) => new() { id = id, star = star, level = level, state = HeroState.HERO_STATE_READY };

    /// <summary>
    /// A rune has attach + 1 of its attributes open, counted from the first; the rest are locked
    /// and add nothing. The id is 1 for all, so tests must not tell runes apart by it.
    /// </summary>
    protected static Rune Rune(int set, int attach, params (int Serial, int Qty, bool IsPercent)[] attrs)
    {
        var rune = new Rune { id = 1, setSerial = set, star = 5, attach = attach };
        rune.attrs.AddRange(attrs.Select((attr, i) => new RuneAttr { index = i, attrSerial = attr.Serial, qty = attr.Qty, isPercent = attr.IsPercent }));
        return rune;
    }
}
