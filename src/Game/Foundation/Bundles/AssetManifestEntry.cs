using System.Globalization;
using System.Text;

namespace Quarnel;

/// <summary>One bundle as a manifest lists it, in lines of "name,crc,size,version".</summary>
public sealed class AssetManifestEntry
{
    public string asset = "";
    public uint crc;
    public long size;
    /// <summary>By it the cache tells bundles apart; 0 goes past the cache.</summary>
    public int version;
    /// <summary>Only where a bundle lies elsewhere than the others.</summary>
    public string? url;
    /// <summary>The running update is still to download it.</summary>
    public bool isUpdating;

    /// <summary>Null when any line can't be read: half a manifest would lose bundles.</summary>
    public static AssetManifestEntry[]? LoadString(string content)
    {
        try { return [.. PropertyFile.ReadLines(content).Select(ReadLine)]; }
        catch (FormatException e)
        {
            Log.Warn($"Failed to load asset manifest: {e.Message}");
            return null;
        }
    }

    public static string SaveString(IEnumerable<AssetManifestEntry> entries)
    {
        var text = new StringBuilder();
        foreach (var entry in entries) text.Append($"{entry.asset},{entry.crc},{entry.size},{entry.version}\r\n");
        return text.ToString();
    }

    public static AssetManifestEntry[]? Load(string file) => LoadString(Files.ReadText(file) ?? throw new FileNotFoundException($"There is no file \"{file}\"."));

    public static void Save(string file, IEnumerable<AssetManifestEntry> entries) => Files.WriteText(file, SaveString(entries));

    public bool IsSameAs(AssetManifestEntry other) => crc == other.crc && version == other.version;

    public override string ToString() => $"[Asset {asset} CRC({crc}) VER({version})]";

    static AssetManifestEntry ReadLine(string line)
    {
        var cells = line.Split(',');
        if (cells.Length < 4) throw new FormatException($"\"{line}\" is too short.");
        return new()
        {
            asset = cells[0],
            crc = Numbers.UInt(cells[1]) ?? throw new FormatException("Failed to parse crc."),
            size = long.TryParse(cells[2], CultureInfo.InvariantCulture, out var size) ? size : throw new FormatException("Failed to parse size."),
            version = Numbers.Int(cells[3]) ?? throw new FormatException("Failed to parse version."),
        };
    }
}
