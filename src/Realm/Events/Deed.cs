using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Something that a player has done and that may count for quests and the season.</summary>
/// <param name="Kind">As the design sheets write it.</param>
/// <param name="Id">Of the item, stop, mode or awakening that it was done with.</param>
/// <param name="Level">Its stars, rank or outcome.</param>
readonly record struct Deed(string Kind, string Id, int Level, int Count)
{
    const string PREFIX = "GAME_EVENT_TYPE_";

    public Deed(GameEventType kind, string id, int level, int count) : this(kind.ToString()[PREFIX.Length..], id, level, count) { }

    public bool Concerns(string wanted) => Id.Contains(wanted, StringComparison.OrdinalIgnoreCase);

    public bool IsWith(string wanted) => Id.Equals(wanted, StringComparison.OrdinalIgnoreCase);

    /// <param name="outcome">0 wants a defeat, 1 a victory; otherwise both count.</param>
    public bool IsMatch(string mode, int outcome) => IsWith(mode) && (outcome > 1 || outcome == Level);

    /// <summary>Stops won on the road with so many stars.</summary>
    public static int CountWon(Player player, string stops, int stars) =>
        player.Data.campaignHistory.Count(record => record.name.Contains(stops) && Road.Stars(record.score) >= Math.Max(1, stars));

    /// <summary>Heroes of so many stars who have reached an awakening.</summary>
    public static int CountAwakened(Player player, string awakening, int stars) =>
        player.Heroes.Count(hero => hero.star >= stars && hero.awakening?.awakenings.Exists(reached => awakening == "" || reached == awakening) == true);

    /// <summary>What a row of the sheets pays that ask for deeds.</summary>
    public static IEnumerable<GameThingInfo> RewardsOf(SheetRow row) => Loot.RewardsOf(row, "RewardThing", "RewardID", "RewardCount");
}
