using System.Text;

namespace Quarnel.Content;

/// <summary>A build may be killed at any moment: a file is there whole or not at all.</summary>
static class WholeFile
{
    public const string DRAFT = ".part";

    public static void Write(string path, byte[] bytes)
    {
        var draft = $"{path}.{Guid.NewGuid():N}{DRAFT}";
        try
        {
            File.WriteAllBytes(draft, bytes);
            File.Move(draft, path, overwrite: true);
        }
        finally { File.Delete(draft); }     // half a file must not hold the last room of a full disk
    }

    /// <summary>Null for a file that is missing or can't be read.</summary>
    public static uint? CrcOf(string path)
    {
        try
        {
            using var file = File.OpenRead(path);
            return Engine.Crc32.Of(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return null; }
    }

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));
}
