/*
 * Gathers one model and a list of lights for a vista's picture. A vista's Build calls the methods
 * in a chain; each adds to the same Model or Lights and hands the scene back. Photograph runs that
 * chain to its end before it makes a Tracer, which sets up its ray tree and its list of lights
 * just once, so nothing may be added afterwards.
 */
using System.Numerics;

namespace Quarnel.Content.Vistas;

/// <summary>What stands before the lens: a place, figures in a pose, lights.</summary>
sealed class Scene(BuildContext context)
{
    /// <summary>A gloss that no paint has marks what mirrors.</summary>
    public const float WATER = 2;

    public Model Model { get; } = new();
    public List<Light> Lights { get; } = [];

    /// <summary>The Old Hand is empty.</summary>
    public Scene Town()
    {
        // The water mark goes on a copy, so the sea that comes from the context keeps its own
        // gloss.
        foreach (var piece in context.Share("city", City.Ground).Pieces) Model.Add(piece.Name.StartsWith("Sea") ? Wet(piece.Model) : piece.Model);
        Model.Add(context.Share("city buildings", Buildings));
        return this;
    }

    public Scene Land(Field field)
    {
        foreach (var piece in context.Share(field.Name, () => Fields.Build(field, 0)).Pieces) Model.Add(piece.Model);
        return this;
    }

    public Scene Map()
    {
        foreach (var piece in context.Share("map", () => Road.Build(0)).Pieces) Model.Add(piece.Model);
        return this;
    }

    /// <param name="yaw">0 looks at the viewer, 90 to the right.</param>
    /// <param name="moment">How far the move has come, 0 to 1.</param>
    public Scene Figure(string name, Vector3 at, float yaw, float size = 1, string move = "Idle", float moment = 0)
    {
        var role = Roster.Find(name);
        var figure = context.Share(role.Name, role.Make);
        var clip = Moves.For(figure.Rig, role.Weapon)[move];
        // Scaling and turning come before moving, so both happen about the figure's own origin and
        // don't shift it from its place.
        var place = Matrix4x4.CreateScale(role.Size * size) * Craft.Rotation(0, yaw, 0) * Matrix4x4.CreateTranslation(at);
        // The moment is a share of the clip: .6 of a clip with a length of 2 shows the pose at
        // 1.2.
        Model.Add(Portrait.Pose(figure.Model, Footing.Skin(clip, clip.Length * moment)).Moved(place));
        return this;
    }

    public Scene Props(Action<Carver> carve)
    {
        var carver = new Carver(5);
        carve(carver);
        Model.Add(carver.Model);
        return this;
    }

    public Scene Glow(Vector3 at, string colour, float strength, float halo)
    {
        // Adds light only; whatever should be seen shining at that place must be put there as a
        // prop.
        Lights.Add(new(at, Studio.Linear(Paint.Hex(colour)) * strength, halo));
        return this;
    }

    static Model Buildings()
    {
        var (all, lamps) = (new Model(), City.Lamps());
        foreach (var lot in City.Lots)
        {
            all.Add(City.Building(lot, 0, detail: 0, lamps));
            foreach (var part in City.LooseParts(lot, lamps)) all.Add(part.Model);
        }
        return all;
    }

    static Model Wet(Model sea) => new() { Indices = sea.Indices, Vertices = [.. sea.Vertices.Select(corner => corner with { Gloss = WATER })] };
}
