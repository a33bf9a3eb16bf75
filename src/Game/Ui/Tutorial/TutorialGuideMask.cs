namespace Quarnel;

/// <summary>Darkens the screen but for a spotlight that closes in on what the lesson points at.</summary>
public sealed class TutorialGuideMask : Component
{
    const float WIDE_OPEN = 10, START_DELAY = 0.1f;

    static readonly int RATIO = Material.IdOf("_WHRatio"), CENTRE = Material.IdOf("_Center"), FOCUS = Material.IdOf("_Focus"),
        ELLIPSE = Material.IdOf("_Ellipse"), SOFTNESS = Material.IdOf("_SoftNess");

    public Picture? targetBg;
    public float maskScale = 1.2f, softNess = 0.01f, FocusTime = 1;

    Vector3 m_pos;
    Vector2 m_size, m_ground;
    float m_diameter, m_current, m_timer;
    bool m_play;

    /// <summary>Changes with the window.</summary>
    Vector2 Ground => targetBg == null ? default : new(targetBg.Width, targetBg.Height);

    Material? Light
    {
        get
        {
            if (targetBg == null) return null;
            targetBg.MainTexture ??= new Texture(1, 1, pixels: [255, 255, 255, 255]);
            return targetBg.Material ??= new(new Shader(Shader.SPOTLIGHT));
        }
    }

    public void ClearMask()
    {
        if (Light is { } light)
        {
            light.Set(RATIO, 1);
            light.Set(CENTRE, Vector4.Zero);
            light.Set(FOCUS, Vector4.Zero);
            light.Set(ELLIPSE, WIDE_OPEN);
            light.Set(SOFTNESS, softNess);
        }
        m_play = false;
        m_diameter = m_current = m_timer = 0;
    }

    /// <param name="pos">In canvas units round the middle of the screen.</param>
    public void SetTutorialMask(Vector3 pos, Vector2 size)
    {
        if (pos == m_pos && size == m_size) return;
        m_pos = pos;
        m_size = size;
        m_play = false;
        if (Light is not { } light) return;
        if (size.X <= 0 || size.Y <= 0)
        {
            ClearMask();
            targetBg!.Node.Active = false;
            return;
        }
        Measure(light);
        m_current = WIDE_OPEN;
        m_timer = 0;
        light.Set(ELLIPSE, WIDE_OPEN);
        light.Set(SOFTNESS, softNess);
        targetBg!.Node.Active = true;
        CancelCalls(nameof(DoPlay));
        Call(nameof(DoPlay), START_DELAY);
    }

    /// <summary>Moves the spotlight. It goes out while its target is off the screen.</summary>
    public void SetPos(Vector3 pos)
    {
        if (pos == m_pos || Light is not { } light) return;
        m_pos = pos;
        var at = OnWidget(pos);
        var isOnScreen = at is { X: >= 0 and <= 1, Y: >= 0 and <= 1 };
        if (isOnScreen) light.Set(CENTRE, new Vector4(at, 0, 0));
        targetBg!.Node.Active = isOnScreen && m_size is { X: > 0, Y: > 0 };
    }

    public void DoPlay() => m_play = true;

    protected override void OnCreated() => ClearMask();

    protected override void OnFrame()
    {
        if (Ground != m_ground && m_size is { X: > 0, Y: > 0 } && Light is { } light)
        {
            Measure(light);
            if (m_timer >= FocusTime) light.Set(ELLIPSE, m_diameter);
        }
        if (!m_play) return;
        if (m_timer >= FocusTime)
        {
            m_play = false;
            return;
        }
        m_timer = Math.Min(FocusTime, m_timer + Clock.RealDelta);
        m_current = float.Lerp(m_current, m_diameter, m_timer / FocusTime);
        Light?.Set(ELLIPSE, m_current);
    }

    /// <summary>Tells the light its place and shape, which are shares of the window's.</summary>
    void Measure(Material light)
    {
        m_ground = Ground;
        var share = m_size / m_ground;
        var longer = Math.Max(share.X, share.Y);
        m_diameter = longer * longer * maskScale;
        light.Set(RATIO, m_ground.X / m_ground.Y);
        light.Set(CENTRE, new Vector4(OnWidget(m_pos), 0, 0));
        light.Set(FOCUS, new Vector4(Math.Max(0, share.X - share.Y), Math.Max(0, share.Y - share.X), 0, 0));
    }

    Vector2 OnWidget(Vector3 pos) => new(pos.X / targetBg!.Width + 0.5f, pos.Y / targetBg.Height + 0.5f);
}
