/*
 * Finds and formats texts so that a missing key or a bad format still gives something to show.
 */
namespace Quarnel;

public static partial class UIUtility
{
    /// <summary>
    /// A key that is missing or has an empty text shows itself, as &lt;gate_title&gt;.
    /// </summary>
    public static string GetLocal(string key, bool fixForRTL = false) => Locale.Find(key, out var text, fixForRTL) && text != "" ? text : $"<{key}>";

    public static string Format(string format, params object?[] args)
    {
        // "{1}" with a single argument throws here; it is logged and shown as it stands.
        try { return string.Format(format, args); }
        catch (FormatException e)
        {
            Log.Error($"Format Exception:{e.Message} the str is {format}, the param is {string.Join(",", args)}");
            return format;
        }
    }
}
