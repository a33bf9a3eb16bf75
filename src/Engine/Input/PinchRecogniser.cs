/*
 * Turns the changing distance between two fingers into pinch messages. OnDown takes up at most
 * two, and the base class drops those that are lifted. m_distance is the distance last told, and
 * m_isPinching sees that a started pinch gets its end.
 */
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Tells "OnPinch" while two fingers move apart or together, and when the wheel turns.</summary>
public sealed class PinchRecogniser : Recogniser
{
    public float PixelsPerTurn = 40;

    float m_distance;
    bool m_isPinching;

    protected override bool JoinsLate => true;

    protected override void OnDown(Finger finger)
    {
        if (Gesture.List.Count == 2) return;
        Gesture.List.Add(finger);
        if (Gesture.List.Count == 2) m_distance = Distance;
    }

    protected override void OnMove(Finger finger)
    {
        // Until the moving finger has strayed m_distance stays put, so going from 100 to 130
        // pixels gives a first Delta of 30.
        if (Gesture.List.Count < 2 || !m_isPinching && !HasStrayed(finger)) return;
        Gesture.Delta = Distance - m_distance;
        if (Gesture.Delta == 0) return;
        m_distance = Distance;
        Gesture.Place = (Gesture.List[0].Place + Gesture.List[1].Place) / 2;
        if (!m_isPinching) Gesture.Start = Gesture.Place;
        Tell("OnPinch", m_isPinching ? GestureState.InProgress : GestureState.Started);
        // Whoever is told may switch this off, and then no pinch may stay open.
        m_isPinching = IsLive;
    }

    protected override void OnUp(Finger finger) => Finish();

    protected internal override void OnDisabled()
    {
        Finish();
        base.OnDisabled();
    }

    internal override void OnWheel(float turns)
    {
        // Each wheel message stands alone, without start or end.
        Gesture.Delta = turns * PixelsPerTurn;
        Gesture.Place = Gesture.Start = Input.Pointer;
        Tell("OnPinch", GestureState.InProgress);
    }

    float Distance => Vector2.Distance(Gesture.List[0].Place, Gesture.List[1].Place);

    void Finish()
    {
        if (!m_isPinching) return;
        m_isPinching = false;
        Gesture.Delta = 0;
        Tell("OnPinch", GestureState.Ended);
    }
}
