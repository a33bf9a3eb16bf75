/*
 * Its Reset has an empty body and leaves all state alone.
 */
namespace Quarnel;

public static partial class UICampaignHUD
{
    public static void Reset() { }
}
