namespace Quarnel;

/// <summary>A dungeon. Its id is also that of the stop on the road that opens it.</summary>
public sealed class ResDungeonDef
{
    public string defId = "", avialableIcon = "", clearedIcon = "", iconModel = "", locTagName = "", locLockTip = "", locUnlockTip = "";

    /// <summary>If there are any, all of them must be won, and the stop's own do not count.</summary>
    public List<string> preCampaignsOverride = [];

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        defId = sheet.GetString(tab, "ID", row, "");
        avialableIcon = sheet.GetString(tab, "Stage Available Icon", row, "");
        clearedIcon = sheet.GetString(tab, "Stage Cleared Icon", row, "");
        iconModel = sheet.GetString(tab, "Dungeon Model", row, "");
        locTagName = sheet.GetString(tab, "LocTagName", row, "");
        locLockTip = sheet.GetString(tab, "LockTipDesc", row, "");
        locUnlockTip = sheet.GetString(tab, "UnlockTipDesc", row, "");
        preCampaignsOverride = DungeonCells.List(sheet, tab, "PreCampaignsOverride", row);
        if (preCampaignsOverride.Count == 0 || CampaignMgr.GetResCampaignInfo(defId) is not { } stop) return;
        stop.isUpperStart = true;
        stop.preCampaignsId.Clear();
        stop.preCampaignsId.AddRange(preCampaignsOverride);
    }

    public bool CheckPreCampaign(string campaignId) => preCampaignsOverride.Contains(campaignId);
}

/// <summary>One of a dungeon's tiers, which open one after the other.</summary>
public sealed class ResDungeonTier
{
    public string defId = "", realmId = "";
    public int tier, stageCount;

    /// <summary>For the day's first, second .. try; the last price stays.</summary>
    public List<int> foodCost = [];

    /// <summary>On which the day's first try is free. 0 is a Sunday.</summary>
    public List<int> dayofweeks = [];

    /// <summary>The sets whose runes may be found here.</summary>
    public List<string> runeIcons = [];

    public string UniqueId => GetUniqueId(defId, tier);

    public static string GetUniqueId(string defId, int tier) => $"{defId}_{tier}";

    public bool IsFreeDay(int dayofweek) => dayofweeks.Contains(dayofweek);

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        defId = sheet.GetString(tab, "ID", row, "");
        tier = sheet.GetInt(tab, "Tier", row, 0);
        stageCount = sheet.GetInt(tab, "Stage Count", row, 0);
        realmId = sheet.GetString(tab, "Realm ID", row, "");
        foodCost = DungeonCells.List(sheet, tab, "Food Cost", row).ConvertAll(int.Parse);
        dayofweeks = DungeonCells.List(sheet, tab, "Free DayOfWeek", row).ConvertAll(int.Parse);
        runeIcons = DungeonCells.List(sheet, tab, "RuneIcon", row);
    }
}

/// <summary>What a stage of a tier pays.</summary>
public sealed class ResDungeonStage
{
    public string defId = "", table = "", reward1Type = "", locTag = "";
    public int tier, stage, reward1Qty;

    public string UniqueId => GetUniqueId(defId, tier, stage);

    public static string GetUniqueId(string defId, int tier, int stage) => $"{defId}_{tier}_{stage}";

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        defId = sheet.GetString(tab, "ID", row, "");
        tier = sheet.GetInt(tab, "Tier", row, 0);
        stage = sheet.GetInt(tab, "Stage", row, 0);
        table = sheet.GetString(tab, "Loot Table", row, "");
        reward1Type = sheet.GetString(tab, "Reward 1", row, "");
        reward1Qty = sheet.GetInt(tab, "Reward Qty 1", row, 0);
        locTag = sheet.GetString(tab, "Reward LocTag", row, "ROL/TIP_NOT_EXIST_TAG");
    }
}

static class DungeonCells
{
    public static List<string> List(Spreadsheet sheet, string tab, string heading, int row) =>
        [.. sheet.GetString(tab, heading, row, "").Split(';', StringSplitOptions.RemoveEmptyEntries)];
}
