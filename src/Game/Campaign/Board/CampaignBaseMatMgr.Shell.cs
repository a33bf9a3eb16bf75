/*
 * Gives Reset and Init empty bodies, so calling either changes nothing.
 */
namespace Quarnel;

public static partial class CampaignBaseMatMgr
{
    public static void Reset() { }

    public static void Init() { }
}
