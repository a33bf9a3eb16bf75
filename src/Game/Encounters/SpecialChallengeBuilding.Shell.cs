/*
 * Reports the special challenge building as not active on each read.
 */
namespace Quarnel;

public static partial class SpecialChallengeBuilding
{
    public static bool IsActived => false;
}
