/*
 * Translates key codes and modifiers between SDL and the game, in both directions for keys.
 * Letters, digits and F1 to F12 are reckoned by their distance from the first of their row; other
 * keys are looked up in one shared table. What neither way finds becomes Key.None or SDLK_UNKNOWN.
 */
using System.Collections.Immutable;
using SDL;

namespace Quarnel.Desktop;

/// <summary>The system's keys and the game's.</summary>
static class Keys
{
    /// <summary>
    /// Several system keys may share a game key, and the first pair found wins on the way back:
    /// Key.Enter gives SDLK_RETURN, not the keypad's, so the order of pairs matters.
    /// </summary>
    static readonly ImmutableArray<(SDL_Keycode System, Key Game)> NAMED =
    [
        (SDL_Keycode.SDLK_ESCAPE, Key.Escape), (SDL_Keycode.SDLK_AC_BACK, Key.Escape),
        (SDL_Keycode.SDLK_RETURN, Key.Enter), (SDL_Keycode.SDLK_KP_ENTER, Key.Enter),
        (SDL_Keycode.SDLK_TAB, Key.Tab), (SDL_Keycode.SDLK_BACKSPACE, Key.Backspace),
        (SDL_Keycode.SDLK_DELETE, Key.Delete), (SDL_Keycode.SDLK_INSERT, Key.Insert),
        (SDL_Keycode.SDLK_LEFT, Key.Left), (SDL_Keycode.SDLK_RIGHT, Key.Right),
        (SDL_Keycode.SDLK_UP, Key.Up), (SDL_Keycode.SDLK_DOWN, Key.Down),
        (SDL_Keycode.SDLK_HOME, Key.Home), (SDL_Keycode.SDLK_END, Key.End),
        (SDL_Keycode.SDLK_PAGEUP, Key.PageUp), (SDL_Keycode.SDLK_PAGEDOWN, Key.PageDown),
        (SDL_Keycode.SDLK_SPACE, Key.Space), (SDL_Keycode.SDLK_GRAVE, Key.BackQuote),
        (SDL_Keycode.SDLK_MINUS, Key.Minus), (SDL_Keycode.SDLK_KP_MINUS, Key.Minus),
        (SDL_Keycode.SDLK_PLUS, Key.Plus), (SDL_Keycode.SDLK_EQUALS, Key.Plus), (SDL_Keycode.SDLK_KP_PLUS, Key.Plus),
    ];

    public static Key Of(SDL_Keycode key)
    {
        // SDLK_C lies 2 after SDLK_A and becomes Key.A + 2. This holds while Key keeps its letters
        // in unbroken order, as its digits and function keys must be for the lines below.
        if (key is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z) return Key.A + (short)(key - SDL_Keycode.SDLK_A);
        if (key is >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9) return Key.D0 + (short)(key - SDL_Keycode.SDLK_0);
        if (key is >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12) return Key.F1 + (short)(key - SDL_Keycode.SDLK_F1);
        foreach (var (system, game) in NAMED) if (system == key) return game;
        return Key.None;
    }

    public static SDL_Keycode Of(Key key)
    {
        if (key is >= Key.A and <= Key.Z) return SDL_Keycode.SDLK_A + (uint)(key - Key.A);
        if (key is >= Key.D0 and <= Key.D9) return SDL_Keycode.SDLK_0 + (uint)(key - Key.D0);
        if (key is >= Key.F1 and <= Key.F12) return SDL_Keycode.SDLK_F1 + (uint)(key - Key.F1);
        foreach (var (system, game) in NAMED) if (game == key) return system;
        return SDL_Keycode.SDLK_UNKNOWN;
    }

    public static KeyMods Of(SDL_Keymod mods)
    {
        // SDL's masks join the left and right key, so one shared bit is enough; asking for the
        // whole mask would demand both.
        KeyMods If(SDL_Keymod wanted, KeyMods then) => (mods & wanted) != 0 ? then : 0;
        return If(SDL_Keymod.SDL_KMOD_SHIFT, KeyMods.Shift) | If(SDL_Keymod.SDL_KMOD_CTRL, KeyMods.Control)
            | If(SDL_Keymod.SDL_KMOD_ALT, KeyMods.Alt) | If(SDL_Keymod.SDL_KMOD_GUI, KeyMods.Command);
    }
}
