/*
 * Serves embedded resources by path; Lines reads through Text and Text through Open, so a missing
 * path throws from each.
 */
using System.Reflection;

namespace Quarnel.Content;

/// <summary>The tables this project is written in, as packed into its assembly: "Pictures/icons.txt", "Sheets/HeroDef.csv".</summary>
public static class ContentFiles
{
    static Assembly Home => typeof(ContentFiles).Assembly;

    /// <summary>
    /// The added slash keeps "Pictures" from matching "PicturesOld/a.txt".
    /// </summary>
    public static IEnumerable<string> In(string folder) =>
        Home.GetManifestResourceNames().Where(name => name.StartsWith(folder + "/")).Order(StringComparer.Ordinal);

    public static Stream Open(string path) => Home.GetManifestResourceStream(path) ?? throw new FileNotFoundException($"No content file {path}.");

    public static string Text(string path)
    {
        using var reader = new StreamReader(Open(path));
        // Callers split on "\n" alone, so no "\r" may remain.
        return reader.ReadToEnd().ReplaceLineEndings("\n");
    }

    /// <summary>
    /// Empty lines drop out, so an index is no line number: "a\n\nb" gives two entries.
    /// </summary>
    public static string[] Lines(string path) => Text(path).Split('\n', StringSplitOptions.RemoveEmptyEntries);
}
