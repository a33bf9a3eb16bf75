namespace Quarnel;

/// <summary>The banner on the Guest House: a cloth in the colours of the player's alliance, and its crest.</summary>
static class HouseBanner
{
    const float WIDTH = 1.9f, LENGTH = 3.3f, CREST = 1.5f, CREST_TOP = 0.55f, SWING = 0.1f, HEM = 0.12f;

    public static void Hang(Node node)
    {
        var cloth = new Material(new Shader(Shader.DYED));
        Draw(node, Cloth(), cloth);
        var crest = new Material(new Shader(Shader.UNLIT) { IsTransparent = true });
        var half = CREST / 2;
        var sign = new MeshParts();
        sign.Add(Rect.Between(-half, -CREST_TOP - CREST, half, -CREST_TOP), ahead: 0.05f, Colours.White, isPicture: true);
        Draw(Node.Template("Crest", node), sign.Join(), crest);

        var art = node.Add<AllianceArtCfg>();
        art.friendFlagMatList = [crest];
        art.AllianceBuildingColorMatList = [cloth];
        art.DefaultColorCfg = Dye("", "8A8494", "5E586A", "C9BFAE");
        art.BuildingColorCfgList =
        [
            Dye("banner_red", "B5413F", "7A2730", "F0C24B"), Dye("banner_blue", "3F6FB5", "274A80", "F1E5CA"), Dye("banner_green", "5F9C4A", "3B6A35", "F1E5CA"),
            Dye("banner_gold", "E0A93F", "A8702A", "B5413F"), Dye("banner_violet", "8450C0", "553285", "F0C24B"), Dye("banner_white", "E9DCC0", "B8A888", "3F6FB5"),
        ];
    }

    static AllianceArtCfg.ColorMatCfg Dye(string id, string field, string border, string hem) =>
        new() { id = id, rChannel = Colours.Parse(field), gChannel = Colours.Parse(border), bChannel = Colours.Parse(hem) };

    static void Draw(Node node, Mesh mesh, Material material)
    {
        var renderer = node.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Shared = [material];
    }

    /// <summary>
    /// A field between two borders, over a hem. Each has a channel of the dye to itself.
    /// The cloth bends where the crest begins and ends, so that it never swings before it.
    /// </summary>
    static Mesh Cloth()
    {
        var side = WIDTH / 2;
        var field = side - HEM;
        var parts = new MeshParts();
        var top = 0f;
        foreach (var bottom in (ReadOnlySpan<float>)[-CREST_TOP, -CREST_TOP - CREST, -LENGTH])
        {
            parts.Add(Rect.Between(-field, bottom, field, top), 0, new(1, 0, 0, 1));
            parts.Add(Rect.Between(-side, bottom, -field, top), 0, new(0, 1, 0, 1));
            parts.Add(Rect.Between(field, bottom, side, top), 0, new(0, 1, 0, 1));
            top = bottom;
        }
        parts.Add(Rect.Between(-side, -LENGTH - 2 * HEM, side, -LENGTH), 0, new(0, 0, 1, 1));
        return parts.Join();
    }

    /// <summary>Rectangles that hang from the same pole, and swing together.</summary>
    sealed class MeshParts
    {
        readonly List<Corner> m_corners = [];
        readonly List<ushort> m_indices = [];

        /// <summary>Who stands before it has x at his left.</summary>
        public void Add(Rect area, float ahead, Vector4 colour, bool isPicture = false)
        {
            var first = m_corners.Count;
            foreach (var (across, down) in (ReadOnlySpan<(int, int)>)[(0, 0), (1, 0), (0, 1), (1, 1)])
            {
                var y = down == 0 ? area.Top : area.Bottom;
                m_corners.Add(new()
                {
                    Place = new(across == 0 ? area.Right : area.Left, y, ahead), Normal = Vector3.UnitZ, Colour = colour,
                    Surface = isPicture ? new(across, down, 0, 0) : default, Bones = new(0, 0, 1 - y / LENGTH * SWING, 0),
                });
            }
            foreach (var corner in (ReadOnlySpan<int>)[0, 2, 1, 1, 2, 3]) m_indices.Add((ushort)(first + corner));
        }

        public Mesh Join() => new([.. m_corners], [.. m_indices]);
    }
}
