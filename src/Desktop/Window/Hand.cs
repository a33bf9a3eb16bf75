using System.Text;
using SDL;
using static SDL.SDL3;

namespace Quarnel.Desktop;

/// <summary>Moves the pointer and presses keys as a player would: through the system's own events. Places are pixels from the bottom left.</summary>
public sealed unsafe class Hand
{
    const ulong HOUR = 3600 * SDL_NS_PER_SECOND;

    readonly Window m_window;
    Vector2 m_place;
    ulong m_time;

    internal Hand(Window window) => m_window = window;

    public void Move(Vector2 place)
    {
        m_place = new(place.X / m_window.PixelDensity, (m_window.Height - place.Y) / m_window.PixelDensity);
        Push(new() { motion = new() { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = m_place.X, y = m_place.Y } });
    }

    /// <summary>Each click is a calm one, however quickly they are played and however slow a frame is.</summary>
    public void Down()
    {
        m_time += HOUR;
        Push(ButtonEvent(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN));
    }

    public void Up() => Push(ButtonEvent(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP));
    public void Wheel(float turns) => Push(new() { wheel = new() { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, y = turns } });

    public void Press(Key key)
    {
        foreach (var type in (ReadOnlySpan<SDL_EventType>)[SDL_EventType.SDL_EVENT_KEY_DOWN, SDL_EventType.SDL_EVENT_KEY_UP])
            Push(new() { key = new() { type = type, key = Keys.Of(key), down = type == SDL_EventType.SDL_EVENT_KEY_DOWN } });
    }

    /// <summary>The system reads the text later, so it is never given back: a few bytes in a test's life.</summary>
    public void Type(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text + '\0');
        var kept = (byte*)System.Runtime.InteropServices.NativeMemory.Alloc((nuint)bytes.Length);
        bytes.CopyTo(new Span<byte>(kept, bytes.Length));
        Push(new() { text = new() { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = kept } });
    }

    SDL_Event ButtonEvent(SDL_EventType type) =>
        new() { button = new() { type = type, button = 1, timestamp = m_time, down = type == SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, clicks = 1, x = m_place.X, y = m_place.Y } };

    static void Push(SDL_Event happened) => SDL_PushEvent(&happened);
}
