/*
 * Blends a colour from one end to the other and writes it to the lights gathered by Cache, without
 * their fourth component.
 */
namespace Quarnel;

/// <summary>Changes the colour of a scene's light.</summary>
public sealed class TweenLightColor : WidgetTween
{
    public Vector4 from = Vector4.One, to = Vector4.One;

    [Authored] bool m_includeChildren;
    bool mCached;
    readonly List<Daylight> m_lights = [];

    /// <summary>
    /// Lights added below the node afterwards are not noticed until this runs again.
    /// </summary>
    public void Cache()
    {
        mCached = true;
        m_lights.Clear();
        if (m_includeChildren) m_lights.AddRange(Node.GetAllDown<Daylight>(inactiveToo: true));
        else m_lights.AddRange(Node.GetAll<Daylight>());
    }

    public void SetColor(Vector4 inColor)
    {
        if (!mCached) Cache();
        foreach (var light in m_lights)
        {
            light.key = new(inColor.X, inColor.Y, inColor.Z);
            // Lighting.Current has its own copy of the colour, which only a live light may change.
            if (light.IsLive) Lighting.Current.Key = light.key;
        }
    }

    protected override void OnCreated() => Cache();

    protected override void OnUpdate(float factor, bool isFinished) => SetColor(from + (to - from) * factor);
}
