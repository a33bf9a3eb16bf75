/*
 * Hearts are kept as lists of id strings, one list per favourite type, inside the same message
 * object that is sent to the client. Marking checks that the player owns the thing and then
 * rewrites its list, while Current drops the ids no longer owned before the record goes out. Has
 * reads a list without that pruning, so it can still find a thing that is gone until Current next
 * runs.
 */
namespace Quarnel.Realm;

/// <summary>What a player has marked with a heart, and so cannot sell.</summary>
static class Favourites
{
    public static bool Has(Player player, FavouriteUnitType type, int id) => ListOf(player, type).Contains(id.ToString());

    /// <summary>The client forgets its hearts at every start and never asks for them.</summary>
    public static void Tell(Turn turn) => turn.Tell(MSG_FAVORITE_UNIT_RSP, Current(turn.Player));

    [Answers(MSG_FAVORITE_UNIT_REQ, MSG_FAVORITE_UNIT_RSP)]
    static MsgFavoriteUnitRsp Mark(Turn turn, MsgFavoriteUnitReq request)
    {
        if (!Owned(turn.Player, request.favouriteType).Contains(request.unitId)) throw new Refusal(ErrorCode.SET_FAVORITE_RUNE_NOT_EXIST);
        var marked = ListOf(turn.Player, request.favouriteType);
        // Removing first keeps an id in the list at most once, however often it is marked.
        marked.Remove(request.unitId);
        if (request.favorite) marked.Add(request.unitId);
        return Current(turn.Player);
    }

    /// <summary>A heart goes with the thing that it marks.</summary>
    static MsgFavoriteUnitRsp Current(Player player)
    {
        var kept = player.Thing<MsgFavoriteUnitRsp>();
        foreach (var list in kept.favouriteData)
        {
            var owned = Owned(player, list.favouriteType).ToHashSet();
            list.id.RemoveAll(id => !owned.Contains(id));
        }
        return kept;
    }

    static List<string> ListOf(Player player, FavouriteUnitType type)
    {
        var lists = player.Thing<MsgFavoriteUnitRsp>().favouriteData;
        // A missing list is stored as soon as it is made, so what callers add to the result is
        // kept.
        if (lists.Find(list => list.favouriteType == type) is not { } found) lists.Add(found = new() { favouriteType = type });
        return found.id;
    }

    /// <summary>
    /// Any other type owns nothing, so marking it is refused.
    /// </summary>
    static IEnumerable<string> Owned(Player player, FavouriteUnitType type) => type switch
    {
        FavouriteUnitType.FU_RUNE => player.AllRunes.Select(rune => rune.id.ToString()),
        FavouriteUnitType.FU_TACTIC => player.AllTactics.Select(tactic => tactic.id.ToString()),
        FavouriteUnitType.FU_SPELL => UnitsOf(player, UnitClass.SPELL),
        FavouriteUnitType.FU_TROOP => UnitsOf(player, UnitClass.TROOP),
        _ => [],
    };

    static IEnumerable<string> UnitsOf(Player player, UnitClass kind) =>
        player.Company.Select(unit => unit.id).Where(id => Growth.ClassOf(id) == kind);
}
