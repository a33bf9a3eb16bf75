/*
 * Answers where an ability may start from or aim at on a common soldier, looking it up afresh at
 * each question. Figure gives the soldier, Point prefers the node attached to him, and
 * IASQ_Transform stands in with his own node or else the army's. With none of these, the launch
 * point is the world's origin.
 */
namespace Quarnel;

/// <summary>A point that the model lacks is the soldier himself, and his army when he is gone.</summary>
public sealed class SoldierAbilityQuery(Soldier? mySoldier, Army? myArmy) : IAbilitySoldierQuery
{
    public Node? IASQ_Transform => IASQ_GameObject ?? myArmy.OrNone()?.Node;
    public Node? IASQ_GameObject => Figure?.Node;
    public bool IASQ_IsCommander => false;
    public Vector3 IASQ_LaunchPoint => Point(Figure?.LaunchObj)?.Position ?? Vector3.Zero;
    public Node? IASQ_TargetPoint => Point(Figure?.TargetObj);
    public Node? IASQ_CoreCastPoint => IASQ_Transform;
    public Node? IASQ_AbilityCast01 => IASQ_Transform;
    public Node? IASQ_CastPoint01 => Point(Figure?.CastObj1);
    public Node? IASQ_CastPoint02 => Point(Figure?.CastObj2);
    public Node? IASQ_CastPoint03 => null;
    public Node? IASQ_CastPoint04 => null;
    public Node? IASQ_CastPoint05 => null;
    public Node? IASQ_PresentationFocusPoint => IASQ_Transform;
    public bool HasAbilityCastPoint01 => false;
    public bool HasCastPoint02 => Figure?.CastObj2 != null;
    public bool HasCastPoint03 => false;
    public bool HasCastPoint04 => false;
    public bool HasCastPoint05 => false;

    Soldier? Figure => mySoldier.OrNone();

    Node? Point(Node? attached) => attached.OrNone() ?? IASQ_Transform;
}
