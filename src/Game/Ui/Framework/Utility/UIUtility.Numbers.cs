/*
 * Prints numbers for the stats, in full or shortened with a unit, and reads the short form back.
 * StatsFormat has ChooseUnits settle the units on first use, picks a unit by the whole part of the
 * size, and lets Trimmed drop idle zeros. The units lie in the shared state, so all screens print
 * alike.
 */
namespace Quarnel;

public static partial class UIUtility
{
    /// <summary>Above this, powers print in the short form.</summary>
    public const int POWER_STATS_NUM_LIMIT = 10000;

    sealed partial class Shared
    {
        public bool s_statsFormatInit, s_UseChinese;
        public string s_ChineseYi = "亿", s_ChineseWan = "万";
    }

    /// <summary>
    /// 10000 itself still prints in full, as do negative values.
    /// </summary>
    public static string NumFormat(int value) => value > POWER_STATS_NUM_LIMIT ? StatsFormat(value) : value.ToString("N0");

    public static string ThousandStatsFormat(float value) => ((int)value).ToString("N0");

    /// <summary>The size of a value, short: 1.2K, 3.45M, or in ten-thousands for Chinese players. Abilities get one digit more.</summary>
    public static string StatsFormat(float value, bool isAbility = false)
    {
        // Must come before s_UseChinese is read below.
        ChooseUnits();
        if (!float.IsFinite(value)) return value.ToString("F2");
        var size = MathF.Abs(value);
        // Rounding down keeps 999.9 at 999 instead of 1000.
        var whole = MathF.Floor(size);
        // 1234 gives 1.2K, or 1.23K for an ability; isAbility changes nothing in the Chinese form.
        return S.s_UseChinese ? ChineseFormat(size, whole) : whole switch
        {
            >= 1_000_000 => Trimmed(whole / 1_000_000, isAbility ? "F3" : "F2") + "M",
            >= 1000 => Trimmed(whole / 1000, isAbility ? "F2" : "F1") + "K",
            _ => SmallFormat(size, whole),
        };
    }

    public static string FormatValueString(int value, UIValueType type) => FormatValueString(value.ToString(), type);

    /// <summary>
    /// The value is not multiplied: 12.34 as Percentage gives 12.3%.
    /// </summary>
    public static string FormatValueString(float value, UIValueType type) => FormatValueString(value.ToString("0.0"), type);

    /// <summary>The value of a text that <see cref="StatsFormat"/> made.</summary>
    public static float ParseStats(string text)
    {
        // Both Chinese scripts are understood, whichever the player uses. What the short form
        // rounded off is lost: 1234 printed as 1.2K comes back as 1200.
        var unit = text.AsSpan().IndexOfAny("亿億") >= 0 ? 100_000_000f
            : text.AsSpan().IndexOfAny("万萬") >= 0 ? 10_000
            : text.Contains('M') ? 1_000_000
            : text.Contains('K') ? 1000 : 1;
        // Only digits and points are kept, so a sign is lost, and a text without digits throws.
        return float.Parse(string.Concat(text.Where(static c => c is '.' or >= '0' and <= '9'))) * unit;
    }

    static string FormatValueString(string value, UIValueType type) => type == UIValueType.Percentage ? value + "%" : value;

    /// <summary>
    /// 12345 is 1.2345 ten-thousands and prints as 1.23 with the unit.
    /// </summary>
    static string ChineseFormat(float size, float whole) => whole switch
    {
        >= 100_000_000 => Trimmed(whole / 100_000_000, "F2") + S.s_ChineseYi,
        >= 10_000 => Trimmed(whole / 10_000, "F2") + S.s_ChineseWan,
        _ => SmallFormat(size, whole),
    };

    /// <summary>
    /// Fewer decimals as the value grows: 5.678 gives 5.68, 12.34 gives 12.3, 123.4 gives 123.
    /// </summary>
    static string SmallFormat(float size, float whole) => whole switch
    {
        >= 100 => whole.ToString("F0"),
        >= 10 => Trimmed(size, "F1"),
        _ => Trimmed(size, "F2"),
    };

    /// <summary>
    /// 2.50 becomes 2.5 and 3.00 becomes 3. The format must have decimals: with F0, 100 would
    /// shrink to 1.
    /// </summary>
    static string Trimmed(float value, string format) => value.ToString(format).TrimEnd('0').TrimEnd('.');

    /// <summary>Once until the game restarts: a new language changes the units no sooner.</summary>
    static void ChooseUnits()
    {
        var s = S;
        if (s.s_statsFormatInit) return;
        var isSimplified = PlayerMgr.IsChinseSimplified;
        s.s_UseChinese = (isSimplified || PlayerMgr.IsChinseTraditional) && GameCore.Configuration.GetBool("UseChineseNumberFormat", true);
        (s.s_ChineseYi, s.s_ChineseWan) = isSimplified ? ("亿", "万") : ("億", "萬");
        // Set last, so that a failure above leaves the choice to the next call.
        s.s_statsFormatInit = true;
    }
}
