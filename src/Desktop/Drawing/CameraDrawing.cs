/*
 * Renders one camera at a time with OpenGL: things are gathered, their data uploaded, and shadows,
 * background, solid and see-through things drawn into an off-screen canvas, which the finish then
 * brings onto the surface. BeginPicture comes before the cameras of a picture, because it resets
 * the counters and lets unused canvases age; Draw follows for each camera. The scenery object
 * holds the lists for the current camera, and the drawers read them, so gathering, uploading and
 * drawing must stay in this order.
 */
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>Draws what one camera sees: shadows, sky, solid things, see-through things, and the finish over it.</summary>
sealed unsafe class CameraDrawing
{
    readonly GL m_gl;
    readonly Scenery m_scenery;
    readonly MeshDrawing m_meshes;
    readonly ClearDrawing m_clear;
    readonly ShadowMap m_shadows;
    readonly Finish m_finish;
    readonly GpuProgram m_sky;
    readonly uint m_block, m_noArray;

    public CameraDrawing(GL gl, GpuTextures textures)
    {
        m_gl = gl;
        m_scenery = new(gl);
        m_meshes = new(gl, textures);
        m_clear = new(gl, textures, m_meshes);
        m_shadows = new(gl);
        m_finish = new(gl);
        m_sky = new(gl, "full.vert", "sky.frag");
        // Stays without any attributes: the full-screen triangle gets no buffers, but OpenGL still
        // wants a vertex array bound for it.
        m_noArray = gl.GenVertexArray();
        m_block = gl.GenBuffer();
    }

    public int Calls => m_meshes.Calls;
    public int Triangles => m_meshes.Triangles;

    /// <summary>Before the first camera of a picture.</summary>
    public void BeginPicture()
    {
        m_meshes.Calls = 0;
        m_meshes.Triangles = 0;
        m_meshes.Sweep();
        m_scenery.Forget();
        m_finish.Sweep();
    }

    public void Draw(Camera camera, Surface surface, Effort effort)
    {
        if (camera.PixelSize is not { X: >= 1, Y: >= 1 }) return;
        m_scenery.Gather(camera, new(camera.View * camera.Projection));
        // Skipped only where the camera would leave the surface unchanged. A camera with an opaque
        // background or an overlay goes on even when it sees nothing.
        if (Finish.LetsThrough(camera) && camera.Overlay.W == 0 && m_scenery.IsEmpty && Engine.Draw.Orders.Length == 0) return;
        var sun = FitSun(camera, effort);
        if (sun.Texel > 0) m_scenery.GatherShadows(new(sun.View));
        Upload(camera, sun);

        m_gl.Enable(EnableCap.DepthTest);
        m_gl.Enable(EnableCap.CullFace);
        m_gl.Disable(EnableCap.Blend);
        m_gl.Disable(EnableCap.ScissorTest);
        var canvas = m_finish.CanvasFor(camera, surface, effort);       // before the shadow map is bound: a new canvas binds its own pictures
        DrawShadows(sun, effort.ShadowSize);
        canvas.Begin();
        Clear(camera);
        m_meshes.Draw(m_scenery.Solid);
        DrawClear();
        canvas.End();
        // The finish and the canvas's small passes draw three corners without binding an array of
        // their own, so they rely on this one.
        m_gl.BindVertexArray(m_noArray);
        m_finish.Draw(canvas, camera, surface, effort.Glow);
    }

    public void SendAhead() => m_meshes.SendAhead();

    public static Lighting LightOf(Camera camera) => camera.Light ?? Lighting.Current;

    SunView FitSun(Camera camera, Effort effort) =>
        effort.ShadowSize > 0 && !m_scenery.CasterBounds.IsNone
            ? SunView.Fit(camera, LightOf(camera).KeyFrom, m_scenery.CasterBounds, effort.ShadowDistance, effort.ShadowSize)
            : SunView.None;

    void Upload(Camera camera, SunView sun)
    {
        m_meshes.Begin();
        m_meshes.Take(m_scenery.Solid);
        m_meshes.Take(m_scenery.OnGround);
        m_meshes.Take(m_scenery.Shadows);
        // Adds its mesh copies to m_meshes too, so it must come before the upload on the next
        // line.
        m_clear.Take(m_scenery, camera);
        m_meshes.Upload(m_scenery.Poses);
        m_clear.Upload();
        var scene = new SceneBlock(camera, LightOf(camera), sun);
        // Binding point 0 is the one that GpuProgram gives to each program's "Scene" block.
        m_gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, m_block);
        m_gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(SceneBlock), &scene, BufferUsageARB.StreamDraw);
    }

    void DrawShadows(SunView sun, int size)
    {
        if (sun.Texel == 0)
        {
            m_shadows.Bind();
            return;
        }
        m_shadows.Begin(size);
        m_meshes.Draw(m_scenery.Shadows, isShadow: true);
        m_shadows.End();
    }

    void Clear(Camera camera)
    {
        // Colour is multiplied by its alpha to suit the blending with One and OneMinusSrcAlpha:
        // full red at alpha 0.25 is stored as (0.25, 0, 0, 0.25).
        var colour = camera.Clear == ClearMode.Colour ? camera.Background : default;
        m_gl.ClearColor(colour.X * colour.W, colour.Y * colour.W, colour.Z * colour.W, colour.W);
        // ClearMode.Nothing still clears the colour but keeps the depths that an earlier camera
        // left in the same canvas.
        m_gl.Clear(ClearBufferMask.ColorBufferBit | (camera.Clear == ClearMode.Nothing ? 0 : ClearBufferMask.DepthBufferBit));
        if (camera.Clear != ClearMode.Sky) return;
        // Without the depth test no depth is written either, so the sky stays behind whatever is
        // drawn next.
        m_gl.Disable(EnableCap.DepthTest);
        Matrix4x4.Invert(camera.View * camera.Projection, out var back);
        m_sky.Use();
        m_sky.Set("back", back);
        m_gl.BindVertexArray(m_noArray);
        m_gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        m_gl.Enable(EnableCap.DepthTest);
    }

    void DrawClear()
    {
        m_gl.Enable(EnableCap.Blend);
        m_gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        // See-through things are hidden by solid ones but do not hide each other. The mask must be
        // set back, since clearing the depths obeys it as well.
        m_gl.DepthMask(false);
        m_gl.Disable(EnableCap.CullFace);
        m_meshes.Draw(m_scenery.OnGround);
        m_clear.DrawAll();
        m_gl.DepthMask(true);
    }
}
