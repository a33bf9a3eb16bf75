namespace Quarnel;

public static partial class DailyChallengeProvider
{
    public static void Reset() { }
}
