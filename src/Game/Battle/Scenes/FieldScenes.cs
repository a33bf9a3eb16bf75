/*
 * Builds the node trees of the battlefields from two sheets: "field_layout" gives places and
 * sizes, "field_scenes" the models of the land. The template methods for the arena and the frost
 * field first build the common field and then add their own pieces to it. Those pieces rely on the
 * common part being there, since the ice blocks are placed through the grid of the friendly deploy
 * area.
 */
namespace Quarnel;

/// <summary>The battlefields. All share one layout, which the sheet "field_layout" gives; only the land round it differs.</summary>
static class FieldScenes
{
    /// <summary>
    /// One method serves both templates: the node's name picks the land, so it must match the
    /// "Scene" column of "field_scenes".
    /// </summary>
    [Template("Scenes/field_meadow")]
    [Template("Scenes/field_cinder")]
    static void Field(Node field) => Field(field, field.Name);

    /// <param name="land">The level whose land it has.</param>
    internal static void Field(Node field, string land)
    {
        field.Add<BattleScene>();
        AddLand(field, land);
        AddFloor(field);
        AddGrid<DeployAreaArmy>(field, "DeployAreaFriend", Team.TEAM_FRIEND);
        AddGrid<DeployAreaArmy>(field, "DeployAreaEnemy", Team.TEAM_ENEMY);
        AddGrid<DeployAreaSpell>(field, "DeployAreaSpell", Team.TEAM_FRIEND);
        CombatCameraRig.Build(field);
    }

    /// <summary>Each side's pennants fly over its banners.</summary>
    [Template("Scenes/field_arena")]
    static void Arena(Node field)
    {
        Field(field);
        // The three places on each side mirror each other about x = 0, and the sign of x picks the
        // colour of the side.
        foreach (var x in (float[])[-27.9f, -19.8f, -11.7f, 11.7f, 19.8f, 27.9f])
        {
            var pennant = Node.Template("Pennant", field);
            pennant.LocalPosition = new(x, 9.1f, -17.85f);
            pennant.LocalScale = new(1.45f);
            Pennant.Dress(pennant, Colours.Parse(x > 0 ? "2A4F9A" : "A82A1C"));
        }
    }

    [Template("Scenes/field_frost")]
    static void Frost(Node field)
    {
        Field(field);
        // The area must exist already: it turns cells into places and keeps the list of obstacles.
        var area = field.Child("DeployAreaFriend")!.Get<DeployAreaArmy>()!;
        AddIceBlock(field, area, new(2, 0), yaw: 0);
        AddIceBlock(field, area, new(2, 6), yaw: 100);
    }

    static void AddLand(Node field, string land)
    {
        var ground = Node.Template("Land", field).Add<FieldGround>();
        foreach (var row in PlaceRow.All("field_scenes"))
        {
            // A level "field_frost@night" gives land "field_frost" and look "night"; without "@"
            // the look is the empty string. Each land needs one such plain row, because
            // FieldGround falls back to it when a look is missing. A later row with the same look
            // replaces the earlier one.
            var level = row.Text("Scene").Split('@');
            if (level[0] == land) ground.looks[level.ElementAtOrDefault(1) ?? ""] = row.Text("File");
        }
    }

    /// <summary>What fingers, falling soldiers and those who ask for the ground's height meet, and where armies may walk.</summary>
    static void AddFloor(Node field)
    {
        var ground = Layout("Ground");
        // Two slabs of the same place and size differ only in their layer, so that each kind of
        // query can meet its own.
        foreach (var layer in new[] { "Path Grid", "EnvTerrain" })
        {
            var slab = Node.Template(layer, field);
            slab.Layer = Layers.Find(layer);
            slab.LocalPosition = ground.Place();
            slab.Add<BoxCollider>().Size = new(ground.Number("Size X"), 1, ground.Number("Size Z"));
        }

        var floor = Layout("Floor");
        var grid = Node.Template("Floor", field).Add<NavGrid>();
        grid.Node.LocalPosition = floor.Place();
        grid.CellSize = floor.Number("Cell");
        // Rounding up keeps the whole floor covered: a size of 10 with cells of 3 gives 4 columns,
        // which reach 12.
        grid.Columns = (int)MathF.Ceiling(floor.Number("Size X") / grid.CellSize);
        grid.Rows = (int)MathF.Ceiling(floor.Number("Size Z") / grid.CellSize);
    }

    static void AddGrid<T>(Node field, string name, Team team) where T : DeployAreaArmy, new()
    {
        var row = Layout(name);
        var node = Node.Template(name, field);
        node.Layer = Layers.Find("Helper");
        node.LocalPosition = row.Place();

        var area = node.Add<T>();
        area.m_deployTeam = team;
        // Cells are square, with one number for both sides; the small height keeps them flat.
        area.sizeCell = new(row.Number("Cell"), 0.005f, row.Number("Cell"));
        area.gridSizeX = (int)row.Number("Columns");
        area.gridSizeY = (int)row.Number("Rows");
        MarkTemplates.Dress(area);
        node.Add<BoxCollider>();
        // Comes last, because it needs both the collider and the cell and grid sizes set above.
        area.UpdateCollider();
    }

    static void AddIceBlock(Node field, DeployAreaArmy area, DeployGridPosition cell, float yaw)
    {
        var block = Node.Template("IceBlock", field);
        block.LocalPosition = area.GridToWorld(cell);
        block.LocalRotation = Turn.By(0, yaw, 0);
        block.Add<FieldProp>().model = "field_ice_block";
        // The obstacle is a child of the block, so it moves and turns with it; listing it in the
        // area is what ties it to that grid.
        area.obstacles.Add(Node.Template("Obstacle", block).Add<DeployObstacle>());
    }

    /// <summary>
    /// Throws when the sheet has no row of that name, so a renamed object stops the building of the
    /// field.
    /// </summary>
    static PlaceRow Layout(string name) => PlaceRow.All("field_layout").First(row => row.Text("Object") == name);
}
