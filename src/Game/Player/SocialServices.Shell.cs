/*
 * Initialize passes its name to Unbuilt.Note, whatever servicesEnabled says; the other methods
 * have empty bodies.
 */
namespace Quarnel;

public static partial class SocialServices
{
    public static void Initialize(bool servicesEnabled) => Unbuilt.Note("SocialServices.Initialize");

    public static void Reset() { }

    public static void RestoreAchievements() { }

    public static void HandleAcquireHero(int heroCount) { }
}
