using System.Text;

namespace Quarnel.Ui;

/// <summary>Values that a fragment leaves open: "{title}", or with another value for when none is given, "{title|@SHOP}".</summary>
static class Braces
{
    public static IEnumerable<(string Name, string? Otherwise)> In(string text)
    {
        for (var at = text.IndexOf('{'); at >= 0 && text.IndexOf('}', at) is var end and > 0; at = text.IndexOf('{', end))
            yield return Split(text[(at + 1)..end]);
    }

    /// <summary>Answers null if the text is one open value that nobody gives.</summary>
    public static string? Fill(string text, Func<string, string?> value)
    {
        if (!text.Contains('{')) return text;
        var filled = new StringBuilder();
        var from = 0;
        for (var at = text.IndexOf('{'); at >= 0 && text.IndexOf('}', at) is var end and > 0; at = text.IndexOf('{', end))
        {
            var (name, otherwise) = Split(text[(at + 1)..end]);
            var given = value(name) ?? otherwise;
            if (given is null && at == 0 && end == text.Length - 1) return null;
            filled.Append(text, from, at - from).Append(given);
            from = end + 1;
        }
        return filled.Append(text, from, text.Length - from).ToString();
    }

    static (string, string?) Split(string inside) =>
        inside.IndexOf('|') is var bar and >= 0 ? (inside[..bar], inside[(bar + 1)..]) : (inside, null);
}
