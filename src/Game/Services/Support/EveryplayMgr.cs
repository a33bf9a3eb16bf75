/*
 * Decides from two configured lists of patterns whether a device may record. IsSupported accepts a
 * whitelisted model even when the platform setting is off; otherwise the setting must be on and
 * the model not blacklisted. Both questions go through CheckInDeviceModel, which loads a list on
 * first use and keeps it in the shared state, so later changes to the configuration are not seen
 * while that state lasts.
 */
namespace Quarnel;

/// <summary>Says on which devices the game may be recorded. A device's model matches every pattern that it contains.</summary>
public static class EveryplayMgr
{
    const char PARSE_SEPARATOR = ';';

    sealed class Shared { public string[]? s_blacklist, s_whitelist; }
    static Shared S => World.State<Shared>();

    public static bool IsSupported => IsWhitelisted(Device.Model) || (IsPlatformEnabled && !IsBlacklisted(Device.Model));

    public static bool IsPlatformEnabled => GameCore.Configuration.GetBool("EveryplayEnabled_Android", false);

    public static bool IsWhitelisted(string deviceModel)
    {
        if (deviceModel != "") return CheckInDeviceModel(deviceModel, true);
        Log.Warn("Everyplay IsWhitelisted = false, no model");
        return false;
    }

    public static bool IsBlacklisted(string deviceModel)
    {
        // An empty model is not blacklisted, so IsSupported follows the platform setting for it.
        if (deviceModel != "") return CheckInDeviceModel(deviceModel, false);
        Log.Warn("Everyplay IsBlacklisted=false, no model");
        return false;
    }

    static bool CheckInDeviceModel(string deviceModel, bool isWhitelist)
    {
        var patterns = isWhitelist ? S.s_whitelist ??= Load("EveryplayEnabledDevices", "Whitelist") : S.s_blacklist ??= Load("EveryplayDisabledDevices", "Blacklist");
        var (question, model) = (isWhitelist ? "IsWhitelisted" : "IsBlacklisted", deviceModel.ToLowerInvariant());
        // Both sides are put in lower case: the pattern "Tab7" is found in the model "XTAB70". The
        // first match ends the search.
        if (Array.Find(patterns, pattern => model.Contains(pattern.ToLowerInvariant())) is { } match)
        {
            Log.Info($"Everyplay {question}=true: model=\"{model}\" match pattern=\"{match}\".");
            return true;
        }
        Log.Info($"Everyplay {question}=false: model=\"{model}\".");
        return false;
    }

    static string[] Load(string key, string name)
    {
        var text = GameCore.Configuration[key];
        if (text == "") Log.Info($"Everyplay {name} is empty.");
        // Empty pieces must go, because every model contains the empty text: "a;;b;" gives just
        // "a" and "b".
        return text.Split(PARSE_SEPARATOR, StringSplitOptions.RemoveEmptyEntries);
    }
}

public static class IOSReviewMgr
{
    /// <summary>There is no store that would take a review.</summary>
    public static void RequestReview() { }
}
