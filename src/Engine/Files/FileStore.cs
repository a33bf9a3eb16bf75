using System.Text;

namespace Quarnel.Engine;

/// <summary>A folder of the World's own. Paths are relative, parted by "/", and never lead out of it.</summary>
public abstract class FileStore
{
    /// <summary>How <see cref="HttpCall"/> reaches these files: a folder on the disk, or an address.</summary>
    public abstract string Address { get; }

    public abstract bool Has(string path);

    /// <summary>Null when there is no such file.</summary>
    public abstract byte[]? Read(string path);

    /// <summary>For a large file of which only parts are wanted. It stays as it was when it was opened. Null when there is no such file.</summary>
    public virtual Stream? Open(string path) => Read(path) is { } content ? new MemoryStream(content) : null;

    /// <summary>Replaces the whole file. Whoever is killed meanwhile leaves the old or the new one.</summary>
    public abstract void Write(string path, ReadOnlySpan<byte> content);

    /// <summary>Until the answer is disposed of, other programs wait with theirs. For whoever reads a file, changes it and writes it again.</summary>
    /// <exception cref="IOException">Another one takes too long.</exception>
    public virtual IDisposable? TakeTurn(string path) => null;

    /// <summary>Puts a line behind a text's last one, without reading the others. One that was cut off by a sudden end does not swallow it.</summary>
    public virtual void AppendLine(string path, string line)
    {
        var before = ReadText(path) ?? "";
        var end = before is "" or [.., '\n'] ? "" : "\n";
        WriteText(path, $"{before}{end}{line}\n");
    }

    /// <summary>Takes the place of a file that has the new name.</summary>
    public virtual void Move(string path, string newPath)
    {
        Write(newPath, Read(path) ?? throw new FileNotFoundException($"There is no file {path}."));
        Delete(path);
    }

    public abstract void Delete(string path);

    /// <summary>All files in a folder and below it.</summary>
    public abstract IReadOnlyList<string> List(string folder = "");

    public string? ReadText(string path) => Read(path) is { } content ? Encoding.UTF8.GetString(content) : null;

    public void WriteText(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    protected static string Checked(string path)
    {
        var isInside = path.Length > 0 && !Path.IsPathRooted(path) && !path.Contains('\\') && !path.Contains(':') && !path.Contains('\0')
            && path.Split('/').All(part => part is not ("" or "." or ".."));
        return isInside ? path : throw new ArgumentException($"\"{path}\" is no path within the folder.", nameof(path));
    }
}

/// <summary>The files of the World on this thread: what the player may keep.</summary>
public static class Files
{
    static FileStore Store => World.Current.Files;

    public static bool Has(string path) => Store.Has(path);
    public static byte[]? Read(string path) => Store.Read(path);
    public static string? ReadText(string path) => Store.ReadText(path);
    public static void Write(string path, ReadOnlySpan<byte> content) => Store.Write(path, content);
    public static void WriteText(string path, string text) => Store.WriteText(path, text);
    public static IDisposable? TakeTurn(string path) => Store.TakeTurn(path);
    public static void AppendLine(string path, string line) => Store.AppendLine(path, line);
    public static void Move(string path, string newPath) => Store.Move(path, newPath);
    public static void Delete(string path) => Store.Delete(path);
}
