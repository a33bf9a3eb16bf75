/*
 * Draws many copies of a mesh with one instanced call, all copies of a picture lying in one shared
 * buffer. Begin empties that buffer, Take appends copies and notes where each batch starts, and
 * Upload sends them with the poses; only then may Draw be called, which finds its copies by that
 * start. Draw picks a program by the material's shader label, from the ordinary or the shadow set,
 * and gives it the material's values. DrawCopies makes the actual call and counts it.
 */
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>Draws copies of meshes, one call a mesh and material.</summary>
sealed unsafe class MeshDrawing
{
    /// <summary>
    /// The seven vectors of MeshCopy take the shader inputs 5 to 11, which mesh.vert must declare
    /// in the same order.
    /// </summary>
    const uint FIRST_COPY_INPUT = 5;
    const int OUTLINE_COPIES = 8;
    const float OUTLINE_METRES = .035f;
    const int CORNERS_AHEAD = 15_000;       // at a time: a megabyte

    readonly GL m_gl;
    readonly GpuTextures m_textures;
    readonly GpuMeshes m_meshes;
    readonly StreamBuffer<MeshCopy> m_copies;
    /// <summary>
    /// A texture name through which shaders read the pose buffer as texels.
    /// </summary>
    readonly uint m_poses;
    readonly GpuProgram m_outline;
    /// <summary>
    /// Both sets need an entry for Shader.PLACE, because ProgramFor falls back on it.
    /// </summary>
    readonly Dictionary<string, GpuProgram> m_programs = [], m_shadowPrograms = [];

    public MeshDrawing(GL gl, GpuTextures textures)
    {
        m_gl = gl;
        m_textures = textures;
        m_meshes = new(gl);
        m_copies = new(gl, BufferTargetARB.ArrayBuffer);
        m_poses = gl.GenTexture();
        Compile(Shader.FIGURE, "BENT");
        Compile(Shader.BAKED, "BAKED");
        Compile(Shader.PLACE, "STIFF");
        m_programs[Shader.CLEAR_PLACE] = new(gl, "mesh.vert", "paint.frag", "STIFF", "CLEAR");
        m_programs[Shader.DYED] = new(gl, "mesh.vert", "paint.frag", "STIFF", "DYED");
        // Kept out of the dictionaries, since it is drawn in addition to the figure's own program,
        // not in its place.
        m_outline = new(gl, "mesh.vert", "outline.frag", "BENT", "SHIFTED");
        m_programs[Shader.UNLIT] = new(gl, "mesh.vert", "unlit.frag", "STIFF");
        m_programs[Shader.FLASH] = m_programs[Shader.UNLIT];
        m_programs[Shader.SHADOW] = new(gl, "mesh.vert", "blob.frag", "STIFF");
    }

    /// <summary>
    /// Both counts only grow in this class; whoever wants them for one picture must set them back.
    /// </summary>
    public int Calls { get; set; }
    public int Triangles { get; set; }

    public void Sweep() => m_meshes.Sweep();

    /// <summary>Sends a few of the meshes in the scene that the graphics card does not have yet.</summary>
    public void SendAhead()
    {
        var corners = 0;
        foreach (var renderer in Renderer.All)
        {
            // What the card already has costs nothing here, so each call gets further along the
            // list.
            if (Scenery.MeshOf(renderer).OrNone() is not { } mesh || m_meshes.Has(mesh)) continue;
            m_meshes.Get(mesh);
            // Binding is done only for its side effect, the upload of the baked picture.
            if (mesh.Motion.OrNone() is { } motion) m_textures.Bind(GpuProgram.UnitOf("baked"), motion.Texture);
            corners += mesh.CornerCount;
            // The limit is tested after sending, so one large mesh still goes whole: 8,000 and
            // 8,000 corners make 16,000 and end the call. A mesh with motion ends it at once, as
            // its picture was sent too.
            if (corners > CORNERS_AHEAD || mesh.Motion is not null) return;
        }
    }

    public void Begin() => m_copies.Clear();

    public void Take(MeshBatches batches)
    {
        // The start is an index into the shared buffer and holds until the next Begin.
        foreach (var batch in batches.Used) batch.First = Take(batch.Copies);
    }

    public int Take(ReadOnlySpan<MeshCopy> copies)
    {
        // Read before the space is reserved, which moves the count: with 300 copies there, 20 more
        // start at 300.
        var first = m_copies.Count;
        copies.CopyTo(m_copies.Take(copies.Length));
        return first;
    }

    /// <summary>Sends all copies and poses of the picture at once.</summary>
    public void Upload(StreamBuffer<Vector4> poses)
    {
        m_copies.Upload();
        poses.Upload();
        // The buffer is attached as four floats a texel, so the pose start in Motion.X counts
        // vectors, not bytes.
        m_gl.ActiveTexture(TextureUnit.Texture0 + GpuProgram.UnitOf("poses"));
        m_gl.BindTexture(TextureTarget.TextureBuffer, m_poses);
        m_gl.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, poses.Id);
    }

    public void Draw(MeshBatches batches, bool isShadow = false)
    {
        foreach (var batch in batches.Used) Draw(batch.Mesh, batch.Material, batch.First, batch.Count, isShadow);
    }

    public void Draw(Mesh mesh, Material material, int first, int count, bool isShadow = false)
    {
        var motion = mesh.Motion.OrNone();
        // A baked material on a mesh without motion has no timeline to read and is drawn stiff.
        // Past this line the label BAKED therefore means that motion is not null.
        var label = material.Shader.Label == Shader.BAKED && motion is null ? Shader.PLACE : material.Shader.Label;
        if (label == Shader.OUTLINED)
        {
            // The outline comes first and the figure follows with its ordinary program. A shadow
            // needs no outline.
            if (!isShadow) DrawOutline(mesh, material, first, count);
            label = Shader.FIGURE;
        }
        var program = ProgramFor(label, isShadow ? m_shadowPrograms : m_programs);
        program.Use();
        if (label == Shader.BAKED) Play(motion!, program);
        // Shadow programs get no picture, tiling or dyes.
        if (!isShadow) Dress(material, program);
        DrawCopies(mesh, first, count);
    }

    /// <summary>Its shape, shifted every way: swollen along its normals, a carved figure would fall apart into its facets.</summary>
    void DrawOutline(Mesh mesh, Material material, int first, int count)
    {
        m_outline.Use();
        m_outline.Set("outline", material.Colour(Property.OUTLINE));
        for (var i = 0; i < OUTLINE_COPIES; i++)
        {
            // Eight directions around the circle: i = 2 is a quarter turn and shifts by (0, .035).
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / OUTLINE_COPIES);
            m_outline.Set("shift", new Vector2(cos, sin) * OUTLINE_METRES);
            DrawCopies(mesh, first, count);
        }
    }

    void DrawCopies(Mesh mesh, int first, int count)
    {
        // The order matters: the vertex array records the inputs described next, and each input
        // remembers the buffer that is bound at that moment.
        m_gl.BindVertexArray(m_meshes.Get(mesh).Array);
        m_gl.BindBuffer(BufferTargetARB.ArrayBuffer, m_copies.Id);
        // The run is selected by its byte offset, as the draw call below takes no first copy. A
        // copy has 7 vectors of 16 bytes, so first = 10 starts at byte 1,120.
        m_gl.Describe(FIRST_COPY_INPUT, sizeof(MeshCopy), first * sizeof(MeshCopy), "4444444", isPerCopy: true);
        // Null means the start of the vertex array's index buffer. Indices are 16 bits wide, so a
        // mesh can address at most 65,536 corners.
        m_gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)mesh.Indices.Length, DrawElementsType.UnsignedShort, null, (uint)count);
        Calls++;
        Triangles += mesh.Indices.Length / 3 * count;
    }

    void Play(BakedMotion motion, GpuProgram program)
    {
        m_textures.Bind(GpuProgram.UnitOf("baked"), motion.Texture);
        // The spare fourth numbers carry the frame count here and the picture's width below.
        program.Set("low", new Vector4(motion.Bounds.Low, motion.Frames));
        program.Set("size", new Vector4(motion.Bounds.Size, motion.Texture.Width));
    }

    void Dress(Material material, GpuProgram program)
    {
        m_textures.Bind(GpuProgram.UnitOf("picture"), material.Picture(Property.PICTURE));
        program.Set("sheet", SheetOf(material));
        // Without a tiling of its own the picture repeats once each way. Repeats and slide share
        // one vector.
        var repeats = material.Has(Property.TILING) ? material.Colour(Property.TILING) : Vector4.One;
        var slide = material.Colour(Property.SLIDE);
        program.Set("tiling", new Vector4(repeats.X, repeats.Y, slide.X, slide.Y));
        if (material.Shader.Label != Shader.DYED) return;
        program.Set("red", material.Colour(Property.RED));
        program.Set("green", material.Colour(Property.GREEN));
        program.Set("blue", material.Colour(Property.BLUE));
    }

    /// <summary>Columns and rows of the material's picture.</summary>
    public static Vector2 SheetOf(Material material) =>
        material.Colour(Property.SHEET) is { X: >= 1, Y: >= 1 } sheet ? new(sheet.X, sheet.Y) : Vector2.One;

    /// <summary>What has no program of its own is drawn as a place, and throws its shadow as one.</summary>
    static GpuProgram ProgramFor(string shader, Dictionary<string, GpuProgram> programs) =>
        programs.TryGetValue(shader, out var program) ? program : programs[Shader.PLACE];

    /// <summary>All at the start, so that nothing halts later and a driver's refusal is known at once.</summary>
    void Compile(string shader, string bending)
    {
        // One bending serves both programs, so that a shadow follows the same shape as the thing
        // itself.
        m_programs[shader] = new(m_gl, "mesh.vert", "paint.frag", bending);
        m_shadowPrograms[shader] = new(m_gl, "mesh.vert", "shadow.frag", bending, "SHADOW");
    }
}
