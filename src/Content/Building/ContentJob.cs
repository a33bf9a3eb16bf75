namespace Quarnel.Content;

/// <summary>One asset to build: where it goes, what it is made from, and how. Its bytes are those the engine reads.</summary>
public sealed record ContentJob(string Bundle, string Name, AssetKind Kind, Func<BuildContext, byte[]> Make)
{
    /// <summary>The source folders whose code makes the asset, separated by blanks ("Modelling Cast"). A change there builds it anew.</summary>
    public required string Code { get; init; }

    /// <summary>What the asset is made from besides code: lines of tables, numbers, names of parts. A change builds it anew.</summary>
    public string Inputs { get; init; } = "";

    /// <summary>The chapter in which a player first meets the asset; 0 is needed to start at all. Lower ones are built first.</summary>
    public int Chapter { get; init; }

    /// <summary>Rough seconds on one core: long ones start early, and the progress bar moves evenly.</summary>
    public float Cost { get; init; } = 0.02f;
}
