using System.Numerics;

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
        Assert.Equal((-2, Key.Escape, "é字"), (heard[5].Place.Y, heard[6].Key, heard[8].Text));
    }

    [Fact]
    public void The_screen_follows_the_window()
    {
        Window.Resize(200, 90);
        Window.Poll();
        Assert.Equal((200, 90), (Screen.Width, Screen.Height));
    }
}
