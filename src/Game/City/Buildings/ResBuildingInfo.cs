namespace Quarnel;

/// <summary>What the design says of a building. Texts are keys.</summary>
public sealed class ResBuildingInfo
{
    public BuildingType type;
    public int rating;
    public string icon = "", name = "", cityName = "", unlockDescription = "", unlockNoticeTitle = "", unlockNoticeContent = "", description = "";

    /// <summary>Opens the building; below 1 no level does.</summary>
    public int playerLevel;

    /// <summary>A campaign node that must be finished as well.</summary>
    public string pveReq = "";

    /// <summary>Stands among the rewards of the level that opens the building.</summary>
    public string item = "";

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        type = sheet.GetContainEnum(tab, "Building Type", row, BuildingType.BUILDING_NONE);
        rating = sheet.GetInt(tab, "Rating", row, 0);
        icon = sheet.GetString(tab, "Icon", row, "");
        name = sheet.GetString(tab, "LocTagName", row, "");
        cityName = sheet.GetString(tab, "LocTagCityName", row, "");
        unlockDescription = sheet.GetString(tab, "LocTagUnlockDesc", row, "");
        unlockNoticeTitle = sheet.GetString(tab, "LocTagUnlockNoticeTitle", row, "");
        unlockNoticeContent = sheet.GetString(tab, "LocTagUnlockNoticeContent", row, "");
        description = sheet.GetString(tab, "LocTagDesc", row, "");
        playerLevel = sheet.GetInt(tab, "PlayerLevel", row, 0);
        pveReq = sheet.GetString(tab, "PveRequire", row, "");
        item = sheet.GetString(tab, "Item", row, "");
    }
}
