/*
 * Writes the positions, cameras and picture points of the modelled places as sheets of
 * comma-separated rows. The sheet methods format their numbers with N, At, Pose and In, and Table
 * adds the tab column and the head. At, Pose and In fill three, six and two cells, so a head has
 * to name as many columns in the same order. Positions are mirrored and scaled on the way out,
 * while picture points are measured with the bench's own lens and need neither.
 */
using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>The design sheets that say where everything is.</summary>
/// <remarks>Metres of the game; x right, y up, z forward, yaw turns z towards x, pitch looks down.
/// The bench is right-handed and the game is not, so x and yaw change their sign, in meshes as in tables.</remarks>
public static class PlaceTables
{
    // ---- from the bench to the game

    static string N(float x) =>
        Round(x + 0f, 3).ToString("0.###",
        System.Globalization.CultureInfo.InvariantCulture).Replace("-0,", "0,");
    static string At(Vector3 p) => $"{N(-p.X * Carver.SCALE)},{N(p.Y * Carver.SCALE)},{N(p.Z * Carver.SCALE)}";

    /// <summary>A camera: position, pitch, yaw, vertical field of view.</summary>
    static string Pose(Lens lens)
    {
        var d = Vector3.Normalize(lens.At - lens.Eye);
        // Looking down gives a positive pitch. The minus on x mirrors the yaw as At mirrors
        // positions: a view along the bench's +x comes out as -90, which the row below writes as
        // 270. Eye and At must differ, or there is no direction to measure.
        float pitch = -MathF.Asin(d.Y) * 180 / PI, yaw = Atan2(-d.X, d.Z) * 180 / PI;
        return $"{At(lens.Eye)},{N(pitch)},{N((yaw + 360) % 360)},{N(lens.Fov)}";
    }

    /// <summary>
    /// Cells are joined without quotes, so a name, note or landmark must not contain a comma.
    /// </summary>
    static Sheet Table(string name, string head, IEnumerable<string> rows) => Sheet.Read(name, rows.Select(row => "Main," + row).Prepend("Tab," + head));

    // ---- city

    public static Sheet Buildings() => Table("city_buildings",
        "Type,Name,X,Y,Z,Yaw,Width,Height,Plate X,Plate Y,Plate Z,Open,Locked,Others",
        City.Lots.Select(l =>
            $"{l.Type},{l.Name},{At(l.At)},{N(-l.Yaw)},{N(l.Wide * Carver.SCALE)},{N(l.Top * Carver.SCALE)}," +
            $"{At(l.Plate)},{l.ModelName(true)},{l.ModelName(false)},{string.Join(';', l.Others.Select((_, i) => l.ModelName(i + 2)))}"));

    /// <summary>
    /// Way is asked for evenly spaced values from -1 to 1; five lots would give -1, -.5, 0, .5 and
    /// 1. It takes at least two lots, since the step divides by their number less one. The title
    /// row leaves its seven focus cells empty.
    /// </summary>
    public static Sheet Waypoints() => Table("city_waypoints",
        "Order,Type,X,Y,Z,Pitch,Yaw,FOV,Focus X,Focus Y,Focus Z,Focus Pitch,Focus Yaw,Focus FOV,Focus Scale",
        City.Lots.Select((l, i) => $"{i},{l.Type},{Pose(City.Way(i * 2f / (City.Lots.Length - 1) - 1))},{Pose(City.Visit(l))},1")
            .Append($"title,BUILDING_NONE,{Pose(City.Title)},,,,,,,"));

    public static Sheet Stands() => Table("city_stands", "Id,Tag,X,Y,Z,Yaw,Neighbours",
        City.Stands.Select(s => $"{s.Id},{s.Tag},{At(s.At)},{N(-s.Yaw)},{s.Next.Replace(' ', ';')}"));

    public static Sheet Figures() => Table("city_figures", "Type,Tag,Speed,Unit Type,Special Model",
        City.Figures.Select(f => $"{f.Type},{f.Tag},{N(f.Speed)},{f.Unit},{f.Model}"));

    // ---- battlefields: one layout for all

    public static Sheet FieldLayout()
    {
        const float Wide = Fields.COLUMNS * Fields.CELL, Deep = Fields.ROWS * Fields.CELL;
        // The middle of a side's grid. Its inner edge comes to GAP / 2 - CELL / 2 from the centre
        // of the field, and the enemy's grid is the same one at -Side.
        const float Side = Fields.GAP / 2 + Wide / 2 - Fields.CELL / 2;
        return Table("field_layout", "Object,Kind,X,Y,Z,Size X,Size Z,Columns,Rows,Cell,Note",
        [
            Grid("DeployAreaFriend", "DeployAreaArmy TEAM_FRIEND", Side, Wide, Deep, "column 0 is the front"),
            Grid("DeployAreaEnemy", "DeployAreaArmy TEAM_ENEMY", -Side, Wide, Deep, "column 3 is the front"),
            Grid("DeployAreaSpell", "DeployAreaSpell", 0, Wide, Deep, "columns -4 to -1"),
            "BoundsNormal,CombatCameraBounds Normal,0,0,-0.5,28,15,,,,look-at point of the battle camera",
            "BoundsDeploy,CombatCameraBounds Deploy,0,0,-2,24,10,,,,look-at point while deploying",
            "Ground,collider EnvTerrain,0,-0.5,-7,102,75,,,,its top is y = 0",
            "Floor,path grid,0,0,0,80,44,,,2,a retreat ends at its edge"
        ]);
    }

    public static Sheet FieldScenes() => Table("field_scenes", "File,Scene,Title,Landmark",
        Fields.All.Zip(LANDMARKS, (f, mark) => $"{f.Name},{f.Scene},{f.Title},{mark}"));

    /// <summary>A deploy grid; its cells follow from its size.</summary>
    static string Grid(string name, string kind, float x, float wide, float deep, string note)
    {
        const float Cell = Fields.CELL;
        return $"{name},{kind},{N(x)},0,0,{N(wide)},{N(deep)},{N(wide / Cell)},{N(deep / Cell)},{N(Cell)},{note}";
    }

    /// <summary>
    /// Paired with Fields.All by position, so both must keep the same order. Zip stops at the
    /// shorter list: a field without a landmark here would get no row.
    /// </summary>
    static readonly string[] LANDMARKS =
    [
        "the hedge that is a boar asleep", "the weir with the water sitting behind it",
        "the kiln that looks back",
        "the tree with drawers full of faces", "the Old Hand's door", "the big shield and everybody in a hat",
        "the barrel with a door in it"
    ];

    public static Sheet FieldFlight() => Table("field_flight", "Path,Point,X,Y,Z,Pitch,Yaw,FOV",
        new[] { "CombatFlyover", "DefendFlyover" }.SelectMany(path =>
            Fields.Flight.Select((lens, i) => $"{path},{i},{Pose(lens)}")));

    // ---- map

    static string In(Lens lens, Vector3 p) => lens.See(p) is var q ? $"{N(q.X)},{N(q.Y)}" : "";

    public static Sheet MapStops() => Table("map_stops",
        "Id,Name,Chapter,Boss,X,Y,Z,Page U,Page V,Name U,Name V,Whole U,Whole V",
        Road.Stops.Select(s =>
            $"{s.Id},{s.Name},{s.Chapter},{(s.Boss ? "Yes" : "No")},{At(s.At)}," +
            $"{In(Road.Page(s.Chapter), s.At)},{In(Road.Page(s.Chapter), s.NameAt)},{In(Road.Whole, s.At)}"));

    /// <summary>
    /// A title's U and V are measured in the view of the whole road, not on its own page. Chapter 0
    /// is that whole view and has no title point.
    /// </summary>
    public static Sheet MapPages() => Table("map_pages", "Chapter,Title,X,Y,Z,Pitch,Yaw,FOV,Title U,Title V",
        Road.Titles.Select(t => $"{t.Chapter},{t.Name},{Pose(Road.Page(t.Chapter))},{In(Road.Whole, new(t.X, .3f, t.Z))}")
            .Append($"0,The whole road,{Pose(Road.Whole)},,"));

    public static Sheet MapEntrances() => Table("map_entrances", "Chapter,Type,U,V", Road.Titles.SelectMany(t => Entrances(t.Chapter)));

    /// <summary>Free spots on a page for other battle modes, as far from stops, their names and what points at them as can be.</summary>
    static IEnumerable<string> Entrances(int chapter)
    {
        const float POINTER = .09f;
        Vector2 cornerArrow = new(.073f, .789f);        // to other pages; it stands farther in than the rest
        string[] types = ["WorldBoss", "AllianceMiniBoss", "Tournament", "RandomDungeon", "HiddenTreasure",
            "MiniEventEncounter", "PvpOpponent1", "PvpOpponent2", "PvpOpponent3"];
        var lens = Road.Page(chapter);
        // Each stop blocks three points: itself, its name, and the room above it for a pointer,
        // which is a minus because V counts from the top. The corner arrow also keeps the list
        // from being empty, which Min below could not take.
        var taken = Road.Stops.Where(s => s.Chapter == chapter).SelectMany(s =>
            new[] { lens.See(s.At), lens.See(s.NameAt), lens.See(s.At) - new Vector2(0, POINTER) }).Append(cornerArrow).ToList();
        // Greedy, so the order of types matters: the first gets the freest spot, and each later
        // one must also keep away from those before it.
        foreach (string type in types)
        {
            Vector2 best = default;
            float far = -1;
            // Tries a grid of steps of .02 and keeps the point whose nearest taken point is
            // farthest; on a tie the first one found stays. Widths count 1.78 times, so that .1
            // across weighs .178 against .1 down and distances are true on a 16:9 picture.
            for (float x = .10f; x < .91f; x += .02f)
                for (float y = .20f; y < .81f; y += .02f)
                    if (taken.Min(q => ((q - new Vector2(x, y)) * new Vector2(1.78f, 1)).Length()) is var d && d > far)
                    {
                        far = d;
                        best = new(x, y);
                    }
            taken.Add(best);
            yield return $"{chapter},{type},{N(best.X)},{N(best.Y)}";
        }
    }
}
