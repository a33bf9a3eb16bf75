using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Drawing without scene objects: many copies of a mesh for this frame only.</summary>
public static class Draw
{
    public sealed class Order
    {
        public Mesh Mesh = null!;
        public Material Material = null!;
        public Matrix4x4[] Where = [];
        public float[] Values = [];         // one number a copy, or none
        public PropertyBlock? Block;
        public int Count, Layer;
    }

    sealed class Shared { public readonly List<Order> Orders = []; public int Used; }

    public static ReadOnlySpan<Order> Orders
    {
        get
        {
            var s = World.State<Shared>();
            return System.Runtime.InteropServices.CollectionsMarshal.AsSpan(s.Orders)[..s.Used];
        }
    }

    public static void Instanced(
        Mesh mesh, Material material, ReadOnlySpan<Matrix4x4> where, ReadOnlySpan<float> values, PropertyBlock? block, int layer)
    {
        var s = World.State<Shared>();
        if (s.Used == s.Orders.Count) s.Orders.Add(new());
        var order = s.Orders[s.Used++];
        order.Mesh = mesh;
        order.Material = material;
        order.Block = block;
        order.Layer = layer;
        order.Count = where.Length;
        if (order.Where.Length < where.Length) order.Where = new Matrix4x4[where.Length];
        if (order.Values.Length < values.Length) order.Values = new float[Math.Max(values.Length, where.Length)];
        where.CopyTo(order.Where);
        values.CopyTo(order.Values);
    }

    /// <summary>Orders last until the next frame begins, so a picture taken between two frames has them too.</summary>
    internal static void Forget() => World.State<Shared>().Used = 0;
}
