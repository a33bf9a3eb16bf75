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

    /// <summary>For pictures that go to a file: where there is no display, they are drawn without one.</summary>
    public static void DoWithout()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
    }

    /// <summary>In a box of the system's own, which needs no OpenGL. Without a display nothing happens.</summary>
    public static unsafe void ShowError(string title, string message)
    {
        try
        {
            if (SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO) && IsReal && HasBox) SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);
        }
        catch (DllNotFoundException) { }    // SDL itself is what is missing
    }

    /// <summary>How much larger a window should open than on a plain screen: where it is measured in pixels, fine ones want more of them, and on a small screen all of it has to be seen.</summary>
    internal static unsafe float ScaleFor(int width, int height)
    {
        const float SHARE = .92f;       // the rest is for the window's own frame and title
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        if (!IsReal || !SDL_GetDisplayUsableBounds(display, &room)) return 1;
        var largest = Math.Min((float)room.w / width, (float)room.h / height) * SHARE;
        return Math.Min(Math.Max(1, SDL_GetDisplayContentScale(display)), largest);
    }

    internal static NotSupportedException Missing(string? why) => new($"""
        There is no display to open a window on: {why}.
        Start Quarnel from a desktop, or without a window: quarnel --headless.
        """);

    internal static NotSupportedException CannotDraw(string? why) => new($"""
        Quarnel needs OpenGL 3.3, and {MissingLibraries() ?? "the graphics driver does not offer it. Install or update the driver"}.
        The system says: {why}
        """);

    /// <summary>On X11 SDL's box calls this library without looking whether it is there.</summary>
    static bool HasBox => SDL_GetCurrentVideoDriver() != "x11" || NativeLibrary.TryLoad("libXrandr.so.2", out _);

    static bool IsReal => SDL_GetCurrentVideoDriver() is not ("offscreen" or "dummy" or "evdev");

    static string WhyNot() => (Environment.GetEnvironmentVariable("WAYLAND_DISPLAY"), Environment.GetEnvironmentVariable("DISPLAY")) switch
    {
        (_, { Length: > 0 } x11) => MissingLibraries() ?? $"the display {x11} does not answer",
        ({ Length: > 0 } wayland, _) => $"the display {wayland} does not answer",
        _ => "neither DISPLAY nor WAYLAND_DISPLAY is set",
    };

    /// <summary>All at once: nobody wants to come back for each.</summary>
    static string? MissingLibraries()
    {
        if (!OperatingSystem.IsLinux()) return null;
        (string Library, string Package)[] needed = [("libX11.so.6", "libx11-6"), ("libXext.so.6", "libxext6"), ("libGL.so.1", "libgl1"), ("libEGL.so.1", "libegl1")];
        var missing = needed.Where(static need => !NativeLibrary.TryLoad(need.Library, out _)).ToArray();
        return missing.Length == 0 ? null : $"""
            this system lacks {string.Join(", ", missing.Select(static need => need.Library))}
            (on Debian and Ubuntu: apt install {string.Join(' ', missing.Select(static need => need.Package))})
            """.ReplaceLineEndings(" ");
    }
}
