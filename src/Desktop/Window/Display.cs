using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Quarnel.Desktop;

/// <summary>Whether anybody can see a window, and what to tell him if not.</summary>
public static class Display
{
    /// <summary>Without a display SDL may take a driver that shows nothing; that will do only for whoever has asked for it.</summary>
    /// <exception cref="NotSupportedException">There is no display.</exception>
    public static void Require()
    {
        var isChosen = !string.IsNullOrEmpty(SDL_GetHint(SDL_HINT_VIDEO_DRIVER));
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO) || !isChosen && !IsReal) throw Missing(isChosen ? SDL_GetError() : WhyNot());
    }

    /// <summary>In a box of the system's own, which needs no OpenGL. Without a display nothing happens.</summary>
    public static unsafe void ShowError(string title, string message)
    {
        try
        {
            if (SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO) && IsReal) SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);
        }
        catch (DllNotFoundException) { }    // SDL itself is what is missing
    }

    internal static NotSupportedException Missing(string? why) => new($"""
        There is no display to open a window on: {why}.
        Start Quarnel from a desktop, or without a window: quarnel --headless.
        """);

    internal static NotSupportedException CannotDraw(string? why) => new($"""
        Quarnel needs OpenGL 3.3, and the graphics driver does not offer it.
        Install or update the driver{(OperatingSystem.IsLinux() ? "; on Debian and Ubuntu: apt install libgl1 libegl1 libgl1-mesa-dri" : "")}.
        The system says: {why}
        """);

    static bool IsReal => SDL_GetCurrentVideoDriver() is not ("offscreen" or "dummy" or "evdev");

    static string WhyNot() => (Environment.GetEnvironmentVariable("WAYLAND_DISPLAY"), Environment.GetEnvironmentVariable("DISPLAY")) switch
    {
        (_, { Length: > 0 }) when !NativeLibrary.TryLoad("libX11.so.6", out _) || !NativeLibrary.TryLoad("libXext.so.6", out _) =>
            "the libraries of X11 are missing (on Debian and Ubuntu: apt install libx11-6 libxext6)",
        (_, { Length: > 0 } x11) => $"the display {x11} does not answer",
        ({ Length: > 0 } wayland, _) => $"the display {wayland} does not answer",
        _ => "neither DISPLAY nor WAYLAND_DISPLAY is set",
    };
}
