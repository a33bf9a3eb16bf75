/*
 * Describes each awakening type, from its priority, rank and unlock count to its effects, frames
 * and name key, as read from the "AwakeningInfo" tab. The list is loaded at first use and kept in
 * World.State. The getters go through Find, and an unknown type gives them a neutral answer: -1
 * for the priority, 0 for rank and count, null for texts and false for GetFx.
 */
namespace Quarnel;

public sealed class ResAwakeningInfo
{
    public string awakeningType = "", awakeningFx = "", crownFx = "", shardFrame = "", scrollFrame = "", awakenLoc = "", heroFrame = "", scrollIcon = "";
    public int priority, rank, count, power;
    public Vector4 heroFrameColor;
}

/// <summary>The ways in which heroes awaken, read when first asked for.</summary>
public static class MgrResAwakeningInfo
{
    const string TAB = "AwakeningInfo";

    sealed class Shared { public List<ResAwakeningInfo>? m_awakeningInfos; }

    public static IReadOnlyList<ResAwakeningInfo> AwakeningInfoList => World.State<Shared>().m_awakeningInfos ??= Load();

    public static List<string> GetAwakeningTypes() => [.. AwakeningInfoList.Select(info => info.awakeningType)];

    /// <summary>
    /// The -1 marks an unknown type. ComparePriority and AwakeningMgr.GetBestAwakeningType rely on
    /// it, so a real priority in the sheet must not be negative.
    /// </summary>
    public static int GetPriority(string? type) => Find(type)?.priority ?? -1;
    public static int GetRank(string? type) => Find(type)?.rank ?? 0;

    /// <summary>Whether the first is the better one; a type that nobody knows never stands in the way.</summary>
    public static bool ComparePriority(string? type1, string? type2)
    {
        // Priorities 3 and 2 give true, 2 and 2 give false. An unknown type on either side gives
        // true in both directions, so this can't serve as a sort order.
        var (first, second) = (GetPriority(type1), GetPriority(type2));
        return first == -1 || second == -1 || first > second;
    }

    public static bool GetFx(string? type, ref string mainFX, ref string crownFX)
    {
        // For an unknown type both refs keep what the caller put in them.
        if (Find(type) is not { } info) return false;
        (mainFX, crownFX) = (info.awakeningFx, info.crownFx);
        return true;
    }

    public static string? GetAwakeningNameLocalized(string? type) => Find(type) is { } info ? UIUtility.GetLocal(info.awakenLoc) : null;
    public static int GetUnlockCount(string? type) => type is null ? 0 : Find(type)?.count ?? 0;
    public static string? GetShardFrame(string? type) => Find(type)?.shardFrame;
    public static string? GetScrollFrame(string? type) => Find(type)?.scrollFrame;
    public static string? GetAwakeningScrollIcon(string? type) => Find(type)?.scrollIcon;

    /// <summary>Ranks name no type.</summary>
    public static string? GetTypeFromColorRank() => null;
    public static string? GetAwakeningByRank() => null;

    /// <summary>
    /// If two rows share a type, the earlier one answers.
    /// </summary>
    static ResAwakeningInfo? Find(string? type) => AwakeningInfoList.FirstOrDefault(info => info.awakeningType == type);

    static List<ResAwakeningInfo> Load()
    {
        var sheet = new Spreadsheet(TAB);
        // Without the tab the empty list is still cached, so each type then counts as unknown.
        if (!sheet.Categories.Contains(TAB)) return [];
        return [.. sheet.RowsIn(TAB).Select(row => Read(sheet, row))];
    }

    static ResAwakeningInfo Read(Spreadsheet sheet, int row)
    {
        string Text(string column) => sheet.GetString(TAB, column, row, "");
        int Number(string column) => sheet.GetInt(TAB, column, row, 0);

        return new()
        {
            awakeningType = Text("AwakeningType"), priority = Number("Priority"), awakeningFx = Text("AwakeningFx"), crownFx = Text("CrownFx"),
            rank = Number("Rank"), count = Number("UnlockCount"), power = Number("Power"), shardFrame = Text("ShardFrame"), scrollFrame = Text("ScrollFrame"),
            awakenLoc = Text("AwakenLoc"), heroFrame = Text("AwakenHeroFrame"), scrollIcon = Text("ScrollIcon"),
            heroFrameColor = QUtility.ToColor(sheet.GetString(TAB, "AwakenHeroFrameColor", row, "FFFFFFFF")),
        };
    }
}
