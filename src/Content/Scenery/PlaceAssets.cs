using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>Makes of places what the game loads.</summary>
static class PlaceAssets
{
    // Below these heights in the picture plainer buildings do.
    const float PLAIN_PIXELS = 70, PLAINEST_PIXELS = 40;

    /// <summary>One template with all pieces. Its first weather holds until a child with another one is switched on.</summary>
    public static IEnumerable<EngineObject> Ground(Place place, params Weather[] others)
    {
        var root = Node.Template(place.Name);
        foreach (var (i, weather) in others.Prepend(place.Weather).Index()) AddLight(root, weather, i);
        var meshes = place.Pieces.Select(piece => Bench.ToGame(piece.Model, $"{place.Name}_{piece.Name}", Carver.SCALE)).ToArray();
        foreach (var (piece, mesh) in place.Pieces.Zip(meshes)) Draw(Node.Template(piece.Name, root), mesh).CastsShadow = piece.CastsShadow;
        var loose = place.LooseParts.Select(part => Hang(part, root, Matrix4x4.Identity)).ToArray();
        return [root, .. meshes, .. loose];
    }

    /// <summary>A thing that the game sets down by itself.</summary>
    /// <param name="marks">Empty nodes at which the game adds something.</param>
    public static IEnumerable<EngineObject> Prop(string name, Model model, params (string Name, Vector3 At)[] marks)
    {
        var root = Node.Template(name);
        foreach (var (mark, at) in marks) Node.Template(mark, root).LocalPosition = Bench.ToGame(at) * Carver.SCALE;
        return [root, Draw(root, Bench.ToGame(model, name + "_0", Carver.SCALE)).Mesh!];
    }

    /// <summary>A building of the city, open, locked and with its other looks, each seen from its own place.</summary>
    public static IEnumerable<EngineObject> Building(Lot lot, List<(Vector3 At, float Reach)> lamps)
    {
        Matrix4x4.Invert(lot.Frame, out var home);
        for (int look = 0; look < 2 + lot.Others.Length; look++)
        {
            string name = lot.ModelName(look);
            int shown = look;
            var levels = Enumerable.Range(0, 3).Select(detail =>
                Bench.ToGame(City.Building(lot, shown, detail, lamps).Moved(home), $"{name}_{detail}", Carver.SCALE)).ToArray();
            (levels[0].Lighter, levels[0].LighterBelow) = (levels[1], PLAIN_PIXELS);
            (levels[1].Lighter, levels[1].LighterBelow) = (levels[2], PLAINEST_PIXELS);
            var root = Node.Template(name);
            Draw(root, levels[0]);
            Mesh[] loose = look == 0 ? [.. City.LooseParts(lot, lamps).Select(part => Hang(part, root, home))] : [];
            yield return root;
            foreach (var mesh in levels.Concat(loose)) yield return mesh;
        }
    }

    /// <summary>Gives a loose part a node of its own, at its hinge.</summary>
    static Mesh Hang(LoosePart part, Node root, Matrix4x4 home)
    {
        Matrix4x4.Invert(part.Hinge, out var toHinge);
        Matrix4x4.Decompose(part.Hinge * home, out _, out var turn, out var place);
        var node = Node.Template(part.Name, root);
        (node.LocalPosition, node.LocalRotation) = (Bench.ToGame(place) * Carver.SCALE, new(turn.X, -turn.Y, -turn.Z, turn.W));
        if (part.Motion is { } motion)
        {
            var turning = node.Add<Turning>();
            (turning.axis, turning.seconds, turning.swing) = motion;
        }
        return Draw(node, Bench.ToGame(part.Model.Moved(toHinge), $"{root.Name}_{part.Name}", Carver.SCALE)).Mesh!;
    }

    static MeshRenderer Draw(Node node, Mesh mesh)
    {
        var renderer = node.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Shared) = (mesh, [SharedAssets.Named(SharedAssets.PLACE)]);
        return renderer;
    }

    static void AddLight(Node root, Weather weather, int number)
    {
        var node = Node.Template(number == 0 ? "Light" : "Light" + number, root);
        node.Active = number == 0;
        var light = node.Add<Daylight>();
        light.keyFrom = weather.KeyFrom;
        light.key = weather.Key;
        light.rimFrom = weather.RimFrom;
        light.rim = weather.Rim;
        light.zenith = weather.Zenith;
        light.horizon = weather.Horizon;
        light.ground = weather.Ground;
        (light.skyTop, light.skyLow) = (Paint.Hex(weather.SkyTop), Paint.Hex(weather.SkyLow));
        (light.fogNear, light.fogFar) = (weather.FogNear * Carver.SCALE, weather.FogFar * Carver.SCALE);
        (light.skyBand, light.lamplight) = (weather.SkyBand, weather.Lamplight);
    }
}
