using System.Numerics;

namespace Quarnel.Engine;

/// <summary>What the player does at the window. Every event counts, also a click that begins and ends within one frame.</summary>
public static class Input
{
    const int FINGERS = 10;

    sealed class Shared
    {
        public readonly List<InputEvent> Waiting = [];
        public readonly List<InputEvent> Now = [];
        public readonly Finger[] Fingers = [.. Enumerable.Range(0, FINGERS).Select(static number => new Finger(number))];
        public readonly HashSet<Key> Held = [], Pressed = [], Released = [];
        public int HeldButtons, PressedButtons, ReleasedButtons;
        public Vector2 Pointer;
        public float Wheel;
        public KeyMods Mods;
        public Func<InputEvent, bool>? First;

        public Shared()
        {
            var frame = World.Current.Frame;
            frame.On(Phase.Notices, Take);
            frame.On(Phase.Input, Follow);
            frame.On(Phase.Gestures, Tell);
        }

        void Take()
        {
            Now.Clear();
            Now.AddRange(Waiting);
            Waiting.Clear();
            for (var i = 0; i < Now.Count; i++) Notice(Now[i].Kind);
        }

        static void Notice(InputKind kind)
        {
            if (kind is InputKind.Pause or InputKind.Resume) App.TellPaused(kind == InputKind.Pause);
            if (kind is InputKind.Focus or InputKind.Blur) App.TellFocused(kind == InputKind.Focus);
        }

        void Follow()
        {
            Pressed.Clear();
            Released.Clear();
            PressedButtons = 0;
            ReleasedButtons = 0;
            Wheel = 0;
            for (var i = 0; i < Now.Count; i++) Follow(Now[i]);
        }

        void Follow(in InputEvent happened)
        {
            if (happened.Kind is InputKind.Down or InputKind.Move or InputKind.Up && happened.Finger == 0) Pointer = happened.Place;
            if (happened.Kind is InputKind.KeyDown or InputKind.KeyUp or InputKind.Blur) Mods = happened.Mods;
            var button = 1 << happened.Button;
            switch (happened.Kind)
            {
                case InputKind.Down when happened.Finger == 0: HeldButtons |= button; PressedButtons |= button; break;
                case InputKind.Up when happened.Finger == 0: HeldButtons &= ~button; ReleasedButtons |= button; break;
                case InputKind.Wheel: Wheel += happened.Place.Y; break;
                case InputKind.KeyDown: if (Held.Add(happened.Key)) Pressed.Add(happened.Key); break;
                case InputKind.KeyUp: Held.Remove(happened.Key); Released.Add(happened.Key); break;
                case InputKind.Blur: Held.Clear(); HeldButtons = 0; break;      // nobody will tell their end
            }
        }

        void Tell()
        {
            for (var i = 0; i < Now.Count; i++)
            {
                var happened = Now[i];
                var isTaken = IsTaken(happened);
                if (isTaken && happened.Kind == InputKind.KeyDown) Pressed.Remove(happened.Key);
                Gestures.Hear(happened, isTaken);
            }
        }

        bool IsTaken(in InputEvent happened)
        {
            try { return First?.Invoke(happened) ?? false; }
            catch (Exception e)
            {
                Log.Exception(e);
                return false;
            }
        }
    }

    static Shared S => World.State<Shared>();

    /// <summary>The window, or a test that plays one, tells what happened. It is heard in the next frame.</summary>
    public static void Push(in InputEvent happened) => S.Waiting.Add(happened);

    /// <summary>Hears every event before the game does and answers whether it made use of it: the interface.</summary>
    public static Func<InputEvent, bool>? First { get => S.First; set => S.First = value; }

    /// <summary>This frame's events in their order.</summary>
    public static IReadOnlyList<InputEvent> Events => S.Now;

    /// <summary>Pixels from the bottom left.</summary>
    public static Vector2 Pointer => S.Pointer;

    /// <summary>Turns of the wheel in this frame.</summary>
    public static float Wheel => S.Wheel;

    public static IReadOnlyList<Finger> Fingers => S.Fingers;

    /// <summary>Fingers that are down; the mouse counts while its left button is held.</summary>
    public static int TouchCount => S.Fingers.Count(static finger => finger.IsDown);

    public static bool IsHeld(int button) => (S.HeldButtons >> button & 1) != 0;
    public static bool WasPressed(int button) => (S.PressedButtons >> button & 1) != 0;
    public static bool WasReleased(int button) => (S.ReleasedButtons >> button & 1) != 0;

    /// <summary>As they were held when a key last went down or up.</summary>
    public static KeyMods Mods => S.Mods;
    public static bool IsHeld(Key key) => S.Held.Contains(key);
    /// <summary>Went down in this frame, and no text field wanted it. Escape is the back key.</summary>
    public static bool WasPressed(Key key) => S.Pressed.Contains(key);
    public static bool WasReleased(Key key) => S.Released.Contains(key);
}
