/*
 * Reads typed values out of m_parameters, the fields into which SetMessage has split the message.
 * The methods check the number of fields before they index, log a warning and return false if it
 * does not fit, and leave empty or zero values behind. Has and ReadBattle carry the shared checks
 * and warnings. Callers must look at the result before they use the out values.
 */
namespace Quarnel;

/// <summary>What a tap on a link needs to know. Others have written it, so any of it may be wrong.</summary>
public sealed partial class UIChatMessage
{
    public bool GetReplayInfo(out string playerId, out long battleId)
    {
        battleId = 0;
        playerId = "";
        if (!Has(m_parameters is { Length: 3 }, "Invalid replay info!")) return false;
        playerId = m_parameters![1];
        // The player id stays filled even if the battle id cannot be read and the result is false.
        return ReadBattle(m_parameters[2], "replay", out battleId);
    }

    public bool GetBlessingInfo(out string playerId, out string blessingId)
    {
        var isWhole = Has(m_parameters is { Length: 3 }, "Invalid blessing info!");
        playerId = isWhole ? m_parameters![1] : "";
        blessingId = isWhole ? m_parameters![2] : "";
        return isWhole;
    }

    public bool GetDailyChallengeReplayInfo(out string playerId, out long battleId) => GetDailyChallengeReplayInfo(m_parameters, out playerId, out battleId);

    /// <summary>
    /// Takes the fields as an argument, so it also serves a message that no row is showing.
    /// </summary>
    public static bool GetDailyChallengeReplayInfo(string[]? parameters, out string playerId, out long battleId)
    {
        battleId = 0;
        playerId = "";
        // Six fields are the least accepted, though only indexes 1 and 2 are read.
        if (!Has(parameters is { Length: > 5 }, "Invalid daily challenge replay info!")) return false;
        playerId = parameters![1];
        return ReadBattle(parameters[2], "daily challenge replay", out battleId);
    }

    public bool GetInstantReplayInfo(out long battleId)
    {
        battleId = 0;
        // The second part runs only if the first holds, so index 1 is not read from a short
        // message.
        return Has(m_parameters is { Length: > 3 }, "Invalid instant replay info!") && ReadBattle(m_parameters![1], "instant replay", out battleId);
    }

    /// <summary>
    /// A missing field becomes an empty text, which fails to parse, so a short message ends in the
    /// same warning as a bad number.
    /// </summary>
    public bool GetSpecialChallengeReplayInfo(out long battleId) =>
        ReadBattle(m_parameters is { Length: >= 2 } ? m_parameters[1] : "", "special challenge replay", out battleId);

    public bool GetHeroMessageInfo(out string heroId, out int heroStar)
    {
        heroStar = 0;
        heroId = "";
        if (!Has(m_parameters is { Length: > 4 }, "Invalid GetHeroMessageInfo !")) return false;
        heroId = m_parameters![1];
        return Has(ReadStars(m_parameters[2], out heroStar), $"Failed to parse heroStar \"{m_parameters[2]}\"");
    }

    public bool GetAllianceName(out string allianceName)
    {
        var isWhole = Has(m_parameters is { Length: > 3 }, "Invalid GetAllianceNameInfo !");
        // The name is the last field, however many there are beyond the required four.
        allianceName = isWhole ? m_parameters![^1] : "";
        return isWhole;
    }

    public bool GetAllianceNameInInviteMsg(out string allianceName)
    {
        // Here the count must be exactly five, and the name is the fourth field.
        var isWhole = Has(m_parameters is { Length: 5 }, "Invalid GetAllianceNameInInviteMsg !");
        allianceName = isWhole ? m_parameters![3] : "";
        return isWhole;
    }

    public bool GetDailyChallengeStuff(out string challengeId, out string startTime, out int level)
    {
        // The row's own ChallengeLevel stands unless field 3 is a number: "12" gives 12, while "x"
        // keeps ChallengeLevel and the method still returns true.
        level = ChallengeLevel;
        challengeId = startTime = "";
        if (!Has(m_parameters is { Length: > 3 }, "Invalid GetDailyChallengeStuff !")) return false;
        challengeId = m_parameters![1];
        startTime = m_parameters[2];
        if (int.TryParse(m_parameters[3], out var asked)) level = asked;
        return true;
    }

    public bool GetThanksgivingCode(out string code)
    {
        var isWhole = Has(m_parameters is { Length: > 2 }, "Invalid GetThanksgivingCode!");
        code = isWhole ? m_parameters![2] : "";
        return isWhole;
    }

    /// <summary>
    /// TryParse sets the id to 0 if it fails, so battleId is assigned in either case.
    /// </summary>
    static bool ReadBattle(string text, string kind, out long battleId) => Has(long.TryParse(text, out battleId), $"Failed to parse {kind} battleId \"{text}\"");

    /// <summary>
    /// Hands its condition back, so a caller can log and decide in one expression. The compiler
    /// does not see the null check through this call, hence the ! after m_parameters in the
    /// callers.
    /// </summary>
    static bool Has(bool isThere, string complaint)
    {
        if (!isThere) Log.Warn(complaint);
        return isThere;
    }
}
