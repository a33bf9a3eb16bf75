using System.Numerics;

namespace Quarnel.Content;

/// <summary>A movement as keyed poses, "time: pose"; every key begins from the same stance. Smooth between the keys.</summary>
public sealed record Move
{
    const float PULL = .35f;        // how far neighbouring keys bend the way between two

    readonly List<(float Time, Pose Pose)> m_keys = [];

    public Rig Rig { get; }
    public string Name { get; }
    public float Length { get; }
    public bool Loops { get; }

    /// <summary>The lowest sole touches the floor; else the body sinks until it lies.</summary>
    public bool Stands { get; }

    readonly float m_slow;

    /// <summary>A walker's own speed, which the movement on the spot does not show.</summary>
    public float Pace { get; init; }

    /// <summary>When feet touch the ground.</summary>
    public float[] Steps { get; init => field = [.. value.Select(s => s * m_slow)]; } = [];

    /// <summary>When a strike lands or a spell leaves the hands; 0 for moves that do neither.</summary>
    public float Blow { get; init => field = value * m_slow; }

    /// <param name="slow">Stretches time: big figures take longer for everything.</param>
    public Move(Rig rig, string name, float length, bool loops, string stance, bool stands, float slow, params string[] keys)
    {
        Rig = rig;
        Name = name;
        Length = length * slow;
        Loops = loops;
        Stands = stands;
        m_slow = slow;
        foreach (string key in keys)
        {
            int colon = key.IndexOf(':');
            m_keys.Add((Craft.Number(key[..colon]) * slow, new Pose(rig).Set(stance).Set(key[(colon + 1)..])));
        }
    }

    /// <summary>The keyed pose at a moment, without what swings and reaches by itself.</summary>
    public Pose At(float time)
    {
        time = Loops ? time % Length : Math.Clamp(time, 0, Length);
        int i = 0;
        while (i + 1 < m_keys.Count && m_keys[i + 1].Time <= time) i++;
        int next = Next(i);
        float from = m_keys[i].Time, to = next == 0 && Loops ? Length : m_keys[next].Time;
        if (to <= from) return m_keys[i].Pose.Copy();
        Pose before = m_keys[i > 0 ? i - 1 : Loops ? m_keys.Count - 1 : 0].Pose, after = m_keys[next + 1 < m_keys.Count ? next + 1 : Loops ? 0 : next].Pose;
        return Between(before, m_keys[i].Pose, m_keys[next].Pose, after, (time - from) / (to - from));
    }

    int Next(int key) => key + 1 < m_keys.Count ? key + 1 : Loops ? 0 : key;

    static Pose Between(Pose before, Pose from, Pose to, Pose after, float t)
    {
        float t2 = t * t, t3 = t2 * t;
        var pose = new Pose(from.Rig);
        for (int i = 0; i < pose.Turns.Length; i++)
        {
            pose.Turns[i] = Bend(before.Turns[i], from.Turns[i], to.Turns[i], after.Turns[i]);
            pose.Shifts[i] = Bend(before.Shifts[i], from.Shifts[i], to.Shifts[i], after.Shifts[i]);
        }
        return pose;

        Vector3 Bend(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            Vector3 leave = (c - a) * PULL, arrive = (d - b) * PULL;
            return b * (2 * t3 - 3 * t2 + 1) + leave * (t3 - 2 * t2 + t) + c * (-2 * t3 + 3 * t2) + arrive * (t3 - t2);
        }
    }
}
