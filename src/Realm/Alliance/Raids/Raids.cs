/*
 * Keeps the raid chapters of a house and brings them up to date whenever they are asked for. Of is
 * the way in: it fetches the stored HouseRaids and lets CatchUp replay each full hour since the
 * last look, closing lapsed chapters and dealing the townsfolk's blows. Open gives a chapter new
 * ledgers, Settle sends the rewards after a player's blow and finishes the chapter when no boss
 * stands, and Close ends it either way. No timer runs here, so the state is only as fresh as the
 * last call of Of.
 */
using Quarnel.Content;
using static net.quarnel.proto.AllianceRaidsState;

namespace Quarnel.Realm;

/// <summary>A house's chapters: how they open and close, and what the townsfolk do there.</summary>
static class Raids
{
    public const string DROPS = "Raid";
    const int HOUR = 3600, REWARDS = 2;

    /// <summary>Of a boss's health, in an hour. The last of it they leave to players.</summary>
    const double TOWNSFOLKS_BLOW = .08, LEFT_TO_PLAYERS = .25;

    static readonly TimeSpan OPEN_FOR = TimeSpan.FromDays(1), PAUSE = TimeSpan.FromHours(1);

    /// <summary>With what the clock has brought.</summary>
    public static HouseRaids Of(Turn turn, House house)
    {
        var raids = turn.Shared.Thing<HouseRaids>(house.Id.ToString());
        CatchUp(turn, house, raids);
        return raids;
    }

    /// <summary>Of a chapter.</summary>
    public static SheetRow RowOf(int chapter) =>
        Design.Find("CampaignChapterInfo", $"{chapter}", "Chapter") ?? throw new Refusal(ErrorCode.ALLIANCE_RAIDS_CHPATER_INFO_NOT_FOUND);

    public static List<SheetRow> BossesOf(int chapter) => [.. Design.Rows("AllianceCampaign").Where(row => row.Int("Chapter") == chapter)];

    /// <summary>
    /// Open writes a visit as name, house and second, parted by blanks. The first word leads back
    /// to the row, so a boss's name must hold no blank.
    /// </summary>
    public static SheetRow RowOf(BossLedger boss) => Design.Row("AllianceCampaign", boss.Visit.Split(' ')[0], "Name");

    public static string UnitOf(SheetRow boss) =>
        Design.Rows("Encounters").First(enemy => enemy.Tab == "Alliance" && enemy["Encounter ID"] == boss["Name"] && enemy.Bool("Boss"))["Unit ID"];

    /// <summary>Who fights there, and how he stands. The townsfolk's blows are written down like everybody's.</summary>
    public static BossFight FightOf(Turn turn, BossLedger boss) => new(turn, boss, new(boss.Visit, [], 0, OPEN_FOR, PAUSE));

    /// <summary>Null when the last one has fallen.</summary>
    public static BossLedger? Current(Turn turn, RaidChapter chapter) => chapter.Bosses.Find(boss => FightOf(turn, boss).Left > 0);

    /// <summary>
    /// For a chapter that is neither finished nor failed this is the earliest date there is, also
    /// while it is open; ask IsOpen first.
    /// </summary>
    public static DateTimeOffset AvailableFrom(RaidChapter chapter) =>
        chapter.State is AllianceRaidsFinished or AllianceRaidsFailed ? chapter.End + PAUSE : default;

    public static void Open(Turn turn, House house, RaidChapter chapter, DateTimeOffset now)
    {
        // The old ledgers are dropped from the chapter below, so their recordings must be released
        // while they can still be reached.
        foreach (var boss in chapter.Bosses) boss.ReleaseRecordings(turn);
        chapter.State = AllianceRaidsInProcess;
        chapter.End = now + OPEN_FOR;
        chapter.Bosses = BossesOf(chapter.Number).ConvertAll(row => new BossLedger
        {
            Visit = $"{row["Name"]} {house.Id} {now.ToUnixTimeSeconds()}", Start = now, Health = row.Int("Health"),
        });
    }

    /// <summary>What everybody gets who has hurt him. It is known from the beginning.</summary>
    public static IEnumerable<GameThingInfo> RewardsFor(BossLedger boss) =>
        Loot.Roll(RowOf(boss)["Loot Table"], REWARDS * 3, FixedDice.For($"rewards {boss.Visit}")).DistinctBy(static thing => (thing.thing, thing.key)).Take(REWARDS);

    /// <summary>After a blow.</summary>
    public static void Settle(Turn turn, RaidChapter chapter)
    {
        // IsSettled lets each boss send his mail once. Close sets it too, so late blows in a
        // closed chapter bring none; that is why the mail goes out before Close.
        foreach (var boss in chapter.Bosses.Where(boss => !boss.IsSettled && FightOf(turn, boss).Left == 0))
        {
            boss.IsSettled = true;
            foreach (var own in boss.Tries.Where(static own => own.totalDamage > 0 && !Robots.Is(own.userId)))
                if (turn.Find(own.userId) is { } player)
                    Post.Send(player, "ALLIANCE/RAID_MAIL_TITLE", $"ALLIANCE/RAID_MAIL_TEXT#${{hero={UnitOf(RowOf(boss))}}}#{own.totalDamage}", RewardsFor(boss));
        }
        if (!chapter.IsOpen || Current(turn, chapter) is not null) return;
        chapter.IsEverFinished = true;
        Close(chapter, AllianceRaidsFinished, turn.Now);
    }

    /// <summary>Hour by hour, so that it doesn't matter how often somebody looks.</summary>
    static void CatchUp(Turn turn, House house, HouseRaids raids)
    {
        // Begin sets Hour to the present one; otherwise the loop would start at 1970.
        if (raids.Hour == 0) Begin(turn, house, raids);
        // An Hour that lies ahead of the clock would keep the loop from running until the clock
        // had caught up.
        SetBack(turn, raids);
        // Only full hours count: at second 10900 now is 3, so with Hour at 1 the hours 2 and 3 are
        // played.
        for (var now = turn.Second / HOUR; raids.Hour < now;)
        {
            raids.Hour++;
            var time = DateTimeOffset.FromUnixTimeSeconds(raids.Hour * HOUR);
            foreach (var chapter in raids.Chapters)
            {
                // Closing comes before the blow, so a chapter that ends on this hour is not struck
                // any more.
                CloseLapsed(chapter, time);
                if (chapter.IsOpen) Strike(turn, house, chapter, raids.Hour);
            }
            // Opened at hour 100 and never finished, it closes at 124, and with the pause of an
            // hour it opens again at 125.
            if (house.IsRobots && !raids.Chapters[0].IsOpen && AvailableFrom(raids.Chapters[0]) <= time) Open(turn, house, raids.Chapters[0], time);
        }
        // Catches a chapter that ran out since the last full hour.
        foreach (var chapter in raids.Chapters) CloseLapsed(chapter, turn.Now);
    }

    /// <summary>If the clock was once ahead, nobody waits for what it has shown.</summary>
    static void SetBack(Turn turn, HouseRaids raids)
    {
        if (turn.IsFromWrongClock(DateTimeOffset.FromUnixTimeSeconds(raids.Hour * HOUR))) raids.Hour = turn.Second / HOUR;
        foreach (var chapter in raids.Chapters)
        {
            // The end of an open chapter rightly lies up to a day ahead, so its opening is what
            // gets tested; a closed one is tested by its end.
            var ahead = chapter.IsOpen ? OPEN_FOR : TimeSpan.Zero;
            if (turn.IsFromWrongClock(chapter.End - ahead)) chapter.End = turn.Now + ahead;
        }
    }

    /// <summary>The townsfolk have been through the first chapters before anybody came to them, and keep the first one open.</summary>
    static void Begin(Turn turn, House house, HouseRaids raids)
    {
        raids.Hour = turn.Second / HOUR;
        // One chapter for each row, in the order of the sheet. In a townsfolk's house of level 5
        // those that ask for level 4 or less count as finished, the one for 5 does not.
        foreach (var row in Design.Rows("CampaignChapterInfo"))
            raids.Chapters.Add(new() { Number = row.Int("Chapter"), IsEverFinished = house.IsRobots && row.Int("Alliance Level") < house.Level });
        if (house.IsRobots) Open(turn, house, raids.Chapters[0], DateTimeOffset.FromUnixTimeSeconds(raids.Hour * HOUR));
    }

    static void CloseLapsed(RaidChapter chapter, DateTimeOffset time)
    {
        // It closes with its own End and not with the time of the look, so the pause isn't
        // lengthened when nobody came by.
        if (chapter.IsOpen && chapter.End <= time) Close(chapter, AllianceRaidsFailed, chapter.End);
    }

    /// <summary>
    /// The bosses stay in the list, so a fight still running can find its ledger. The gifts go, and
    /// with them everybody's right to fight, until the chapter is paid for anew.
    /// </summary>
    static void Close(RaidChapter chapter, AllianceRaidsState state, DateTimeOffset end)
    {
        chapter.State = state;
        chapter.End = end;
        chapter.Gifts.Clear();
        foreach (var boss in chapter.Bosses) boss.IsSettled = true;
    }

    static void Strike(Turn turn, House house, RaidChapter chapter, long hour)
    {
        var townsfolk = house.Residents.FindAll(static resident => Robots.Is(resident.Number));
        if (townsfolk.Count == 0 || Current(turn, chapter) is not { } boss) return;
        // With 1000 health a blow is 80, but at 300 left only 50, and at 250 or less none. So
        // townsfolk never fell a boss, and nothing has to be settled here.
        var blow = Math.Min(boss.Health * TOWNSFOLKS_BLOW, FightOf(turn, boss).Left - boss.Health * LEFT_TO_PLAYERS);
        if (blow < 1) return;
        // The dice are made from house, hour and chapter, so the choice hangs on the hour played
        // and not on when somebody looks.
        var who = townsfolk[FixedDice.For("raid", house.Id, hour, chapter.Number).Next(townsfolk.Count)];
        // Each fighter has one entry in a boss's ledger; later blows add to it.
        if (boss.Find(who.Id) is not { } own) boss.Tries.Add(own = new() { userId = who.Id });
        own.totalDamage += (int)blow;
        own.maxDamage = Math.Max(own.maxDamage, (int)blow);
    }
}
