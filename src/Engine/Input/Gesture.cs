using System.Numerics;

namespace Quarnel.Engine;

public enum GestureState : byte { Started, InProgress, Ended }

/// <summary>What a recogniser tells. It is the recogniser's own record: whoever wants to keep something copies it.</summary>
public sealed class Gesture(Recogniser? recogniser)
{
    public Recogniser? Recogniser => recogniser;
    public GestureState State { get; internal set; }

    /// <summary>The fingers that take part; one that was lifted is still among them when the gesture ends.</summary>
    public IReadOnlyList<Finger> Fingers => List;

    /// <summary>The middle of the fingers, in pixels from the bottom left.</summary>
    public Vector2 Place { get; internal set; }
    public Vector2 Start { get; internal set; }

    /// <summary>Since the last report.</summary>
    public Vector2 Move { get; internal set; }

    /// <summary>How much farther two fingers are apart than at the last report.</summary>
    public float Delta { get; internal set; }

    /// <summary>What a tap has hit, through its collider.</summary>
    public Node? Selection { get; internal set; }

    internal List<Finger> List { get; } = [];
}
