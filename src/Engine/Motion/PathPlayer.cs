namespace Quarnel.Engine;

public enum PathFacing : byte
{
    /// <summary>As the path's points are turned.</summary>
    AsPoints,
    Ahead,
    Back,
    /// <summary>The path does not turn it.</summary>
    Own,
}

/// <summary>Something that happens when a player passes a place on its path.</summary>
public readonly record struct PathEvent(float Share, string Name);

/// <summary>Moves a node along the path beside it.</summary>
public sealed class PathPlayer : Component, IMover
{
    public Node? Target;
    public float Speed = 1;                 // metres a second
    public bool IsReversed;

    /// <summary>Comes to rest at the end. It takes as long as without, so it begins twice as fast.</summary>
    public bool Lands;

    public PathFacing Facing;
    public PathEvent[] Events = [];

    float m_share;

    public event Action? Finished;
    public event Action<string>? Passed;

    static Phase IMover.Phase => Phase.CameraPaths;

    public CameraPath? Path => Node.Get<CameraPath>();
    public bool IsPlaying { get; private set; }

    /// <summary>How much of the path lies behind: 0 at its start, 1 at its end, also when played in reverse.</summary>
    public float Share => m_share;

    public void Play() => IsPlaying = true;

    public void Stop() => IsPlaying = false;

    /// <summary>Puts the target there, without events.</summary>
    public void Seek(float share)
    {
        m_share = Math.Clamp(share, 0, 1);
        Place();
    }

    protected internal override void OnCreated() => Movers<PathPlayer>.Add(this);

    void IMover.Move(float delta)
    {
        if (!IsPlaying || Path is not { Points.Count: > 0 } path) return;
        var before = m_share;
        var step = path.Length > 0 ? Speed * delta / path.Length : 1;
        var ahead = LeftAfter(step, IsReversed ? before : 1 - before);
        m_share = IsReversed ? ahead : 1 - ahead;
        Place();
        Pass(before, m_share);
        if (m_share != (IsReversed ? 0 : 1)) return;
        IsPlaying = false;
        Finished?.Invoke();
    }

    float LeftAfter(float step, float left)
    {
        if (!Lands) return Math.Max(left - step, 0);
        var root = Math.Max(MathF.Sqrt(left) - step, 0);
        return root * root;
    }

    void Place()
    {
        if (Target == null || Path is not { Points.Count: > 0 } path) return;
        Target.Position = path.Position(m_share);
        if (Facing == PathFacing.AsPoints) Target.Rotation = path.Rotation(m_share);
        else if (Facing != PathFacing.Own) Target.LookAt(Target.Position + path.Direction(m_share) * (Facing == PathFacing.Ahead ? 1 : -1));
        if (Target.Get<Camera>() is { } camera) camera.FieldOfView = path.FieldOfView(m_share);
    }

    void Pass(float from, float to)
    {
        foreach (var e in Events) if (IsPassed(e.Share, from, to)) Passed?.Invoke(e.Name);
    }

    /// <summary>What lies where the step begins was passed by the step before, unless the path begins there.</summary>
    static bool IsPassed(float share, float from, float to) => share == from
        ? from is 0 or 1 && from != to
        : Math.Min(from, to) <= share && share <= Math.Max(from, to);
}
