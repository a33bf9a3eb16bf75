/*
 * Builds in code the templates and materials for the marks that a deploy draws on the ground. Each
 * method with a Template attribute receives a node, adds its component and fills that component
 * with child nodes and materials. Paint makes a material and Lay turns a node into a flat picture;
 * Piece, ByRelation and the template methods are built from these two. Make goes the other way: it
 * copies a finished template and hands out the component on the copy. Dress puts materials on a
 * marker or on a whole grid.
 */
namespace Quarnel;

/// <summary>What a deploy draws on the field: cells, march paths, beams and the reach of abilities.</summary>
public static class MarkTemplates
{
    /// <summary>Which lies over which.</summary>
    public const int GRID_ORDER = -5, CELL_ORDER = -4, PATH_ORDER = -3, ICON_ORDER = -2;

    /// <summary>
    /// Side of a cell in world units. Neighbour uses it both for the distance and for the size of
    /// the cell picture, so the two must change together or the cells would overlap or leave gaps.
    /// </summary>
    const float CELL = 4;

    /// <summary>
    /// Only the first three numbers of these tints count, because Paint overwrites W with its own
    /// alpha.
    /// </summary>
    static Vector4 OURS => new(0.3f, 0.68f, 1.15f, 1);
    static Vector4 THEIRS => new(1, 0.5f, 0.12f, 1);
    static Vector4 GOOD => new(0.25f, 0.9f, 0.2f, 1);
    static Vector4 BAD => new(0.9f, 0.1f, 0.08f, 1);

    /// <summary>Chooses another set of paths and beams.</summary>
    public static string Suffix => GameCore.Configuration.Get("DeployPathSuffix", "");

    /// <param name="what">What the error calls it.</param>
    public static T? Make<T>(string path, string what) where T : Component
    {
        // Both ways to fail, no template and no component, log an error and return null, so a
        // caller has to expect null.
        if (BuiltIn.Load<Node>(path) is not { } template)
        {
            Log.Error($"{what} prefab not found: {path}");
            return null;
        }
        var copy = template.Copy();
        // The name is set again from the template, so the copy goes by the template's own name.
        copy.Name = template.Name;
        if (copy.Get<T>() is { } made) return made;
        Log.Error($"{template.Name} don't have {typeof(T).Name} component!");
        // The copy already exists at this point; without this a failed call would leave a stray
        // node behind.
        Node.Destroy(copy);
        return null;
    }

    /// <summary>Outlives the fields, and ends with the game's core.</summary>
    public static Node MakeRoot(string name)
    {
        var root = Node.Kept(name);
        // Without a core the root stays without a parent and relies on Node.Kept alone.
        if (GameCore.Instance.OrNone() is { } core) root.SetParent(core.Node, keepWorld: false);
        return root;
    }

    /// <summary>
    /// Compares squares to save a root, so the limit is 0.00001 units: points 0.000001 apart give
    /// 1e-12 and count as the same, points 0.001 apart give 1e-6 and do not.
    /// </summary>
    public static bool IsSamePlace(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;

    /// <summary>
    /// Changes slot 0 of the first renderer found, inactive ones included. A missing marker or one
    /// without a renderer is passed over silently.
    /// </summary>
    public static void Dress(Node? marker, Material? material)
    {
        if (marker.OrNone()?.GetDown<Renderer>(inactiveToo: true) is { } renderer) renderer.Shared[0] = material;
    }

    /// <summary>Gives a grid its surface and the marks for its taken cells.</summary>
    public static void Dress(DeployAreaArmy area)
    {
        var lines = new Vector4(1, 0.96f, 0.85f, 1);
        // The materials come before the two Lay calls, which read cellMatFree and cellMatOccupied
        // as their first surface.
        area.cellMatFree = Paint(MarkPictures.CELL, lines, 0.6f);
        area.cellMatFreeHighlight = Paint(MarkPictures.CELL, lines, 1);
        area.cellMatOccupied = Paint(MarkPictures.TAKEN, OURS, 0.8f);
        area.cellMatOccupiedHighlight = Paint(MarkPictures.TAKEN, OURS, 1);
        area.cellMatOccupiedValid = Paint(MarkPictures.TAKEN, GOOD, 1);
        area.cellMatOccupiedInvalid = Paint(MarkPictures.TAKEN, BAD, 1);
        area.gridRenderer = Lay(area.Node, area.cellMatFree, GRID_ORDER);
        area.occupiedIndicatorPrefab = Lay(Node.Template("CellMarker"), area.cellMatOccupied, CELL_ORDER).Node;
    }

    /// <summary>
    /// Each call makes a new material with a shader of its own, so changing one mark leaves the
    /// others alone. Without a picture only the tint is set. OURS with alpha 0.8 becomes (0.3,
    /// 0.68, 1.15, 0.8).
    /// </summary>
    public static Material Paint(string? picture, Vector4 tint, float alpha)
    {
        var material = new Material(new Shader(Shader.UNLIT) { IsTransparent = true });
        if (picture is not null) material.Set(Property.PICTURE, BuiltIn.Load<Texture>(picture));
        material.Set(Property.TINT, tint with { W = alpha });
        return material;
    }

    /// <summary>Makes the node a picture on the ground, as large as its scale.</summary>
    public static MeshRenderer Lay(Node node, Material? material, int order)
    {
        // Adds a renderer on each call, so a node should pass through here once.
        var renderer = node.Add<MeshRenderer>();
        renderer.Mesh = BuiltIn.Load<Mesh>(MarkPictures.SQUARE);
        // The array has one slot even when the material is null, so that Dress can later write to
        // slot 0.
        renderer.Shared = [material];
        renderer.CastsShadow = false;
        renderer.Order = order;
        return renderer;
    }

    /// <summary>A node with a picture below it, whose tip points along the node's z, or against it.</summary>
    static Node Piece(string name, Node? parent, float length, float width, float middle = 0, bool pointsBack = false)
    {
        // The outer node keeps its own position, turn and scale free for whoever places it; the
        // child carries the picture's offset, quarter turn and size.
        var piece = Node.Template(name, parent);
        var picture = Node.Template("Picture", piece);
        picture.LocalPosition = new(0, 0, middle);
        // The picture's length runs along its x, so a quarter turn lays it along z, and the sign
        // decides which way the tip looks.
        picture.LocalRotation = Turn.By(0, pointsBack ? 90 : -90, 0);
        picture.LocalScale = new(length, 1, width);
        Lay(picture, null, PATH_ORDER);
        return piece;
    }

    /// <summary>
    /// The order in both arrays is the same: the side's own colour, then two relation colours.
    /// Index 1 is therefore green on a player's path and red on an enemy's, and index 2 the
    /// reverse.
    /// </summary>
    static MarkMaterials ByRelation(string picture, bool isPlayer)
    {
        Vector4[] tints = isPlayer ? [OURS, GOOD, BAD] : [THEIRS, BAD, GOOD];      // green is good for the player, whoever marches
        // Highlighting multiplies the tint by 1.15, so a red part of 0.3 becomes 0.345. That
        // scales W too, but Paint replaces it with 1.
        return new()
        {
            normal = [.. tints.Select(tint => Paint(picture, tint, 0.85f))],
            highlighted = [.. tints.Select(tint => Paint(picture, tint * 1.15f, 1))],
        };
    }

    [Template("GamePathPlayer")]
    static void PlayerPath(Node node) => Path(node, isPlayer: true);

    [Template("GamePathEnemy")]
    static void EnemyPath(Node node) => Path(node, isPlayer: false);

    static void Path(Node node, bool isPlayer)
    {
        var path = node.Add<GamePath>();
        // Has no parent because it serves as a pattern for segments and is not itself part of the
        // path.
        path.segPrefab = Piece("Seg", null, 0.7f, 0.7f);
        path.segSpacing = 1.25f;
        path.segMaterials = ByRelation(MarkPictures.DOT, isPlayer);
        path.ends = [End(GamePath.EndStyle.Normal, MarkPictures.HEAD), End(GamePath.EndStyle.Flanking, MarkPictures.HOOK)];

        // Each end style gets its own picture and materials, while the side's colours come from
        // the enclosing isPlayer.
        GamePath.EndConfig End(GamePath.EndStyle style, string picture) => new()
        {
            style = style,
            prefab = Piece("End", null, 2, 2, pointsBack: true),
            endMaterials = ByRelation(picture, isPlayer),
            endSpacingMin = 0.7f,
        };
    }

    [Template("GameProjectilePlayer")]
    static void PlayerBeam(Node node) => Beam(node, isPlayer: true);

    [Template("GameProjectileEnemy")]
    static void EnemyBeam(Node node) => Beam(node, isPlayer: false);

    /// <summary>Shaft and head share a material.</summary>
    static void Beam(Node node, bool isPlayer)
    {
        var beam = node.Add<GameProjectile>();
        beam.materials = ByRelation(MarkPictures.BEAM, isPlayer);
        beam.heightMin = 0.3f;
        beam.endLength = 1.4f;
        // With length 1 and its middle at 0.5 the shaft spans z from 0 to 1, so stretching the
        // piece along z leaves its start in place.
        beam.beginTransform = Piece("Shaft", node, 1, 0.9f, middle: 0.5f);
        beam.endTransform = Node.Template("Head", node);
        // Lay puts in the square first, and the triangle then replaces it. The endLength must be
        // set before this, as it gives the triangle its length.
        Lay(beam.endTransform, null, PATH_ORDER).Mesh = BeamHead(beam.endLength, halfWidth: 0.7f);
    }

    /// <summary>A triangle that takes its colour from the middle of the beam's picture.</summary>
    static Mesh BeamHead(float length, float halfWidth)
    {
        // All corners share one point of the picture, so the triangle has a single flat colour;
        // 0.04 lifts it slightly off the node's plane.
        static Corner At(float x, float z) =>
            new() { Place = new(x, 0.04f, z), Normal = Vector3.UnitY, Colour = Vector4.One, Surface = new(0.5f, 0.5f, 0, 0) };
        // With length 1.4 and half width 0.7 the tip lies at the node's origin and the base runs
        // from (0.7, 1.4) to (-0.7, 1.4) in x and z.
        return new([At(0, 0), At(halfWidth, length), At(-halfWidth, length)], [0, 1, 2]);
    }

    [Template("GameArrowPlayer")]
    static void PlayerArrow(Node node) => Arrow(node, OURS);

    [Template("GameArrowEnemy")]
    static void EnemyArrow(Node node) => Arrow(node, THEIRS);

    /// <summary>
    /// Unlike a path, an arrow has one fixed tint per side and no relation or highlight variants.
    /// </summary>
    static void Arrow(Node node, Vector4 tint)
    {
        var arrow = node.Add<GameArrow>();
        arrow.start = Part("Start", MarkPictures.DOT);
        arrow.middle = Part("Middle", MarkPictures.BEAM);
        arrow.end = Part("End", MarkPictures.HEAD);

        Node Part(string name, string picture)
        {
            var part = Node.Template(name, node);
            // The quarter turn sits on the part itself and not on a child as in Piece, so code
            // that overwrites the part's rotation would lose it.
            part.LocalRotation = Turn.By(0, -90, 0);
            Lay(part, Paint(picture, tint, 1), PATH_ORDER);
            return part;
        }
    }

    [Template(DeployAbilityIndicator.TEMPLATE)]
    static void AbilityIndicator(Node node)
    {
        var indicator = node.Add<DeployAbilityIndicator>();
        // No picture is set here, and the single number fills all channels: the result is 1.1 in
        // each colour with alpha 0.9.
        indicator.iconMaterial = Paint(null, new(1.1f), 0.9f);
        indicator.iconHighlightMaterial = Paint(null, new(1.3f), 1);
        indicator.loopFX = "fx_deployReach";
        indicator.confirmFX = "fx_deployReached";
        AbilityDeployTargetLoc[] sides =
        [
            AbilityDeployTargetLoc.ADTL_Forward, AbilityDeployTargetLoc.ADTL_Right,
            AbilityDeployTargetLoc.ADTL_Back, AbilityDeployTargetLoc.ADTL_Left,
        ];
        indicator.locations =
            [.. sides.Select(side => new DeployAbilityIndicator.LocationCfg { location = side, obj = Neighbour(node, side) })];
    }

    static Node Neighbour(Node parent, AbilityDeployTargetLoc side)
    {
        var step = DeployAreaArmy.StepTo(side);
        var neighbour = Node.Template(side.ToString(), parent);
        // A step's y becomes the field's z: a step of (0, 1) puts the neighbour at (0, 0, 4).
        neighbour.LocalPosition = new Vector3(step.x, 0, step.y) * CELL;

        // In the corner that is nearest to the camera, where no army covers it; the camera looks against z.
        var icon = Node.Template("Icon", neighbour);
        icon.LocalPosition = new(-0.85f, 0.02f, 0.8f);
        // The negative x mirrors the picture.
        icon.LocalScale = new(-1.8f, 1, 2.1f);
        Lay(icon, null, ICON_ORDER);

        var cell = Node.Template("Cell", neighbour);
        cell.LocalScale = new(CELL, 1, CELL);
        Lay(cell, Paint(MarkPictures.TAKEN, OURS, 0.5f), CELL_ORDER);
        return neighbour;
    }
}
