using static net.quarnel.proto.AbilitySlot;

namespace Quarnel.Realm;

/// <summary>What defended ground gives to its holder's heroes and troops, the more the higher his league there is.</summary>
static class GroundGifts
{
    /// <param name="ground">The chapter on which they stand as defenders, or 0.</param>
    public static List<BattleHero> Add(Player owner, List<BattleHero> fighters, int ground = 0)
    {
        foreach (var arena in owner.Data.pvpChapters.Where(arena => arena.hasDefense && Arenas.Holds(arena)))
        {
            var row = Design.Row("CampaignChapterInfo", arena.chapter.ToString());
            var level = Arenas.LeagueOf(arena.rating);
            foreach (var fighter in fighters.Where(fighter => Growth.IsArmy(fighter.memHero!.id)))
            {
                fighter.abilities.Add(Gift(row["Realm Buff"], AS_Realm1));
                if (arena.chapter == ground) fighter.abilities.Add(Gift(row["RealmGuard Buff"], AS_RealmGuard1));
            }

            AbilityInfo Gift(string name, AbilitySlot first) => new() { ability = name, level = level, slot = (int)first + arena.chapter - 1 };
        }
        return fighters;
    }
}
