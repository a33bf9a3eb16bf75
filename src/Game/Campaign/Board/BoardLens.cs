namespace Quarnel;

/// <summary>Lets a narrow window see as far to the sides as a wide one.</summary>
public sealed class BoardLens : Component
{
    const float FIELD_OF_VIEW = 32, SHAPE = 16 / 9f;

    Camera m_camera = null!;

    static float HalfHeight => MathF.Tan(float.DegreesToRadians(FIELD_OF_VIEW / 2));

    /// <summary>The point at a height that a chapter's page shows at these shares of its width and of its height from above.</summary>
    public static Vector3 PointAt(RegionConfig view, float across, float down, float height)
    {
        var ahead = new Vector3((across * 2 - 1) * HalfHeight * SHAPE, (1 - down * 2) * HalfHeight, 1);
        var sight = Vector3.Transform(ahead, view.rotation);
        return view.pos + sight * ((height - view.pos.Y) / sight.Y);
    }

    protected override void OnCreated() => m_camera = Node.Get<Camera>()!;

    protected override void OnFrame()
    {
        var widening = Math.Max(1, SHAPE * Screen.Height / Screen.Width);
        m_camera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(HalfHeight * widening));
    }
}
