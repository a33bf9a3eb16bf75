/*
 * Runs a hero's close-up in two stages. SetPresentation notes the start and picks offset and
 * swing; OnActivate then stores the camera's state and moves the shown nodes to a layer of their
 * own. Update pans, zooms and turns until the time is up, after which a transition module leads
 * back to the stored pose. OnDeactivate restores camera settings and layers and tells the owner.
 * SetPresentation has to come before OnActivate, which reads the list of nodes.
 */
namespace Quarnel;

/// <summary>
/// Swings round the caster and shows only it and its targets, on black. It ends when it is back where it began and the
/// ability has finished as well.
/// </summary>
public sealed class CombatCameraModulePresentationHero : CombatCameraModulePresentationBase
{
    const float SWING = 45, DIP = 8;
    const float PAN_IN_TIME = 0.25f, ZOOM_IN_TIME = 0.5f, ROTATE_IN_TIME = 0.5f, RETURN_TIME = 0.5f;

    /// <summary>The swing's side is chosen by a view this far round, so that a caster seen head-on has one.</summary>
    const float SWING_BIAS = -20;

    /// <summary>Goes softly from 0 to 1.</summary>
    struct Progress
    {
        float m_value, m_velocity;

        /// <summary>
        /// The velocity is kept from call to call, so this has to be called on the field itself; on
        /// a copy the progress would be lost.
        /// </summary>
        public float Advance(float smoothTime, float delta) => m_value = Damp.Towards(m_value, 1, ref m_velocity, smoothTime, delta);
    }

    readonly record struct View(Vector3 Position, Vector3 Direction, float FieldOfView, int Mask, ClearMode Clear, Vector4 Background);

    /// <summary>
    /// Matches m_renderObjects index by index: entry 2 is the layer that node 2 had before.
    /// </summary>
    readonly List<int> m_renderObjectLayers = [];
    List<Node> m_renderObjects = [];
    IAbilityPresentationCallback? m_owner;
    View m_before;
    CombatCameraModuleTransition? m_transitionModule;
    Node? m_presentationFocusPoint;
    float m_presentationOffset, m_presentationDuration;
    /// <summary>
    /// Whether the ability is still running; FinishPresentation clears it. The camera's own time is
    /// counted apart from it.
    /// </summary>
    bool m_active = true;
    float m_horizAngleTarget, m_currentHAngle, m_currentVAngle;
    Progress m_panDamp, m_zoomDamp, m_rotationDamp;
    Vector3 m_startingCameraTarget;
    float m_startingDistance, m_endingDistance;

    public CombatCameraModulePresentationHero(Camera camera) : base(camera) => TransitionTime = 1;

    public override void SetPresentation(float startingDistance, float targetDistance, Node focusObj, Node? focusPoint,
        float focusPointOffset, List<Node> renderObjects, float duration, IAbilityPresentationCallback? owner)
    {
        m_owner = owner;
        m_presentationFocusPoint = focusPoint.OrNone() ?? focusObj;
        m_presentationDuration = duration;
        m_active = true;
        m_transitionModule = null;
        // The caller's list is kept, not copied, and RestoreLayers empties it, so the caller
        // should not count on its contents afterwards.
        m_renderObjects = renderObjects;
        m_renderObjectLayers.Clear();
        m_currentHAngle = m_currentVAngle = 0;
        m_panDamp = m_zoomDamp = m_rotationDamp = default;
        m_startingDistance = startingDistance;
        m_endingDistance = targetDistance;
        // The point the camera looks at now, at the starting distance. Pan and zoom set out from
        // here, so the first frame does not jump.
        m_startingCameraTarget = Eye.Position + Eye.Forward * startingDistance;

        // Room for what the caster does: all of it when seen from the side, none when seen along its way.
        var side = focusObj.PointToLocal(Eye.Position).X < 0 ? -1 : 1;
        var across = Math.Abs(SineBetween(Eye.Forward, focusObj.Forward));
        // The sine is 1 when the caster faces across the view and 0 when it faces along it. An
        // offset of 4, if above the minimum, stays 4 at 90 degrees and shrinks to 2 at 30. The
        // side gives it its sign.
        m_presentationOffset = Math.Max(focusPointOffset, AbilityDataSounds.k_minOffset) * side * across;
        m_horizAngleTarget = SineBetween(Turned(Eye.Forward, SWING_BIAS), focusObj.Forward) < 0 ? -SWING : SWING;
    }

    public override void FinishPresentation() => m_active = false;

    /// <summary>
    /// Both ends are needed: the ability has reported its finish, and the way back has been
    /// covered. Until the time runs out there is no transition, so the answer is false.
    /// </summary>
    public override bool IsFinished() => !m_active && m_transitionModule is { } way && way.IsFinished();

    public override void OnActivate()
    {
        // Taken before the lines below change mask, clear mode and background, as OnDeactivate and
        // the way back rely on the old values.
        m_before = new(Eye.Position, Eye.Forward, MyCamera.FieldOfView, MyCamera.Mask, MyCamera.Clear, MyCamera.Background);
        var layer = Layers.Find("AbilityPresentation");
        // The mask has one bit for each layer: layer 5 gives 32, which hides whatever is on other
        // layers.
        MyCamera.Mask = 1 << layer;
        MyCamera.Clear = ClearMode.Colour;
        MyCamera.Background = new(0, 0, 0, 1);

        // All are noted first: one may lie below another.
        foreach (var shown in m_renderObjects) m_renderObjectLayers.Add(shown.Layer);
        foreach (var shown in m_renderObjects) shown.SetLayer(layer);
    }

    public override void OnDeactivate()
    {
        MyCamera.Mask = m_before.Mask;
        MyCamera.Clear = m_before.Clear;
        MyCamera.Background = m_before.Background;
        RestoreLayers();
        // The owner hears of it last, when settings and layers have been put back.
        m_owner?.IAPC_OnCameraControlDone();
    }

    public override void Update(float deltaTime)
    {
        if (deltaTime == 0) return;
        m_presentationDuration -= deltaTime;
        // Once the way back has begun, the transition alone moves the camera; the swing would pull
        // against it.
        if (m_transitionModule is not null)
        {
            m_transitionModule.Update(deltaTime);
            return;
        }

        var lookAt = Vector3.Lerp(m_startingCameraTarget, GetFocusPoint(), m_panDamp.Advance(PAN_IN_TIME, deltaTime));
        var distance = float.Lerp(m_startingDistance, m_endingDistance, m_zoomDamp.Advance(ZOOM_IN_TIME, deltaTime));
        var swung = m_rotationDamp.Advance(ROTATE_IN_TIME, deltaTime);
        // The order matters. The dip's axis is the eye's right after the horizontal turn, and the
        // position needs the forward direction that both turns leave behind.
        TurnTo(ref m_currentHAngle, m_horizAngleTarget * swung, Vector3.UnitY);
        TurnTo(ref m_currentVAngle, DIP * swung, Eye.Right);
        Eye.Position = lookAt - Eye.Forward * distance;

        // The way back starts when the time is up, even if the ability still runs; IsFinished then
        // waits for the ability.
        if (m_presentationDuration > 0) return;
        m_transitionModule = new(MyCamera);
        m_transitionModule.SetTransition(m_before.Position, m_before.Direction, m_before.FieldOfView, RETURN_TIME);
    }

    /// <summary>Of the turn about the upright that leads from one direction to the other.</summary>
    static float SineBetween(Vector3 from, Vector3 to) => MathF.Sin(MathF.Atan2(to.X, to.Z) - MathF.Atan2(from.X, from.Z));

    /// <summary>
    /// The offset runs along the friendly side's march direction, to leave room beside the caster.
    /// If the focus is gone, the look falls back to the point where it began.
    /// </summary>
    Vector3 GetFocusPoint() => m_presentationFocusPoint.OrNone() is { } focus
        ? focus.Position + CombatMgr.Instance.GetMarchDirection(Team.TEAM_FRIEND) * m_presentationOffset
        : m_startingCameraTarget;

    /// <summary>
    /// Turns by the difference to the last call, so the angles add up to the whole swing. From 10
    /// to 15 it turns by -5 degrees, and current then holds 15.
    /// </summary>
    void TurnTo(ref float current, float angle, Vector3 axis)
    {
        Eye.Rotation = Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(current - angle)) * Eye.Rotation;
        current = angle;
    }

    void RestoreLayers()
    {
        // Layers go back by index, so if the list's length no longer matches, no layer can be
        // assigned reliably and all are left as they are.
        if (m_renderObjects.Count != m_renderObjectLayers.Count)
        {
            Log.Error("Render Object mismatch. Unable to restore render object layers.");
            return;
        }
        for (var i = 0; i < m_renderObjects.Count; i++)
        {
            if (m_renderObjects[i] == null) Log.Warn("Attempt to restore render layer of deleted object.");
            else m_renderObjects[i].SetLayer(m_renderObjectLayers[i]);
        }
        // With both lists empty, a second call finds equal counts and does nothing.
        m_renderObjects.Clear();
        m_renderObjectLayers.Clear();
    }
}
