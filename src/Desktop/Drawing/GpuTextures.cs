/*
 * Keeps an OpenGL texture for each picture that is drawn, and a framebuffer for those that cameras
 * draw into. Bind looks the picture up through Get of the base class, which calls Make on first
 * use; from then on a differing version number sends it to Refresh, which uploads only the changed
 * rectangle. Make and Refresh both end their upload by telling the picture that its changes were
 * taken. Refresh and SetSampling work on whatever texture is bound, so their callers bind first.
 */
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>A picture on the graphics card.</summary>
sealed class GpuTexture
{
    /// <summary>
    /// Framebuffer stays 0 until SurfaceOf needs one; OpenGL doesn't hand out 0 as a generated
    /// name.
    /// </summary>
    public uint Id, Framebuffer;
    /// <summary>
    /// The picture's version at the last upload, compared only for being different.
    /// </summary>
    public int Version;
}

/// <summary>Uploads pictures when they are first drawn and again where they changed.</summary>
sealed unsafe class GpuTextures : GpuStore<Texture, GpuTexture>
{
    readonly GL m_gl;
    /// <summary>
    /// Held by this field, since the store itself knows its pictures only weakly.
    /// </summary>
    readonly Texture m_white = new(1, 1, TextureFormat.Rgba8, [255, 255, 255, 255]);

    public GpuTextures(GL gl)
    {
        m_gl = gl;
        // Rows lie in the arrays without padding. With OpenGL's usual alignment of 4, a one-byte
        // picture 3 pixels wide would be read as 4 bytes a row.
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
    }

    /// <summary>A missing picture is white.</summary>
    public void Bind(int unit, Texture? texture)
    {
        var shown = texture.OrNone() ?? m_white;
        // The unit is chosen before Get, because Make binds the new texture as well and would
        // otherwise disturb another unit.
        m_gl.ActiveTexture(TextureUnit.Texture0 + unit);
        var held = Get(shown);
        m_gl.BindTexture(TextureTarget.Texture2D, held.Id);
        // Comes after the binding, which Refresh relies on. What was just made carries the current
        // version and skips this.
        if (held.Version != shown.Version) Refresh(shown, held);
    }

    /// <summary>Lets cameras draw into the picture; its rows run from the top, as in every other.</summary>
    public Surface SurfaceOf(RenderTexture texture)
    {
        var held = Get(texture);
        if (held.Framebuffer == 0)
        {
            // Made once and left bound, on this path only, so a caller can't tell from this method
            // which framebuffer is bound.
            held.Framebuffer = m_gl.GenFramebuffer();
            m_gl.BindFramebuffer(FramebufferTarget.Framebuffer, held.Framebuffer);
            m_gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, held.Id, 0);
        }
        return new(held.Framebuffer, texture.Width, texture.Height, RowsFromTop: true);
    }

    protected override GpuTexture Make(Texture texture)
    {
        var held = new GpuTexture { Id = m_gl.GenTexture(), Version = texture.Version };
        m_gl.BindTexture(TextureTarget.Texture2D, held.Id);
        var (inside, order, type) = FormatOf(texture.Format);
        // Without pixels the pointer is null, and the call merely reserves storage of this size.
        fixed (byte* pixels = texture.Pixels)
            m_gl.TexImage2D(TextureTarget.Texture2D, 0, inside, (uint)texture.Width, (uint)texture.Height, 0, order, type, pixels);
        texture.Taken();
        // The length is noted now, because ReadBack later needs an array of the same size to fill
        // from the card.
        if (texture is { IsOnlyShown: true, Pixels.Length: var length }) texture.LetGo(() => ReadBack(texture, held, length));
        if (texture.HasLevels) m_gl.GenerateMipmap(TextureTarget.Texture2D);
        SetSampling(texture);
        return held;
    }

    protected override void Free(GpuTexture held)
    {
        m_gl.DeleteTexture(held.Id);
        if (held.Framebuffer != 0) m_gl.DeleteFramebuffer(held.Framebuffer);
    }

    void Refresh(Texture texture, GpuTexture held)
    {
        // Noted before the early return, so that a picture without pixels doesn't come here again
        // at each Bind.
        held.Version = texture.Version;
        if (texture.Pixels is not { } bytes) return;
        var (left, top, right, bottom) = texture.Changed;
        if (right == 0) (left, top, right, bottom) = (0, 0, texture.Width, texture.Height);     // another window took the changes
        var (_, order, type) = FormatOf(texture.Format);
        // Bytes a pixel, found from the array: 128 bytes for 4 by 4 pixels make 8.
        var pixel = bytes.Length / (texture.Width * texture.Height);
        // The source rows are as wide as the whole picture, not as the rectangle. At width 100 and
        // 4 bytes a pixel, a rectangle from left 10, top 2 starts at byte (2 * 100 + 10) * 4 =
        // 840, and each further row lies 400 bytes on.
        m_gl.PixelStore(PixelStoreParameter.UnpackRowLength, texture.Width);
        fixed (byte* first = &bytes[(top * texture.Width + left) * pixel])
            m_gl.TexSubImage2D(TextureTarget.Texture2D, 0, left, top, (uint)(right - left), (uint)(bottom - top), order, type, first);
        // Left in place, this width would be taken as the row length of later uploads too.
        m_gl.PixelStore(PixelStoreParameter.UnpackRowLength, 0);
        if (texture.HasLevels) m_gl.GenerateMipmap(TextureTarget.Texture2D);
        texture.Taken();
    }

    /// <summary>
    /// OpenGL isn't told the array's size, so length must cover the whole picture in its format.
    /// The texture stays bound to the active unit.
    /// </summary>
    byte[] ReadBack(Texture texture, GpuTexture held, int length)
    {
        var (_, order, type) = FormatOf(texture.Format);
        var bytes = new byte[length];
        m_gl.BindTexture(TextureTarget.Texture2D, held.Id);
        fixed (byte* pixels = bytes) m_gl.GetTexImage(TextureTarget.Texture2D, 0, order, type, pixels);
        return bytes;
    }

    void SetSampling(Texture texture)
    {
        // The mipmap filters are chosen only where levels exist; without them the texture would be
        // incomplete and could not be sampled.
        var far = (texture.Smooth, texture.HasLevels) switch
        {
            (true, true) => TextureMinFilter.LinearMipmapLinear,
            (true, false) => TextureMinFilter.Linear,
            (false, true) => TextureMinFilter.NearestMipmapNearest,
            _ => TextureMinFilter.Nearest,
        };
        var near = texture.Smooth ? TextureMagFilter.Linear : TextureMagFilter.Nearest;
        var edge = texture.Repeats ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge;
        m_gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)far);
        m_gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)near);
        m_gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)edge);
        m_gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)edge);
    }

    /// <summary>
    /// A format that isn't listed is treated as four bytes a pixel.
    /// </summary>
    static (InternalFormat, PixelFormat, PixelType) FormatOf(TextureFormat format) => format switch
    {
        TextureFormat.R8 => (InternalFormat.R8, PixelFormat.Red, PixelType.UnsignedByte),
        TextureFormat.Rgba16 => (InternalFormat.Rgba16, PixelFormat.Rgba, PixelType.UnsignedShort),
        TextureFormat.Rgba32F => (InternalFormat.Rgba32f, PixelFormat.Rgba, PixelType.Float),
        _ => (InternalFormat.Rgba8, PixelFormat.Rgba, PixelType.UnsignedByte),
    };
}
