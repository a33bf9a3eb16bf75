/*
 * Draws the preview of an army's attack while it is being deployed and not yet fighting. OnFrame
 * calls UpdateDeployIndicator, which asks TargetMgr for the likely pairing a few times a second
 * and refreshes an arc for a ranged army or an arrow for any other. The arrow follows WayTo if
 * there is a pairing, and otherwise points straight ahead. The last pairing is remembered so that
 * only a new one gets a lead-in.
 */
namespace Quarnel;

/// <summary>Shows, while the player deploys, where the army will go or shoot.</summary>
public sealed partial class ArmyAI
{
    const float DEPLOY_INDICATOR_UPDATE_INTERVAL = 0.25f;
    const float k_pulseTargetIndicatorTime = 2;
    const float FREE_PATH_LENGTH = 32;
    /// <summary>An arc ends so far before its target, an arrow so far beyond its slot.</summary>
    const float TIP_LENGTH = 3;
    const float FAST_ARMY_SPEED = 6.5f;
    const float FREE_LEAD_IN = 50, LEAD_IN = 100, FAST_LEAD_IN = 160;

    TargetInfo? m_prevTargetInfo;
    float m_updateDeployIndicatorTime;
    float m_pulseTargetIndicatorTimer;

    public bool PulseIndicator
    {
        get => m_pulseTargetIndicatorTimer > 0;
        set => m_pulseTargetIndicatorTimer = value ? k_pulseTargetIndicatorTime : 0;
    }

    void UpdateDeployIndicator()
    {
        if (Clock.Now <= m_updateDeployIndicatorTime) return;
        // Set before the checks below, so an update that ends early also waits a quarter of a
        // second for the next.
        m_updateDeployIndicatorTime = Clock.Now + DEPLOY_INDICATOR_UPDATE_INTERVAL;
        Component? indicator = IsRanged ? MyArmy.DeployGameProjectile : MyArmy.DeployGamePath;
        if (indicator == null) return;
        if (!MyArmy.IsPositionValid || !MyArmy.CanShowPath)
        {
            indicator.Node.Active = false;
            return;
        }
        // Beyond rows 0 to 6 and columns -10 to 3, or for a thing that neither strikes nor walks,
        // the indicator is left as it was.
        if (!DeployedOnBattleField() || CheckSpeed(this)) return;
        var pairing = TargetMgr.Instance.GetDeployTargetFor(this);
        if (IsRanged) RefreshArc(MyArmy.DeployGameProjectile!, pairing);
        else RefreshArrow(MyArmy.DeployGamePath!, pairing);
    }

    void RefreshArc(GameProjectile arc, TargetInfo? pairing)
    {
        arc.Node.Active = pairing is not null && pairing.Target.MyArmy.IsPositionValid;
        if (!arc.Node.Active) return;
        var target = pairing!.Target;
        // Measured from the middle of the cell, as Position is aligned to the grid outside the
        // fight; the arc itself starts where the army is held.
        var end = target.Position - (target.Position - Position).Unit() * TIP_LENGTH;
        arc.Set(MyArmy.Position, end, MgrResHeroElement.CalLineRelation(MyArmy.m_element, target.MyArmy.m_element), false);
    }

    void RefreshArrow(GamePath arrow, TargetInfo? pairing)
    {
        // Forgotten here, so that the same target counts as new when it comes back.
        if (pairing is null) m_prevTargetInfo = null;
        arrow.Node.Active = pairing is null ? TargetMgr.Instance.IsClearPath(this) : pairing.Target.MyArmy.IsPositionValid;
        if (!arrow.Node.Active) return;
        if (pairing is null)
        {
            var end = MyArmy.Position + CombatMgr.Instance.GetMarchDirection(MyArmy.Team) * FREE_PATH_LENGTH;
            arrow.Set(MyArmy.Position, end, GamePath.EndStyle.Normal, GamePath.Relation.Equal, FREE_LEAD_IN);
            return;
        }
        // Must be compared before the field is overwritten. Another slot at the same target counts
        // as new too.
        var isNew = m_prevTargetInfo is null || m_prevTargetInfo.Target != pairing.Target || m_prevTargetInfo.SlotNum != pairing.SlotNum;
        m_prevTargetInfo = pairing;
        // An unchanged pairing passes 0. A new one passes 160 above a speed of 6.5, and 100 at 6.5
        // or below.
        var leadIn = !isNew ? 0 : MyArmy.ArmySpeed > FAST_ARMY_SPEED ? FAST_LEAD_IN : LEAD_IN;
        var relation = MgrResHeroElement.CalPathRelation(MyArmy.m_element, pairing.Target.MyArmy.m_element);
        arrow.Set(WayTo(pairing), GamePath.EndStyle.Normal, relation, leadIn);
    }

    /// <summary>Along the grid, round one corner. Two arrows that meet head on keep to their left.</summary>
    List<Vector3> WayTo(TargetInfo pairing)
    {
        var battle = CombatMgr.Instance;
        var targetTeam = pairing.Target.MyArmy.Team;
        var slot = TargetMgr.Instance.GetSlotPosition(pairing.Target, pairing.LeaderSlot, pairing.Owner);
        var cell = battle.GetDeployRelativePos(targetTeam, slot);
        var isHeadOn = pairing.LeaderSlot == 1;
        // Head on, it changes row first and then advances; otherwise it advances in its own row
        // and then turns. From row 1, column 2 to a slot in row 4, column 1, the corner is row 4,
        // column 2 head on, else row 1, column 1.
        var corner = isHeadOn
            ? battle.GetDeployPosFor(MyArmy.Team, cell.y, MyArmy.DeployColumn)
            : battle.GetDeployPosFor(targetTeam, MyArmy.DeployRow, cell.x);
        var offset = isHeadOn ? battle.GetMarchDirection(MyArmy.Team).Yawed(-90) : Vector3.Zero;
        var tip = slot + (pairing.Target.Position - slot).Unit() * TIP_LENGTH;
        return [Position + offset, corner + offset, slot + offset, tip + offset];
    }
}
