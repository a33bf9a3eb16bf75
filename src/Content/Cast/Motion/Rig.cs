using System.Numerics;

namespace Quarnel.Content;

/// <summary>A skeleton from lines of text: "bone parent x y z", the joint's place seen from its parent.</summary>
/// <remarks>
/// A star makes a left (+x) and a right (-x) bone. The last word of a line, if any, is the bone's habit: "cloth" and "hang"
/// swing, "spin" turns (see <see cref="Sway"/>), "hide" can vanish.
/// </remarks>
public sealed class Rig
{
    /// <summary>Bones that the renderer takes for one figure.</summary>
    public const int MOST_BONES = 30;

    public static readonly Rig Still = new("root - 0 0 0", "root 0");

    readonly Dictionary<string, int> m_numbers = [];

    public string[] Names { get; }
    public int[] Parents { get; }
    public Vector3[] Offsets { get; }
    public string[] Habits { get; }

    /// <summary>Swells what hangs on a bone, not its children's places.</summary>
    public float[] Sizes { get; }

    /// <summary>The pose in which models are built.</summary>
    public Pose BindPose { get; }

    /// <summary>Each bone in that pose, and the way back.</summary>
    public Matrix4x4[] Bind { get; }
    public Matrix4x4[] Unbind { get; }

    /// <summary>How thick the body is round some joints: what the floor stops when a figure lies down.</summary>
    public (int Bone, float Thick)[] Girths { get; private set; } = [];

    public int Count => Names.Length;
    public int this[string name] => m_numbers[name];
    public bool Has(string name) => m_numbers.ContainsKey(name);

    /// <param name="bind">The pose in which models are built, as in <see cref="Pose.Set"/>.</param>
    /// <param name="sizes">"head 1.13|hand 1.16": by how a name begins.</param>
    public Rig(string bones, string bind, string sizes = "")
    {
        var lines = bones.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(l => l.Split(' ', StringSplitOptions.RemoveEmptyEntries)).SelectMany(BothSides).ToArray();
        Names = [.. lines.Select(l => l.Words[0])];
        for (int i = 0; i < Names.Length; i++) m_numbers[Names[i]] = i;
        Parents = [.. lines.Select(l => l.Words[1] == "-" ? -1 : m_numbers[l.Words[1]])];
        Offsets = [.. lines.Select(l => new Vector3(l.Side * Craft.Number(l.Words[2]), Craft.Number(l.Words[3]), Craft.Number(l.Words[4])))];
        Habits = [.. lines.Select(l => l.Words.Length > 5 ? l.Words[5] : "")];
        var swollen = sizes.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(s => s.Split(' ')).ToArray();
        Sizes = [.. Names.Select(name => swollen.FirstOrDefault(s => name.StartsWith(s[0])) is { } s ? Craft.Number(s[1]) : 1)];
        LiesOn("hips .13|chest .14|head .02|foot* .09|fore* .05");
        BindPose = new Pose(this).Set(bind);
        Bind = Joints(BindPose);
        Unbind = [.. Bind.Select(m => Matrix4x4.Invert(m, out var back) ? back : Matrix4x4.Identity)];
    }

    static IEnumerable<(string[] Words, int Side)> BothSides(string[] words)
    {
        if (!words[0].Contains('*')) return [(words, 1)];
        string[] On(string side) => [words[0].Replace("*", side), words[1].Replace("*", side), .. words[2..]];
        return [(On("L"), 1), (On("R"), -1)];
    }

    /// <summary>"chest .27|foot* .09": sets <see cref="Girths"/>; bones that this rig lacks don't count.</summary>
    public void LiesOn(string girths) => Girths =
    [
        .. girths.Split('|').Select(g => g.Split(' ')).Where(g => Has(g[0].Replace('*', 'L')))
            .SelectMany(g => Sides(g[0]).Select(side => (side.Bone, Craft.Number(g[1]))))
    ];

    /// <summary>The bones that a name with or without a star means; the right one is built as a mirror image.</summary>
    public (int Bone, bool Mirrored)[] Sides(string name) => name.Contains('*')
        ? [(m_numbers[name.Replace('*', 'L')], false), (m_numbers[name.Replace('*', 'R')], true)]
        : [(m_numbers[name], false)];

    /// <summary>Where each bone stands in a pose.</summary>
    public Matrix4x4[] Joints(Pose pose)
    {
        var joints = new Matrix4x4[Count];
        for (int i = 0; i < Count; i++)
        {
            var own = Craft.Rotation(pose.Turns[i]) * Matrix4x4.CreateTranslation(Offsets[i] + pose.Shifts[i]);
            joints[i] = Parents[i] < 0 ? own : own * joints[Parents[i]];
        }
        for (int i = 0; i < Count; i++)
            if (SizeOf(i, pose) is var size && size != 1) joints[i] = Matrix4x4.CreateScale(size) * joints[i];
        return joints;
    }

    /// <summary>A bone's own size; "arrow 1" in a pose makes the arrow vanish.</summary>
    public float SizeOf(int bone, Pose pose) =>
        Habits[bone] == "hide" ? Math.Clamp(1 - pose.Turns[bone].X, .001f, 1) * Sizes[bone] : Sizes[bone];

    /// <summary>Four legs. Joints bear the names of a man's where they match, so that some moves fit both.</summary>
    public static Rig Beast(string sizes = "")
    {
        var rig = new Rig("""
            hips - 0 .53 -.34
            spine hips 0 .02 .30
            chest spine 0 .02 .30
            neck chest 0 .10 .16
            head neck 0 .04 .16
            jaw head 0 -.05 .04
            tail hips 0 .08 -.16
            tail2 tail 0 -.02 -.16
            arm* chest .13 -.08 .02
            fore* arm* 0 -.19 -.02
            hand* fore* 0 -.155 .0
            thigh* hips .12 -.04 -.02
            shin* thigh* 0 -.19 .04
            foot* shin* 0 -.175 -.04
            """, "hips 0", sizes);
        rig.LiesOn("hips .19|chest .21|head .02|foot* .09|fore* .05");
        return rig;
    }
}
