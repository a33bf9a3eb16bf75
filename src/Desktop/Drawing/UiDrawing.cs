/*
 * Puts the corners of a DrawList into one vertex buffer and draws them run by run, in the list's
 * order. Draw uploads when the list or its version has changed, lets Begin set the GL state that
 * runs share, then binds pictures, sets the scissor and picks a program for each run. A run's
 * camera is drawn by a callback that may leave other state behind, so Begin runs again before the
 * next quads.
 */
using Quarnel.Ui;
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>Draws the interface: one buffer for all, one call a run.</summary>
sealed unsafe class UiDrawing
{
    /// <summary>
    /// Indices have 16 bits and a quad has four corners: 16384 quads end at index 16383 * 4 + 3 =
    /// 65535, the last that fits.
    /// </summary>
    const int QUADS_A_CALL = 65536 / 4;

    readonly GL m_gl;
    readonly GpuTextures m_textures;
    readonly GpuProgram m_program;
    readonly UiMaterials m_materials;
    readonly uint m_array, m_corners;
    GpuProgram? m_onePicture;
    DrawList? m_list;
    int m_version;
    uint m_room;        // bytes; a driver has blocks of the same size ready again

    public UiDrawing(GL gl, GpuTextures textures)
    {
        m_gl = gl;
        m_textures = textures;
        m_program = new(gl, "ui.vert", "ui.frag");
        m_materials = new(gl, textures);
        m_array = gl.GenVertexArray();
        // Bound first, because the array records the index buffer and the inputs set below; Begin
        // then needs to bind nothing else.
        gl.BindVertexArray(m_array);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        var indices = new ushort[QUADS_A_CALL * 6];
        ReadOnlySpan<int> triangles = [0, 1, 2, 0, 2, 3];
        // For example i = 7 is the second corner of quad 1: 7 / 6 * 4 + 1 = 5.
        for (var i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + triangles[i % 6]);
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
        m_corners = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_corners);
        Input(0, 2, VertexAttribPointerType.Float, false, 0);
        Input(1, 2, VertexAttribPointerType.Float, false, 8);
        Input(2, 4, VertexAttribPointerType.UnsignedByte, true, 16);
        Input(3, 4, VertexAttribPointerType.UnsignedByte, false, 20);
    }

    public int Calls { get; private set; }

    /// <summary>A processor that draws reads all eight pictures for each pixel, but hardly pays for a call: it gets one picture a call.</summary>
    public bool IsFrugal { get; set; }

    GpuProgram Program => IsFrugal ? m_onePicture ??= new(m_gl, "ui.vert", "ui.frag", "ONE_PICTURE") : m_program;

    /// <summary>Cameras between the quads are drawn by the caller.</summary>
    public void Draw(DrawList list, Surface surface, Action<Camera, Surface> drawView)
    {
        Calls = 0;
        if (list.Runs.Length == 0) return;
        // Both are compared, since two lists may have the same version.
        if (!ReferenceEquals(m_list, list) || m_version != list.Version) Upload(list);
        var isReady = false;
        foreach (ref readonly var run in list.Runs)
        {
            // The view comes before its own run's quads, so they lie over it. A run without quads
            // may still bring a view.
            if (run.View.OrNone() is { IsLive: true } view)
            {
                drawView(view, surface);
                isReady = false;
            }
            if (run.Count == 0) continue;
            if (!isReady) Begin(surface);
            isReady = true;
            Draw(run, surface);
        }
        m_gl.Disable(EnableCap.ScissorTest);
    }

    void Upload(DrawList list)
    {
        m_list = list;
        m_version = list.Version;
        m_gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_corners);
        // Room never shrinks and grows to powers of two: 5000 bytes take 8192.
        m_room = Math.Max(m_room, BitOperations.RoundUpToPowerOf2((uint)(list.Corners.Length * sizeof(UiCorner))));
        // Asking for fresh storage spares a wait for draws that still read the old corners.
        m_gl.BufferData(BufferTargetARB.ArrayBuffer, m_room, null, BufferUsageARB.StreamDraw);
        m_gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, list.Corners);
    }

    void Begin(Surface surface)
    {
        m_gl.BindFramebuffer(FramebufferTarget.Framebuffer, surface.Framebuffer);
        m_gl.Viewport(0, 0, (uint)surface.Width, (uint)surface.Height);
        m_gl.Disable(EnableCap.DepthTest);
        m_gl.Disable(EnableCap.CullFace);
        m_gl.Enable(EnableCap.Blend);
        // Suits colours already multiplied by their alpha.
        m_gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        m_gl.BindVertexArray(m_array);
        Program.Use();
        Program.Set("screen", ScreenOf(surface));
    }

    /// <summary>From pixels of the screen to the surface: scale and shift.</summary>
    static Vector4 ScreenOf(Surface surface)
    {
        var up = surface.RowsFromTop ? -1 : 1;
        // Height 0 lands on -1 and Screen.Height on 1; with rows from the top the two change
        // places.
        return new(2f / Screen.Width, 2f * up / Screen.Height, -1, -up);
    }

    void Draw(in DrawRun run, Surface surface)
    {
        for (var slot = 0; slot < TextureSlots.COUNT; slot++)
            if (slot == 0 || run.Textures[slot] is not null) m_textures.Bind(slot, run.Textures[slot]);
        Clip(run, surface);
        // Must follow the loop above, since a masked material puts its own picture into slot 1.
        var isSpecial = run.Material.OrNone() is { } material && m_materials.Use(material, ScreenOf(surface));
        if (IsFrugal && !isSpecial) DrawByPicture(run);
        else DrawQuads(run.First, run.Count);
        // The next run may come without another Begin, so the shared program has to be back in
        // use.
        if (isSpecial) Program.Use();
    }

    void DrawByPicture(in DrawRun run)
    {
        var corners = m_list!.Corners;
        // Joins neighbours with the same slot and keeps their order, on which blending depends:
        // slots 0, 0, 2, 0 make three calls. A quad's slot is read from its first corner.
        for (int first = run.First, end = run.First + run.Count, next; first < end; first = next)
        {
            var slot = corners[first * 4].Slot;
            for (next = first + 1; next < end && corners[next * 4].Slot == slot;) next++;
            m_textures.Bind(0, run.Textures[slot]);
            DrawQuads(first, next - first);
        }
    }

    void DrawQuads(int first, int count)
    {
        for (var done = 0; done < count; done += QUADS_A_CALL)
        {
            var indices = (uint)Math.Min(count - done, QUADS_A_CALL) * 6;
            // The base is added to each index, so the same indices serve any stretch: 20000 quads
            // go as 16384 and 3616.
            m_gl.DrawElementsBaseVertex(PrimitiveType.Triangles, indices, DrawElementsType.UnsignedShort, null, (first + done) * 4);
            Calls++;
        }
    }

    void Clip(in DrawRun run, Surface surface)
    {
        if (!run.HasClip)
        {
            m_gl.Disable(EnableCap.ScissorTest);
            return;
        }
        var scale = new Vector2((float)surface.Width / Screen.Width, (float)surface.Height / Screen.Height);
        var (left, right) = ((int)MathF.Round(run.Clip.X * scale.X), (int)MathF.Round(run.Clip.Z * scale.X));
        var (low, high) = ((int)MathF.Round(run.Clip.Y * scale.Y), (int)MathF.Round(run.Clip.W * scale.Y));
        m_gl.Enable(EnableCap.ScissorTest);
        // GL counts from the bottom row and refuses negative sizes. With rows from the top, a clip
        // from 100 to 200 on a height of 600 starts at 400.
        m_gl.Scissor(left, surface.RowsFromTop ? surface.Height - high : low, (uint)Math.Max(0, right - left), (uint)Math.Max(0, high - low));
    }

    /// <summary>
    /// Reads from the buffer bound at the time, so m_corners must be bound. With isShare, bytes 0
    /// to 255 arrive as 0 to 1, otherwise as their plain values.
    /// </summary>
    void Input(uint slot, int count, VertexAttribPointerType type, bool isShare, nint offset)
    {
        m_gl.EnableVertexAttribArray(slot);
        m_gl.VertexAttribPointer(slot, count, type, isShare, (uint)sizeof(UiCorner), (void*)offset);
    }
}
