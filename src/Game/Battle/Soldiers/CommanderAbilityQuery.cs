/*
 * Tells abilities where on a commander to begin, reading his attach points anew at each call, so
 * points set after construction are seen too. Point falls back from the attached node to
 * IASQ_Transform, which tries his own node first and the army's last. The Has properties skip this
 * fallback.
 */
namespace Quarnel;

/// <summary>A point that the model lacks is the commander himself, and his army when he is gone.</summary>
public sealed class CommanderAbilityQuery(Commander? myCommander, Army? myArmy) : IAbilitySoldierQuery
{
    public Node? IASQ_Transform => IASQ_GameObject ?? myArmy.OrNone()?.Node;
    public Node? IASQ_GameObject => Figure?.Node;
    public bool IASQ_IsCommander => true;
    /// <summary>
    /// Gives a position, not a node, so it can't be null: Vector3.Zero is the answer when neither
    /// commander nor army has a node left.
    /// </summary>
    public Vector3 IASQ_LaunchPoint => Point(Figure?.LaunchObj)?.Position ?? Vector3.Zero;
    public Node? IASQ_TargetPoint => Point(Figure?.TargetObj);
    public Node? IASQ_CoreCastPoint => Point(Figure?.CoreCastObj);
    public Node? IASQ_AbilityCast01 => Point(Figure?.AbilityCastObj);
    public Node? IASQ_CastPoint01 => Point(Figure?.CastObj1);
    public Node? IASQ_CastPoint02 => Point(Figure?.CastObj2);
    public Node? IASQ_CastPoint03 => Point(Figure?.CastObj3);
    public Node? IASQ_CastPoint04 => Point(Figure?.CastObj4);
    public Node? IASQ_CastPoint05 => Point(Figure?.CastObj5);
    public Node? IASQ_PresentationFocusPoint => Point(Figure?.PresentationFocusObj);
    /// <summary>
    /// Tests the raw attach point, since AbilityCast01 would also give a node when the model lacks
    /// one.
    /// </summary>
    public bool HasAbilityCastPoint01 => Figure?.AbilityCastObj != null;
    public bool HasCastPoint02 => Figure?.CastObj2 != null;
    public bool HasCastPoint03 => Figure?.CastObj3 != null;
    public bool HasCastPoint04 => Figure?.CastObj4 != null;
    public bool HasCastPoint05 => Figure?.CastObj5 != null;

    Commander? Figure => myCommander.OrNone();

    Node? Point(Node? attached) => attached.OrNone() ?? IASQ_Transform;
}
