/*
 * Gives Reset and Load empty bodies, so calling either changes nothing.
 */
namespace Quarnel;

public static partial class CampaignGuideMgr
{
    public static void Reset() { }

    public static void Load() { }
}
