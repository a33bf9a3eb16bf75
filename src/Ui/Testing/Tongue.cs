using System.Collections.Immutable;
using System.Text;

namespace Quarnel.Ui.Testing;

/// <summary>Stands in for a translation: other words, as many as such a language needs for an English text.</summary>
/// <param name="Growth">Its characters for each English one.</param>
public sealed record Tongue(string Name, float Growth, string Words)
{
    public static readonly ImmutableArray<Tongue> ALL =
    [
        new("long", 1.4f, "Über die Brücke kommt jeder, der dem Wächter am Mühlentor eine gute Geschichte erzählt "),
        new("arabic", 1.1f, "يعبر الجسر كل من يروي لحارس بوابة الطاحونة حكاية جميلة عن الشتاء "),
        new("chinese", 0.45f, "凡是给磨坊门的守卫讲一个好故事的人都可以过桥"),
    ];

    public static Tongue? Find(string? name) => ALL.FirstOrDefault(tongue => tongue.Name == name);

    /// <summary>Lines stay lines; numbers, times and signs stay as they are.</summary>
    public string Say(string english) => string.Join('\n', english.Split('\n').Select(SayLine));

    /// <summary>Every label below the node speaks it.</summary>
    public void Spread(Node root)
    {
        foreach (var label in root.GetAllDown<Label>(inactiveToo: true)) label.Text = Say(label.PlainText);
    }

    string SayLine(string line)
    {
        if (line.Count(char.IsAsciiLetter) * 2 <= line.Length || line.Length < 2) return line;
        var length = Math.Max(2, (int)MathF.Round(line.Length * Growth));
        var said = new StringBuilder().Insert(0, Words, length / Words.Length + 1).ToString(0, length);
        return said[^1] == ' ' ? said[..^1] + Words[1] : said;
    }
}
