using System.Globalization;

namespace Quarnel.Content.Sounds;

/// <summary>"A4", "F#3" or a number of Hz.</summary>
static class Pitch
{
    public static float Hz(string name) =>
        char.IsDigit(name[0]) ? float.Parse(name, CultureInfo.InvariantCulture) : Hz(Key(name));

    public static float Hz(int key) => 440 * MathF.Pow(2, (key - 69) / 12f);

    /// <summary>The key on a piano, 69 = A4.</summary>
    public static int Key(string name)
    {
        int step = "C D EF G A B".IndexOf(name[0]), i = 1;
        if (name[i] == '#') { step++; i++; }
        else if (name[i] == 'b') { step--; i++; }
        return step + 12 * (name[i] - '0' + 1);
    }
}
