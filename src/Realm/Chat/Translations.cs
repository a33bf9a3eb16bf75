/*
 * Wraps the meaning of each text, found by exact match in a design sheet, in nested JSON, keeping
 * the order of the input.
 */
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>Knows what some of the townsfolk say in their own speech.</summary>
static class Translations
{
    const string SHEET = "ChatLines";

    public static string Answer(IEnumerable<string> texts) => Json.Write(new Dictionary<string, object?>
    {
        ["data"] = new Dictionary<string, object?>
        {
            ["translations"] = texts.Select(text => new Dictionary<string, object?> { ["translatedText"] = MeaningOf(text) }).ToList(),
        },
    });

    /// <summary>
    /// A text without a row, or whose meaning is empty, comes back unchanged.
    /// </summary>
    static string MeaningOf(string text) =>
        Design.Rows(SHEET).FirstOrDefault(row => row["Line"] == text)?["Meaning"] is { Length: > 0 } meaning ? meaning : text;
}
