/*
 * Puts a mesh's corners and indices into buffers and records their layout in a vertex array, so
 * that drawing needs to bind only the array. The store's base class works with Make and Free,
 * which create and delete the three objects together. VertexLayout does the like for buffers made
 * up of floats alone.
 */
using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>A model on the graphics card.</summary>
sealed record GpuMesh(uint Array, uint Corners, uint Indices);

sealed unsafe class GpuMeshes(GL gl) : GpuStore<Mesh, GpuMesh>
{
    protected override GpuMesh Make(Mesh mesh)
    {
        var held = new GpuMesh(gl.GenVertexArray(), gl.GenBuffer(), gl.GenBuffer());
        gl.BindVertexArray(held.Array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, held.Corners);
        gl.BufferData<Corner>(BufferTargetARB.ArrayBuffer, mesh.Corners, BufferUsageARB.StaticDraw);
        // The vertex array remembers this binding, so the array must be bound first.
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, held.Indices);
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, mesh.Indices, BufferUsageARB.StaticDraw);
        // Offsets follow the fields of Corner: 12 bytes of floats, 4 packed, 8, 8, and 8 of half
        // floats. Those marked as shares arrive scaled, so that an unsigned 65535 reads as 1.
        Describe(0, 3, VertexAttribPointerType.Float, at: 0);
        Describe(1, 4, VertexAttribPointerType.Int2101010Rev, at: 12, areShares: true);
        Describe(2, 4, VertexAttribPointerType.UnsignedShort, at: 16, areShares: true);
        Describe(3, 4, VertexAttribPointerType.UnsignedShort, at: 24, areShares: true);
        Describe(4, 4, VertexAttribPointerType.HalfFloat, at: 32);
        // Comes after the upload, since from then on the corners can be fetched from the graphics
        // card. The callback needs the buffer to be still there.
        if (mesh.IsOnlyShown) mesh.LetGo(() => ReadBack(held, mesh.CornerCount));
        return held;
    }

    protected override void Free(GpuMesh held)
    {
        gl.DeleteVertexArray(held.Array);
        gl.DeleteBuffer(held.Corners);
        gl.DeleteBuffer(held.Indices);
    }

    Corner[] ReadBack(GpuMesh held, int count)
    {
        var corners = new Corner[count];
        // Uses the copy target, so the array buffer that others have bound stays as it is.
        gl.BindBuffer(BufferTargetARB.CopyReadBuffer, held.Corners);
        gl.GetBufferSubData<Corner>(BufferTargetARB.CopyReadBuffer, 0, corners);
        return corners;
    }

    void Describe(uint slot, int count, VertexAttribPointerType type, nint at, bool areShares = false)
    {
        gl.EnableVertexAttribArray(slot);
        gl.VertexAttribPointer(slot, count, type, areShares, (uint)sizeof(Corner), (void*)at);
    }
}

static unsafe class VertexLayout
{
    /// <summary>Shares out the bound buffer's floats among the shader's inputs: a digit for each, saying how many it takes.</summary>
    public static void Describe(this GL gl, uint slot, int stride, nint offset, string floats, bool isPerCopy = false)
    {
        // "324" from slot 0 fills slots 0, 1 and 2 at offsets 0, 12 and 20. With isPerCopy, each
        // value advances once per instance and not per corner.
        foreach (var digit in floats)
        {
            var count = digit - '0';
            gl.EnableVertexAttribArray(slot);
            if (isPerCopy) gl.VertexAttribDivisor(slot, 1);
            gl.VertexAttribPointer(slot++, count, VertexAttribPointerType.Float, false, (uint)stride, (void*)offset);
            offset += count * sizeof(float);
        }
    }
}
