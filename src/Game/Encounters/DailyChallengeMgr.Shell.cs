namespace Quarnel;

public sealed partial class DailyChallengeMgr
{
    public DailyChallenge? DailyChallenge => null;

    public static void Reset() { }
}
