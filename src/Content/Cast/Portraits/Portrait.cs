using System.Numerics;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>A figure as cards and lists show it: head and shoulders before a glow in the colour of its element.</summary>
static class Portrait
{
    const int SIZE = 256;
    const float HAT = .75f, SHOULDERS = .22f;       // metres above and below a face that are shown
    static readonly float[] SIDES = [16, -36];      // degrees

    public static Texture Take(Role role, Figure figure)
    {
        var posed = Pose(figure.Model, Footing.Skin(Moves.For(figure.Rig, role.Weapon)["Idle"], 0));
        var picture = new Studio(posed, Frame(figure, posed), StudioLight.Day(role.Element)).Take(SIZE, SIZE, (x, y) => Backdrop(x, y, role.Element));
        picture.HasLevels = true;
        return picture;
    }

    static Vector3 Backdrop(int x, int y, string element)
    {
        var glow = Vector3.Lerp(Paint.Hex(element), Paint.Hex("#8C7A86"), .35f);
        float far = new Vector2(x / (SIZE - 1f) - .5f, y / (SIZE - 1f) - .42f).Length() * 1.5f;
        return Vector3.Lerp(glow, Paint.Hex("#3A2C3F"), Math.Clamp(far, 0, 1));
    }

    /// <summary>Whoever has a face shows it, with room for the hat; things are shown whole.</summary>
    static Lens Frame(Figure figure, Model posed)
    {
        var rig = figure.Rig;
        int face = rig.Has("jaw") ? rig.Parents[rig["jaw"]] : rig.Has("head") ? rig["head"] : -1;
        var shown = posed.Vertices.Where(v => face < 0 || v.Bone == face && v.Share > .5f).Select(v => v.Place).ToArray();
        Vector3 low = shown.Aggregate(Vector3.Min), high = shown.Aggregate(Vector3.Max);
        if (face < 0) return Towards((low + high) / 2, MathF.Max(high.X - low.X, high.Y - low.Y), 24, 14);

        high.Y = MathF.Min(high.Y, low.Y + HAT);
        low.Y = MathF.Min(low.Y - SHOULDERS, rig.Bind[rig["chest"]].Translation.Y);
        var rays = new RayTree(posed);
        // past shields and bows, to where most of the face is seen
        return SIDES.Select(yaw => Towards((low + high) / 2, high.Y - low.Y, yaw, 4))
            .MaxBy(lens => shown.Count(place => !rays.Meets(lens.Eye, Vector3.Normalize(place - lens.Eye), (place - lens.Eye).Length() - .02f)));
    }

    static Lens Towards(Vector3 middle, float size, float yaw, float pitch)
    {
        const float Fov = 21, Rim = 1.12f;
        return new(middle + Lens.Towards(yaw, pitch) * (size * Rim / 2 / MathF.Tan(Fov * MathF.PI / 360)), middle, Fov);
    }

    public static Model Pose(Model model, Matrix4x4[] skin) => new()
    {
        Indices = model.Indices,
        Vertices =
        [
            .. model.Vertices.Select(v => v with
            {
                Place = Vector3.Lerp(Vector3.Transform(v.Place, skin[v.Other]), Vector3.Transform(v.Place, skin[v.Bone]), v.Share),
                Normal = Vector3.Normalize(Vector3.Lerp(Vector3.TransformNormal(v.Normal, skin[v.Other]),
                    Vector3.TransformNormal(v.Normal, skin[v.Bone]), v.Share))
            })
        ]
    };
}
