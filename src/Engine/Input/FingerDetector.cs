/*
 * Reports every finger it is given by itself, without waiting for movement.
 */
namespace Quarnel.Engine;

/// <summary>Tells its node "OnFingerDown" and "OnFingerUp".</summary>
public sealed class FingerDetector : Recogniser
{
    protected override void OnDown(Finger finger)
    {
        Gesture.List.Add(finger);
        Gesture.Place = Gesture.Start = finger.Place;
        Tell("OnFingerDown", GestureState.Started);
    }

    protected override void OnUp(Finger finger)
    {
        // Another finger may have gone down since and overwritten both places.
        Gesture.Place = finger.Place;
        Gesture.Start = finger.Start;
        Tell("OnFingerUp", GestureState.Ended);
    }
}
