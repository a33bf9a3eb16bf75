/*
 * Answers null for any special challenge or tier, and gives an empty name key for any tier.
 */
namespace Quarnel;

public static partial class MgrResSpecialChallenge
{
    public static ResSpecialChallenge? GetChallenge(string id) => null;

    public static ResSpecialChallengeTier? GetChallengeTier(string challengeId, int fightCount) => null;
}

public sealed partial class ResSpecialChallenge
{
    public string GetNameKey(int tier) => "";
}
