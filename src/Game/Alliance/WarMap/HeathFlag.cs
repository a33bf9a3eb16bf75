namespace Quarnel;

/// <summary>A flag that swings from a pole: cloth in the colour of its side, and on it the crest of a house.</summary>
static class HeathFlag
{
    const int PARTS = 6;
    const float WIDE = 2.7f, HIGH = 2, CREST = 1.7f, SWING = 0.22f;

    sealed class Shared
    {
        public readonly Mesh Cloth = Weave(0, WIDE, HIGH, 0, static (_, _) => new(0, 0.1f, 0, 1));
        public readonly Mesh Crest = Weave((WIDE - CREST) / 2, CREST, CREST, 0.06f, static (across, down) => new(across, down, 0, 0));
        public readonly Material Dye = BoardProps.Paint("MAT_HeathFlag");
    }

    public static void TieTo(Node pole, Node mark)
    {
        var s = World.State<Shared>();
        var flag = mark.Add<UI3DAllianceFlagHelper>();
        flag.flagPedestalMesh = Hang(pole, "Cloth", s.Cloth, s.Dye);
        flag.flagMesh = Hang(pole, "Crest", s.Crest, null);
    }

    static MeshRenderer Hang(Node pole, string name, Mesh mesh, Material? material)
    {
        var renderer = new Node(name, pole).Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Shared = [material];
        return renderer;
    }

    /// <summary>Both faces. It hangs to the right of the pole as a viewer sees it who looks against the z axis.</summary>
    /// <param name="surface">For each share of its width and of its height from above.</param>
    static Mesh Weave(float from, float wide, float high, float ahead, Func<float, float, Vector4> surface)
    {
        var corners = new List<Corner>();
        var indices = new List<ushort>();
        var top = -(HIGH - high) / 2;
        foreach (var side in (int[])[1, -1])
        {
            var first = corners.Count;
            for (var row = 0; row <= PARTS; row++)
                for (var column = 0; column <= PARTS; column++)
                {
                    var (across, down) = ((float)column / PARTS, (float)row / PARTS);
                    var x = from + wide * across;
                    corners.Add(new()
                    {
                        Place = new(-x, top - high * down, ahead * side), Normal = new(0, 0, side), Colour = Vector4.One,
                        Surface = surface(across, down), Bones = new(0, 0, 1 + SWING * x / WIDE, 0),
                    });
                    if (row == PARTS || column == PARTS) continue;
                    var here = first + row * (PARTS + 1) + column;
                    int[] face = [here, here + PARTS + 1, here + PARTS + 2, here, here + PARTS + 2, here + 1];
                    if (side < 0) Array.Reverse(face);
                    indices.AddRange(face.Select(static corner => (ushort)corner));
                }
        }
        return new([.. corners], [.. indices]);
    }
}
