namespace Quarnel.Content;

/// <summary>Built assets by key, one file each: what a stopped build goes on with.</summary>
sealed class AssetCache(string folder)
{
    public bool Has(string key) => File.Exists(PathOf(key));
    public byte[] Read(string key) => File.ReadAllBytes(PathOf(key));

    public void Write(string key, byte[] bytes)
    {
        Directory.CreateDirectory(folder);
        WholeFile.Write(PathOf(key), bytes);
    }

    public void KeepOnly(IReadOnlySet<string> keys)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.EnumerateFiles(folder))
            if (!keys.Contains(Path.GetFileName(file))) File.Delete(file);
    }

    string PathOf(string key) => Path.Combine(folder, key);
}

static class WholeFile
{
    /// <summary>A build may be killed at any moment: a file is there whole or not at all.</summary>
    public static void Write(string path, byte[] bytes)
    {
        var draft = $"{path}.{Environment.CurrentManagedThreadId}.part";
        File.WriteAllBytes(draft, bytes);
        File.Move(draft, path, overwrite: true);
    }
}
