using System.Collections.Frozen;

namespace Quarnel.Content.Sounds;

/// <summary>A chord: its root (0 = C) and the steps above it.</summary>
sealed record Chord(int Root, int[] Steps)
{
    static readonly FrozenDictionary<string, int[]> KINDS = new Dictionary<string, int[]>
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["sus"] = [0, 5, 7],
    }.ToFrozenDictionary();

    /// <summary>"F", "Bbm" or "G7".</summary>
    public static Chord Parse(string name)
    {
        var letters = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        return new((Pitch.Key(name[..letters] + "4") + 12) % 12, KINDS[name[letters..]]);
    }

    public Chord Shifted(int by) => this with { Root = (Root + by + 12) % 12 };

    /// <summary>The tones upwards: 0 root, 1 third, 2 fifth, 3 root again; the first lies near the register.</summary>
    public int Tone(int number, int register)
    {
        var lowest = register - 5 + (Root - register + 5 + 120) % 12;
        var octave = (int)MathF.Floor(number / 3f);
        return lowest + octave * 12 + Steps[number - octave * 3];
    }
}
