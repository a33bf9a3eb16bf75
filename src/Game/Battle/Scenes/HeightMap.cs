namespace Quarnel;

/// <summary>Land as a table of heights with painted layers. It is not drawn: a <see cref="TerrainConverter"/> makes a mesh of it.</summary>
public sealed class HeightMap : Component
{
    public sealed class SplatLayer
    {
        public Texture? texture;
        public Vector2 tileSize = Vector2.One, tileOffset;
    }

    /// <summary>Metres, from the node's place.</summary>
    public Vector3 size = Vector3.One;

    /// <summary>Shares of the full height, by row and column.</summary>
    public float[,] heights = new float[0, 0];
    public SplatLayer[] layers = [];

    /// <summary>Where each layer shows: one channel for each.</summary>
    public Texture[] alphaMaps = [];
    public Material materialTemplate = new(new Shader(Shader.UNLIT));

    /// <summary>None when there is nothing to cover, or more corners are asked for than a mesh holds.</summary>
    public Mesh? ToMesh(int columns, int rows)
    {
        if (heights.Length == 0 || columns < 2 || rows < 2 || (long)columns * rows > ushort.MaxValue) return null;
        var corners = new Corner[columns * rows];
        var indices = new List<ushort>();
        for (var i = 0; i < corners.Length; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var u = column / (columns - 1f);
            var v = row / (rows - 1f);
            var place = new Vector3(u, HeightAt(u, v), v) * size;
            corners[i] = new() { Place = place, Normal = Vector3.UnitY, Colour = Vector4.One, Surface = new(u, v, 0, 0) };
            if (row == rows - 1 || column == columns - 1) continue;
            foreach (var step in new[] { 0, 1, columns + 1, 0, columns + 1, columns }) indices.Add((ushort)(i + step));
        }
        return new(corners, [.. indices]);
    }

    float HeightAt(float u, float v)
    {
        var x = u * (heights.GetLength(1) - 1);
        var y = v * (heights.GetLength(0) - 1);
        float AlongRow(int row) => float.Lerp(heights[row, (int)x], heights[row, (int)MathF.Ceiling(x)], x % 1);
        return float.Lerp(AlongRow((int)y), AlongRow((int)MathF.Ceiling(y)), y % 1);
    }
}
