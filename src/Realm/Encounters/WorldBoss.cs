/*
 * Runs the shared boss: the clock chooses him, a ledger kept for all players holds his state, and
 * his end brings letters with rewards. There is no timer, so Now does the work whenever it is
 * called: it replaces the ledger when a new span of hours begins, announces, and settles what is
 * over. Demand adds the level limit for those who want to fight, and In finds the fight to which a
 * finished battle belongs. FightOf builds a new BossFight around the ledger at each call, so
 * lasting changes must go into the ledger.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>The giant who comes every third hour, for everybody at once. The hours decide who it is.</summary>
static class WorldBoss
{
    public const string DROPS = "WorldBoss";
    const int HOURS_BETWEEN = 3, MOST_TOWNSFOLK = 40, MINUTES_BETWEEN_BATTLES = 20, CHANNELS = 3;
    const string REWARD_ICON = "icon_realms_01_reward";

    /// <summary>
    /// A visit is written as name, space and number, so a boss's name in the sheet must not contain
    /// a space; FightOf throws if it does.
    /// </summary>
    public static SheetRow RowOf(BossFight fight) => Design.Row("WorldBossCampaign", fight.Ledger.Visit.Split(' ')[0], "Name");

    public static string UnitOf(SheetRow row) =>
        Design.Rows("Encounters").First(enemy => enemy.Tab == "WorldBoss" && enemy["Encounter ID"] == row["Name"] && enemy.Bool("Boss"))["Unit ID"];

    /// <summary>Null while none is there. Whoever looks settles what has ended since somebody looked last.</summary>
    public static BossFight? Now(Turn turn)
    {
        var ledger = turn.Shared.Thing<BossLedger>(DROPS);
        // Whole spans of three hours: second 1,000,000 lies in hour 277 and so in span 92, which
        // began at second 993,600. With five rows the boss would be the one at index 2.
        var number = turn.Second / 3600 / HOURS_BETWEEN;
        var rows = Design.Rows("WorldBossCampaign");
        var row = rows[number % rows.Count];
        var visit = $"{row["Name"]} {number}";
        if (ledger.Visit != visit)
        {
            // A blank ledger, which has no visit yet, has nothing to settle. Any other must be
            // settled before it is replaced, or its rewards would be lost.
            if (ledger.Visit != "") Settle(turn, FightOf(turn, ledger));
            ledger = new() { Visit = visit, Start = DateTimeOffset.FromUnixTimeSeconds((long)number * HOURS_BETWEEN * 3600), Health = row.Int("Health") };
            turn.Shared.Keep(ledger, DROPS);
            // If the first look comes after his time has run out, his coming is not announced,
            // only his end below.
            if (!FightOf(turn, ledger).IsOver) Announce(turn, ledger, "trigger");
        }
        var fight = FightOf(turn, ledger);
        if (!fight.IsOver) return fight;
        // This must come before Settle, which sets the flag that keeps the end from being told
        // again.
        if (!ledger.IsSettled) Announce(turn, ledger, fight.Left == 0 ? "success" : "timeout");
        Settle(turn, fight);
        return null;
    }

    public static BossFight Demand(Turn turn)
    {
        if (turn.Player.Data.level < Design.Setting("WorldBossCampaignLevelLimit")) throw new Refusal(ErrorCode.WORLDBOSS_NOT_DATA);
        return Now(turn) ?? throw new Refusal(ErrorCode.WORLDBOSS_NOT_EXIST);
    }

    /// <summary>The one against whom this battle was set up, who may be gone.</summary>
    public static BossFight In(Turn turn, OpenBattle battle)
    {
        // Called for its effect: it brings the ledger up to date, so that the comparison below is
        // with the present visit.
        Now(turn);
        return turn.Shared.Thing<BossLedger>(DROPS) is var ledger && ledger.Visit == battle.Visit ? FightOf(turn, ledger) : BossFight.Recall(turn, battle);
    }

    static BossFight FightOf(Turn turn, BossLedger ledger)
    {
        if (ledger.Visit.Split(' ') is not [var name, var number]) throw new InvalidOperationException($"\"{ledger.Visit}\" is no visit.");
        var stay = TimeSpan.FromSeconds(Design.Row("WorldBossCampaign", name, "Name").Int("Life Time"));
        var lowest = Design.Setting("WorldBossCampaignLevelLimit");
        var members = Robots.All(turn).Where(card => card.Level >= lowest).Take(MOST_TOWNSFOLK).ToList();
        // Every second boss falls even if no player comes.
        var share = long.Parse(number) % 2 == 0 ? 0.8 : 1;
        return new(turn, ledger, new(ledger.Visit, members, share, stay, TimeSpan.FromMinutes(MINUTES_BETWEEN_BATTLES)));
    }

    /// <summary>Once: everybody who has hurt him gets the best reward that his place or his damage has earned.</summary>
    static void Settle(Turn turn, BossFight fight)
    {
        if (fight.Ledger.IsSettled) return;
        // Set before the letters go out, and tested above, so that later looks send none again.
        fight.Ledger.IsSettled = true;
        fight.Ledger.ReleaseRecordings(turn);
        foreach (var own in fight.Ledger.Tries.Where(static own => own.totalDamage > 0))
        {
            if (turn.Find(own.userId) is not { } player) continue;
            var rank = fight.RankOf(own.userId, total: true);
            // The first fitting row wins, so the sheet must run from best to worst, and its last
            // row must take any damage above 0, or First throws. Rank 0 means no limit: a row with
            // rank 3 passes over the player in fifth place, however much damage he did.
            var reward = Design.Rows("WorldBossFinalRewards").First(row =>
                own.totalDamage >= row.Int("Require Damage") && (row.Int("Rank") == 0 || rank <= row.Int("Rank")));
            Post.Send(player, "WORLDBOSS/REWARD_MAIL_TITLE", $"WORLDBOSS/REWARD_MAIL_TEXT#{rank}#{own.totalDamage}", ThingsOf(reward)).icon = REWARD_ICON;
        }
    }

    public static IEnumerable<GameThingInfo> ThingsOf(SheetRow reward) =>
        Loot.RewardsOf(reward, "Final Reward", "Final RewardID").Take(Design.Setting("WorldBossFinalRewardMaxCount"));

    static void Announce(Turn turn, BossLedger ledger, string what)
    {
        var row = Design.Row("WorldBossCampaign", ledger.Visit.Split(' ')[0], "Name");
        var link = $"<worldboss_campaign:{row["Name"]}:{Rooms.Crier}:{what}:{ledger.Start.ToUnixTimeSeconds()}:{row["Chapter"]}>";
        for (var channel = 1; channel <= CHANNELS; channel++) Rooms.Announce(turn, Rooms.World(channel), link);
    }
}
