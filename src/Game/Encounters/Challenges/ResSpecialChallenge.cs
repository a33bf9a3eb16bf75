/*
 * Loads the special challenges and their tiers, and tells which tier comes after a given number of
 * fights. Both tables are read together at the first lookup and kept in World.State. Tiers must
 * come first, because a challenge turns its tier ids into tier objects while it loads. The fight
 * count wraps round: with three tiers, count 4 gives 4 % 3 = 1, the second tier.
 */
namespace Quarnel;

/// <summary>One floor of the stair.</summary>
public sealed class ResSpecialChallengeTier : ResDailyChallenge
{
    public string hintKey = "";     // shown while the stair is closed

    public override void Load(Spreadsheet sheet, string tab, int row, bool isSpecialChallenge)
    {
        base.Load(sheet, tab, row, isSpecialChallenge);
        hintKey = sheet.GetString(tab, "HintKey", row, "");
    }
}

/// <summary>A stair, whose floors come again and again.</summary>
public sealed class ResSpecialChallenge
{
    public string id = "", endTime = "", buildingImg = "";
    public int refreshGem, refreshGemIncrease;
    public List<ResSpecialChallengeTier> tiers = [];

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "ID", row, "");
        refreshGem = sheet.GetInt(tab, "RefreshGemCount", row, 0);
        refreshGemIncrease = sheet.GetInt(tab, "RefreshGemIncrease", row, 0);
        endTime = sheet.GetString(tab, "EndTime", row, "");
        buildingImg = sheet.GetString(tab, "BuildingImg", row, "");
        // Empty and unknown ids come back as null and OfType drops them, so "a;x;b" with x unknown
        // gives two tiers and b moves up to index 1.
        tiers = [.. sheet.GetString(tab, "Tiers", row, "").Split(';').Select(static tier => MgrResSpecialChallenge.GetChallengeTier(tier)).OfType<ResSpecialChallengeTier>()];
    }

    /// <summary>
    /// An index outside the list falls back to the first tier's name; without tiers the result is
    /// "".
    /// </summary>
    public string GetNameKey(int tier) => (tier >= 0 && tier < tiers.Count ? tiers[tier] : tiers.FirstOrDefault())?.nameKey ?? "";
}

public static class MgrResSpecialChallenge
{
    sealed class Shared { public List<ResSpecialChallengeTier>? s_list; public List<ResSpecialChallenge> s_challenges = []; }

    static Shared S => World.State<Shared>();

    public static ResSpecialChallengeTier? GetChallengeTier(string? tierId)
    {
        LoadRes();
        return string.IsNullOrEmpty(tierId) ? null : S.s_list!.Find(tier => tier.id == tierId);
    }

    /// <param name="fightCount">After the last floor the first one comes again.</param>
    public static ResSpecialChallengeTier? GetChallengeTier(string? challengeId, int fightCount) =>
        GetChallenge(challengeId) is { tiers: { Count: > 0 } tiers } ? tiers[fightCount % tiers.Count] : null;

    public static ResSpecialChallenge? GetChallenge(string? challengeId)
    {
        LoadRes();
        return S.s_challenges.Find(challenge => challenge.id == challengeId);
    }

    /// <summary>The floors first: the stairs name them.</summary>
    static void LoadRes()
    {
        if (S.s_list is not null) return;
        // Set before any row is read: loading a challenge calls GetChallengeTier and so enters
        // LoadRes again, which would recurse if s_list were still null.
        var tiers = S.s_list = [];
        Spreadsheet.ReadRows("SpecialChallengeTier", (sheet, tab, row) =>
        {
            tiers.Add(new());
            tiers[^1].Load(sheet, tab, row, isSpecialChallenge: true);
        });
        Spreadsheet.ReadRows("SpecialChallenge", (sheet, tab, row) =>
        {
            var challenge = new ResSpecialChallenge();
            challenge.Load(sheet, tab, row);
            S.s_challenges.Add(challenge);
        });
    }
}
