using System.Globalization;
using System.Numerics;
using Quarnel.Content;

namespace Quarnel.Cli;

/// <summary>A place with its camera: where the game itself looks at it.</summary>
sealed record PlaceView(Vector3 Eye, Quaternion Turn, float FieldOfView, IReadOnlyList<(string Asset, Vector3 At, float Yaw)> Models);

/// <summary>The city from its title view and its buildings' waypoints, the battlefields, the map page by page.</summary>
static class PlaceViews
{
    public static IEnumerable<PlaceView> All =>
    [
        .. Table("city_waypoints").Select(row => View(row, City, row["Focus X"] == "" ? "" : "Focus ")),
        .. Table("field_scenes").Select(row => View(Table("field_flight")[^1], [(row["File"], default, 0f)])),
        .. Table("map_pages").Select(row => View(row, [("Map", default, 0f)]))
    ];

    static IReadOnlyList<(string, Vector3, float)> City { get; } =
        [("City", default, 0f), .. Table("city_buildings").Select(row => (row["Open"], At(row), Number(row, "Yaw")))];

    static PlaceView View(Dictionary<string, string> row, IReadOnlyList<(string, Vector3, float)> models, string pose = "") =>
        new(At(row, pose), Quaternion.CreateFromYawPitchRoll(Radians(row, pose + "Yaw"), Radians(row, pose + "Pitch"), 0), Number(row, pose + "FOV"), models);

    static Vector3 At(Dictionary<string, string> row, string pose = "") => new(Number(row, pose + "X"), Number(row, pose + "Y"), Number(row, pose + "Z"));
    static float Radians(Dictionary<string, string> row, string column) => Number(row, column) * MathF.PI / 180;
    static float Number(Dictionary<string, string> row, string column) => float.Parse(row[column], CultureInfo.InvariantCulture);

    static List<Dictionary<string, string>> Table(string name)
    {
        var lines = PlaceTables.All.Single(table => table.Name == name).Text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        var heads = lines[0].Split(',');
        return [.. lines.Skip(1).Select(line => heads.Zip(line.Split(',')).ToDictionary())];
    }
}
