/*
 * Takes each input event from Input through Hear, keeps the fingers' state up to date and passes
 * them to the live recognisers. Any hears of a touch or wheel turn even if the interface took it;
 * the recognisers get a Down or a wheel turn only if it is not taken and Filter lets it pass. The
 * state belongs to the current World.
 */
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Leads fingers to the recognisers.</summary>
public static class Gestures
{
    sealed class Shared
    {
        /// <summary>
        /// Live refills Called on each call, so a loop over it must be done before Live is called
        /// again. Recognisers added or removed meanwhile change only the other list.
        /// </summary>
        public readonly List<Recogniser> Recognisers = [], Called = [];
        public Func<int, Vector2, bool>? Filter;
        public Action<Gesture>? Any;
        public readonly Gesture Touch = new(null);
    }

    static Shared S => World.State<Shared>();

    /// <summary>Asked with a finger and its place when it goes down: whether the recognisers may have it.</summary>
    public static Func<int, Vector2, bool>? Filter { get => S.Filter; set => S.Filter = value; }

    /// <summary>Told of every touch of the screen and turn of the wheel, whoever takes it, and of every gesture.</summary>
    public static event Action<Gesture>? Any { add => S.Any += value; remove => S.Any -= value; }

    internal static void Add(Recogniser recogniser) => S.Recognisers.Add(recogniser);
    internal static void Remove(Recogniser recogniser) => S.Recognisers.Remove(recogniser);

    internal static void Tell(Gesture gesture)
    {
        try { S.Any?.Invoke(gesture); }
        catch (Exception e) { Log.Exception(e); }
    }

    internal static void Hear(in InputEvent happened, bool isTaken)
    {
        switch (happened.Kind)
        {
            case InputKind.Down or InputKind.Move or InputKind.Up when happened.Button == 0:
                // Numbers out of range go to the nearest finger: with ten of them, 12 becomes 9.
                Follow(Input.Fingers[Math.Clamp(happened.Finger, 0, Input.Fingers.Count - 1)], happened, isTaken);
                break;
            case InputKind.Wheel:
                Tell(S.Touch);
                if (isTaken || !Passes(0, Input.Pointer)) break;
                foreach (var recogniser in Live()) recogniser.OnWheel(happened.Place.Y);
                break;
            case InputKind.Blur:
                foreach (var finger in Input.Fingers) if (finger.IsDown) Lift(finger);      // nobody will tell their end
                break;
        }
        // Keeps no recognisers referenced until the next event.
        S.Called.Clear();
    }

    static void Follow(Finger finger, in InputEvent happened, bool isTaken)
    {
        if (happened.Kind == InputKind.Down)
        {
            // A second Down without an Up between them first ends the old touch.
            if (finger.IsDown) Lift(finger);
            finger.Start = finger.Place = happened.Place;
            finger.IsDown = true;
            Report(finger);
            // A finger held back here still counts as down, and its moves and its end go to the
            // recognisers, which must cope with one they never got.
            if (!isTaken && Passes(finger.Number, happened.Place)) foreach (var recogniser in Live()) recogniser.Down(finger);
        }
        else if (finger.IsDown)
        {
            finger.Place = happened.Place;
            foreach (var recogniser in Live()) recogniser.Move(finger);
            // An Up is passed on as a move first, so recognisers know the last place before the
            // finger ends.
            if (happened.Kind == InputKind.Up) Lift(finger);
        }
        else finger.Place = happened.Place;
    }

    static bool Passes(int finger, Vector2 place)
    {
        // Without a filter, or when it throws, the finger passes.
        try { return S.Filter?.Invoke(finger, place) ?? true; }
        catch (Exception e)
        {
            Log.Exception(e);
            return true;
        }
    }

    static void Lift(Finger finger)
    {
        // Cleared first, so that whoever hears of the end no longer finds the finger down.
        finger.IsDown = false;
        foreach (var recogniser in Live()) recogniser.Up(finger);
    }

    static void Report(Finger finger)
    {
        var touch = S.Touch;
        touch.List.Clear();
        touch.List.Add(finger);
        touch.Place = touch.Start = finger.Place;
        Tell(touch);
    }

    /// <summary>Those of this moment: a gesture may bring new ones, which take up its finger themselves.</summary>
    static List<Recogniser> Live()
    {
        var (all, live) = (S.Recognisers, S.Called);
        live.Clear();
        foreach (var recogniser in all) if (recogniser is { IsLive: true, IsLeaving: false }) live.Add(recogniser);
        return live;
    }
}
