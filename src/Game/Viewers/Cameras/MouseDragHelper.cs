namespace Quarnel;

/// <summary>Measures how far the pointer is dragged in each frame.</summary>
public sealed class MouseDragHelper : Component
{
    const float AXIS_PER_NOTCH = 0.1f;

    /// <summary>A drag counts only with Control held; otherwise only without.</summary>
    public bool modifierKey;

    bool m_dragging;
    Vector2 m_lastPosition;

    public Vector2 Delta { get; private set; }

    /// <summary>The wheel's turn in this frame, in the units that zoom scales are given for.</summary>
    public static float WheelAxis => Input.Wheel * AXIS_PER_NOTCH;

    public static MouseDragHelper Create(Node obj, bool modifierKey)
    {
        var helper = obj.GetOrAdd<MouseDragHelper>();
        helper.modifierKey = modifierKey;
        return helper;
    }

    protected override void OnFrame()
    {
        Delta = default;
        if ((Input.Mods & KeyMods.Control) != 0 != modifierKey)
        {
            m_dragging = false;
            return;
        }
        if (m_dragging) Delta = Input.Pointer - m_lastPosition;
        m_lastPosition = Input.Pointer;
        m_dragging = Input.IsHeld(0) && (m_dragging || Input.WasPressed(0));
    }

    protected override void OnDisabled() => m_dragging = false;
}
