using System.Collections.Immutable;
using Quarnel.Ui;
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>Draws the World of this thread: its cameras by depth, then the interface.</summary>
public sealed unsafe class WorldDrawing : IPainter
{
    static readonly ImmutableArray<string> SOFTWARE = ["llvmpipe", "softpipe", "Software", "SwiftShader", "Microsoft Basic Render"];

    readonly GL m_gl;
    readonly GpuTextures m_textures;
    readonly CameraDrawing m_cameras;
    readonly UiDrawing m_ui;
    readonly List<Camera> m_views = [];
    readonly Action<Camera, Surface> m_drawView;

    internal WorldDrawing(GL gl)
    {
        m_gl = gl;
        m_textures = new(gl);
        m_cameras = new(gl, m_textures);
        IsSoftware = SOFTWARE.Any(gl.GetStringS(StringName.Renderer).Contains);
        m_ui = new(gl, m_textures);
        m_drawView = (camera, surface) => Draw(camera, surface, Effort.Wished);
    }

    /// <summary>Draw calls of the last picture.</summary>
    public int Calls => m_cameras.Calls + m_ui.Calls;

    /// <summary>Of the last picture's models, with those drawn for their shadows.</summary>
    public int Triangles => m_cameras.Triangles;

    /// <summary>There is no graphics card: the processors draw.</summary>
    public bool IsSoftware { get; }

    /// <summary>The scene on the screen is drawn with fewer pixels, plainer shadows and no glow, whatever quality is wished.</summary>
    public bool IsFrugal { get => m_ui.IsFrugal; set => m_ui.IsFrugal = value; }

    /// <summary>The interface covers all, so cameras draw nothing on the screen.</summary>
    public bool IsSceneHidden { get; set; }

    /// <summary>Brings a little more of the scene to the graphics card, so that its first picture need not bring all.</summary>
    public void SendAhead() => m_cameras.SendAhead();

    internal void Draw(Surface surface)
    {
        Begin();
        Clear(surface);
        var ui = DrawList.Compose();
        Sort(ui);
        var onScreen = IsFrugal ? Effort.Frugal(surface) : Effort.Wished;
        foreach (var camera in m_views)
            if (camera.Target != null) Draw(camera, surface, camera.Blur > 0 ? onScreen.Blurred : Effort.Wished);
            else if (!IsSceneHidden) Draw(camera, surface, onScreen);
        if (Root.IsSeen) m_ui.Draw(ui, surface, m_drawView);
    }

    public byte[] Paint(Camera camera, int width, int height)
    {
        Begin();
        var (target, area) = (camera.Target, camera.Area);
        var picture = new RenderTexture(width, height);
        (camera.Target, camera.Area) = (picture, new(0, 0, 1, 1));
        Draw(camera, default, Effort.Wished);
        (camera.Target, camera.Area) = (target, area);
        return Take(picture);
    }

    public byte[] PaintAll(int width, int height)
    {
        var picture = new RenderTexture(width, height);
        Draw(m_textures.SurfaceOf(picture));
        return Take(picture);
    }

    void Draw(Camera camera, Surface surface, Effort effort)
    {
        camera.Node.Send("OnBeforeRender");
        m_cameras.Draw(camera, camera.Target.OrNone() is { } target ? m_textures.SurfaceOf(target) : surface, effort);
        camera.Node.Send("OnAfterRender");
    }

    /// <summary>Lets go of what earlier pictures needed.</summary>
    void Begin()
    {
        m_textures.Sweep();
        m_cameras.BeginPicture();
    }

    void Clear(Surface surface)
    {
        m_gl.BindFramebuffer(FramebufferTarget.Framebuffer, surface.Framebuffer);
        m_gl.Disable(EnableCap.ScissorTest);
        m_gl.ClearColor(0, 0, 0, 1);
        m_gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    /// <summary>Those that draw into pictures come first, since others may show them; the interface's own wait for their place in it.</summary>
    void Sort(DrawList ui)
    {
        m_views.Clear();
        var all = Camera.All;
        for (var i = 0; i < all.Count; i++) if (!ui.Holds(all[i])) m_views.Add(all[i]);
        for (var i = 1; i < m_views.Count; i++)
            for (var k = i; k > 0 && IsBefore(m_views[k], m_views[k - 1]); k--) (m_views[k], m_views[k - 1]) = (m_views[k - 1], m_views[k]);
    }

    static bool IsBefore(Camera one, Camera other) =>
        (one.Target != null) == (other.Target != null) ? one.Depth < other.Depth : one.Target != null;

    /// <summary>Reads the picture back, straight alpha, and drops it.</summary>
    byte[] Take(RenderTexture picture)
    {
        var pixels = new byte[picture.Width * picture.Height * 4];
        m_gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_textures.SurfaceOf(picture).Framebuffer);
        fixed (byte* first = pixels) m_gl.ReadPixels(0, 0, (uint)picture.Width, (uint)picture.Height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        for (var i = 0; i < pixels.Length; i += 4)
            if (pixels[i + 3] is > 0 and < 255 and var alpha)
                for (var c = i; c < i + 3; c++) pixels[c] = (byte)Math.Min(255, pixels[c] * 255 / alpha);
        Node.DestroyNow(picture);
        return pixels;
    }
}
