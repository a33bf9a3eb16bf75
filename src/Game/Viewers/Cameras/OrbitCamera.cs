/*
 * In each frame the wheel changes the field of view, the camera turns to its target, and the drag
 * that MouseDragHelper measured moves it round that target. Without a target it can still zoom.
 */
namespace Quarnel;

/// <summary>Keeps a camera on its target. A drag with Control held swings it round, the wheel zooms.</summary>
public sealed class OrbitCamera : Component
{
    public Node? target;
    public bool orbitXEnabled = true, orbitYEnabled;
    public float orbitScale = 0.5f;
    public bool zoomEnabled;
    public float zoomScale = 30;
    public float zoomFovMin = 10, zoomFovMax = 90, zoomFovDefault = 60;

    Camera? m_camera;
    Vector3 m_originalPosition;
    MouseDragHelper m_mouseDrag = null!;

    protected override void OnCreated()
    {
        m_camera = Node.Get<Camera>();
        // Kept so that enabling the camera again undoes earlier orbiting.
        m_originalPosition = Node.Position;
        m_mouseDrag = MouseDragHelper.Create(Node, modifierKey: true);
    }

    protected override void OnEnabled()
    {
        if (zoomEnabled) m_camera?.FieldOfView = zoomFovDefault;
        Node.Position = m_originalPosition;
    }

    protected override void OnFrame()
    {
        // One notch is 0.1 on the axis, times 30 makes 3: a field of view of 60 becomes 57, held
        // between 10 and 90.
        if (zoomEnabled && m_camera != null && MouseDragHelper.WheelAxis != 0)
            m_camera.FieldOfView = Math.Clamp(m_camera.FieldOfView - MouseDragHelper.WheelAxis * zoomScale, zoomFovMin, zoomFovMax);
        if (target == null) return;
        Node.LookAt(target.Position);
        var drag = m_mouseDrag.Delta * orbitScale;
        if (orbitXEnabled && drag.X != 0) ViewerKit.Orbit(Node, target.Position, Vector3.UnitY, drag.X);
        // Turns about the world's X axis, not the camera's own.
        if (orbitYEnabled && drag.Y != 0) ViewerKit.Orbit(Node, target.Position, Vector3.UnitX, drag.Y);
    }
}
