namespace Quarnel;

/// <summary>Where on a caster spells begin, missiles leave and hits land. A point is null once caster and army are gone.</summary>
public interface IAbilitySoldierQuery
{
    Node? IASQ_Transform { get; }
    Node? IASQ_GameObject { get; }
    bool IASQ_IsCommander { get; }
    Vector3 IASQ_LaunchPoint { get; }
    Node? IASQ_TargetPoint { get; }
    Node? IASQ_CoreCastPoint { get; }
    Node? IASQ_AbilityCast01 { get; }
    Node? IASQ_CastPoint01 { get; }
    Node? IASQ_CastPoint02 { get; }
    Node? IASQ_CastPoint03 { get; }
    Node? IASQ_CastPoint04 { get; }
    Node? IASQ_CastPoint05 { get; }
    Node? IASQ_PresentationFocusPoint { get; }
    bool HasAbilityCastPoint01 { get; }
    bool HasCastPoint02 { get; }
    bool HasCastPoint03 { get; }
    bool HasCastPoint04 { get; }
    bool HasCastPoint05 { get; }
}
