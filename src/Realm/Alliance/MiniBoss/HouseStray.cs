using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>In Stray Week a boss comes to each house every third hour and stays for two. All members fight the same one.</summary>
static class HouseStray
{
    public const string DROPS = "HouseStray";
    const int HOURS_BETWEEN = 3, FIRST_DAY = 7;

    /// <summary>Of his health, which the house's townsfolk take if nobody else does.</summary>
    const double TOWNSFOLKS_SHARE = .6;

    static readonly TimeSpan BETWEEN_BATTLES = TimeSpan.FromMinutes(10);

    public static SheetRow RowOf(BossFight fight) => RowOf(fight.Ledger);

    public static string UnitOf(SheetRow row) =>
        Design.Rows("Encounters").First(enemy => enemy.Tab == "AllianceMini" && enemy["Encounter ID"] == row["Name"] && enemy.Bool("Boss"))["Unit ID"];

    /// <summary>Null while none is there. Whoever looks settles what has ended since somebody looked last.</summary>
    public static BossFight? Now(Turn turn, House house)
    {
        var key = $"{DROPS} {house.Id}";
        var number = turn.Second / 3600 / HOURS_BETWEEN;
        var start = DateTimeOffset.FromUnixTimeSeconds((long)number * HOURS_BETWEEN * 3600);
        if (turn.Shared.Find<BossLedger>(key) is { } last && last.Start != start) Settle(turn, house, FightOf(turn, house, last));
        if (Calendar.DayInFortnight(Calendar.DayOf(start)) < FIRST_DAY) return null;
        if (turn.Shared.Find<BossLedger>(key) is not { } ledger || ledger.Start != start)
        {
            var rows = Design.Rows("AllianceMiniCampaign").Where(row => row.Int("House Level") <= house.Level).ToList();
            var row = rows[number % rows.Count];
            ledger = new() { Visit = $"{row["Name"]} {house.Id} {start.ToUnixTimeSeconds()}", Start = start, Health = row.Int("Health") };
            turn.Shared.Keep(ledger, key);
            if (!FightOf(turn, house, ledger).IsOver) Announce(turn, house, ledger, "trigger");
        }
        var fight = FightOf(turn, house, ledger);
        if (!fight.IsOver && !ledger.IsSettled) return fight;
        Settle(turn, house, fight);
        return null;
    }

    /// <exception cref="Refusal">None is there for him.</exception>
    public static BossFight Demand(Player player) => Now(player.Turn, Houses.Demand(player)) ?? throw new Refusal(ErrorCode.MINI_BOSS_NOT_SPAWN);

    /// <summary>The one against whom this battle was set up. He may be gone, or the player may have left the house.</summary>
    public static BossFight In(Turn turn, OpenBattle battle)
    {
        if (Houses.Of(turn.Player) is not { } house) return BossFight.Recall(turn, battle);
        Now(turn, house);
        return turn.Shared.Find<BossLedger>($"{DROPS} {house.Id}") is { } ledger && ledger.Visit == battle.Visit ? FightOf(turn, house, ledger) : BossFight.Recall(turn, battle);
    }

    /// <summary>As the client names a visit.</summary>
    public static string KeyOf(Player player, BossFight fight) => $"{RowOf(fight)["Name"]}{player.Data.allianceId}{fight.Ledger.Start.ToUnixTimeSeconds()}";

    /// <summary>That one comes or goes is told at once, also to members who only listen.</summary>
    public static void CatchUp(Turn turn, House house)
    {
        if (house.Residents.Exists(static resident => !Robots.Is(resident.Number))) Now(turn, house);
    }

    /// <summary>Nobody looks in on a house after its last player, so its boss goes when he does, and pays what he has done to him.</summary>
    public static void BeforeLeaving(Turn turn, House house, string player)
    {
        if (house.Residents.Exists(resident => resident.Id != player && !Robots.Is(resident.Number))) return;
        if (turn.Shared.Find<BossLedger>($"{DROPS} {house.Id}") is { IsSettled: false } ledger) Settle(turn, house, FightOf(turn, house, ledger));
    }

    public static void CatchUp(Player player)
    {
        if (player.Data.allianceId > 0 && Strays.Phase(player) > 0) Houses.Of(player);     // to look at a house brings it up to date
    }

    static SheetRow RowOf(BossLedger ledger) => Design.Row("AllianceMiniCampaign", ledger.Visit.Split(' ')[0], "Name");

    static BossFight FightOf(Turn turn, House house, BossLedger ledger)
    {
        var members = house.Residents.Select(resident => Robots.Card(turn, resident.Id)).OfType<RobotCard>().ToList();
        var stay = TimeSpan.FromSeconds(RowOf(ledger).Int("Life Time"));
        return new(turn, ledger, new(ledger.Visit, members, members.Count > 0 ? TOWNSFOLKS_SHARE : 0, stay, BETWEEN_BATTLES));
    }

    /// <summary>Once: a letter for everybody who has hurt him.</summary>
    static void Settle(Turn turn, House house, BossFight fight)
    {
        if (fight.Ledger.IsSettled) return;
        fight.Ledger.IsSettled = true;
        fight.Ledger.ReleaseRecordings(turn);
        Announce(turn, house, fight.Ledger, fight.Left == 0 ? "success" : "timeout");
        var reward = Design.Row("AllianceMiniEventFinalRewards", RowOf(fight)["Name"], "Campaign Id");
        foreach (var own in fight.Ledger.Tries.Where(static own => own.totalDamage > 0))
        {
            if (turn.Find(own.userId) is not { } player) continue;
            var rank = fight.RankOf(own.userId, total: true);
            Post.Send(player, "MINIEVENT/REWARD_MAIL_TITLE", $"MINIEVENT/REWARD_MAIL_TEXT#{rank}#{own.totalDamage}", WorldBoss.ThingsOf(reward));
            if (Strays.Phase(player) > 0) Strays.Of(player).Points += reward.Int("Mini Event Point");
        }
    }

    static void Announce(Turn turn, House house, BossLedger ledger, string what) => Rooms.Announce(turn, Rooms.Alliance(house.Id),
        $"<alliance_mini_boss_campaign:{RowOf(ledger)["Name"]}:{house.Id}:{what}:{ledger.Start.ToUnixTimeSeconds()}:{RowOf(ledger)["Chapter"]}>");
}
