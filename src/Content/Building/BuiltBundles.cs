using System.Collections.Concurrent;
using System.Globalization;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>The folder of finished bundles with the lists that the application carries and the asset server offers.</summary>
sealed class BuiltBundles
{
    public const string ADDITIONAL = "add_", ENDING = ".ab";

    sealed record Built(string Key, uint Crc, long Size);

    readonly string m_folder;
    readonly ConcurrentDictionary<string, Built> m_built = [];

    public BuiltBundles(string folder)
    {
        m_folder = folder;
        Directory.CreateDirectory(folder);
        ReadList();
    }

    string ListPath => Path.Combine(m_folder, "built.csv");

    public bool Has(BundlePlan plan) => m_built.GetValueOrDefault(plan.Name)?.Key == plan.Key;

    /// <summary>It is there, be it as an older program has made it.</summary>
    public bool HadBefore(BundlePlan plan) => m_built.ContainsKey(plan.Name);

    /// <summary>Learns what the folder holds now. A bundle that is missing or damaged counts as never built.</summary>
    public void ReadList()
    {
        var known = m_built.ToDictionary();
        m_built.Clear();
        Parallel.ForEach(File.Exists(ListPath) ? File.ReadAllLines(ListPath) : [], line =>
        {
            if (line.Split(',') is not [var name, var key, var crcText, var sizeText]) return;
            if (!uint.TryParse(crcText, out var crc) || !long.TryParse(sizeText, out var size) || name.Contains('\0')) return;
            var built = new Built(key, crc, size);
            if (known.GetValueOrDefault(name) == built || WholeFile.CrcOf(PathOf(name)) == crc) m_built[name] = built;
        });
    }

    public void Write(BundlePlan plan, AssetCache cache)
    {
        var entries = plan.Jobs.SelectMany(pair => cache.Read(pair.Key)).ToList();
        if (entries.CountBy(entry => (entry.Name, entry.Format)).FirstOrDefault(same => same.Value > 1) is { Value: > 1 } twin)
            throw new InvalidOperationException($"The bundle {plan.Name} gets the {twin.Key.Format} {twin.Key.Name} twice.");
        var bytes = BundleWriter.Pack(entries);
        WholeFile.Write(PathOf(plan.Name), bytes);
        m_built[plan.Name] = new(plan.Key, Crc32.Of(bytes), bytes.Length);
        WriteList();
    }

    public void KeepOnly(IEnumerable<BundlePlan> plans)
    {
        foreach (var name in m_built.Keys.Except(plans.Select(plan => plan.Name)).ToList())
            if (m_built.TryRemove(name, out _)) File.Delete(PathOf(name));
        foreach (var draft in Directory.GetFiles(m_folder, "*" + WholeFile.DRAFT)) File.Delete(draft);
        WriteList();
    }

    /// <summary>Lists every planned bundle; one that is still to come stands there with zeros, which loads it past all caches.</summary>
    public void WriteManifests(IReadOnlyList<BundlePlan> plans)
    {
        WriteManifest("", plans.Where(plan => !plan.Name.StartsWith(ADDITIONAL)));
        WriteManifest(ADDITIONAL, plans.Where(plan => plan.Name.StartsWith(ADDITIONAL)));
    }

    void WriteManifest(string set, IEnumerable<BundlePlan> plans)
    {
        var text = string.Concat(plans.OrderBy(plan => plan.Name, StringComparer.Ordinal).Select(LineOf));
        var bundle = BundleWriter.Pack([AssetFormat.Pack(new TextAsset(text) { Name = $"android_{set}manifest" })]);
        WholeFile.Write(Path.Combine(m_folder, $"buildin_{set}manifest.txt"), text);
        WholeFile.Write(PathOf($"{set}manifest"), bundle);
        WholeFile.Write(Path.Combine(m_folder, $"{set}manifest_crc.txt"), Crc32.Of(bundle).ToString(CultureInfo.InvariantCulture));
    }

    string LineOf(BundlePlan plan)
    {
        var built = Has(plan) ? m_built[plan.Name] : new("", 0, 0);
        return $"{plan.Name},{built.Crc},{built.Size},{VersionOf(built.Crc)}\r\n";
    }

    /// <summary>Caches keep a bundle by its version, so the version has to follow the content.</summary>
    static int VersionOf(uint crc) => (int)(crc & int.MaxValue);

    void WriteList()
    {
        lock (m_built)
        {
            var lines = m_built.ToArray().OrderBy(built => built.Key, StringComparer.Ordinal).Select(built => $"{built.Key},{built.Value.Key},{built.Value.Crc},{built.Value.Size}\n");
            WholeFile.Write(ListPath, string.Concat(lines));
        }
    }

    string PathOf(string bundle) => Path.Combine(m_folder, bundle + ENDING);
}
