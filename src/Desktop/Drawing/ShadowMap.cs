/*
 * Owns a depth texture and the framebuffer that draws into it. Shadow casters are drawn between
 * Begin and End, after which the texture is bound for the shaders to compare against; a picture
 * without shadows calls Bind alone. End restores the culling but neither framebuffer nor viewport,
 * which the next drawing must set for itself.
 */
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>Depths as the key light sees them.</summary>
sealed unsafe class ShadowMap(GL gl)
{
    readonly uint m_frame = gl.GenFramebuffer();
    readonly uint m_depths = gl.GenTexture();
    /// <summary>
    /// 0 means that the texture has no storage yet.
    /// </summary>
    int m_size;

    public void Begin(int size)
    {
        if (size != m_size) Resize(size);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_frame);
        gl.Viewport(0, 0, (uint)size, (uint)size);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        gl.CullFace(TriangleFace.Front);     // backs throw the shadow, so that lit faces don't darken themselves
    }

    public void End()
    {
        // Culling is state of the whole context; left on front, it would hide the fronts of what
        // is drawn next.
        gl.CullFace(TriangleFace.Back);
        Bind();
    }

    /// <summary>Also without shadows: the shaders want a depth picture there.</summary>
    public void Bind()
    {
        // One texel is enough to be bound. Resize leaves m_frame bound, so the next target must be
        // bound after this call.
        if (m_size == 0) Resize(1);
        gl.ActiveTexture(TextureUnit.Texture0 + GpuProgram.UnitOf("shadows"));
        gl.BindTexture(TextureTarget.Texture2D, m_depths);
    }

    void Resize(int size)
    {
        m_size = size;
        gl.BindTexture(TextureTarget.Texture2D, m_depths);
        // Null reserves storage without filling it; Begin clears it before drawing.
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)size, (uint)size, 0, PixelFormat.DepthComponent, PixelType.Float, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        // Sampling then yields the result of a comparison, not the depth: it passes where the
        // depth asked about is at most the stored one. Linear filtering can blend neighbouring
        // results.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareFunc, (int)DepthFunction.Lequal);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_frame);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, m_depths, 0);
        // There is no colour attachment, so drawing and reading of colours are switched off;
        // OpenGL may otherwise call the framebuffer incomplete.
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }
}
