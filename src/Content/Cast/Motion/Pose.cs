using System.Numerics;

namespace Quarnel.Content;

/// <summary>The angles of a figure's joints, in degrees, and how far some of them are moved.</summary>
public sealed class Pose(Rig rig)
{
    public Rig Rig { get; } = rig;
    public Vector3[] Turns { get; } = new Vector3[rig.Count];
    public Vector3[] Shifts { get; } = new Vector3[rig.Count];

    /// <summary>
    /// "armL -40 0 12|chest 0 20|hips @0 -.1 0": angles round x, y and z; what follows @ moves. "arm*" sets both sides, mirrored;
    /// "+chest 3" adds to what is there. -x swings a limb forward.
    /// </summary>
    public Pose Set(string text)
    {
        foreach (string part in text.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            bool adds = part[0] == '+';
            string name = part.Split(' ')[0].TrimStart('+');
            var halves = part.Split('@');
            Put(Turns, name, halves[0][halves[0].IndexOf(' ')..], adds, new(1, -1, -1));
            if (halves.Length > 1) Put(Shifts, name, halves[1], adds, new(-1, 1, 1));
        }
        return this;
    }

    void Put(Vector3[] into, string name, string text, bool adds, Vector3 mirror)
    {
        var numbers = Craft.Numbers(text);
        if (numbers.Length == 0) return;
        var value = new Vector3(numbers[0], numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2));
        if (!Rig.Has(name.Replace('*', 'L'))) return;
        foreach (var (bone, mirrored) in Rig.Sides(name))
            into[bone] = (adds ? into[bone] : Vector3.Zero) + (mirrored ? value * mirror : value);
    }

    public Pose Copy()
    {
        var copy = new Pose(Rig);
        Turns.CopyTo(copy.Turns, 0);
        Shifts.CopyTo(copy.Shifts, 0);
        return copy;
    }
}
