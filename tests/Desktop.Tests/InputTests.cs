/*
 * Puts input into the window, by its Hand or as raw SDL events, and checks what the game hears in
 * Input.Events. Poll takes the events in and Step makes them the frame's, so each test first runs
 * both once to be rid of what came before. Then it sends its own events and runs them again.
 */
using System.Numerics;
using SDL;

namespace Quarnel.Tests;

public sealed class InputTests : WindowTest
{
    [Fact]
    public void Everything_within_a_frame_is_heard_in_order()
    {
        Window.Poll();
        Step();         // what the window says at its opening
        Window.Hand.Move(new(30, 100));
        Window.Hand.Down();
        Window.Hand.Up();
        Window.Hand.Down();
        Window.Hand.Up();
        Window.Hand.Wheel(-2);
        Window.Hand.Press(Key.Escape);
        Window.Hand.Type("é字");

        Window.Poll();
        Step();
        var heard = Input.Events;
        Assert.Equal("Move Down Up Down Up Wheel KeyDown KeyUp Text", string.Join(' ', heard.Select(static e => e.Kind)));
        Assert.All(heard.Take(5), static e => Assert.Equal(new Vector2(30, 100), e.Place));
        // The wheel's turn stands in Place.Y. Press makes two events, so the text is at 8.
        Assert.Equal((-2, Key.Escape, "é字"), (heard[5].Place.Y, heard[6].Key, heard[8].Text));
    }

    [Fact]
    public unsafe void Each_tap_on_a_touch_screen_counts_as_the_mouses()
    {
        Window.Poll();
        Step();
        // Two fingers with different ids tap one after the other, and all four events must name
        // finger 0.
        foreach (var finger in (ReadOnlySpan<int>)[1, 2])
            foreach (var type in (ReadOnlySpan<SDL_EventType>)[SDL_EventType.SDL_EVENT_FINGER_DOWN, SDL_EventType.SDL_EVENT_FINGER_UP])
            {
                SDL_Event touch = new() { tfinger = new() { type = type, fingerID = (SDL_FingerID)finger, x = .5f, y = .5f } };
                SDL3.SDL_PushEvent(&touch);
            }
        Window.Poll();
        Step();
        Assert.Equal([0, 0, 0, 0], Input.Events.Select(static e => e.Finger));
    }

    /// <summary>The system counts no fingers, and says one again after a slow frame.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public unsafe void Quick_clicks_at_one_place_are_counted(bool isFinger)
    {
        Window.Poll();
        Step();
        // Each pair is a place across the window and a time in tenths of a second. The third click
        // is 0.4 seconds late and slightly aside and still counts as 3. The fourth comes too late
        // and the fifth too far away, so both start again at 1.
        foreach (var (x, tenths) in (ReadOnlySpan<(float, ulong)>)[(.2f, 10), (.2f, 12), (.21f, 16), (.2f, 99), (.8f, 100)])
        {
            // SDL counts in nanoseconds: 12 tenths are 1,200,000,000.
            var time = tenths * SDL3.SDL_NS_PER_SECOND / 10;
            SDL_Event down = isFinger
                ? new() { tfinger = new() { type = SDL_EventType.SDL_EVENT_FINGER_DOWN, timestamp = time, x = x } }
                : new() { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, timestamp = time, button = 1, down = true, clicks = 1, x = x * WIDTH } };
            // A finger's x is a fraction of the window and a mouse's is in points, hence the
            // factor WIDTH. The mouse events all say one click, so 2 and 3 can only come from the
            // window's own count.
            SDL3.SDL_PushEvent(&down);
        }
        Window.Poll();
        Step();
        Assert.Equal([1, 2, 3, 1, 1], Input.Events.Select(static e => e.Clicks));
    }

    [Fact]
    public unsafe void A_quick_click_that_a_slow_frame_holds_up_stays_quick()
    {
        Window.Poll();
        Step();
        // The second click follows after 600 milliseconds without a poll and must still count as
        // 2. Step comes only after both, so that they are heard in one frame.
        foreach (var frame in (int[])[0, 600])
        {
            Thread.Sleep(frame);
            SDL_Event down = new() { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, down = true, clicks = 1 } };
            SDL3.SDL_PushEvent(&down);      // with the time of now
            Window.Poll();
        }
        Step();
        Assert.Equal([1, 2], Input.Events.Select(static e => e.Clicks));
    }

    /// <summary>A touchpad tells ten points of the way as a turn. Some steps of it are as long as a wheel's.</summary>
    [Theory]
    [InlineData(new[] { 1f, .5f, .125f }, new[] { 1f, .5f, .125f })]
    [InlineData(new[] { .1f, .8f, 2, 1.3f }, new[] { .0125f, .1f, .25f, .1625f })]
    public unsafe void A_wheel_turns_by_its_notches_and_a_touchpad_moves_things_as_far_as_its_fingers(float[] told, float[] heard)
    {
        if (OperatingSystem.IsWindows()) return;        // it tells both alike
        Window.Poll();
        Step();
        // The steps are polled together. Those of a wheel come through as they are, while those of
        // a touchpad become an eighth: 2 is heard as .25.
        foreach (var turns in told)
        {
            SDL_Event turn = new() { wheel = new() { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, x = turns, y = turns } };
            SDL3.SDL_PushEvent(&turn);
        }
        Window.Poll();
        Step();
        // Sideways the sign is turned round, up and down it is kept.
        Assert.Equal(heard.Select(static turns => new Vector2(-turns, turns)), Input.Events.Select(static e => e.Place));
    }

    [Fact]
    public void The_screen_follows_the_window()
    {
        Window.Resize(200, 90);
        // Poll alone must bring the new size to Screen; no step follows.
        Window.Poll();
        Assert.Equal((200, 90), (Screen.Width, Screen.Height));
    }
}
