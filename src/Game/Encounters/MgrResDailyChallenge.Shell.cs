/*
 * Answers null for any daily challenge id.
 */
namespace Quarnel;

public static partial class MgrResDailyChallenge
{
    public static ResDailyChallenge? GetResDailyChallenge(string challengeId) => null;
}
