namespace Quarnel;

/// <summary>Looks down on a model from a fixed angle. A drag walks round it, the wheel comes nearer.</summary>
public sealed class PreviewCamera : Component
{
    const float ZOOM_MIN = 5;

    public bool zoomEnabled = true;
    public float zoomScale = 20, zoomMax = 200, zoomDefault = 10;
    public float m_inclineAngle = 30, m_startingRotation = 45;
    public float rotateScale = 0.5f;
    /// <summary>It looks at a point so far before the model, so that what the model strikes is in the picture too.</summary>
    public float lead;
    /// <summary>It stands so much higher, without looking further down: room for what rises.</summary>
    public float lift;

    float m_distance = 10;
    MouseDragHelper m_mouseDrag = null!;
    Node? m_target;

    public Camera? Camera => Node.Get<Camera>();

    Vector3 Centre => m_target!.Position + m_target.Forward * lead;

    public void SetTarget(Node? target)
    {
        m_target = target;
        ResetCamera();
    }

    /// <summary>Moves the model, not the camera.</summary>
    public void SetOffset(Vector3 offset) => m_target.OrNone()?.Position += offset;

    public void ResetCamera()
    {
        m_distance = zoomDefault;
        if (m_target == null) return;
        PlaceTowards(m_target.Forward);
        ViewerKit.Orbit(Node, Centre, Node.Up, m_startingRotation);
    }

    public void SetCameraZoom()
    {
        if (m_target != null) PlaceTowards((Node.Position - Centre).Flat().Unit());
    }

    protected override void OnCreated() => m_mouseDrag = MouseDragHelper.Create(Node, modifierKey: false);

    protected override void OnEnabled() => ResetCamera();

    protected override void OnFrame()
    {
        if (zoomEnabled && MouseDragHelper.WheelAxis != 0)
            m_distance = Math.Clamp(m_distance - MouseDragHelper.WheelAxis * zoomScale, ZOOM_MIN, zoomMax);
        if (m_target != null && m_mouseDrag.Delta.X != 0) ViewerKit.Orbit(Node, Centre, Vector3.UnitY, m_mouseDrag.Delta.X * rotateScale);
        SetCameraZoom();
    }

    void PlaceTowards(Vector3 direction)
    {
        var ground = Centre.Flat();
        Node.Position = ground + direction * m_distance;
        Node.LookAt(ground);
        ViewerKit.Orbit(Node, Centre, Node.Right, m_inclineAngle);
        Node.Position += Vector3.UnitY * lift;
    }
}
