using System.Numerics;

namespace Quarnel.Tests;

/// <summary>Small battles on chosen cells, without abilities.</summary>
public abstract class MindTest : BattleTest
{
    protected static TargetMgr Targets => TargetMgr.Instance;
    protected static TargetMatchMaker Pairs => Targets.MyMatchMaker;

    /// <param name="own">Units with their row and column, as "Hero_Brann@3,0", with blanks between.</param>
    protected static Match Between(string own, string foes) => new(Side(own), Side(foes)) { Auto = false, CastSpells = false };

    protected static ArmyAI Own(string unit) => MindOf(Battleground.ArmyOf(unit));

    protected static ArmyAI Foe(string unit) => MindOf(Battleground.ArmyOf(unit, Team.TEAM_ENEMY));

    protected static string NameOf(ArmyAI ai) => ai.MyArmy.MyHero.info.id.Split('_')[1];

    protected static float Gap(ArmyAI one, ArmyAI other) => Vector3.Distance(one.Position, other.Position);

    /// <summary>The fight is on and its march over, but nobody has a target or does anything.</summary>
    protected void StandStill(string own, string foes)
    {
        Ground.Begin(Between(own, foes));
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs()) ai.Dummy = true;
        Ground.Until(() => Battle.IsInCombat);
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
        {
            ai.EndCombat();
            ai.MarchPhase = false;
            ai.DisableSearch = true;
        }
        Targets.ClearAllTargets();
        Ground.Step(3);
    }

    /// <summary>Gives the army a tree of its own, which runs once.</summary>
    protected static void Drive(ArmyAI ai, TreeTask task) => ai.Initialize(new TreeAsset(() => task), ai.MyArmy)!.RestartWhenDone = false;

    static ArmyAI MindOf(Army army) => CombatObjMgr.Instance.GetAI(army.ArmyId)!;

    static List<BattleHero> Side(string units) =>
    [
        .. from unit in units.Split(' ')
           let words = unit.Split('@', ',')
           select Fighters.One(words[0], int.Parse(words[1]), int.Parse(words[2]), level: 20),
    ];
}
