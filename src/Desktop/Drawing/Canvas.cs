/*
 * Owns the framebuffers of one size: one to draw in, one whose colour can be read as a texture,
 * and two small ones for blur and glow. Begin directs drawing here, End gathers the samples into
 * Picture, and Shrink and then Soften work from that, so they come after End. With fewer than two
 * samples, drawing goes straight into the readable framebuffer and End has nothing to do. The
 * small passes use whatever vertex array the caller has bound.
 */
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>Where one camera draws before its picture is finished: colour and depth, with several samples a pixel if wished.</summary>
sealed unsafe class Canvas
{
    const int SMALL = 4;        // times smaller, for blur and glow
    /// <summary>
    /// The highest mipmap level of a small copy, counted from 0: for 1920 by 1080 the copy has 480
    /// by 270, and level 3 has 60 by 33.
    /// </summary>
    const int SMALL_LEVELS = 3;

    readonly GL m_gl;
    /// <summary>
    /// m_drawn equals m_whole when there is a single sample a pixel; m_samples then stays 0.
    /// </summary>
    readonly uint m_drawn, m_whole, m_depth, m_samples;
    readonly (uint Frame, uint Texture)[] m_smalls;

    public Canvas(GL gl, int width, int height, int samples)
    {
        m_gl = gl;
        // Set before Plain is called, which compares with Width and takes the small sizes from
        // both.
        Width = width;
        Height = height;
        // Keeps the number as asked for, even 1, because Finish.CanvasFor looks for a canvas by
        // that number. Only the local value becomes 0 below.
        Samples = samples;
        (m_whole, Picture) = Plain(width, height);
        m_smalls = [Plain(SmallWidth, SmallHeight), Plain(SmallWidth, SmallHeight)];
        if (samples < 2) samples = 0;       // a plain picture wants plain depths beside it
        m_depth = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, m_depth);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, InternalFormat.DepthComponent24, (uint)width, (uint)height);
        m_drawn = m_whole;
        if (samples > 0)
        {
            m_drawn = gl.GenFramebuffer();
            m_samples = gl.GenRenderbuffer();
            gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, m_samples);
            gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, InternalFormat.Rgba8, (uint)width, (uint)height);
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_drawn);
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, m_samples);
        }
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_drawn);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, m_depth);
    }

    public int Width { get; }
    public int Height { get; }
    public int Samples { get; }
    public uint Picture { get; }
    public uint Small => m_smalls[0].Texture;
    public int IdleFrames { get; set; }

    /// <summary>
    /// At least 1, as a width of 3 would otherwise give a texture of no width.
    /// </summary>
    int SmallWidth => Math.Max(1, Width / SMALL);
    int SmallHeight => Math.Max(1, Height / SMALL);

    public void Begin()
    {
        m_gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_drawn);
        // Needed each time, since the small passes leave a small viewport behind.
        m_gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Brings the samples together into <see cref="Picture"/>.</summary>
    public void End()
    {
        if (m_drawn == m_whole) return;
        m_gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, m_drawn);
        m_gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, m_whole);
        // Only colour is brought over. The depths stay with m_drawn, where the next camera on this
        // canvas can use them. Samples can only be resolved between areas of equal size.
        m_gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void Shrink(GpuProgram smaller)
    {
        Pass(smaller, Picture, m_smalls[0].Frame, new(1f / Width, 1f / Height));
        m_gl.BindTexture(TextureTarget.Texture2D, Small);
        // Renews the smaller levels from the fresh copy; drawing into the texture changes level 0
        // alone.
        m_gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    /// <summary>Softens the small copy, along and then across.</summary>
    public void Soften(GpuProgram blur, float reach)
    {
        // Two passes, since a texture cannot be read while it is drawn to. The second ends in the
        // first small picture, which is the one that Small hands out. Reach counts in small
        // pixels: 2 at a small width of 480 gives steps of 2/480.
        Pass(blur, m_smalls[0].Texture, m_smalls[1].Frame, new(reach / SmallWidth, 0));
        Pass(blur, m_smalls[1].Texture, m_smalls[0].Frame, new(0, reach / SmallHeight));
    }

    public void Free()
    {
        foreach (var (frame, texture) in m_smalls.Append((m_whole, Picture)))
        {
            m_gl.DeleteFramebuffer(frame);
            m_gl.DeleteTexture(texture);
        }
        // Otherwise the loop above has already deleted it.
        if (m_drawn != m_whole) m_gl.DeleteFramebuffer(m_drawn);
        m_gl.DeleteRenderbuffer(m_depth);
        if (m_samples != 0) m_gl.DeleteRenderbuffer(m_samples);
    }

    void Pass(GpuProgram program, uint from, uint to, Vector2 texel)
    {
        m_gl.BindFramebuffer(FramebufferTarget.Framebuffer, to);
        // The viewport has the small size, so the target must be one of m_smalls.
        m_gl.Viewport(0, 0, (uint)SmallWidth, (uint)SmallHeight);
        program.Use();
        program.Set("texel", texel);
        m_gl.ActiveTexture(TextureUnit.Texture0);
        m_gl.BindTexture(TextureTarget.Texture2D, from);
        m_gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    (uint, uint) Plain(int width, int height)
    {
        var frame = m_gl.GenFramebuffer();
        var texture = m_gl.GenTexture();
        m_gl.BindTexture(TextureTarget.Texture2D, texture);
        m_gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        // A width other than the canvas's marks a small copy, which gets mipmaps and a filter that
        // blends between them.
        var isWhole = width == Width;
        var filter = isWhole ? TextureMinFilter.Linear : TextureMinFilter.LinearMipmapLinear;
        // Without this limit, a filter that uses mipmaps would want levels all the way down to one
        // pixel before the texture counts as complete.
        m_gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, isWhole ? 0 : SMALL_LEVELS);
        m_gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)filter);
        m_gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        m_gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        m_gl.GenerateMipmap(TextureTarget.Texture2D);
        m_gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        m_gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
        return (frame, texture);
    }
}
