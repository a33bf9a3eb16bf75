/*
 * Lends out canvases by size and sample count, and draws a finished one onto its surface.
 * CanvasFor comes before the scene is drawn, and Draw after the canvas has gathered its samples.
 * Draw makes the small copies only if glow or blur needs them, then fills the camera's area with
 * one triangle. Sweep runs once a picture and frees canvases that have not been asked for lately.
 */
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>Brings a camera's picture onto the surface it is meant for, with blur, glow and the last touch of colour.</summary>
sealed class Finish(GL gl)
{
    const int FREED_AFTER = 3;     // pictures: while a window is resized, each one has another size

    readonly List<Canvas> m_canvases = [];
    readonly GpuProgram m_smaller = new(gl, "full.vert", "smaller.frag");
    readonly GpuProgram m_blur = new(gl, "full.vert", "blur.frag");
    readonly GpuProgram m_finish = new(gl, "full.vert", "finish.frag");
    readonly GpuProgram m_plainFinish = new(gl, "full.vert", "finish.frag", "PLAIN");
    readonly int m_mostSamples = gl.GetInteger(GLEnum.MaxSamples);

    /// <summary>Cameras of one size share a canvas, so that one without clearing finds the depths of the one before.</summary>
    public Canvas CanvasFor(Camera camera, Surface surface, Effort effort)
    {
        var (_, _, width, height) = AreaOf(camera, surface);
        // Rounded up, so a positive scale never gives zero: 101 pixels at a scale of 0.5 become
        // 51.
        width = (int)MathF.Ceiling(width * effort.Scale);
        height = (int)MathF.Ceiling(height * effort.Scale);
        var samples = Math.Min(effort.Samples, m_mostSamples);
        foreach (var known in m_canvases)
            if (known.Width == width && known.Height == height && known.Samples == samples)
            {
                // Starts the count towards Sweep afresh.
                known.IdleFrames = 0;
                return known;
            }
        var made = new Canvas(gl, width, height, samples);
        m_canvases.Add(made);
        return made;
    }

    public void Draw(Canvas canvas, Camera camera, Surface surface, bool mayGlow)
    {
        var isWhole = camera.Clear == ClearMode.Sky;
        var light = CameraDrawing.LightOf(camera);
        // Glow and vignette belong only to cameras that clear with the sky; one laid over them
        // adds neither.
        var glow = isWhole && mayGlow ? light.Glow : 0;
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        var isPlain = glow <= 0 && camera.Blur <= 0;
        // Both glow and blur read the small copy, and Soften works on what Shrink has just put
        // there.
        if (!isPlain) canvas.Shrink(m_smaller);
        if (camera.Blur > 0) canvas.Soften(m_blur, camera.Blur);

        var (left, bottom, width, height) = AreaOf(camera, surface);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, surface.Framebuffer);
        // OpenGL counts rows from the bottom. For a surface that counts from the top, the area is
        // mirrored: height 300 at bottom 100 of 1000 rows starts at 600.
        gl.Viewport(left, surface.RowsFromTop ? surface.Height - bottom - height : bottom, (uint)width, (uint)height);
        // The blend function is the one that CameraDrawing set for see-through things, and it
        // suits colours already multiplied by alpha.
        if (LetsThrough(camera)) gl.Enable(EnableCap.Blend);
        var finish = isPlain ? m_plainFinish : m_finish;
        finish.Use();
        finish.Set("overlay", camera.Overlay);
        var vignette = isWhole ? light.Vignette : 0;
        // In order: blur, glow, vignette and whether rows run from the top. Blur puts glow at 0,
        // as both use the small picture.
        finish.Set("amount", new Vector4(camera.Blur, camera.Blur > 0 ? 0 : glow, vignette, surface.RowsFromTop ? 1 : 0));
        Bind("picture", canvas.Picture);
        Bind("small", canvas.Small);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    /// <summary>Frees canvases of sizes that are no longer drawn.</summary>
    public void Sweep()
    {
        // Backwards, so that removing one does not shift those still to be visited. A canvas last
        // used in picture 10 reaches 4 and is freed at the start of picture 14.
        for (var i = m_canvases.Count - 1; i >= 0; i--)
            if (++m_canvases[i].IdleFrames > FREED_AFTER)
            {
                m_canvases[i].Free();
                m_canvases.RemoveAt(i);
            }
    }

    /// <summary>Whether what was drawn before shows where this camera saw nothing.</summary>
    public static bool LetsThrough(Camera camera) =>
        camera.Clear is ClearMode.Depth or ClearMode.Nothing || camera.Clear == ClearMode.Colour && camera.Background.W < 1 && camera.Target == null;

    /// <summary>
    /// Rounds the edges and not the size, so that neighbouring areas meet without a gap: halves of
    /// 101 pixels become 50 and 51. Each side is at least 1.
    /// </summary>
    static (int Left, int Bottom, int Width, int Height) AreaOf(Camera camera, Surface surface)
    {
        var area = camera.Area;
        var left = (int)MathF.Round(area.X * surface.Width);
        var right = (int)MathF.Round((area.X + area.Z) * surface.Width);
        var bottom = (int)MathF.Round(area.Y * surface.Height);
        var top = (int)MathF.Round((area.Y + area.W) * surface.Height);
        return (left, bottom, Math.Max(1, right - left), Math.Max(1, top - bottom));
    }

    void Bind(string sampler, uint texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + GpuProgram.UnitOf(sampler));
        gl.BindTexture(TextureTarget.Texture2D, texture);
    }
}
