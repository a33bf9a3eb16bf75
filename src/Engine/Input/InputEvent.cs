using System.Numerics;

namespace Quarnel.Engine;

public enum InputKind : byte { Down, Move, Up, Wheel, KeyDown, KeyUp, Text, Composition, Focus, Blur, Pause, Resume, Quit }

/// <summary>One thing that happened at the window. Every one is delivered, however short it was.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    public int Finger { get; init; }            // the mouse is finger 0
    public int Button { get; init; }            // 0 left, 1 right, 2 middle
    public int Clicks { get; init; }            // in quick succession at one place, with this one; 0: nobody has counted
    public Vector2 Place { get; init; }         // pixels from the bottom left; wheel: turns to the left and up
    public Key Key { get; init; }
    public KeyMods Mods { get; init; }
    public string? Text { get; init; }          // typed, or being composed
    public int Caret { get; init; }             // within the composition
}

[Flags] public enum KeyMods : byte { None = 0, Shift = 1, Control = 2, Alt = 4, Command = 8 }

public enum Key : short
{
    None, Escape, Enter, Tab, Backspace, Delete, Insert, Left, Right, Up, Down, Home, End, PageUp, PageDown, Space,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12, BackQuote, Minus, Plus,
}
