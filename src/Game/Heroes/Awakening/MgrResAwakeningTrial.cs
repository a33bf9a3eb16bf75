/*
 * Reads the designs of the awakening trials and finds them by campaign id. The first call of
 * GetAwakeningTrial with an id builds the dictionary, which World.State then keeps;
 * ResAwakeningTrial.Load fills one entry from its row. GetFoodCost afterwards picks the price of a
 * try from the parsed list.
 */
namespace Quarnel;

public sealed class ResAwakeningTrial
{
    public string campaignId = "", encounterId = "", sceneName = "", nameKey = "", descKey = "", promptNameKey = "", promptDescKey = "";

    /// <summary>Of each try; the last price holds for all that follow.</summary>
    public int[] foodCost = [];

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        string Text(string column) => sheet.GetString(tab, column, row, "");

        campaignId = Text("CampaignId");
        // Needs campaignId to be set first; "C1" gives "Awakening_C1".
        encounterId = "Awakening_" + campaignId;
        sceneName = Text("SceneName");
        nameKey = Text("NameKey");
        descKey = Text("DescKey");
        promptNameKey = Text("PromptNameKey");
        promptDescKey = Text("PromptDescKey");

        var prices = sheet.GetString(tab, "FoodCost", row, "0").Split(';');
        foodCost = new int[prices.Length];
        for (var i = 0; i < prices.Length; i++)
        {
            // TryParse writes 0 when it fails, and the entries after the break keep their initial
            // 0, so "5;x;20" becomes 5, 0, 0.
            if (int.TryParse(prices[i], out foodCost[i])) continue;
            Log.Error($"AwakeningTrial {campaignId}: \"{prices[i]}\" in FoodCost is no number; tries from there on are free.");
            break;
        }
    }

    /// <summary>
    /// Tries count from 0: with "5;10;20" try 0 costs 5 and try 7 costs 20. The length check comes
    /// first because Clamp throws when its maximum is below its minimum.
    /// </summary>
    public int GetFoodCost(int tryCount) => foodCost.Length == 0 ? 0 : foodCost[Math.Clamp(tryCount, 0, foodCost.Length - 1)];
}

/// <summary>The trials' designs, read when first asked for.</summary>
public static class MgrResAwakeningTrial
{
    const string TAB = "AwakeningTrial";

    sealed class Shared { public Dictionary<string, ResAwakeningTrial>? s_awakeningTrial; }

    public static ResAwakeningTrial? GetAwakeningTrial(string? id) =>
        id is null ? null : (World.State<Shared>().s_awakeningTrial ??= Load()).GetValueOrDefault(id);

    static Dictionary<string, ResAwakeningTrial> Load()
    {
        var sheet = new Spreadsheet(TAB);
        var trials = new Dictionary<string, ResAwakeningTrial>();
        if (!sheet.Categories.Contains(TAB)) return trials;
        foreach (var row in sheet.RowsIn(TAB))
        {
            var trial = new ResAwakeningTrial();
            trial.Load(sheet, TAB, row);
            // With a repeated campaign id the later row replaces the earlier one.
            trials[trial.campaignId] = trial;
        }
        return trials;
    }
}
