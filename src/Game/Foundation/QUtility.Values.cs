using System.Globalization;

namespace Quarnel;

public static partial class QUtility
{
    public const int PRECISION_PERCENTAGE = 10000;
    public const float PERCENT_VALUE_HELPER = 0.01f, PERCENT_VALUE = 100;

    const float SHARE_OF_ONE_STAR_LESS = 0.64f, SHARE_AT_START = 0.2f;

    /// <summary>A unit's value at a star and level, from that at the highest of both.</summary>
    public static float CalcStatsValue(float maxValue, int star, int maxStar, int level, int maxLevel)
    {
        var value = maxValue;
        for (; star < maxStar; star++) value *= SHARE_OF_ONE_STAR_LESS;
        var atStart = value * SHARE_AT_START;
        return atStart + level * ((value - atStart) / maxLevel);
    }

    /// <summary>For what is only seen or heard.</summary>
    public static void Shuffle<T>(IList<T> list)
    {
        for (var n = list.Count; n > 1; n--)
        {
            var k = Whim.Int(0, n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }

    public static T? GetRandom<T>(IReadOnlyList<T> items) => items.Count == 0 ? default : items[Rand.Int(0, items.Count)];

    /// <summary>The price before a discount, written as the given one is; a price that can't be read comes back as it is.</summary>
    public static string GetFakeDiscount(string formattedPrice, float fakeDiscountParam)
    {
        if (fakeDiscountParam == 1) return formattedPrice;
        var amountText = string.Concat(formattedPrice.Where(letter => letter is '.' or ',' or (>= '0' and <= '9')));
        if (AmountOf(amountText) is not { } amount) return formattedPrice;
        amount *= fakeDiscountParam;
        var text = amount.ToString(amount == MathF.Floor(amount) ? "N0" : "N2", CultureInfo.InvariantCulture);
        if (amountText.Contains(',')) text = string.Concat(text.Select(letter => letter switch { ',' => '.', '.' => ',', _ => letter }));
        var currency = formattedPrice.Replace(amountText, "");
        return currency != "" && formattedPrice.StartsWith(currency, StringComparison.Ordinal) ? currency + text : text + currency;
    }

    /// <summary>A comma parts the decimals off.</summary>
    static float? AmountOf(string text) => text.Contains(',') && text.Contains('.') ? null : Numbers.Float(text.Replace(',', '.'));
}
