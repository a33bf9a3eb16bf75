namespace Quarnel.Ui;

/// <summary>A finger on the interface, or the mouse with its left button down.</summary>
public sealed class Touch
{
    internal Touch(int finger) => Finger = finger;

    public int Finger { get; }
    /// <summary>Pixels from the bottom left.</summary>
    public Vector2 Place { get; internal set; }
    public Vector2 Start { get; internal set; }
    /// <summary>Pixels since the last event.</summary>
    public Vector2 Delta { get; internal set; }
    /// <summary>Where the finger went down. All but drag-over and drag-out happens there.</summary>
    public Node? Pressed { get; internal set; }
    /// <summary>Where it is now.</summary>
    public Node? Over { get; internal set; }
    public bool IsDragging { get; internal set; }
    internal bool IsDown { get; set; }
    internal bool CanClick { get; set; }
    internal int Clicks { get; set; }
    /// <summary>What moves when the finger drags.</summary>
    internal ScrollView? Scroller { get; set; }

    /// <summary>Whoever makes something of the drag says so: no click follows.</summary>
    public void Use() => CanClick = false;
}
