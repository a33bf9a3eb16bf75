namespace Quarnel.Engine;

public enum WrapMode : byte { Once, Loop, PingPong }

/// <summary>A baked movement as a row of stiff meshes, one a frame. Each is made when it is first shown and shared by all who play it.</summary>
public sealed class MeshAnimation : Asset
{
    sealed class Shared { public int FrameGenerateInterval = 1; }

    readonly Mesh?[] m_frames;
    readonly int m_firstRow;

    /// <param name="body">A mesh with baked movements.</param>
    /// <param name="clip">The name of one of them.</param>
    public MeshAnimation(Mesh body, string clip)
    {
        Body = body;
        Clip = Array.Find(body.Motion?.Clips ?? [], baked => baked.Name == clip)
            ?? throw new ArgumentException($"{body.Name} has no movement \"{clip}\".");
        Name = clip;
        Wrap = Clip.Loops ? WrapMode.Loop : WrapMode.Once;
        m_firstRow = FramesIn(Clip.Begin);
        var steps = FramesIn(Clip.End - Clip.Begin);
        m_frames = new Mesh?[Math.Max(1, Clip.Loops ? steps : steps + 1)];       // the last pose of a loop is its first
    }

    /// <summary>Above 1 only every so many frames are made and stand for those between, which saves memory.</summary>
    public static int FrameGenerateInterval
    {
        get => World.State<Shared>().FrameGenerateInterval;
        set => World.State<Shared>().FrameGenerateInterval = Math.Max(1, value);
    }

    public Mesh Body { get; }
    public BakedClip Clip { get; }
    public int Frames => m_frames.Length;
    public float PlaybackSpeed { get; init; } = 1;
    public WrapMode Wrap { get; init; }

    public Mesh Frame(int frame)
    {
        frame -= frame % FrameGenerateInterval;
        return m_frames[frame] ??= Generate(m_firstRow + frame);
    }

    /// <summary>Sends the receiver what happens in one frame.</summary>
    public void FireEvents(Node receiver, int frame)
    {
        foreach (var e in Clip.Events) if (Math.Min(FramesIn(e.Time), Frames - 1) == frame) receiver.Send(e.Name, e.Text);
    }

    protected override void OnDestroyed()
    {
        foreach (var mesh in m_frames) Node.Destroy(mesh);
    }

    int FramesIn(float seconds) => (int)MathF.Round(seconds * Body.Motion!.FrameRate);

    Mesh Generate(int row)
    {
        var corners = Body.Corners.ToArray();
        for (var i = 0; i < corners.Length; i++) (corners[i].Place, corners[i].Normal) = Body.Motion!.Read(row, i);
        return new(corners, Body.Indices) { Name = $"{Name} {row - m_firstRow}" };
    }
}
