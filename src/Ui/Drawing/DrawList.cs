using System.Runtime.InteropServices;

namespace Quarnel.Ui;

/// <summary>Consecutive quads that one draw call can take.</summary>
public struct DrawRun
{
    public int First, Count;                    // quads
    public TextureSlots Textures;
    public Material? Material;                  // null = the interface's own shader
    public Vector4 Clip;                        // left, bottom, right, top; only views need it, quads are cut already
    public bool HasClip;
    public Camera? View;                        // drawn here, between the quads, into its rectangle
}

[System.Runtime.CompilerServices.InlineArray(COUNT)]
public struct TextureSlots
{
    public const int COUNT = 8;
    Texture? m_first;
}

/// <summary>All that the interface shows in one frame, in order. Filled by the panels, drawn by the window.</summary>
public sealed partial class DrawList
{
    readonly Composer m_composer = new();
    readonly List<DrawRun> m_runs = [];
    UiCorner[] m_corners = new UiCorner[4 * 1024];

    public static DrawList Current => World.State<DrawList>();

    public int Quads { get; private set; }
    public ReadOnlySpan<UiCorner> Corners => m_corners.AsSpan(0, Quads * 4);
    public ReadOnlySpan<DrawRun> Runs => CollectionsMarshal.AsSpan(m_runs);

    /// <summary>Grows whenever the list is filled anew: an unchanged one need not be uploaded again.</summary>
    public int Version { get; private set; }

    /// <summary>The list as the widgets stand now. The window asks once a frame, just before it draws.</summary>
    public static DrawList Compose()
    {
        var list = Current;
        list.m_composer.Run(list);
        return list;
    }

    /// <summary>Whether a camera has its place in this list and so no turn of its own.</summary>
    public bool Holds(Camera camera)
    {
        foreach (ref readonly var run in Runs) if (ReferenceEquals(run.View, camera)) return true;
        return Root.IsCamera(camera);
    }

    public void Clear()
    {
        Version++;
        Quads = 0;
        m_runs.Clear();
    }

    /// <summary>Room for so many quads in the run added last; the caller fills their corners.</summary>
    public Span<UiCorner> Take(int quads)
    {
        var room = Room(quads * 4);
        Keep(quads * 4);
        return room;
    }

    public void Add(DrawRun run)
    {
        run.First = Quads;
        run.Count = 0;
        m_runs.Add(run);
    }

    ref DrawRun Last => ref CollectionsMarshal.AsSpan(m_runs)[^1];
}
