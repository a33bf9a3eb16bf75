using System.Globalization;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Somebody else comes to each player's town every day, until he is beaten: by the player, or by whoever hears his call for help.</summary>
static class Visitors
{
    public const int FOOD_FOR_HELP = 20, HELPS_A_DAY = 5;
    const string HELPED = "Visitors of others";
    /// <summary>Of the player's power: bosses fight better than theirs says.</summary>
    const double MATCH = 0.75;
    const int LEVELS_ABOVE = 10, LEVELS_BELOW = 5;
    static readonly TimeSpan ROBOT_COMES_AFTER = TimeSpan.FromSeconds(60), HELPER_HAS = TimeSpan.FromMinutes(10);

    public sealed class Visit
    {
        public DateOnly Day;
        public string Id = "";
        public List<DailyChallengeHeroDifference> Heroes = [];
        public int Power;
        public bool IsDone;
        public DateTimeOffset? CalledAt;

        /// <summary>When a real player last followed the call.</summary>
        public DateTimeOffset? HelperSince;

        /// <summary>Who was there before him. Somebody may still be fighting that one.</summary>
        public Visit? Before;
    }

    public static string KeyOf(Player owner, Visit visit) => $"visitor {owner.Id} {visit.Day:O}";

    public static SheetRow RowOf(Visit visit) => Design.Row("DailyChallenge", visit.Id);

    /// <summary>Each day has its own; 0 for those who are too young for visitors.</summary>
    public static int Phase(Player player) => player.Data.level < Design.Setting("DailyChallengeEnableLevel") ? 0 : player.Today.DayNumber;

    /// <summary>Null for those who are too young for visitors.</summary>
    public static Visit? Of(Player player)
    {
        if (Phase(player) == 0) return null;
        var visit = player.Thing<Visit>();
        if (visit.Day == player.Today) return visit;
        var rows = Design.Rows("DailyChallenge");
        var row = rows[player.Today.DayNumber % rows.Count];
        var (heroes, power) = Matching.Fit(row["CampaignId"], Matching.BestPower(player) * MATCH);
        visit.Before = null;
        visit = new() { Day = player.Today, Id = row["ID"], Heroes = heroes, Power = power, Before = visit };
        player.Keep(visit);
        return visit;
    }

    /// <summary>The one against whom a battle was set up.</summary>
    public static Visit? Find(Player owner, string key)
    {
        var today = Of(owner);
        return new[] { today, today?.Before }.FirstOrDefault(visit => visit is not null && KeyOf(owner, visit) == key);
    }

    /// <summary>Times count from the reply.</summary>
    public static DailyChallenge? Describe(Player player)
    {
        if (Of(player) is not { } visit) return null;
        var told = new DailyChallenge
        {
            startTime = StartOf(player), endTime = (int)player.NextMidnight.ToUnixTimeSeconds(), isDone = visit.IsDone, challengeId = visit.Id,
            startLeftSecond = 0, endLeftSecond = (int)(player.NextMidnight - player.Turn.Now).TotalSeconds, power = visit.Power,
        };
        told.heros.AddRange(visit.Heroes.Select(Packing.Copy));
        return told;
    }

    /// <summary>What a townsman writes into the chat when he asks for help; null if nobody visits him.</summary>
    public static string? CallOf(Player robot) => Describe(robot) is { } visit
        ? $"<daily_challenge:{visit.challengeId}:{visit.startTime}:{robot.Data.level}:{visit.power.ToString("N0", CultureInfo.InvariantCulture)}>"
        : null;

    public static void Tell(Player player)
    {
        if (Describe(player) is { } visit) player.Push(MSG_DAILY_CHALLENGE_RSP, new MsgDailyChallengeRsp { dailyChallenge = visit, challengeUserId = player.Id });
    }

    /// <summary>A townsman comes a minute after the call, unless somebody real is at it.</summary>
    public static void AnswerCall(Player player)
    {
        if (player.Find<Visit>() is not { IsDone: false, CalledAt: { } called } visit) return;
        var comes = called + ROBOT_COMES_AFTER;
        if (visit.HelperSince + HELPER_HAS is { } freeAgain && freeAgain > comes) comes = freeAgain;
        if (player.Turn.Now < comes || comes >= player.StartOf(visit.Day.AddDays(1))) return;
        var helper = Robots.NearPower(player.Turn, visit.Power).First();
        Finish(player, visit, helper.Name, battle: 0);
    }

    /// <summary>Somebody else has won: what the visitor leaves comes by letter.</summary>
    public static void Finish(Player owner, Visit visit, string helper, long battle)
    {
        visit.IsDone = true;
        if (owner.IsRobot) return;
        BattleAnswers.Close(owner, KeyOf(owner, visit));
        var name = Post.Name(helper);
        var letter = Post.Send(owner, $"DAILYCHALLENGE/HELP_MAIL_TITLE#{name}", $"DAILYCHALLENGE/HELP_MAIL_TEXT#{name}", SureRewards(visit, 1));
        letter.icon = "icon_realms_01_reward";
        if (battle != 0) letter.replayBattleId = battle;
        Tell(owner);
    }

    /// <summary>What the set-up shows as certain.</summary>
    public static IEnumerable<GameThingInfo> SureRewards(Visit visit, double share)
    {
        var row = RowOf(visit);
        var gold = Loot.Thing(GameThing.GameGoldCurrency, Spoils.GoldFor("DailyChallenge", visit.Power));
        foreach (var thing in Loot.All(row["GuarteedLootTable"]).Append(gold))
        {
            if (thing.thing != GameThing.GameGoldCurrency) thing.count *= Math.Max(1, row.Int("GuarteedRollScale"));
            thing.count = (int)(thing.count * share);
            if (thing.count > 0) yield return thing;
        }
    }

    /// <summary>Somebody who has called, whose visitor is still there and whom this player may help.</summary>
    /// <exception cref="Refusal">He may not, or comes too late.</exception>
    public static (Player Owner, Visit Visit) DemandCaller(Turn turn, string id, string challenge)
    {
        var owner = turn.Find(id) ?? throw new Refusal(ErrorCode.DAILY_CHALLENGE_NOT_EXIST);
        if (owner == turn.Player || Of(owner) is not { } visit || !HasCalled(owner, visit)) throw new Refusal(ErrorCode.DAILY_CHALLENGE_NOT_EXIST);
        if (visit.Id != challenge) throw new Refusal(ErrorCode.DAILY_CHALLENGE_OUT_OF_TIME);
        AnswerCall(owner);
        if (visit.IsDone) throw new Refusal(ErrorCode.DAILY_CHALLENGE_IS_DONE);
        var older = turn.Player.Data.level - owner.Data.level;
        if (older is > LEVELS_ABOVE or < -LEVELS_BELOW || turn.Player.TimesToday(HELPED) >= HELPS_A_DAY) throw new Refusal(ErrorCode.DAILY_CHALLENGE_NOT_EXIST);
        return (owner, visit);
    }

    public static void CountHelp(Player player) => player.CountToday(HELPED);

    static bool HasCalled(Player owner, Visit visit) => owner.IsRobot ? TownTalk.HasCalledForHelp(owner) : visit.CalledAt is not null;

    static int StartOf(Player player) => (int)player.StartOf(player.Today).ToUnixTimeSeconds();

    [Answers(MSG_DAILY_CHALLENGE_REQ, MSG_DAILY_CHALLENGE_RSP)]
    static MsgDailyChallengeRsp Show(Turn turn, MsgDailyChallengeReq request)
    {
        if (request.userId == turn.Player.Id)
            return new() { dailyChallenge = Describe(turn.Player) ?? throw new Refusal(ErrorCode.DAILY_CHALLENGE_NOT_EXIST), challengeUserId = request.userId };
        var (owner, visit) = DemandCaller(turn, request.userId, request.challengeId ?? "");
        if (request.startTime != StartOf(owner)) throw new Refusal(ErrorCode.DAILY_CHALLENGE_OUT_OF_TIME);
        visit.HelperSince = turn.Now;
        return new() { dailyChallenge = Describe(owner)!, challengeUserId = owner.Id, helpFoodCost = FOOD_FOR_HELP };
    }

    [Answers(MSG_DAILY_CHALLENGE_HELP_REQ)]
    static void CallForHelp(Turn turn)
    {
        if (Of(turn.Player) is not { IsDone: false } visit) throw new Refusal(ErrorCode.DAILY_CHALLENGE_IS_DONE);
        visit.CalledAt = turn.Now;
    }
}
