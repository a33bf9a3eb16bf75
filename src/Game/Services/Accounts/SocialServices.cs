/*
 * Reports an achievement when the number of heroes reaches a step in the table. HandleAcquireHero
 * does so for a new total, once Initialize has enabled the services and the player is signed in.
 * RestoreAchievements makes up for missed ones: it loads the service's list, and Restore sends
 * those that are earned but still open through HandleAcquireHero.
 */
using System.Collections.Immutable;

namespace Quarnel;

/// <summary>Tells the platform's game service how many heroes the player has gathered.</summary>
public static class SocialServices
{
    /// <summary>
    /// ThisComputer takes an achievement as done from 100 upwards; less would leave it open.
    /// </summary>
    public const double PROGRESS_UNLOCKED = 100;

    /// <summary>As they are registered with the service.</summary>
    public static readonly ImmutableArray<(int Heroes, string Id)> ACHIEVEMENTS =
    [
        (5, "quarnel_heroes_005"), (10, "quarnel_heroes_010"), (15, "quarnel_heroes_015"), (20, "quarnel_heroes_020"), (25, "quarnel_heroes_025"),
    ];

    /// <summary>
    /// False until Initialize is called, and HandleAcquireHero then returns at once, also when
    /// Restore calls it.
    /// </summary>
    sealed class Shared { public bool s_servicesEnabled; }
    static Shared S => World.State<Shared>();

    public static void Initialize(bool servicesEnabled) => S.s_servicesEnabled = servicesEnabled;

    /// <summary>Only the very number counts; whoever was signed out at that moment waits for <see cref="RestoreAchievements"/>.</summary>
    public static void HandleAcquireHero(int totalHeroCount)
    {
        if (!S.s_servicesEnabled) return;
        // A number outside the table gives the default pair, whose Id is null: 10 finds
        // "quarnel_heroes_010", 11 finds nothing.
        var id = ACHIEVEMENTS.FirstOrDefault(feat => feat.Heroes == totalHeroCount).Id;
        if (id is null) return;
        // Either sign of a connection is enough to try.
        if (!OutsideServices.Google.IsAuthenticated && !QAccount.IsSocialConnected)
        {
            Log.Info($"Social not active when hero acquired for achievement \"{id}\".");
            return;
        }
        OutsideServices.Google.ReportAchievement(id, PROGRESS_UNLOCKED, success =>
        {
            if (success) Log.Info($"Social reported achievement \"{id}\" unlocked.");
            else Log.Warn($"Social failed to report achievement \"{id}\" unlocked.");
        });
    }

    /// <summary>0 for one that does not count heroes.</summary>
    public static int GetAchievementHerosCount(string? achievementID) => ACHIEVEMENTS.FirstOrDefault(feat => feat.Id == achievementID).Heroes;

    public static void RestoreAchievements()
    {
        Log.Info("RestoreAchievements begin.");
        OutsideServices.Google.LoadAchievements(Restore);
    }

    static void Restore(IReadOnlyList<Achievement>? achievements)
    {
        if (achievements is null)
        {
            Log.Warn("RestoreAchievements no achievements.");
            return;
        }
        if (PlayerMgr.GetLocalPlayer() is not { } player)
        {
            Log.Warn("RestoreAchievements no player info.");
            return;
        }
        var heroes = player.HeroMgr.ReadyHeroes.Count;
        Log.Info($"RestoreAchievements HeroCount={heroes}.");
        foreach (var achievement in achievements)
        {
            var needed = GetAchievementHerosCount(achievement.Id);
            // With 12 heroes the open steps 5 and 10 are sent and 15 is passed over. An id that is
            // not in the table needs 0 and is skipped.
            if (needed == 0 || heroes < needed || achievement.IsCompleted) continue;
            Log.Info($"RestoreAchievements HandleAcquireHero achievement=\"{achievement.Id}\".");
            // Hands over the step and not the player's total, since only the exact number finds
            // its achievement: 12 would find none.
            HandleAcquireHero(needed);
        }
        Log.Info("RestoreAchievements end.");
    }
}
