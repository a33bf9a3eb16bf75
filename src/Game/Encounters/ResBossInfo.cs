/*
 * Fills the fields that boss tables share from one spreadsheet row. A subclass calls LoadFrom with
 * its tab, row and encounter prefix, and each column is read with a default of an empty string, 0
 * or false.
 */
namespace Quarnel;

/// <summary>What the tables of the raids' and the fair's bosses have in common.</summary>
public abstract class ResBossInfo
{
    public string name = "", encounterId = "";
    public string preCampaign = "";     // has to be done before this one
    public int chapter;
    public bool isFinal;
    public string sceneName = "", icon = "", displayName = "", description = "", lootTable = "";

    protected void LoadFrom(Spreadsheet sheet, string tab, int row, string encounters)
    {
        name = sheet.GetString(tab, "Name", row, "");
        // Needs the name read just above. Nothing is put between the two, so the prefix must bring
        // its own separator: "Raid_" and "Hydra" give "Raid_Hydra".
        encounterId = encounters + name;
        preCampaign = sheet.GetString(tab, "Pre Campaign", row, "");
        chapter = sheet.GetInt(tab, "Chapter", row, 0);
        isFinal = sheet.GetBool(tab, "Is Final", row, false);
        sceneName = sheet.GetString(tab, "Scene Name", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
        displayName = sheet.GetString(tab, "LocTagName", row, "");
        description = sheet.GetString(tab, "LocTagDesc", row, "");
        lootTable = sheet.GetString(tab, "Loot Table", row, "");
    }
}
