/*
 * Turns a camera's see-through things into a list of runs and draws them in that order, which
 * blending depends on. Take fills the runs and the buffers, Upload sends sparks and ribbons, and
 * DrawAll draws, in this sequence for each camera. Meshes have no buffer here: their copies go
 * into the shared MeshDrawing, so Take must also come before that one's upload. Nothing is sorted
 * here; renderers keep the order of scenery.Clear, and the direct orders follow them.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>
/// Nine floats in a row, 36 bytes, which DrawRibbon describes as "324"; fields and digits must
/// change together.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
struct RibbonCorner
{
    public Vector3 Place;
    public Vector2 At;
    public Vector4 Colour;
}

/// <summary>Draws see-through things from far to near; neighbours of one material share a call.</summary>
sealed unsafe class ClearDrawing(GL gl, GpuTextures textures, MeshDrawing meshes)
{
    enum Kind { Mesh, Sparks, Ribbon }

    /// <summary>
    /// First and Count are in billboards, ribbon corners or mesh copies, depending on Kind.
    /// </summary>
    record struct Run(Kind Kind, Material Material, Mesh? Mesh, int First, int Count);

    readonly List<Run> m_runs = [];
    readonly StreamBuffer<Billboard> m_sparks = new(gl, BufferTargetARB.ArrayBuffer);
    readonly StreamBuffer<RibbonCorner> m_ribbons = new(gl, BufferTargetARB.ArrayBuffer);
    readonly uint m_sparkArray = gl.GenVertexArray();
    readonly uint m_ribbonArray = gl.GenVertexArray();
    readonly GpuProgram m_spark = new(gl, "spark.vert", "spark.frag");
    readonly GpuProgram m_ribbon = new(gl, "ribbon.vert", "spark.frag");

    public void Take(Scenery scenery, Camera camera)
    {
        m_runs.Clear();
        m_sparks.Clear();
        m_ribbons.Clear();
        foreach (var renderer in scenery.Clear)
        {
            var material = renderer.Shared[0]!;
            // Arguments are worked out from left to right, so the buffer's Count is read before
            // Copy or Weave adds to it and is the index where the new run starts.
            if (renderer is BillboardRenderer sparks) Add(Kind.Sparks, material, null, m_sparks.Count, Copy(sparks.Billboards));
            else if (renderer is RibbonRenderer ribbon) Add(Kind.Ribbon, material, null, m_ribbons.Count, Weave(ribbon.Points, camera.Node.Position));
            else if (Scenery.MeshOf(renderer) is { } mesh) Add(Kind.Mesh, material, mesh, Copy(scenery, renderer, mesh, material), 1);
        }
        // The shift comes before the "&": an order on layer 5 is drawn if bit 5 of the camera's
        // mask is set.
        foreach (var order in Draw.Orders)
            if ((camera.Mask >> order.Layer & 1) != 0 && order.Count > 0) Add(Kind.Mesh, order.Material, order.Mesh, Copy(order), order.Count);
    }

    public void Upload()
    {
        if (m_sparks.Count > 0) m_sparks.Upload();
        if (m_ribbons.Count > 0) m_ribbons.Upload();
    }

    public void DrawAll()
    {
        foreach (ref var run in CollectionsMarshal.AsSpan(m_runs))
            if (run.Kind == Kind.Sparks) DrawSparks(run);
            else if (run.Kind == Kind.Ribbon) DrawRibbon(run);
            else meshes.Draw(run.Mesh!, run.Material, run.First, run.Count);
    }

    void Add(Kind kind, Material material, Mesh? mesh, int first, int count)
    {
        // Happens for a ribbon of fewer than two points, or for sparks without billboards.
        if (count == 0) return;
        if (m_runs.Count > 0)
        {
            ref var last = ref CollectionsMarshal.AsSpan(m_runs)[^1];
            // Compares with the last run only, so that joining never changes the drawing order. A
            // run from 10 with 4 entries takes in one that starts at 14, but not one at 15.
            if (last.Kind == kind && ReferenceEquals(last.Material, material) && ReferenceEquals(last.Mesh, mesh) && last.First + last.Count == first)
            {
                // Written through the reference into the list itself; a plain copy of the record
                // struct would lose the change.
                last.Count += count;
                return;
            }
        }
        m_runs.Add(new(kind, material, mesh, first, count));
    }

    int Copy(ReadOnlySpan<Billboard> sparks)
    {
        sparks.CopyTo(m_sparks.Take(sparks.Length));
        return sparks.Length;
    }

    int Copy(Scenery scenery, Renderer renderer, Mesh mesh, Material material)
    {
        var look = new SurfaceLook();
        look.Take(material.Values);
        MeshCopy copy = default;
        scenery.Fill(ref copy, renderer, mesh, look);
        return meshes.Take([copy]);
    }

    int Copy(Draw.Order order)
    {
        var look = new SurfaceLook();
        look.Take(order.Material.Values);
        if (order.Block is { } block) look.Take(block);
        var first = -1;
        for (var i = 0; i < order.Count; i++)
        {
            MeshCopy copy = default;
            // The look is kept from copy to copy, so those past the end of Values keep the cell
            // that was set last.
            if (i < order.Values.Length) look.Cell = order.Values[i];
            look.Write(ref copy);
            copy.Place(order.Where[i]);
            var at = meshes.Take([copy]);
            if (i == 0) first = at;
        }
        // The run relies on the copies lying one after another from this index. It is -1 only for
        // an order without copies, which Take leaves out.
        return first;
    }

    /// <summary>A band of two triangles for each stretch, turned towards the eye.</summary>
    int Weave(ReadOnlySpan<RibbonPoint> points, Vector3 eye)
    {
        if (points.Length < 2) return 0;
        // Six corners for each stretch between neighbours: 4 points give 3 stretches and 18
        // corners.
        var corners = m_ribbons.Take((points.Length - 1) * 6);
        for (var i = 0; i < points.Length; i++)
        {
            // Runs from the point before to the point after, so that both stretches share one edge
            // at a bend. The ends use themselves for the missing neighbour: of 4 points, the first
            // takes 1 minus 0 and the last 3 minus 2.
            var along = points[Math.Min(i + 1, points.Length - 1)].Place - points[Math.Max(i - 1, 0)].Place;
            var across = Vector3.Cross(along, eye - points[i].Place);
            // Scales to half the width. The lower limit avoids dividing by zero where points
            // coincide or the ribbon runs straight at the eye; it has no width there.
            across *= points[i].Width / 2 / Math.Max(across.Length(), 1e-6f);
            var share = (float)i / (points.Length - 1);
            var left = new RibbonCorner { Place = points[i].Place - across, At = new(share, 1), Colour = points[i].Colour };
            var right = new RibbonCorner { Place = points[i].Place + across, At = new(share, 0), Colour = points[i].Colour };
            if (i > 0)
            {
                // Each point closes the stretch before it and opens the one after. A stretch ends
                // up as the triangles left, right, next left and next left, right, next right.
                var before = corners.Slice((i - 1) * 6, 6);
                before[2] = before[3] = left;
                before[5] = right;
            }
            if (i == points.Length - 1) break;
            var after = corners.Slice(i * 6, 6);
            after[0] = left;
            after[1] = after[4] = right;
        }
        return corners.Length;
    }

    void DrawSparks(in Run run)
    {
        Dress(m_spark, run.Material, m_sparkArray, m_sparks.Id);
        m_spark.Set("sheet", MeshDrawing.SheetOf(run.Material));
        // The run's start goes into the byte offset, because the first corner given to the
        // instanced call does not move data that advances once per copy. The digits must match
        // Billboard's fields.
        gl.Describe(0, sizeof(Billboard), run.First * sizeof(Billboard), "3122431", isPerCopy: true);
        gl.DrawArraysInstanced(PrimitiveType.TriangleStrip, 0, 4, (uint)run.Count);
    }

    void DrawRibbon(in Run run)
    {
        Dress(m_ribbon, run.Material, m_ribbonArray, m_ribbons.Id);
        // Starts at offset 0, unlike the sparks, since DrawArrays itself takes the first corner.
        gl.Describe(0, sizeof(RibbonCorner), 0, "324");
        gl.DrawArrays(PrimitiveType.Triangles, run.First, (uint)run.Count);
    }

    /// <summary>
    /// Leaves the buffer bound for the Describe that follows, which ties the attributes to it. A
    /// material without a tint gets white, so its picture keeps its colours.
    /// </summary>
    void Dress(GpuProgram program, Material material, uint array, uint buffer)
    {
        program.Use();
        textures.Bind(GpuProgram.UnitOf("picture"), material.Picture(Property.PICTURE));
        program.Set("tint", material.Has(Property.TINT) ? material.Colour(Property.TINT) : Vector4.One);
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        meshes.Calls++;
    }
}
