using System.Text;

namespace Quarnel.Content;

/// <summary>A build may be killed at any moment: a file is there whole or not at all.</summary>
static class WholeFile
{
    public static void Write(string path, byte[] bytes)
    {
        var draft = $"{path}.{Guid.NewGuid():N}.part";
        File.WriteAllBytes(draft, bytes);
        File.Move(draft, path, overwrite: true);
    }

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));
}
