namespace Quarnel.Realm;

/// <summary>What a player has done against a boss of the raid since his day began: each try costs more, and its heroes rest.</summary>
static class RaidDay
{
    public static int Tries(Player player, string boss) => player.TimesToday($"raid {boss}");

    public static IEnumerable<string> Resting(Player player, string boss) =>
        player.Heroes.Select(static hero => hero.id).Where(hero => player.TimesToday(KeyOf(boss, hero)) > 0);

    /// <exception cref="Refusal">One of these heroes rests.</exception>
    public static void DemandRested(Player player, string boss, List<BattleHero> team)
    {
        if (team.Exists(fighter => player.TimesToday(KeyOf(boss, fighter.memHero!.id)) > 0)) throw new Refusal(ErrorCode.UNIT_USED_ALREADY);
    }

    public static void Count(Player player, string boss, List<BattleHero> team)
    {
        player.CountToday($"raid {boss}");
        foreach (var fighter in team.Where(Spoils.MustRest))
            player.CountToday(KeyOf(boss, fighter.memHero!.id));
    }

    static string KeyOf(string boss, string hero) => $"raid {boss} {hero}";
}
