using System.Numerics;
using Quarnel.Engine;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

/// <summary>What all figures share: materials, the disc under their feet, and what they play when.</summary>
static class SharedAssets
{
    public const string FIGURE = "MAT_FIGURE", SOLDIER = "MAT_SOLDIER", BLOB = "MAT_BLOB", PLACE = "MAT_PLACE", SEAT = "MSH_SEAT", SHADE = "MSH_SHADE";

    public static IEnumerable<EngineObject> All() =>
    [
        Material(FIGURE, Shader.FIGURE), Material(SOLDIER, Shader.BAKED), Material(PLACE, Shader.PLACE),
        new Material(new Shader(Shader.SHADOW) { IsTransparent = true }) { Name = BLOB },
        Bench.ToGame(Seat(), SEAT), Shade(), Controllers.Battle, Controllers.City, Controllers.Stage, Controllers.Chest
    ];

    /// <summary>Stands for a shared material until the game finds it by its name.</summary>
    public static Material Named(string name) => new(new Shader("")) { Name = name };

    static Material Material(string name, string shader)
    {
        var material = new Material(new Shader(shader)) { Name = name };
        material.Set(Property.TINT, new Vector4(Paint.Hex("#3F6FB5"), 1));      // our own side, until the game says otherwise
        material.Set(Property.BRIGHTNESS, 0);
        return material;
    }

    /// <summary>A low turned disc, its rim brass, its enamel in the colour of the side.</summary>
    static Model Seat()
    {
        var seat = Turned(32, "-.02 .46 | .018 .46 | .030 .445 | .030 .40").Facet(20).Colour(Cast.Metal("#D9A441"));
        seat.Add(Turned(32, "0 .405 | .034 .405").Facet(20).Colour(Paint.Of("#3F6FB5", 0, .7f, 0, 1)));
        return Shading.Bake(seat, prune: true).Packed();
    }

    /// <summary>The square that carries a figure's soft shadow.</summary>
    static Mesh Shade()
    {
        static Corner At(float u, float v) => new() { Place = new((u - .5f) * 1.3f, .015f, (v - .5f) * 1.3f), Normal = Vector3.UnitY,
            Colour = Vector4.One, Surface = new(u, v, 0, 0) };
        return new([At(0, 0), At(0, 1), At(1, 1), At(1, 0)], [0, 1, 2, 0, 2, 3]) { Name = SHADE };
    }
}
