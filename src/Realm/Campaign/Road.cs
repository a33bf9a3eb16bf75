using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>The stops of the road and how far a player has come on it. A stop at one of its tiers is called "C1_E1_Tier1".</summary>
static class Road
{
    public const int ALL_STARS = 3;
    const string TIER = "_Tier";

    /// <summary>Without the cellar's doors, which stand in the same sheet and in no chapter.</summary>
    public static IEnumerable<SheetRow> Stops => Design.Rows("CampaignInfo").Where(row => row["Chapter"] != "0");

    public static string NameOf(string stop, int tier) => $"{stop}{TIER}{tier}";

    public static SheetRow Tier(string stop, int tier) =>
        Design.Rows("CampaignTierInfo").FirstOrDefault(row => row["Name"] == stop && row.Int("Tier") == tier) ?? throw new Refusal(ErrorCode.CAMPAIGN_NOT_EXIST);

    public static SheetRow Stop(string name) =>
        Design.Find("CampaignInfo", name, "Name") is { } row && row["Enable"] == "Yes" ? row : throw new Refusal(ErrorCode.CAMPAIGN_NOT_EXIST);

    public static CampaignRecord? Record(Player player, string name) => player.Data.campaignHistory.Find(record => record.name == name);

    /// <summary>An empty name asks for nothing.</summary>
    public static bool IsWon(Player player, string name) => name == "" || Record(player, name) is { score: > 0 };

    public static int Stars(int score) => score switch { < 1 or > 100 => 0, < 50 => 1, < 80 => 2, _ => ALL_STARS };

    public static int Stars(Player player, string name) => Stars(Record(player, name)?.score ?? 0);

    public static int StarsInChapter(Player player, string chapter, int tier) => StopsOf(chapter).Sum(stop => Stars(player, NameOf(stop["Name"], tier)));

    public static int CountIn(int chapter) => StopsOf(chapter.ToString()).Count();

    /// <summary>What a victory at a stop brings him today.</summary>
    public static IEnumerable<GameThingInfo> SpoilsFor(Player player, SheetRow tier) =>
        [.. RoadBonus.Raise(player, Spoils(tier, player.Turn.Dice)), .. Fair.Ribbons(player)];

    static IEnumerable<GameThingInfo> Spoils(SheetRow tier, Random dice) =>
    [
        Loot.Thing(GameThing.GameExp, tier.Int("Player Xp")),
        .. Loot.Roll(tier["Base Loot Table"], tier.Int("Base Loot Rolls"), dice),
        .. Loot.Roll(tier["Add Loot Table"], tier.Int("Add Loot Rolls"), dice),
    ];

    /// <summary>A new day forgets the battles and raids that were counted on the last.</summary>
    public static void BeginDay(Player player)
    {
        if (!player.OnceToday("road") || player.Data.campaignHistory.Count == 0) return;
        player.Data.campaignRaidRcord.Clear();
        foreach (var record in player.Data.campaignHistory) record.playCount = 0;
    }

    public static void TellDay(Player player)
    {
        var today = new QDate { year = player.Today.Year, month = player.Today.Month, day = player.Today.Day };
        player.Push(MSG_PVE_REFRESH_NTY, new MsgPveRefreshNty { refreshDate = today, refreshAll = true });
    }

    /// <summary>The first victory at some stops brings an offer, which he hears of after the report.</summary>
    public static void FireTriggers(Player player, string name)
    {
        var fired = player.Data.campaignFinishTriggers;
        foreach (var row in Design.Rows("CampaignFinishTrigger").Where(row => row["Stop"] == name))
        {
            if (fired.Exists(record => record.id == row.Int("Id"))) continue;
            fired.Add(new() { id = row.Int("Id"), time = player.Turn.Millisecond });
            player.Push(MSG_EVENT_CAMPAIGN_TRIGGER, new MsgCampaignTrigger { record = fired[^1] });
        }
    }

    /// <exception cref="Refusal">The player may not fight there yet, or not again.</exception>
    public static void DemandOpen(Player player, SheetRow stop, SheetRow tier)
    {
        if (player.Data.level < Design.Row("CampaignChapterInfo", stop["Chapter"]).Int("Min Player Lv")) throw new Refusal(ErrorCode.CAMPAIGN_PLAYER_LV_NOT_ENOUGH);
        if (!IsReached(player, stop, tier.Int("Tier"))) throw new Refusal(ErrorCode.CAMPAIGN_PRE_NODE_NOT_ALLOW);
        if (!tier.Bool("Rechallenge") && Stars(player, NameOf(stop["Name"], tier.Int("Tier"))) == ALL_STARS)
            throw new Refusal(ErrorCode.CAMPAIGN_CANNOT_RECHALLENGE);
    }

    /// <param name="name">Of a stop at one of its tiers.</param>
    public static bool IsReached(Player player, string name) => name.Split(TIER) is [var stop, var tier] && IsReached(player, Stop(stop), int.Parse(tier));

    public static bool IsChapterReached(Player player, string chapter) => StopsOf(chapter).Any(stop => IsReached(player, stop, 1));

    /// <summary>The first tier opens behind any of the stops before it, others with all stars on the one below once the chapter is done.</summary>
    static bool IsReached(Player player, SheetRow stop, int tier)
    {
        if (tier > 1)
            return Stars(player, NameOf(stop["Name"], tier - 1)) == ALL_STARS
                && StopsOf(stop["Chapter"]).All(other => !other.Bool("Is Final") || IsWon(player, NameOf(other["Name"], 1)));
        var before = stop.List("Pre Campaigns");
        return before.Length == 0 || before.Any(other => IsWon(player, NameOf(other, 1)));
    }

    static IEnumerable<SheetRow> StopsOf(string chapter) => Design.Rows("CampaignInfo").Where(row => row["Chapter"] == chapter);
}
