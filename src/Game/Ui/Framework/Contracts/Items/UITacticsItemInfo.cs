/*
 * Display records for tactics, their sets and their stats. A UITacticsItemInfo holds its set and
 * stats, sorts itself for lists and reports when the player has looked at it.
 */
namespace Quarnel;

public sealed class UITacticsStatsInfo
{
    public int setSerial;
    public string statsNameLocTag = "", value = "", upgradeValue = "", icon = "";
}

public sealed class UITacticsSetInfo
{
    public string set = "";
    public UITacticsStatsInfo? setStat;
    public string iconStr = "";
    public int setRequireCount, runeCount;
    public bool redDot;
}

/// <summary>One tactic. The better rated comes first, then the higher level.</summary>
public sealed class UITacticsItemInfo : IComparable
{
    public int id;
    public string name = "", iconStr = "";
    public UITacticsSetInfo? setInfo;
    public int tacticsAttach, progNumber, rating, frameRank;
    public Vector4 frameColor;
    public int level, sellPrice, removeCost, upgradeCost;
    public UITacticsStatsInfo[] stats = [];
    public bool capped;
    public string cappedStr = "";
    public bool inSet;
    public bool redDot;  // new, not looked at yet

    /// <summary>The player has seen it.</summary>
    public void OnFocus()
    {
        // Stops repeat notices: the flag is cleared below, so later calls end here.
        if (!redDot) return;
        TacticsGetHelper.NotifyTacticsFocus(id);
        redDot = false;
    }

    public int CompareTo(object? to)
    {
        // A null sorts before every real tactic.
        if (to is null) return 1;
        var other = (UITacticsItemInfo)to;
        // The operands are swapped to sort downwards: rating 5 against 3 gives 3 - 5 = -2, so the
        // 5 comes first. Equal rating and level give 0 even for different ids, so a sorted set
        // would take them for duplicates.
        return other.rating == rating ? other.level - level : other.rating - rating;
    }
}
