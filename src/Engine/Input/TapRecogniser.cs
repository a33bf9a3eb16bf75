namespace Quarnel.Engine;

/// <summary>Tells "OnTap" when a finger was set down and lifted in one place: to its own node and to the one it hit.</summary>
public sealed class TapRecogniser : Recogniser
{
    /// <summary>Through which the tap is seen; without one through the main camera.</summary>
    public Camera? Camera;
    public int Mask = Layers.ALL;

    protected override void OnDown(Finger finger) => Gesture.List.Add(finger);

    protected override void OnMove(Finger finger)
    {
        if (HasStrayed(finger)) Gesture.List.Remove(finger);
    }

    protected override void OnUp(Finger finger)
    {
        Gesture.Place = Gesture.Start = finger.Place;
        var camera = Camera.OrNone() ?? Camera.Main;
        Gesture.Selection = camera is not null && Physics.Cast(camera.RayAt(finger.Place), camera.Far, Mask, out var hit) ? hit.Collider.Node : null;
        Tell("OnTap", GestureState.Ended);
        if (Gesture.Selection is { IsGone: false } selection && selection != Node) selection.Send("OnTap", Gesture);
    }
}
