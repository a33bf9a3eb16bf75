using System.Numerics;

namespace Quarnel.Tests;

/// <summary>A running battle in which nobody decides anything, so that a test gives the orders.</summary>
public abstract class ArmyTest : BattleTest
{
    /// <summary>A troop of this level has eight soldiers.</summary>
    protected const int LEVEL = 50;

    protected Army Own { get; private set; } = null!;
    protected Army Foe { get; private set; } = null!;

    protected static CombatTimebase Timebase => CombatTimebase.Instance;

    protected void Muster(string own, string foes)
    {
        Ground.Begin(new(Fighters.Of(own, LEVEL), Fighters.Of(foes, LEVEL)) { Auto = false });
        Ground.Until(() => Battle.IsInCombat);
        foreach (var mind in CombatObjMgr.Instance.GetAllAIs())
        {
            mind.DisableWatchdog();
            mind.EndCombat();
            mind.HasRetreat();
        }
        Own = Battleground.ArmyOf(own.Split(' ')[0]);
        Foe = Battleground.ArmyOf(foes.Split(' ')[0], Team.TEAM_ENEMY);
        Battle.GetEnergyMgr(Team.TEAM_FRIEND).AddEnergy(100);
        Pass(0.5f);
    }

    protected void Pass(float seconds) => Ground.Step((int)(seconds * 30));

    /// <summary>Face to face, and paired.</summary>
    protected void Engage()
    {
        Own.RelocateArmy(Foe.Position + Foe.Forward * TargetSlots.k_slotDistance, Own.Rotation, updateGrid: false);
        Own.SetTargetInfo(Foe, 1, CombatPairType.COMBAT_PAIR_NONE);
        Foe.SetTargetInfo(Own, 1, CombatPairType.COMBAT_PAIR_NONE);
    }

    /// <summary>Takes the foe down to a share of his hit points, and his soldiers with them.</summary>
    protected void Maim(float share, AbilityDeathType death, Vector3 direction, bool fromFlank = false)
    {
        Foe.Stats.CurrentHp = (int)(Foe.MaxHp * share);
        Foe.AdjustSoldierCount(null, new() { DeathBehavior = death }, direction, Foe.Position, fromFlank, isBasicAttack: false);
    }
}
