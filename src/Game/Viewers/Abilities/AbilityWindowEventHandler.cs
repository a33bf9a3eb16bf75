/*
 * The window hands over the ability and calls Activate; the ACT_ methods then answer the moments
 * of the movement. ACT_ExecuteEvent passes the payloads to Deliver, which starts effects,
 * projectiles and lines, held in m_activeAnims, m_projectiles and m_lines. OnFrame moves the lines
 * and sets Done when all three have run out. m_active holds that check back until the execute
 * moment.
 */
namespace Quarnel;

/// <summary>Sits on the hero of the ability window, and plays the ability's effects and sounds at the moments that his movement names.</summary>
public sealed class AbilityWindowEventHandler : Component
{
    const float TARGET_DISTANCE = 20, CLOSE_TARGET_DISTANCE = 8;

    readonly List<PlayedFX> m_activeAnims = [];
    /// <summary>Those in the air, by their numbers.</summary>
    readonly Dictionary<int, PlayedFX> m_projectiles = [];
    readonly List<AbilityWindowLineFX> m_lines = [];
    /// <summary>
    /// A point that the model lacks stays null, and PlayOn then plays nothing there; m_coreCastObj
    /// falls back to the hero's own node.
    /// </summary>
    Node? m_launchObj, m_targetObj, m_coreCastObj, m_castObj1, m_castObj2, m_targetPoint;
    AbilityData? m_abilityData;
    Vector3 m_closeTargetPoint;
    bool m_active, m_timeIsFast;
    /// <summary>
    /// Counts on from one firing to the next, so a late hit from an earlier firing cannot match the
    /// number of a new projectile.
    /// </summary>
    int m_currentProjectileId;

    public bool Done { get; private set; }

    public static Node? GetAttachPoint(string name, Node node) => EmotePresentation.GetAttachPoint(name, node);

    public void SetAbilityData(AbilityData? data) => m_abilityData = data;

    public void Activate()
    {
        Done = false;
        m_active = false;
        ClearProjectiles();
        if (m_abilityData is { EnablePresentationSpeedup: true })
        {
            CombatTimebase.Instance.RequestSpeedup(GameCore.Configuration.GetFloat("AbilitySpeedupFactor", 1), use2XInBattle: false);
            // Remembers that a speed-up is owed an end, which comes at the execute moment or when
            // this component is disabled.
            m_timeIsFast = true;
        }
        PlaySound(m_abilityData?.SoundPackData.CastSound);
    }

    public void Deactivate()
    {
        Done = false;
        m_active = false;
        ClearProjectiles();
        foreach (var line in m_lines) line.Clear();
        m_lines.Clear();
        foreach (var effect in m_activeAnims) effect.Stop();
        m_activeAnims.Clear();
    }

    public bool ProjectilesActive() => m_projectiles.Count > 0;

    protected override void OnCreated()
    {
        m_launchObj = GetAttachPoint("ACH_Projectile", Node);
        m_targetObj = GetAttachPoint("ACH_Target", Node);
        m_coreCastObj = GetAttachPoint("ACH_CoreCast", Node) ?? Node;
        m_castObj1 = GetAttachPoint("ACH_Cast01", Node);
        m_castObj2 = GetAttachPoint("ACH_Cast02", Node);
    }

    protected override void OnFirstFrame()
    {
        // Measured on the first frame rather than on creation, because the window may still lower
        // the hero after it has added this component.
        m_targetPoint = Node.Kept("AbilityWindowEventsTargetPoint");
        m_targetPoint.Position = Ahead(TARGET_DISTANCE, m_launchObj);
        m_targetPoint.Rotation = Node.Rotation;
        m_closeTargetPoint = Ahead(CLOSE_TARGET_DISTANCE, m_targetObj);
    }

    protected override void OnFrame()
    {
        foreach (var line in m_lines) line.Step();
        m_lines.RemoveAll(static line => line.IsDone());
        // Cast effects are in m_activeAnims as well, so a long one also delays the end.
        if (!m_active || m_lines.Count > 0 || ProjectilesActive() || m_activeAnims.Exists(static effect => effect.IsPlaying)) return;
        m_activeAnims.Clear();
        Finish();
    }

    protected override void OnDisabled() => FinishSpeedup();

    protected override void OnDestroyed() => Node.Destroy(m_targetPoint);

    static void PlaySound(string? sound)
    {
        if (!string.IsNullOrEmpty(sound)) GameCore.Instance?.UICombatSound?.Play(sound, loop: false);
    }

    void ACT_SwipeStartEvent() => Log.Info("Got ACT_SwipeStartEvent");

    void ACT_SwipeEndEvent() => Log.Info("Got ACT_SwipeEndEvent");

    void ACT_CastEvent()
    {
        // Without data there is nothing to wait for, so the showing ends here.
        if (m_abilityData is null) Finish();
        if (m_abilityData?.GetFXPack() is not { } pack) return;
        PlayOn(m_coreCastObj, pack.m_coreCastFX);
        PlayOn(m_castObj1, pack.m_handCastFX);
        PlayOn(m_castObj2, pack.m_handCastFX);
    }

    void ACT_ExecuteEvent()
    {
        // Ends the speed-up before the payloads start, so that it covers the wind-up and not the
        // delivery.
        FinishSpeedup();
        if (m_abilityData is null)
        {
            Finish();
            return;
        }
        foreach (var payload in m_abilityData.Payloads)
            if (payload.GetFXPack() is { } pack) Deliver(payload, pack);
        PlaySound(m_abilityData.SoundPackData.ExecuteSound);
        // If no payload started anything and the cast effects are over, the next OnFrame finishes.
        m_active = true;
    }

    /// <summary>
    /// A projectile gets no hit effect here. Other payloads, except lines, show it at once, on the
    /// hero for ATT_Self and otherwise 8 ahead of him. A line starts at the launch point and a wave
    /// at the hero, so a wave that does not fly has both a hit effect and a moving one.
    /// </summary>
    void Deliver(AbilityDataPayload payload, AbilityFXPackPayload pack)
    {
        var flies = payload.Delivery is AbilityPayloadDeliveryType.APD_Projectile or AbilityPayloadDeliveryType.APD_HomingProjectile;
        var isLine = payload.TargetShape == AbilityTargetShape.ATS_Line;
        PlayOn(m_launchObj, pack.m_executeFX);
        if (flies) FireProjectile(payload);
        else if (!isLine)
        {
            var place = payload.TargetType == AbilityTargetType.ATT_Self ? Node.Position : m_closeTargetPoint;
            ProcessFX(FXMgr.PlayFX(pack.m_soldierHitFX, place, default));
        }

        var start = isLine ? m_launchObj : payload.TargetShape == AbilityTargetShape.ATS_Wave ? Node : null;
        if (start != null && pack.m_targetFX != null) m_lines.Add(new(payload, start.Position, Node.Forward, Node.Layer));
    }

    void FireProjectile(AbilityDataPayload payload)
    {
        // m_targetPoint is null until the first frame has run.
        if (m_launchObj == null || m_targetPoint == null) return;
        var hitLocation = m_targetPoint.Position;
        var effect = PlayedFX.At(m_launchObj.Position, payload.GetFXPack()?.m_projectile, Node.Layer, Turn.Towards(hitLocation - m_launchObj.Position));
        // Without a node nothing can fly and no hit would come to remove the entry, which would
        // hold up the end for good.
        if (effect.Node is not { } flying) return;
        var id = m_currentProjectileId++;
        m_projectiles[id] = effect;
        if (payload.Delivery == AbilityPayloadDeliveryType.APD_HomingProjectile)
            TrajectoryHelperHoming.StartHoming(flying, m_targetPoint, payload.ProjectileSpeed, ProjectileHit, hitLocation, id);
        else TrajectoryHelper.StartBallisticVariG(flying, hitLocation, payload.ProjectileLaunchAngle, payload.ProjectileSpeed, ProjectileHit, hitLocation, id);
    }

    void ProjectileHit(Vector3 position, int id)
    {
        // Remove finds nothing if ClearProjectiles was quicker, and the hit is then ignored.
        if (m_projectiles.Remove(id, out var effect)) effect.Stop();
    }

    void ClearProjectiles()
    {
        foreach (var effect in m_projectiles.Values) effect.Stop();
        m_projectiles.Clear();
    }

    void PlayOn(Node? point, Node? template)
    {
        if (point != null) ProcessFX(FXMgr.PlayFX(template, point, default, default));
    }

    void ProcessFX(IFXInstance? fx) => m_activeAnims.Add(ViewerKit.Adopt(fx, Node.Layer, ViewerKit.NO_ANIM_CTRL));

    /// <summary>
    /// For a hero at the origin who faces along Z, a distance of 20 gives (0, h, 20), with h the
    /// height of the given point, or the hero's own if it is null.
    /// </summary>
    Vector3 Ahead(float distance, Node? asHighAs) => (Node.Position + Node.Forward * distance) with { Y = (asHighAs ?? Node).Position.Y };

    void Finish()
    {
        Done = true;
        m_active = false;
    }

    void FinishSpeedup()
    {
        // InstanceValid is asked first because a disable can come when the timebase is already
        // gone. The flag drops either way, so one request is ended once at most.
        if (m_timeIsFast && CombatTimebase.InstanceValid) CombatTimebase.Instance.SpeedupFinish(finish2XInBattle: false);
        m_timeIsFast = false;
    }
}
