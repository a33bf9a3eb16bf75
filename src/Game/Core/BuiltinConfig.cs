using System.Text;

namespace Quarnel;

/// <summary>The lowest layer of the configuration: the file in this program, and over it what the program decides when it begins, such as its realm's address.</summary>
public static class BuiltinConfig
{
    sealed class Shared : IOutlivesRestart { public readonly Dictionary<string, string> Decided = []; }

    /// <summary>To be said before the game's start reads its configuration; it holds through restarts.</summary>
    public static void Decide(string key, string value) => World.State<Shared>().Decided[key] = value;

    [Template("builtin_config")]
    static TextAsset Build()
    {
        var pairs = PropertyFile.ReadString(ReadFile());
        foreach (var (key, value) in World.State<Shared>().Decided) pairs[key] = value;
        return new(PropertyFile.SaveString(pairs)) { Name = "builtin_config" };
    }

    static string ReadFile()
    {
        using var reader = new StreamReader(typeof(BuiltinConfig).Assembly.GetManifestResourceStream("builtin_config.txt")!, Encoding.UTF8);
        return reader.ReadToEnd();
    }
}
