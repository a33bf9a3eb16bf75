/*
 * Describes one skin of a unit, read from a sheet row by LoadFrom. HeroMgr files it by id, and by
 * heroId and skinSlot together, so these three must be right before it is filed.
 */
namespace Quarnel;

/// <summary>Another look for a unit.</summary>
public sealed class HeroSkinDef
{
    public string id = "", heroId = "", prefab = "", torsoModel = "", icon = "";
    public int skinSlot;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "Identifier", row, "");
        heroId = sheet.GetString(tab, "HeroId", row, "");
        skinSlot = sheet.GetInt(tab, "SkinSlot", row, 0);
        prefab = sheet.GetString(tab, "Commander Prefab", row, "");
        torsoModel = sheet.GetString(tab, "Torso Prefab", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
    }
}
