/*
 * Passes questions and orders about the battle on to the helper that keeps the matter: Field and
 * Battlefield for place and direction, Energy, AbilityQueue, SpellPlacement, ArmyFactory and
 * Sounds. Only the range check is worked out here, and the events for aborted abilities and for
 * hits are raised here. Answers about places depend on SetMarchDirections and on the deploy areas;
 * energy is kept by team, queued abilities by army id.
 */
namespace Quarnel;

/// <summary>What those on the field ask of the battle.</summary>
public sealed partial class CombatMgr
{
    public List<SpellAbilityBot> spellBots => Spells.All;

    /// <summary>On the ground: heights do not count.</summary>
    public static bool IsWithinRange(Vector3 myPosition, Vector3 otherPosition, float range)
    {
        // A range below k_moveRangeTolerance is raised to it, so a range of zero does not demand
        // an exact meeting of two points.
        var reach = MathF.Max(range, k_moveRangeTolerance);
        var way = (otherPosition - myPosition) with { Y = 0 };
        // Both sides are squared to spare the root. From (0, 0, 0) to (3, 50, 4) with range 5 the
        // way is (3, 0, 4), and 25 <= 25 is within range.
        return way.LengthSquared() <= reach * reach;
    }

    public void SetMarchDirections(Vector3 forward, Vector3 edge, float deployWidth) => Field.SetMarchDirections(forward, edge);
    /// <summary>
    /// Until SetMarchDirections has run, this rests on the initial forward of (0, 0, 1).
    /// </summary>
    public Vector3 GetMarchDirection(Team team) => Field.GetMarchDirection(team);
    public Vector3 GetMarchEdge() => Field.DeployEdge;
    public bool HasEnemies(Team team) => Battlefield.HasEnemies(team);
    public bool AreAllTargetsBehind(ArmyAI myAI) => Battlefield.AreAllTargetsBehind(myAI);
    public bool AnyTargetBehind(ArmyAI myAI) => Battlefield.AnyTargetBehind(myAI);
    public bool EvenWithEnemy(ArmyAI myAI) => Field.EvenWithEnemy(myAI);
    public bool IsFowardMarchClear(Army myArmy) => Field.IsFowardMarchClear(myArmy);
    public bool IsFowardClear(Army myArmy) => Battlefield.IsFowardClear(myArmy);
    /// <summary>
    /// Null when the list is empty, so the caller must check.
    /// </summary>
    public Army? GetClosestTarget(IReadOnlyList<Army> inTargets, Vector3 position) => Battlefield.GetClosestTarget(inTargets, position);

    public void GetTargetsInRadius(IReadOnlyList<Army> inTargets, Vector3 position, float radius, List<Army> result) =>
        Battlefield.GetTargetsInRadius(inTargets, position, radius, result);

    /// <summary>
    /// GetDeployRelativePos is the way back. Without a deploy area the two answer with the origin
    /// and a default cell, which a caller cannot tell from a real place.
    /// </summary>
    public Vector3 GetDeployPosFor(Team inTeam, int row, int column) => Field.GetDeployPosFor(inTeam, row, column);
    public Vector3 GetSpellPosFor(Team inTeam, int row, int column) => Field.GetSpellPosFor(inTeam, row, column);
    public DeployGridPosition GetDeployRelativePos(Team inTeam, Vector3 pos) => Field.GetDeployRelativePos(inTeam, pos);
    public DeployGridPosition GetDeploySpellRelativePos(Team inTeam, Vector3 pos) => Field.GetDeploySpellRelativePos(inTeam, pos);
    public Vector3 GetGridAlignPos(Vector3 inPos, Team inTeam) => Battlefield.GetGridAlignPos(inPos, inTeam);
    /// <summary>
    /// Both teams share one spell area, so the team makes no difference to the result.
    /// </summary>
    public Vector3 GetSpellGridAlignPos(Vector3 inPos, Team inTeam) => Battlefield.GetSpellGridAlignPos(inPos);

    public EnergyMgr GetEnergyMgr(Team team) => Energy.GetEnergyMgr(team);
    public float GetCurrentEnergy(Team team) => GetEnergyMgr(team).CurrentEnergy;
    public float GetMaxEnergy(Team team) => GetEnergyMgr(team).MaxEnergy;
    public float GetEnergyRateAdjustment(Team team) => Energy.GetEnergyRateAdjustment(team);
    public int ReserveEnergy(Team team, float amount) => Energy.ReserveEnergy(team, amount);
    public void RemoveEnergyInternal(Team team, float amount, int tag) => Energy.RemoveEnergyInternal(team, amount, tag);
    public void RestoreEnergy(int armyId, Team team, int amount) => Energy.RestoreEnergy(team, amount);

    public bool IsAbilityQueueEmpty() => AbilityQueue.IsEmpty;
    public bool IsActiveAbilityQueued(int armyId) => AbilityQueue.Contains(armyId);
    public void OnActiveAbilityStartComplete(int armyId) => AbilityQueue.OnActiveAbilityStartComplete(armyId);
    public void RemoveFromActiveAbilityQueue(int armyId) => AbilityQueue.Remove(armyId);

    public void AbortActiveAbility(int armyId)
    {
        // Listeners hear of it only when the queue reports that it did abort something for this
        // army.
        if (AbilityQueue.Abort(armyId)) onAbortAbility?.Invoke(armyId);
    }

    public void OnActiveAbilityHit(int armyId, string abilityName, int numTargets)
    {
        // Raised for the friendly team only, and only when the name is that of the army's active
        // ability. If no army is found, the pattern fails and nothing is raised.
        if (CombatObjMgr.Instance.GetArmy(armyId) is { Team: Team.TEAM_FRIEND } army && army.IsActiveAbility(abilityName))
            onAbilityHit?.Invoke(armyId, numTargets);
    }

    public DeployAreaSpell? SpellArea => SpellPlacement.SpellArea;
    public void SetSpellAreaActive(bool active) => SpellPlacement.SetSpellAreaActive(active);
    public void SetSpellGrid(bool highlighted) => SpellPlacement.SetSpellGrid(highlighted);
    public void UnSelectSpell() => SpellPlacement.UnSelectSpell();

    public Commander? CreateCommander(string modelName, Army owner) => ArmyFactory.CreateCommander(modelName, owner);
    public Soldier? CreateSoldier(string modelName, Army owner, bool giaFallback) => ArmyFactory.CreateSoldier(modelName, owner, giaFallback);

    /// <summary>
    /// Static, yet it reads the sizes held by Instance; before they are loaded there, the name is
    /// empty.
    /// </summary>
    public static string GetArmySoundSize(int numSoldiers) => Instance.Sounds.GetArmySoundSize(numSoldiers);
    public static string GetArmySoundSizeForAttack(int numSoldiers) => Instance.Sounds.GetArmySoundSizeForAttack(numSoldiers);
}
