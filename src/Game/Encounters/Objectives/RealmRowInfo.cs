namespace Quarnel;

/// <summary>One realm of a kind, as its sheet gives it.</summary>
public abstract class RealmRowInfo
{
    public string ID = "";

    /// <summary>Whom the set-up shows.</summary>
    public abstract string PreviewEncounter { get; }

    /// <summary>All that come onto the field.</summary>
    public virtual IEnumerable<string> AllEncounters => [PreviewEncounter];

    public virtual void LoadFrom(Spreadsheet ss, string tabName, int row) => ID = ss.GetString(tabName, "ID", row, "");
}

/// <summary>One that is played against one company.</summary>
public abstract class RealmEncounterInfo : RealmRowInfo
{
    public string Scene = "", EncounterId = "";

    public override string PreviewEncounter => EncounterId;

    public override void LoadFrom(Spreadsheet ss, string tabName, int row)
    {
        base.LoadFrom(ss, tabName, row);
        Scene = ss.GetString(tabName, "Scene", row, "");
        EncounterId = ss.GetString(tabName, "Encounter ID", row, "");
    }
}

/// <summary>A cell of the attacker's grid, counted from his front towards the enemy.</summary>
public sealed class LocationInfo
{
    public int Row, Col;

    public Vector3 Position => RealmMgr.GetPositionForGrid(Row, Col);

    /// <summary>The two places that a gatherer or a jumper changes between.</summary>
    public static List<LocationInfo> LoadBoth(Spreadsheet ss, string tabName, int row) => [LoadLocation(ss, tabName, row, 1), LoadLocation(ss, tabName, row, 2)];

    static LocationInfo LoadLocation(Spreadsheet ss, string tabName, int inRow, int number) => new()
    {
        Row = ss.GetInt(tabName, $"Row{number}", inRow, 0),
        Col = ss.GetInt(tabName, $"Col{number}", inRow, 0),
    };
}
