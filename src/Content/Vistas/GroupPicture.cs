using System.Numerics;
using Quarnel.Engine;
using static System.MathF;

namespace Quarnel.Content.Vistas;

/// <summary>All heroes together on a hilltop at sundown, for the screen while the game loads.</summary>
static class GroupPicture
{
    const int WIDTH = 1920, HEIGHT = 1080;
    const float RISE = .5f;            // how much higher the back row stands

    static readonly Lens LENS = new(new(0, 1.55f, 10.5f), new(0, 1.04f, 0), 21);
    static readonly Vector3 GRASS = Paint.Hex("#7F8F3E"), DRY = Paint.Hex("#B08A4A");
    static readonly Vector2 SUN = new(.93f, .31f);

    /// <summary>Who stands where, in metres from the middle of the front row, and how far he turns to the right.</summary>
    static readonly (string Name, float Right, float Back, float Yaw)[] PLACES =
    [
        ("Vesper", -2.75f, .1f, 34), ("Tibb", -1.98f, -.1f, 18), ("Sorrel", -1.08f, 0, 12), ("Brann", -.12f, -.15f, 4), ("Liss", .74f, -.2f, -4),
        ("Maren", 1.88f, 0, -12), ("Orrin", 2.75f, .1f, -20),
        ("Wenna", -1.72f, 1.25f, 14), ("Ansel", -.68f, 1.2f, 8), ("Ivo", .36f, 1.3f, 0), ("Pell", 1.27f, 1.2f, -6), ("Kesh", 2.5f, 1.25f, -18)
    ];

    public static Texture Take(Func<Role, Figure> carve)
    {
        var scene = Hilltop();
        foreach (var (name, right, back, yaw) in PLACES)
        {
            var role = Roster.Find(name);
            scene.Add(Stand(role, carve(role), new(right, Height(new(right, -back)), -back), yaw));
        }
        return new Studio(scene, LENS, StudioLight.Evening).Take(WIDTH, HEIGHT, Sky);
    }

    static Model Stand(Role role, Figure figure, Vector3 at, float yaw) =>
        Portrait.Pose(figure.Model, Footing.Skin(Moves.For(figure.Rig, role.Weapon)["Idle"], 0))
            .Moved(Matrix4x4.CreateScale(role.Size) * Craft.Rotation(0, yaw, 0) * Matrix4x4.CreateTranslation(at));

    /// <summary>Grass that rises to the back row and ends behind it.</summary>
    static Model Hilltop()
    {
        var carver = new Carver(7);
        carver.Ground(new(-6, -3), new(6, 4.5f), new(.22f, Height, p => Vector3.Lerp(GRASS, DRY, Dice.Hills(p.X * 1.3f + 9, p.Y * 1.3f))));
        for (int i = 0; i < 160; i++)
        {
            var at = new Vector2(carver.Any(-4, 4), carver.Any(-2, 2.4f));
            carver.Tuft(new(at.X, Height(at), at.Y), carver.Any(.05f, .13f), carver.Of<Paint>("#8F9B45", "#A88F48", "#75873C"));
        }
        var model = carver.Model;
        for (int i = 0; i < model.Vertices.Count; i++) model.Vertices[i] = model.Vertices[i] with { Shade = Open(model.Vertices[i].Place) };
        return model;
    }

    static float Height(Vector2 p)
    {
        float up = Math.Clamp((-p.Y - .1f) / 1.1f, 0, 1);
        return RISE * up * up * (3 - 2 * up) + .06f * (Dice.Hills(p.X, p.Y) - .5f) - .03f * p.X * p.X;
    }

    /// <summary>Feet darken the grass round them.</summary>
    static float Open(Vector3 place)
    {
        float near = PLACES.Min(p => Vector2.Distance(new(p.Right, -p.Back), new(place.X, place.Z)));
        return .35f + .6f * Math.Clamp(near / .5f, 0, 1);
    }

    /// <summary>A low sun over ranges of hills, each one paler than the one before it.</summary>
    static Vector3 Sky(int column, int row)
    {
        float x = (column + .5f) / WIDTH, y = (row + .5f) / HEIGHT, far = Vector2.Distance(new(x * 16 / 9, y), SUN with { X = SUN.X * 16 / 9 });
        var colour = Vector3.Lerp(Paint.Hex("#4A3F78"), Paint.Hex("#F2A765"), Math.Clamp(y / .56f, 0, 1));
        colour = Vector3.Lerp(colour, Paint.Hex("#FFD98A"), .8f * Exp(-far * far * 14));
        colour = Vector3.Lerp(colour, Paint.Hex("#FFF0C4"), Edge(.062f - far));
        for (int range = 0; range < 3; range++)
        {
            float ridge = .47f + range * .055f - .10f * Dice.Hills(x * (3 + range * 1.7f) + range * 7, range);
            var hill = Vector3.Lerp(Paint.Hex("#C9825F"), Paint.Hex("#5A4468"), range / 2f);
            colour = Vector3.Lerp(colour, Vector3.Lerp(hill, Paint.Hex("#F2A765"), Math.Clamp((y - ridge) * 3, 0, .6f)), Edge(y - ridge));
        }
        return colour;
    }

    /// <summary>0 outside and 1 inside of an outline, soft over a pixel.</summary>
    static float Edge(float inside) => Math.Clamp(inside * HEIGHT + .5f, 0, 1);
}
