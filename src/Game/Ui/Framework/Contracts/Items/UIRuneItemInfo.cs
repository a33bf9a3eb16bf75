namespace Quarnel;

/// <summary>One stat of a rune or a set: now, after an upgrade, after one while bound.</summary>
public sealed class UIRuneStatsInfo
{
    public int setSerial;
    public string statsNameLocTag = "", value = "", upgradeValue = "", bindUpgradeValue = "", icon = "";
}

public sealed class UIRuneSetInfo
{
    public string set = "";
    public UIRuneStatsInfo? setStat;
    public string iconStr = "";
    public int setRequireCount, runeCount;
    public bool redDot;
}

public sealed class UIRuneSlotMenuInfo
{
    public int slot, count;
    public bool redDot;
}

/// <summary>One rune. The better rated comes first, then the higher level.</summary>
public sealed class UIRuneItemInfo : IComparable
{
    public string id = "", name = "";
    public UIRuneSetInfo? setInfo;
    public int runeAttach, progNumber, slotIndex, rating, frameRank;
    public Vector4 frameColor;
    public int level, sellPrice, removeCost, upgradeCost;
    public UIRuneStatsInfo[] stats = [];
    public bool capped;
    public string cappedStr = "";
    public bool inSet;
    public bool redDot;  // new, not looked at yet
    public bool hasBinded;
    public string heroId = "", soulHero = "";
    public bool isAbilityRune;

    /// <summary>The player has seen it.</summary>
    public void OnFocus()
    {
        if (!redDot) return;
        RuneGetHelper.NotifyRuneFocus(int.Parse(id));
        redDot = false;
    }

    public int CompareTo(object? to)
    {
        if (to is null) return 1;
        var other = (UIRuneItemInfo)to;
        return other.rating == rating ? other.level - level : other.rating - rating;
    }
}
