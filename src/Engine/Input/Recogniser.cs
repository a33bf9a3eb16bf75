using System.Numerics;

namespace Quarnel.Engine;

public enum DistanceUnit : byte { Pixels, Inches, Centimetres }

/// <summary>Watches fingers and tells its own node what they do.</summary>
public abstract class Recogniser : Component
{
    const float POINTS_PER_INCH = 96, CENTIMETRES_PER_INCH = 2.54f;

    /// <summary>How far a finger may stray before it counts as moving.</summary>
    public float MoveTolerance = 0.25f;
    public DistanceUnit DistanceUnit = DistanceUnit.Centimetres;

    protected Recogniser() => Gesture = new(this);

    protected Gesture Gesture { get; }

    /// <summary>Whether one that is added while fingers are down takes them up, also those that began on the interface.</summary>
    protected virtual bool JoinsLate => false;

    protected abstract void OnDown(Finger finger);
    protected virtual void OnMove(Finger finger) { }
    protected virtual void OnUp(Finger finger) { }
    internal virtual void OnWheel(float turns) { }

    protected internal override void OnCreated()
    {
        Gestures.Add(this);
        if (JoinsLate) foreach (var finger in Input.Fingers) if (finger.IsDown) Down(finger);
    }

    protected internal override void OnDisabled() => Gesture.List.Clear();
    protected internal override void OnDestroyed() => Gestures.Remove(this);

    protected bool HasStrayed(Finger finger) => Vector2.Distance(finger.Place, finger.Start) > MoveTolerance * DistanceUnit switch
    {
        DistanceUnit.Inches => POINTS_PER_INCH * Screen.Density,
        DistanceUnit.Centimetres => POINTS_PER_INCH / CENTIMETRES_PER_INCH * Screen.Density,
        _ => 1,
    };

    protected void Tell(string message, GestureState state)
    {
        Gesture.State = state;
        Gestures.Tell(Gesture);
        Node.Send(message, Gesture);
    }

    internal void Down(Finger finger)
    {
        if (!Gesture.List.Contains(finger)) OnDown(finger);
    }

    internal void Move(Finger finger)
    {
        if (Gesture.List.Contains(finger)) OnMove(finger);
    }

    internal void Up(Finger finger)
    {
        if (!Gesture.List.Contains(finger)) return;
        OnUp(finger);
        Gesture.List.Remove(finger);
    }
}
