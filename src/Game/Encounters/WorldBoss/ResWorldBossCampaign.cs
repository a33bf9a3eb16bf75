/*
 * Describes a world boss and the final rewards, each object filled by Load from one spreadsheet
 * row. A campaign also prices the next try and turns its loot table into items for the UI. A
 * reward keeps its things as read and converts them on request, through static helpers that other
 * boss tables can use as well.
 */
namespace Quarnel;

/// <summary>One boss whom all players fight together.</summary>
public class ResWorldBossCampaign
{
    public string? campaignId;
    public int chapter;
    public string encounterId = "";
    public string? iconFrame;
    public Vector4 iconFrameColor = Vector4.One;
    public string? sceneName, nameKey, descKey, icon;
    public int lifeTime;            // in seconds
    public string? lootTable;
    public int[] foodCost = [];     // of each try; the last price holds for all that follow
    public string? lootType;

    /// <summary>As the log calls it.</summary>
    protected virtual string TableName => "worldboss";

    public virtual void Load(Spreadsheet sheet, string tab, int r)
    {
        campaignId = sheet.GetString(tab, "Name", r, "");
        // The row holds the bare name, and the encounter is looked up under the prefixed one: a
        // row "Hydra" leads to "WorldBoss_Hydra".
        encounterId = "WorldBoss_" + campaignId;
        chapter = sheet.GetInt(tab, "Chapter", r, 0);
        sceneName = sheet.GetString(tab, "Scene Name", r, "");
        nameKey = sheet.GetString(tab, "LocTagName", r, "");
        descKey = sheet.GetString(tab, "LocTagDesc", r, "");
        // "10;20;40" becomes 10, 20 and 40, so GetFoodCost gives 10 after no tries, 40 after two
        // and still 40 after five. The default "0" makes one price of 0.
        foodCost = Array.ConvertAll(sheet.GetString(tab, "Food Cost", r, "0").Split(';'), PriceOf);
        icon = sheet.GetString(tab, "Icon", r, "");
        iconFrame = sheet.GetString(tab, "Icon Frame", r, "");
        // Text that doesn't parse leaves the colour as it was, which is Vector4.One on a new
        // object.
        if (Colours.TryParse(sheet.GetString(tab, "Icon Frame Color", r, ""), out var colour)) iconFrameColor = colour;
        lifeTime = sheet.GetInt(tab, "Life Time", r, 0);
        lootTable = sheet.GetString(tab, "Loot Table", r, "");
        lootType = sheet.GetString(tab, "Loot Type", r, "");
    }

    /// <param name="tryCount">How many there have been.</param>
    public int GetFoodCost(int tryCount) => foodCost.Length == 0 ? 0 : foodCost[Math.Min(tryCount, foodCost.Length - 1)];

    /// <summary>
    /// A row that was never loaded has a null lootTable, which is passed on as an empty name.
    /// </summary>
    public List<UIGameThingInfo> GetLoots() => SnapshotUtility.GetCombatRewardsFromLoots(lootTable ?? "", makeCount: true, sort: false);

    /// <summary>
    /// Turns one piece of the price list into a number. A piece that is no whole number, an empty
    /// one too, costs 0 and leaves a warning, so the rest of the row still loads. Spaces around a
    /// number do no harm, since int.TryParse accepts them.
    /// </summary>
    int PriceOf(string text)
    {
        if (int.TryParse(text, out var price)) return price;
        Log.Warn($"Warning: Throw invalidCastException in the foodcost column of the {TableName} table");
        return 0;
    }
}

/// <summary>What a rank, or so much damage, is paid when the boss is gone.</summary>
public class ResWorldBossFinalReward
{
    public WorldBossTitle title;
    public string campaignId = "", name = "";
    public int rank;
    public float requireDamage;
    public List<GameThingInfo> finalRewards = [];

    public virtual void Load(Spreadsheet sheet, string tab, int r)
    {
        title = sheet.GetEnum(tab, "Title", r, WorldBossTitle.WBT_NOVICE);
        campaignId = sheet.GetString(tab, "Campaign Id", r, "");
        name = sheet.GetString(tab, "Name", r, "");
        rank = sheet.GetInt(tab, "Rank", r, 0);
        requireDamage = sheet.GetFloat(tab, "Require Damage", r, 0);
        // ReadRewards keeps at most WorldBossFinalRewardMaxCount things, in column order; where
        // that setting is missing, its default of 0 leaves the list empty.
        finalRewards = ReadRewards(sheet, tab, r);
    }

    /// <summary>
    /// Converted anew on each call, so the list a caller gets is not finalRewards itself.
    /// </summary>
    public List<UIGameThingInfo> GetRewards() => Describe(finalRewards);

    /// <summary>The numbered columns that every table of a boss's last rewards has.</summary>
    public static List<GameThingInfo> ReadRewards(Spreadsheet sheet, string tab, int r) =>
        [.. sheet.GetThings(tab, r, "Final Reward", "Final RewardID", "Reward Count").Take(GameCore.Configuration.GetInt("WorldBossFinalRewardMaxCount", 0))];

    /// <summary>
    /// Gives one shown item for each reward, in the same order.
    /// </summary>
    public static List<UIGameThingInfo> Describe(List<GameThingInfo> rewards) => rewards.ConvertAll(static reward => SnapshotUtility.Shown(reward));
}
