using SDL;

namespace Quarnel.Desktop;

/// <summary>Puts the system's events into the game's words.</summary>
sealed class EventReader
{
    const ulong SWIPE_PAUSE = 200_000_000, QUICK_CLICK = 500_000_000;      // nanoseconds
    const float ONE_PLACE = 32;     // points

    readonly List<SDL_FingerID?> m_fingers = [];
    ulong m_swipeEnd, m_clickTime, m_lookTime, m_frameTime;
    Vector2 m_clickPlace;
    int m_clicks;

    /// <summary>Before all that has happened since the last time is read.</summary>
    public void Look()
    {
        var now = SDL3.SDL_GetTicksNS();
        m_frameTime = now - m_lookTime;
        m_lookTime = now;
    }

    /// <summary>Null for what the game does not hear of.</summary>
    public InputEvent? Read(in SDL_Event e, float density, int width, int height)
    {
        Vector2 Point(float x, float y) => new(x * density, height - y * density);

        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: return new(InputKind.Quit);
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: return new(InputKind.Focus);
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: return new(InputKind.Blur);
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WILL_ENTER_BACKGROUND: return new(InputKind.Pause);
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_DID_ENTER_FOREGROUND: return new(InputKind.Resume);

            case SDL_EventType.SDL_EVENT_MOUSE_MOTION: return new(InputKind.Move) { Place = Point(e.motion.x, e.motion.y) };
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                if (ButtonOf(e.button.button) is not { } button) return null;
                var place = Point(e.button.x, e.button.y);
                int clicks = e.button.clicks;
                if (e.button.down && button == 0) clicks = Math.Max(clicks, CountClick(place, density, e.button.timestamp));
                return new(e.button.down ? InputKind.Down : InputKind.Up)
                {
                    Button = button,
                    Clicks = clicks,
                    Place = place,
                };
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: return new(InputKind.Wheel) { Place = TurnsOf(e.wheel) };

            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                return ReadFinger(e.tfinger, e.Type, density, width, height);

            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                return new(e.key.down ? InputKind.KeyDown : InputKind.KeyUp) { Key = Keys.Of(e.key.key), Mods = Keys.Of(e.key.mod) };
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: return new(InputKind.Text) { Text = e.text.GetText() };
            case SDL_EventType.SDL_EVENT_TEXT_EDITING: return new(InputKind.Composition) { Text = e.edit.GetText(), Caret = e.edit.start };
            default: return null;
        }
    }

    static int? ButtonOf(byte button) => button switch { 1 => 0, 3 => 1, 2 => 2, _ => null };

    /// <summary>
    /// The system counts no finger's clicks, and begins anew where a slow frame lies between two of the mouse's. Under X11 a click has the time
    /// at which it is read, so it may be older by a whole frame. Nobody has seen anything new in that frame anyway.
    /// </summary>
    int CountClick(Vector2 place, float density, ulong time)
    {
        var isQuick = time - m_clickTime < QUICK_CLICK + m_frameTime && Vector2.Distance(place, m_clickPlace) < ONE_PLACE * density;
        m_clicks = isQuick ? m_clicks + 1 : 1;
        m_clickTime = time;
        m_clickPlace = place;
        return m_clicks;
    }

    /// <summary>A wheel turns by whole notches, a fine one by their eighths. A touchpad, except on Windows, counts a turn for every ten points of the fingers' way.</summary>
    Vector2 TurnsOf(in SDL_MouseWheelEvent wheel)
    {
        const float NOTCH = 8;
        var turns = new Vector2(-wheel.x, wheel.y);
        if (OperatingSystem.IsWindows()) return turns;
        var isSwipe = !float.IsInteger(turns.X * NOTCH) || !float.IsInteger(turns.Y * NOTCH) || wheel.timestamp < m_swipeEnd;
        if (!isSwipe) return turns;
        m_swipeEnd = wheel.timestamp + SWIPE_PAUSE;
        return turns / NOTCH;
    }

    /// <summary>The first finger counts as the mouse; each one takes the lowest free number.</summary>
    InputEvent? ReadFinger(in SDL_TouchFingerEvent touch, SDL_EventType type, float density, int width, int height)
    {
        var finger = m_fingers.IndexOf(touch.fingerID);
        var place = new Vector2(touch.x * width, (1 - touch.y) * height);
        if (type == SDL_EventType.SDL_EVENT_FINGER_DOWN)
        {
            if (finger < 0) finger = m_fingers.IndexOf(null);
            if (finger < 0)
            {
                finger = m_fingers.Count;
                m_fingers.Add(null);
            }
            m_fingers[finger] = touch.fingerID;
            return new(InputKind.Down) { Finger = finger, Clicks = CountClick(place, density, touch.timestamp), Place = place };
        }
        if (finger < 0) return null;
        if (type == SDL_EventType.SDL_EVENT_FINGER_MOTION) return new(InputKind.Move) { Finger = finger, Place = place };
        m_fingers[finger] = null;
        return new(InputKind.Up) { Finger = finger, Place = place };
    }
}
