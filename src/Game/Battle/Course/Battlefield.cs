/*
 * Answers questions of place in a battle: which way a team marches, where a deploy cell lies in
 * the world and the reverse, and which armies are near, ahead or behind. SetMarchDirections
 * supplies the direction from which marching and facing derive. Cell conversions choose an area by
 * side, mirror the column for a defender and leave the rest to that area's grid. The questions
 * about enemies read CombatObjMgr afresh at each call and keep nothing.
 */
namespace Quarnel;

/// <summary>Which way the sides march, and who stands where.</summary>
public sealed class Battlefield
{
    /// <summary>The attacker's way.</summary>
    public Vector3 DeployForward { get; private set; } = Vector3.UnitZ;

    /// <summary>The middle of the front edge of the attacker's area.</summary>
    public Vector3 DeployEdge { get; private set; }

    /// <summary>The player sets up a defence: his armies stand on the far side.</summary>
    public bool IsDeployDefender { get; set; }

    public void SetMarchDirections(Vector3 forward, Vector3 edge)
    {
        DeployForward = forward;
        DeployEdge = edge;
    }

    /// <summary>
    /// Defenders march against the attacker's way: with a DeployForward of (0, 0, 1) the enemy gets
    /// (0, 0, -1).
    /// </summary>
    public Vector3 GetMarchDirection(Team team) => Defends(team) ? -DeployForward : DeployForward;

    public Quaternion GetFacing(Team team) => Turn.Towards(GetMarchDirection(team));

    public Vector3 GetDeployPosFor(Team team, int row, int column) => ToWorld(ArmyArea(Defends(team)), team, row, column);

    public Vector3 GetSpellPosFor(Team team, int row, int column) => ToWorld(SpellArea, team, row, column);

    public DeployGridPosition GetDeployRelativePos(Team team, Vector3 pos) => ToCell(ArmyArea(Defends(team)), team, pos);

    public DeployGridPosition GetDeploySpellRelativePos(Team team, Vector3 pos) => ToCell(SpellArea, team, pos);

    public static Vector3 GetGridAlignPos(Vector3 pos, Team team) => Align(ArmyArea(team == Team.TEAM_ENEMY), pos);

    public static Vector3 GetSpellGridAlignPos(Vector3 pos) => Align(SpellArea, pos);

    public static DeployAreaSpell? SpellArea => DeployMgr.Instance.SpellDeployArea.OrNone();

    /// <summary>How far the spell grid's first cell is from the corner that its rows and columns count from.</summary>
    public static DeployGridPosition SpellGridOffset => SpellArea is { } area ? new(area.gridOffsetX, area.gridOffsetY) : default;

    public static bool HasEnemies(Team team)
    {
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
            if (army != null && army.IsAlive && !army.IsHideUnit && army.Team != team) return true;
        return false;
    }

    public static bool AreAllTargetsBehind(ArmyAI myAI)
    {
        // One opponent ahead is enough for false, and with no opponent at all the answer is true.
        // Towers are passed over.
        foreach (var other in CombatObjMgr.Instance.GetAllAIs())
            if (IsOpponent(myAI, other) && !other.MyArmy.IsTower && !IsBehind(myAI.MyArmy, other.Position)) return false;
        return true;
    }

    public static bool AnyTargetBehind(ArmyAI myAI)
    {
        // Goes by armies instead of AIs and without the filter of IsOpponent, so towers and armies
        // that may not be targeted count here.
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
            if (army != null && army.Team != myAI.MyArmy.Team && IsBehind(myAI.MyArmy, army.Position)) return true;
        return false;
    }

    /// <summary>Along the march, an enemy is nearer than the army is wide. True also when there is none.</summary>
    public bool EvenWithEnemy(ArmyAI myAI)
    {
        // Normalized so that the dot product is a distance along the march. For a way of (0, 0,
        // 1), an enemy 30 to the side and 2 ahead is only 2 away, which is even for a width of 5.
        var way = Vector3.Normalize(GetMarchDirection(myAI.MyArmy.Team));
        var hasOpponent = false;
        foreach (var other in CombatObjMgr.Instance.GetAllAIs())
        {
            if (!IsOpponent(myAI, other)) continue;
            hasOpponent = true;
            if (MathF.Abs(Vector3.Dot(way, other.Position - myAI.Position)) < myAI.MyArmy.Width) return true;
        }
        return !hasOpponent;
    }

    /// <summary>Of equally near ones, the last.</summary>
    public static Army? GetClosestTarget(IReadOnlyList<Army> inTargets, Vector3 position)
    {
        Army? closest = null;
        var least = float.PositiveInfinity;
        for (var i = 0; i < inTargets.Count; i++)
        {
            // Squared distances sort like real ones and spare the root.
            var distance = Vector3.DistanceSquared(inTargets[i].Position, position);
            if (distance > least) continue;
            least = distance;
            closest = inTargets[i];
        }
        return closest;
    }

    public static void GetTargetsInRadius(IReadOnlyList<Army> inTargets, Vector3 position, float radius, List<Army> result)
    {
        // The caller's list is emptied first, so it must not be the list of targets itself.
        // Distance is taken from the commander, not from the army's position, and the rim of the
        // circle counts as inside.
        result.Clear();
        for (var i = 0; i < inTargets.Count; i++)
            if (Vector3.DistanceSquared(inTargets[i].ICO_Commander_Transform.Position, position) <= radius * radius) result.Add(inTargets[i]);
    }

    public bool IsFowardMarchClear(Army army) =>
        TargetMgr.Instance.IsClearLOS(army.Position, GetMarchDirection(army.Team), army.Width * 0.5f + 1, army.Width);

    public static bool IsFowardClear(Army army) => TargetMgr.Instance.IsClearLOS(army.Position, army.Forward, army.Width + 1, army.Width);

    /// <summary>
    /// The enemy always defends; while IsDeployDefender is set, the other team does too.
    /// </summary>
    bool Defends(Team team) => team == Team.TEAM_ENEMY || IsDeployDefender;

    static DeployAreaArmy? ArmyArea(bool defend) =>
        DeployMgr.Instance.OrNone() is { } deploy ? (defend ? deploy.DefendDeployArea : deploy.AttackDeployArea).OrNone() : null;

    /// <summary>Both sides count columns from their own front.</summary>
    int ColumnFor(DeployAreaArmy area, Team team, int column) => Defends(team) ? area.gridSizeX + 2 * area.gridOffsetX - 1 - column : column;

    /// <summary>
    /// Without an area the answer is the world's origin. ColumnFor is its own inverse, so the same
    /// call serves here and in ToCell: with gridSizeX 8 and gridOffsetX 1, column 1 becomes 8 and 8
    /// becomes 1.
    /// </summary>
    Vector3 ToWorld(DeployAreaArmy? area, Team team, int row, int column) => area?.GridToWorld(ColumnFor(area, team, column), row) ?? Vector3.Zero;

    DeployGridPosition ToCell(DeployAreaArmy? area, Team team, Vector3 pos)
    {
        if (area is null) return default;
        area.WorldToGrid(pos, out var cell, true);
        return new(ColumnFor(area, team, cell.x), cell.y);
    }

    static Vector3 Align(DeployAreaArmy? area, Vector3 pos)
    {
        // Without an area the position comes back unchanged. No column is mirrored below, since
        // the cell is turned straight back into a place.
        if (area is null) return pos;
        area.WorldToGrid(pos, out var cell, false);
        return area.GridToWorld(cell.x, cell.y);
    }

    static bool IsOpponent(ArmyAI myAI, ArmyAI other) =>
        other != null && other.MyArmy.Team != myAI.MyArmy.Team && !other.DisableTargeting && other.DeployedOnBattleField();

    static bool IsBehind(Army army, Vector3 point)
    {
        var way = point - army.Position;
        // With a Forward of length one the dot product is 1 straight ahead, 0 beside and -1
        // straight behind. A point on the army itself is not behind; without that check Normalize
        // would divide by zero and give NaN.
        return way != Vector3.Zero && Vector3.Dot(Vector3.Normalize(way), army.Forward) <= CombatMgr.k_targetBehindTolerance;
    }
}
