using System.Numerics;

namespace Quarnel.Content;

/// <summary>A place on a figure that the game knows by name. It goes with its bone; without one it stays above the figure's feet.</summary>
readonly record struct RigPoint(string Name, string Bone, Vector3 Place);

/// <summary>Where spells begin, arrows leave and hits land.</summary>
static class RigPoints
{
    const float OVERHEAD = .25f, NECK_TO_NOSE = .12f;

    /// <param name="high">The top of the figure. Nothing that a battle's course hangs on depends on it.</param>
    public static IEnumerable<RigPoint> Of(Figure f, float high)
    {
        string core = First(f.Rig, "chest", "top"), head = First(f.Rig, "head", "top");
        string right = First(f.Rig, "heldR", "handR", "top"), left = First(f.Rig, "heldL", "handL", "top");
        var tip = Tip(f, right);
        float face = f.Rig.Has("head") ? f.Rig.Bind[f.Rig["head"]].Translation.Y + NECK_TO_NOSE : high / 2;
        return
        [
            new("ACH_Target", core, Vector3.Zero),
            new("ACH_CoreCast", core, Vector3.Zero),
            new("ACH_AbilityCast01", core, new(0, 0, .25f)),
            new("ACH_Cast01", right, Vector3.Zero),
            new("ACH_Cast02", left, Vector3.Zero),
            new("ACH_Cast03", right, tip),
            new("ACH_Cast04", head, Vector3.Zero),
            new("ACH_Cast05", "", new(0, .05f, 0)),
            new("ACH_Projectile", right, tip),
            new("ACH_Crown", head, new(0, high - f.Rig.Bind[f.Rig[head]].Translation.Y, 0)),
            new("ACH_Camera", "", new(0, high * .75f, 0)),
            new("ACH_Item_Emote", right, tip),
            new("ICON", "", new(0, face, 0)),
            new("HUD", "", new(0, high + OVERHEAD, 0)),
            new("DeathFX", "", Vector3.Zero)
        ];
    }

    static string First(Rig rig, params string[] bones) => bones.FirstOrDefault(rig.Has) ?? rig.Names[0];

    /// <summary>The far end of what a bone holds, seen from the bone.</summary>
    static Vector3 Tip(Figure f, string bone)
    {
        int held = f.Rig[bone];
        Matrix4x4.Invert(f.Rig.Bind[held], out var home);
        var places = f.Pieces.SelectMany(piece => piece.Vertices).Where(v => v.Bone == held && v.Share > .5f)
            .Select(v => Vector3.Transform(v.Place, home));
        return places.DefaultIfEmpty().MaxBy(p => p.Length() + p.Z); // tools point forward from the fist
    }
}
