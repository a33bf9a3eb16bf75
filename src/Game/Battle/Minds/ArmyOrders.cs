namespace Quarnel;

/// <summary>What the trees' tasks and the towers' states both do with an army.</summary>
static class ArmyOrders
{
    public static void PostStop(this ArmyAI ai) => CombatMgr.Instance.MoveStop(ai.MyArmy.ArmyId, ai.Position);

    public static bool IsWithin(this ArmyAI ai, float range, Vector3 point) => CombatMgr.IsWithinRange(ai.Position, point, range);

    public static bool IsAt(this ArmyAI ai, Vector3 point) => ai.IsWithin(0, point);

    public static float Reach(this ArmyAI ai) => ai.MyArmy.Stats.AttackRange + CombatMgr.k_moveRangeTolerance;

    /// <summary>The ability stays held until its <see cref="Ability.AiEnd"/>.</summary>
    public static void FireDefault(this ArmyAI ai, Ability ability)
    {
        ai.HasEngagedEnemy = true;
        Fire(ai, ability, AbilitySlot.AS_Default);
    }

    public static void FireActive(this ArmyAI ai, Ability ability) => Fire(ai, ability, AbilitySlot.AS_Active);

    /// <summary>One that needs a target and has none in reach is called off, and its energy goes back.</summary>
    public static bool TryFireActive(this ArmyAI ai, Ability ability)
    {
        if (!ability.AbilityData.RequiresTarget || ai.HasTargetForActive())
        {
            ai.FireActive(ability);
            return true;
        }
        var armyId = ai.MyArmy.ArmyId;
        if (ai.CurrentTarget is null)
        {
            Log.Warn("AiActionActiveAbilitySelect - Attempt to fire active ability with no target: "
                + $"{ability.Name}, (Army {armyId}");
        }
        CombatMgr.Instance.AbortActiveAbility(armyId);
        return false;
    }

    public static bool HasFinishedActive(this ArmyAI ai, Ability ability) =>
        ability.IsDone() && (ai.MyArmy.IsIdle || ai.MyArmy.IsCombatTurtle);

    /// <summary>A step beyond the reach of a blow will do.</summary>
    public static bool HasTargetForActive(this ArmyAI ai) =>
        ai.CurrentTarget is { IsValid: true } pair
        && ai.IsWithin(ai.Reach() + CombatMgr.k_activeRangeTolerance, pair.SlotPosition);

    static void Fire(ArmyAI ai, Ability ability, AbilitySlot slot)
    {
        ability.AiBegin();
        CombatMgr.Instance.FireAbility(ai.MyArmy.ArmyId, (int)slot);
        if (AbilityManager.DebugEnabled)
            Log.Info($"({ai.MyArmy.ArmyId}) CommandRunner loaded with ability command for ability: {ability.Name}");
    }
}
