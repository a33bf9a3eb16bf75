/*
 * Reads the links that programs send in chat and judges whom they concern. ParseMsgParameters
 * splits a link into its kind and values; IsForThisVersion then checks the version limits at the
 * end of that array, unless Init has switched the check off. IsOwnHouse and IsWorldBossForPlayer
 * compare an id from the link with the local player. ChatNotices asks these before it acts.
 */
namespace Quarnel;

/// <summary>A message for programs to read, "&lt;kind:value:value&gt;". <see cref="ChatMgr.ContructData"/> writes it.</summary>
public static class ChatLink
{
    public const string
        TYPE_CHAT_DOMAIN = "chat_domain",
        TYPE_HERO = "hero",
        TYPE_ALLIANCECAMPAIGN = "alliance_campaign",
        TYPE_RECRUIT = "recruit",
        TYPE_DAILYCHALLENGE = "daily_challenge",
        TYPE_DAILYCHALLENGE_REPLAY = "dc_replay",
        TYPE_INSTANT_REPLAY = "instant_replay",
        TYPE_AWAKEN_SUCCESS = "awaken_success",
        TYPE_ALLIANCE_WAR = "alliance_war",
        TYPE_ALLIANCE_WAR_NODE = "alliance_war_node",
        TYPE_WORLD_BOSS_CAMPAIGN = "worldboss_campaign",
        TYPE_ALLIANCE_INVITE = "alliance_invite",
        TYPE_ALLIANCE_MINI_BOSS_CAMPAIGN = "alliance_mini_boss_campaign",
        TYPE_GLOBAL_TOURNAMNET = "global_tournament",
        TYPE_SPECIAL_CHALLENGE = "special_challenge",
        TYPE_TV_LIKE = "tv_like",
        TYPE_TV_GEM_CLAIM = "tv_gem",
        TYPE_THANKSGIVING_CODE = "thanksgiving_code",
        TYPE_RECEIVED_RARE_ITEM = "received_rare_item",
        TYPE_REPLAY = "replay",
        TYPE_BLESSING = "blessing";

    /// <summary>What has become of a boss or a tournament.</summary>
    public const string TRIGGER = "trigger", SUCCESS = "success", TIMEOUT = "timeout";

    const string VERSION_MIN_PREFIX = "ver_min_", VERSION_MAX_PREFIX = "ver_max_";

    sealed class Shared { public bool s_versionCheck = true; }
    static Shared S => World.State<Shared>();

    public static void Init(bool versionCheck) => S.s_versionCheck = versionCheck;

    /// <summary>Takes a link apart, its kind first. Any other text comes back whole.</summary>
    public static string[]? ParseMsgParameters(string? content, out string text)
    {
        text = content ?? "";
        // A link needs '<' first and a '>' after it. "<hero:a:b>hi" gives hero, a and b, and
        // leaves hi as the text.
        if (!text.StartsWith('<') || text.IndexOf('>') is not (> 0 and var end)) return null;
        var header = text[1..end];
        text = text[(end + 1)..];
        return header.Split(':');
    }

    public static bool IsForThisVersion(string[] parameters) => !S.s_versionCheck || IsCompatible(parameters);

    /// <summary>Whether this version of the game may show the link.</summary>
    public static bool IsCompatible(string[] parameters)
    {
        if (parameters.Length <= 1) return true;
        // Limits stand in the last two places, in either order, and the kind is never read as one.
        // With ver_min_1.2 before ver_max_2.0, versions from 1.2 to 2.0 pass, both ends included.
        // If the last part is no limit, the one before it isn't looked at.
        var (last, before) = (parameters[^1], parameters.Length > 2 ? parameters[^2] : "");
        var lowest = VersionIn(last, VERSION_MIN_PREFIX) ?? (last.StartsWith(VERSION_MAX_PREFIX) ? VersionIn(before, VERSION_MIN_PREFIX) : null);
        var highest = VersionIn(last, VERSION_MAX_PREFIX) ?? (last.StartsWith(VERSION_MIN_PREFIX) ? VersionIn(before, VERSION_MAX_PREFIX) : null);
        // A missing or empty limit leaves that side open.
        if (!string.IsNullOrEmpty(highest) && QUtility.CompareVersion(GameCore.BundleVersion, highest) > 0) return false;
        return string.IsNullOrEmpty(lowest) || QUtility.CompareVersion(GameCore.BundleVersion, lowest) >= 0;
    }

    /// <summary>
    /// The id is compared as text, and without a player or a house nothing matches.
    /// </summary>
    public static bool IsOwnHouse(string id) => PlayerMgr.GetLocalPlayer() is { allianceId: > 0 and var own } && id == $"{own}";

    /// <summary>Each group of servers has its own boss, and hears of it without this message.</summary>
    public static bool IsWorldBossForPlayer(string userId)
    {
        if (!WorldBossMgr.Instance.CanWorldBossCampaign()) return false;
        if (!GameCore.Configuration.GetBool("WorldbossMessageGroupIdFilter", false)) return true;
        var group = ServerGroupMgr.GetGroupId(userId);
        // With the filter on, a sender of the player's own group is refused; an unknown group, "",
        // passes.
        return group == "" || group != PlayerMgr.GetLocalPlayer()?.groupId;
    }

    static string? VersionIn(string parameter, string prefix) => parameter.StartsWith(prefix) ? parameter[prefix.Length..] : null;
}
