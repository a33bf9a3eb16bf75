using System.Numerics;

namespace Quarnel.Engine;

/// <summary>A finger on the screen; the mouse with its left button is finger 0. Places are pixels from the bottom left.</summary>
public sealed class Finger(int number)
{
    public int Number => number;
    public bool IsDown { get; internal set; }
    public Vector2 Start { get; internal set; }
    public Vector2 Place { get; internal set; }
}
