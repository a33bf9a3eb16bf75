using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>The hashes of this project's source files, taken when it was compiled.</summary>
static class BuilderCode
{
    [ProcessWide("read from the program itself")]
    static readonly string[] s_files = [.. ContentFiles.Lines("code.txt").Select(line => line.Replace('\\', '/')).Order(StringComparer.Ordinal)];

    /// <summary>What changes when any file of the folders does; several folders are separated by blanks.</summary>
    public static string HashOf(string folders) => string.Join('\n', folders.Split(' ').SelectMany(FilesOf));

    static IEnumerable<string> FilesOf(string folder)
    {
        var files = s_files.Where(file => file.StartsWith(folder + "/", StringComparison.Ordinal)).ToList();
        return files.Count > 0 ? files : throw new ArgumentException($"No source folder {folder}.");
    }
}
