namespace Quarnel;

public static partial class UIUtility
{
    public const string ELLIPSIS = "...";

    /// <summary>The text of a key in the player's language. A missing one shows as its key in angle brackets.</summary>
    public static string GetLocal(string? key, bool fixForRTL = false)
    {
        if (Locale.Find(key ?? "", out var text, fixForRTL) && text != "") return text;
        Locale.NoteLack(key);
        return $"<{key}>";
    }

    public static bool HasLocal(string? key) => Locale.Find(key ?? "", out var text) && text != "";

    public static void SetLocal(Label? label, string? key)
    {
        if (label == null) Log.Warn($"Failted to SetLocal: label is null when try to set \"{key}\"!");
        else label.Text = string.IsNullOrEmpty(key) ? "" : GetLocal(key);
    }

    public static void SetLocal(Node? transform, string? key)
    {
        if (transform == null) Log.Warn($"Failted to SetLocal: transform is null when try to set \"{key}\"!");
        else if (transform.Get<Label>() is { } label) label.Text = GetLocal(key);
    }

    /// <summary>Fills a text that translators wrote. A mistake in it is logged and the text shown as it stands.</summary>
    public static string Format(string format, params object?[] args) => Format(null, format, args);

    public static string Format(IFormatProvider? provider, string format, params object?[] args)
    {
        try { return string.Format(provider, format, Array.ConvertAll(args, Inset)); }
        catch (FormatException e)
        {
            Log.Error($"Format Exception:{e.Message} the str is {format}, the param is {string.Join(",", args)}");
            return format;
        }
    }

    /// <summary>A name that is written from right to left would turn the sentence round it, unless it stands between marks of its own.</summary>
    static object? Inset(object? value) => value is string text && HasRightToLeft(text) ? $"\u2068{text}\u2069" : value;

    static bool HasRightToLeft(string text)
    {
        foreach (var letter in text)
            if (IsRightToLeft(letter)) return true;
        return false;
    }

    static bool IsRightToLeft(char letter) => letter is >= '\u0590' and <= '\u08ff' or >= '\ufb1d' and <= '\ufdff' or >= '\ufe70' and <= '\ufefc';

    /// <summary>Cuts a text that is longer; the ellipsis counts as part of the length or comes on top.</summary>
    public static string LimitLength(string text, int length, bool ellipsisIncluded = true, string ellipsis = ELLIPSIS)
    {
        if (text.Length <= length || ellipsis.Length >= length) return text;
        return text[..(ellipsisIncluded ? length - ellipsis.Length : length)] + ellipsis;
    }
}
