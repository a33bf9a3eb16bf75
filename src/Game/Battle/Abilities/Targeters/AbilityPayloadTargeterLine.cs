/*
 * A shot that starts at the owner's commander and flies level towards the primary target, or along
 * the owner's gaze without one. The inherited Update moves m_front on, and InternalGetTargets then
 * takes the armies in the strip crossed since its last run, which m_lastFxObjectPos remembers.
 * GetPreCalculatedTargets foretells the hits without moving the front.
 */
namespace Quarnel;

/// <summary>A shot through the target and on across the whole field, which hits each army on its way once.</summary>
public sealed class AbilityPayloadTargeterLine : AbilityPayloadTargeterFront
{
    const float DETECTION_DISTANCE = 4;
    const int PREVIEW_STEPS = 100;

    Vector3 m_lastFxObjectPos;

    public AbilityPayloadTargeterLine(PayloadInfo info) : base(info)
    {
        m_startPosition = m_front = m_lastFxObjectPos = info.Owner.ICO_CommanderTargetPoint.Position;
        var aim = QUtility.IsNull(info.PrimaryTarget) ? m_startPosition : info.PrimaryTarget.ICO_CommanderTargetPoint.Position;
        m_direction = OrForward((aim - m_startPosition).Unit()).Flat();
    }

    protected override string HelperName => "AbilityPayloadTargeterLineHelper";
    protected override float Speed => 60;
    protected override float Length => 300;

    public override List<ICombatObject> GetPreCalculatedTargets()
    {
        var reach = m_info.Owner.ICO_ArmyWidth / 2;
        var candidates = GetPotentialTargets();
        var near = new List<Army>();
        var found = new HashSet<ICombatObject>();
        // Lays 101 circles along the way, one radius apart so that they overlap; the set keeps an
        // army found twice from counting twice. An owner 6 wide gives radius 3 and circles at 0,
        // 3, 6 up to 300.
        for (var step = 0; step <= PREVIEW_STEPS; step++)
        {
            CombatMgr.Instance.GetTargetsInRadius(candidates, m_startPosition + m_direction * reach * step, reach, near);
            found.UnionWith(near);
        }
        return [.. found];
    }

    protected override void InternalGetTargets()
    {
        if (!m_info.IsCommander) return;
        var travelled = Vector3.Distance(m_front, m_lastFxObjectPos);
        m_lastFxObjectPos = m_front;
        foreach (var army in GetPotentialTargets())
        {
            var seen = SeenFrom(m_front, army.ICO_Position);
            // With 2 travelled, an army counts from 2 behind the front up to just short of it. One
            // exactly level with the front waits for the next run, so no gap opens between strips.
            if (!WasTargeted(army) && seen.Z < 0 && seen.Z >= -travelled && MathF.Abs(seen.X) < DETECTION_DISTANCE)
                Choose(army);
        }
        if (m_currentTargets.Count > 1) Log.Info("AbilityPayloadTargeterLine has targeted more than one object.");
    }
}
