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
        .. Rows("city_waypoints").Select(row => View(row, City, row["Focus X"] == "" ? "" : "Focus ")),
        .. Rows("field_scenes").Select(row => View(Rows("field_flight")[^1], [(row["File"], default, 0f)])),
        .. Rows("map_pages").Select(row => View(row, [("Map", default, 0f)]))
    ];

    static IReadOnlyList<(string, Vector3, float)> City { get; } =
        [("City", default, 0f), .. Rows("city_buildings").Select(row => (row["Open"], At(row), row.Float("Yaw")))];

    static PlaceView View(SheetRow row, IReadOnlyList<(string, Vector3, float)> models, string pose = "") =>
        new(At(row, pose), Quaternion.CreateFromYawPitchRoll(Radians(row, pose + "Yaw"), Radians(row, pose + "Pitch"), 0), row.Float(pose + "FOV"), models);

    static Vector3 At(SheetRow row, string pose = "") => new(row.Float(pose + "X"), row.Float(pose + "Y"), row.Float(pose + "Z"));
    static float Radians(SheetRow row, string column) => row.Float(column) * MathF.PI / 180;
    static IReadOnlyList<SheetRow> Rows(string sheet) => DesignSheets.Get(sheet).Rows;
}
