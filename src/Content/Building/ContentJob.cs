using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>Something to build into a bundle: what it is made from, and how. Mostly it is one asset.</summary>
public sealed record ContentJob(string Bundle, string Name, Func<BuildContext, BundleEntry[]> Make)
{
    /// <summary>Makes one asset of the job's name.</summary>
    public ContentJob(string bundle, string name, Func<BuildContext, Asset> make) : this(bundle, name, context => [Packed(name, make(context))]) { }

    /// <summary>The source folders whose code makes it, separated by blanks ("Modelling Cast"). A change there builds it anew.</summary>
    public required string Code { get; init; }

    /// <summary>What it is made from besides code: lines of tables, numbers, names of parts. A change builds it anew.</summary>
    public string Inputs { get; init; } = "";

    /// <summary>The chapter in which a player first meets it; 0 is needed to start at all. Lower ones are built first.</summary>
    public int Chapter { get; init; }

    /// <summary>A player who has it finds it at every start: where an update changes it, it is built anew before he plays.</summary>
    public bool IsMissedAtOnce { get; init; }

    /// <summary>Rough seconds on one core: long ones start early, and the progress bar moves evenly.</summary>
    public float Cost { get; init; } = 0.02f;

    static BundleEntry Packed(string name, Asset asset)
    {
        asset.Name = name;
        return AssetFormat.Pack(asset);
    }
}
