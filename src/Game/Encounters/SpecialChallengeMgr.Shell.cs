namespace Quarnel;

public static partial class SpecialChallengeMgr
{
    public static void Reset() { }
}
