/*
 * Gathers fingers until there are FingerCount of them, then reports the movement of their middle,
 * from the first one that strays until a finger is lifted or the recogniser is disabled.
 */
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Tells "OnDrag" while fingers move together.</summary>
public sealed class DragRecogniser : Recogniser
{
    public int FingerCount = 1;

    bool m_isDragging;

    protected override bool JoinsLate => true;

    protected override void OnDown(Finger finger)
    {
        if (Gesture.List.Count < FingerCount) Gesture.List.Add(finger);
        if (Gesture.List.Count == FingerCount) Gesture.Place = Gesture.Start = Middle(start: true);
    }

    protected override void OnMove(Finger finger)
    {
        if (Gesture.List.Count < FingerCount || !m_isDragging && !HasStrayed(finger)) return;
        var before = Gesture.Place;
        Gesture.Place = Middle(start: false);
        Gesture.Move = Gesture.Place - before;
        // Two fingers moving evenly apart can start a drag with a Move of zero; later reports need
        // a real one.
        if (m_isDragging && Gesture.Move == default) return;
        Tell("OnDrag", m_isDragging ? GestureState.InProgress : GestureState.Started);
        // A listener may have disabled this recogniser during Tell; plain true would mark it as
        // dragging again.
        m_isDragging = IsLive;
    }

    protected override void OnUp(Finger finger) => Finish();

    protected internal override void OnDisabled()
    {
        Finish();
        base.OnDisabled();
    }

    void Finish()
    {
        if (!m_isDragging) return;
        // Cleared before Tell, so that a listener who disables the recogniser causes no second
        // end.
        m_isDragging = false;
        Gesture.Move = default;
        Tell("OnDrag", GestureState.Ended);
    }

    Vector2 Middle(bool start)
    {
        var sum = Vector2.Zero;
        foreach (var finger in Gesture.List) sum += start ? finger.Start : finger.Place;
        return sum / Gesture.List.Count;
    }
}
