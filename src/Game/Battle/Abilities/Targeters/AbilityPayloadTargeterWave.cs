/*
 * A wave that the inherited Update pushes from its start over a length and width set by the
 * ability's level. The constructor fixes direction, start and size, and InternalGetTargets then
 * chooses the armies that IsPassed finds behind the front, until the end is reached. The preview
 * puts the same question with the end of the way in place of the front.
 */
namespace Quarnel;

/// <summary>A broad front that hits each army once, when it meets its near edge.</summary>
public sealed class AbilityPayloadTargeterWave : AbilityPayloadTargeterFront
{
    // A design without a speed must still come to its end.
    const float SLOWEST = 0.1f;

    readonly float m_waveDetectionDist;

    public AbilityPayloadTargeterWave(PayloadInfo info) : base(info)
    {
        // A wave at a friendly point follows the owner's gaze on the commander's side; otherwise
        // it heads from the initiator to the initial target location.
        var followsGaze = TargetPointIsFriend() && info.IsCommander;
        var initiator = info.Initiator ?? info.Owner;
        m_direction = followsGaze ? OwnerForward : OrForward((GetInitialTargetLocation() - initiator.ICO_Position).Unit());
        m_startPosition = PositionOf(initiator) + m_direction * Data.TargetOffset;
        m_front = OwnerPosition + m_direction * Data.TargetOffset;
        Length = Data.GetTargetLength(info.AbilityLevel);
        m_waveDetectionDist = Data.GetTargetWidth(info.AbilityLevel) / 2;
    }

    protected override string HelperName => "AbilityPayloadTargeterWaveHelper";
    /// <summary>
    /// Once the end is reached the front stands still while its effect dies down.
    /// </summary>
    protected override float Speed => m_donePending ? 0 : Math.Max(Data.WaveSpeed, SLOWEST);
    protected override float Length { get; }

    Vector3 End => m_startPosition + m_direction * Length;

    public override List<ICombatObject> GetPreCalculatedTargets() =>
        [.. GetPotentialTargets().Where(army => IsPassed(army, End))];

    public override void FireFX()
    {
        base.FireFX();
        if (m_fx.Node is not { } effect || effect.Get<FXAnimCtrl>() is not null) return;
        Log.Warn("Wave FX has not controller.  Stopping FX.");
        m_fx.Stop();
    }

    protected override void InternalGetTargets()
    {
        if (!m_info.IsCommander || m_donePending) return;
        foreach (var army in GetPotentialTargets())
        {
            if (!WasTargeted(army) && IsPassed(army, m_front)) Choose(army);
        }
    }

    bool IsPassed(Army army, Vector3 front)
    {
        // The edge nearer to the start counts, not the middle: an army 4 wide whose middle is 20
        // ahead is met at 18.
        var edge = PositionOf(army) - m_direction * army.ICO_ArmyWidth / 2;
        var fromFront = SeenFrom(front, edge);
        // The edge must lie behind the front, not behind the start, and less than half the wave's
        // width to the side. It has no lower bound at the last front, so the caller's WasTargeted
        // check is what keeps a passed army from being hit again.
        return fromFront.Z < 0 && SeenFrom(m_startPosition, edge).Z >= 0 && MathF.Abs(fromFront.X) < m_waveDetectionDist;
    }
}
