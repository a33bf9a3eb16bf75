using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>Makes of places what the game loads.</summary>
static class PlaceAssets
{
    // Below these heights in the picture plainer buildings do.
    const float PLAIN_PIXELS = 260, PLAINEST_PIXELS = 110;

    /// <summary>One template with all pieces. Its first weather holds until a child with another one is switched on.</summary>
    public static IEnumerable<EngineObject> Ground(Place place, params Weather[] others)
    {
        var root = Node.Template(place.Name);
        foreach (var (i, weather) in others.Prepend(place.Weather).Index()) AddLight(root, weather, i);
        var meshes = place.Pieces.Select(piece => Bench.ToGame(piece.Model, $"{place.Name}_{piece.Name}", Carver.SCALE)).ToArray();
        foreach (var (piece, mesh) in place.Pieces.Zip(meshes)) Draw(Node.Template(piece.Name, root), mesh);
        return [root, .. meshes];
    }

    /// <summary>A building of the city, open and locked, each seen from its own place.</summary>
    public static IEnumerable<EngineObject> Building(Lot lot, List<(Vector3 At, float Reach)> lamps)
    {
        Matrix4x4.Invert(Matrix4x4.CreateRotationY(lot.Yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(lot.At), out var home);
        foreach (bool open in new[] { true, false })
        {
            string name = lot.ModelName(open);
            var levels = Enumerable.Range(0, 3).Select(detail =>
                Bench.ToGame(City.Building(lot, open, detail, lamps).Moved(home), $"{name}_{detail}", Carver.SCALE)).ToArray();
            (levels[0].Lighter, levels[0].LighterBelow) = (levels[1], PLAIN_PIXELS);
            (levels[1].Lighter, levels[1].LighterBelow) = (levels[2], PLAINEST_PIXELS);
            var root = Node.Template(name);
            Draw(root, levels[0]);
            yield return root;
            foreach (var level in levels) yield return level;
        }
    }

    static void Draw(Node node, Mesh mesh)
    {
        var renderer = node.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Shared) = (mesh, [SharedAssets.Named(SharedAssets.PLACE)]);
    }

    static void AddLight(Node root, Weather weather, int number)
    {
        var node = Node.Template(number == 0 ? "Light" : "Light" + number, root);
        node.Active = number == 0;
        var light = node.Add<Daylight>();
        (light.keyFrom, light.key, light.rimFrom, light.rim) = (weather.KeyFrom, weather.Key, weather.RimFrom, weather.Rim);
        (light.zenith, light.horizon, light.ground) = (weather.Zenith, weather.Horizon, weather.Ground);
        (light.skyTop, light.skyLow) = (Paint.Hex(weather.SkyTop), Paint.Hex(weather.SkyLow));
        (light.fogNear, light.fogFar) = (weather.FogNear * Carver.SCALE, weather.FogFar * Carver.SCALE);
        light.lamplight = weather.Lamplight;
    }
}
