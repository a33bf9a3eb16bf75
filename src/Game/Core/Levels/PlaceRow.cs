/*
 * Reads cells of one spreadsheet row by column heading; All yields these rows, which share one
 * Spreadsheet.
 */
namespace Quarnel;

/// <summary>A row of a sheet that tells where things are.</summary>
readonly record struct PlaceRow(Spreadsheet Sheet, string Tab, int Row)
{
    public static IEnumerable<PlaceRow> All(string name)
    {
        var sheet = new Spreadsheet(name);
        return sheet.Rows.Select(at => new PlaceRow(sheet, at.Tab, at.Row));
    }

    public BuildingType Building => Spreadsheet.ParseContainEnum(Text("Type"), BuildingType.BUILDING_NONE);

    public string Text(string heading) => Sheet.GetString(Tab, heading, Row, "");
    public float Number(string heading) => Sheet.GetFloat(Tab, heading, Row, 0);
    /// <summary>
    /// Puts the prefix before the axis letter: "Door" reads DoorX, DoorY and DoorZ, an empty prefix
    /// X, Y and Z.
    /// </summary>
    public Vector3 Place(string which = "") => new(Number(which + "X"), Number(which + "Y"), Number(which + "Z"));
}
