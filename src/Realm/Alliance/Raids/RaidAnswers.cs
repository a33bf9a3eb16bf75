/*
 * Shows the raid chapters of a house and takes the payments that open them or let a member in.
 * Raids holds the state that the whole house shares, while the road a player has travelled and his
 * tries of the day are his own. Give is the one way to pay: into a closed chapter it is a
 * contribution towards opening, into an open one it is an entry fee. Both are noted as a gift, and
 * DemandEntered later takes that gift as proof that he may enter.
 */
using Quarnel.Content;
using static net.quarnel.proto.AllianceRaidsState;

namespace Quarnel.Realm;

/// <summary>How the house's chapters stand, and the gifts and fees that open them.</summary>
static class RaidAnswers
{
    /// <summary>The client tells the house of a new chapter unless it hears this.</summary>
    const int SILENT = 1;

    /// <summary>
    /// Needs only a house: chapters that the player could not enter himself are listed too.
    /// </summary>
    [Answers(MSG_ALLIANCE_RAIDS_BRIEF_REQ, MSG_ALLIANCE_RAIDS_BRIEF_RSP)]
    static MsgAllianceRaidsBriefRsp ShowChapters(Turn turn)
    {
        var reply = new MsgAllianceRaidsBriefRsp();
        reply.chapters.AddRange(Raids.Of(turn, Houses.Demand(turn.Player)).Chapters.Select(chapter => Brief(turn, chapter)));
        return reply;
    }

    [Answers(MSG_ALLIANCE_RAIDS_CHAPTER_DETAIL_REQ, MSG_ALLIANCE_RAIDS_CHAPTER_DETAIL_RSP)]
    static MsgAllianceRaidsChapterDetailRsp ShowChapter(Turn turn, MsgAllianceRaidsChapterDetailReq request)
    {
        var chapter = DemandEntered(turn.Player, request.chapter);
        var reply = new MsgAllianceRaidsChapterDetailRsp
        {
            chapter = new() { chapter = chapter.Number, state = chapter.State, endTime = chapter.End.ToUnixTimeMilliseconds(), everFinished = chapter.IsEverFinished },
        };
        reply.chapter.contributions.AddRange(chapter.Gifts);
        foreach (var boss in BossesReached(turn, chapter))
        {
            var name = Raids.RowOf(boss)["Name"];
            reply.chapter.records.Add(Record(turn, boss));
            // Tries are counted per player and campaign in RaidDay, not taken from the boss's
            // ledger.
            reply.campaignRecords.Add(new() { campaign = name, tryCount = RaidDay.Tries(turn.Player, name) });
        }
        return reply;
    }

    /// <summary>The client takes a gift out of the purse before it asks, and hears what is left.</summary>
    [Answers(MSG_ALLIANCE_RAIDS_CHAPTER_RESET_REQ, MSG_ALLIANCE_RAIDS_CHAPTER_RESET_RSP)]
    static MsgAllianceRaidsChapterResetRsp Give(Turn turn, MsgAllianceRaidsChapterResetReq request)
    {
        // Set before the first check that can refuse, since by then the client has already lowered
        // its own count.
        turn.Player.News.Purse = true;
        var house = Houses.Demand(turn.Player);
        var row = Raids.RowOf(request.chapter);
        DemandOwnRoad(turn.Player, request.chapter);
        var raids = Raids.Of(turn, house);
        var chapter = raids.Find(request.chapter)!;
        // Must be read before paying, because Contribute may open the chapter. The gift that opens
        // it thus still replies with 0, and the client tells the house.
        var isFee = chapter.IsOpen;
        if (isFee) PayFee(turn.Player, chapter, row, request.contribution);
        else Contribute(turn, house, raids, chapter, row, request.contribution);
        return new() { chapter = Brief(turn, chapter), notify = isFee ? SILENT : 0 };
    }

    [Answers(MSG_ALLIANCE_RAIDS_LOOT_REQUEST_REQ)]
    static void TakeDrop(Turn turn, MsgAllianceRaidsLootRequestReq request)
    {
        // Without a drop waiting for him there is nothing to choose from.
        if (turn.Player.Find<WorldBossCampainDrop>(Raids.DROPS) is null) throw new Refusal(ErrorCode.ALLIANCE_RAIDS_CANT_REQUEST_MORE_LOOT);
        BossDrops.Choose(turn.Player, Raids.DROPS, request.loot, ErrorCode.ALLIANCE_RAIDS_ITEM_NOT_IN_CHAPTER_LOOT);
        // This request has no reply message, so the news is sent here.
        turn.Player.TellNews();
    }

    /// <exception cref="Refusal">It is closed, or he has not paid: as a rule because it was opened anew while he stood before it.</exception>
    public static RaidChapter DemandEntered(Player player, int number)
    {
        // Comes before the lookups that count on a real chapter: First throws if no stop matches,
        // and the result of Find is used without a test for null.
        Raids.RowOf(number);
        DemandOwnRoad(player, number);
        var chapter = Raids.Of(player.Turn, Houses.Demand(player)).Find(number)!;
        // A contribution made before the opening counts as much as a fee, so whoever helped to
        // open the chapter does not pay again.
        return chapter.IsOpen && chapter.GiftOf(player.Id) is not null ? chapter : throw new Refusal(ErrorCode.ALLIANCE_RAIDS_NOT_STARTED);
    }

    /// <summary>
    /// The player must have won the final stop of this chapter on his own road, however far his
    /// house has come.
    /// </summary>
    static void DemandOwnRoad(Player player, int chapter)
    {
        var last = Road.Stops.First(stop => stop.Int("Chapter") == chapter && stop.Bool("Is Final"));
        if (!Road.IsWon(player, Road.NameOf(last["Name"], 1))) throw new Refusal(ErrorCode.ALLIANCE_RAIDS_CHAPTER_SPECIFIC_DIFFICULTY_NOT_DONE);
    }

    static void PayFee(Player player, RaidChapter chapter, SheetRow row, int amount)
    {
        if (chapter.GiftOf(player.Id) is not null) throw new Refusal(ErrorCode.ALLIANCE_RAIDS_STILL_IN_PROCESS);
        // The fee is exact; the two refusals only tell the client on which side it missed.
        if (amount != row.Int("Entry Fee"))
            throw new Refusal(amount < row.Int("Entry Fee") ? ErrorCode.ALLIANCE_RAIDS_CONTRIBUTE_NOT_ENOUGH : ErrorCode.ALLIANCE_RAIDS_CONTRIBUTE_TOO_MUCH);
        player.Pay(MarkOf(row), amount);
        chapter.Give(player.Id, amount);
    }

    /// <summary>The townsfolk put in as much as the player, and the last gift opens the chapter.</summary>
    static void Contribute(Turn turn, House house, HouseRaids raids, RaidChapter chapter, SheetRow row, int amount)
    {
        // The house's level matters only while the chapter is locked, not when it is opened again
        // later.
        if (chapter.State == AllianceRaidsLocked && house.Level < row.Int("Alliance Level")) throw new Refusal(ErrorCode.NOT_ENOUGH_ALLIANCE_LEVEL);
        // Where there is no chapter before this one, Find gives null and the test passes.
        if (raids.Find(chapter.Number - 1) is { IsEverFinished: false }) throw new Refusal(ErrorCode.ALLIANCE_RAIDS_PRE_CHAPTER_UNFINISHED);
        if (Raids.AvailableFrom(chapter) > turn.Now) throw new Refusal(ErrorCode.ALLIANCE_RAIDS_CHAPTER_IN_CD);
        var fits = RoomFor(chapter, row, turn.Player.Id);
        if (amount > fits) throw new Refusal(ErrorCode.ALLIANCE_RAIDS_CONTRIBUTE_TOO_MUCH);
        // The least gift shrinks with the room left: with a minimum of 50 and room for 30, a gift
        // of 30 is taken. The test against 1 stops a gift of 0 when there is no room at all.
        if (amount < Math.Min(fits, row.Int("Min Reset Cost")) || amount < 1) throw new Refusal(ErrorCode.ALLIANCE_RAIDS_CONTRIBUTE_NOT_ENOUGH);
        turn.Player.Pay(MarkOf(row), amount);
        // The player's gift goes in first, so that the room for the townsfolk is reckoned after
        // it.
        chapter.Give(turn.Player.Id, amount);
        foreach (var resident in house.Residents.Where(static resident => Robots.Is(resident.Number)))
        {
            // The townsfolk share one sum equal to the player's gift. If he gives 60 and the first
            // has room for 40, the next gives at most 20, and those after him nothing.
            var gift = Math.Min(amount, RoomFor(chapter, row, resident.Id));
            if (gift > 0) chapter.Give(resident.Id, gift);
            amount -= gift;
        }
        // Short of the full cost the gifts stay with the chapter and it remains closed.
        if (chapter.Given >= row.Int("Reset Cost")) Raids.Open(turn, house, chapter, turn.Now);
    }

    /// <summary>What one may still give.</summary>
    static int RoomFor(RaidChapter chapter, SheetRow row, string player) =>
        Math.Min(row.Int("Max Reset Cost") - (chapter.GiftOf(player)?.contribution ?? 0), row.Int("Reset Cost") - chapter.Given);

    /// <summary>
    /// Each chapter is paid for in the mark of its element, fee and contribution alike. An element
    /// name that the enum does not know throws.
    /// </summary>
    static GameThing MarkOf(SheetRow row) => Growth.MarkOf(Enum.Parse<Element>(row["Element"]));

    /// <summary>
    /// Progress is the mean over all bosses, cut to a whole number: 100, 33 and 0 give 44. Average
    /// throws on an empty list, so an open chapter must have bosses. The available time is filled
    /// in only while it still lies ahead.
    /// </summary>
    static AllianceRaidsChapterBrief Brief(Turn turn, RaidChapter chapter)
    {
        var brief = new AllianceRaidsChapterBrief
        {
            chapter = chapter.Number, state = chapter.State, everFinished = chapter.IsEverFinished,
            progress = chapter.IsOpen ? (int)chapter.Bosses.Average(boss => Raids.FightOf(turn, boss).Progress) : 0,
        };
        if (Raids.AvailableFrom(chapter) is var available && available > turn.Now) brief.availableTime = available.ToUnixTimeMilliseconds();
        brief.contributions.AddRange(chapter.Gifts);
        return brief;
    }

    /// <summary>Those who have fallen, and the one whose turn it is.</summary>
    static IEnumerable<BossLedger> BossesReached(Turn turn, RaidChapter chapter)
    {
        // No current boss means that all are shown. If the second one is current, his index is 1
        // and the first two are taken.
        var current = Raids.Current(turn, chapter);
        return current is null ? chapter.Bosses : chapter.Bosses.Take(chapter.Bosses.IndexOf(current) + 1);
    }

    static AllianceRaidsRecord Record(Turn turn, BossLedger boss)
    {
        var row = Raids.RowOf(boss);
        var fight = Raids.FightOf(turn, boss);
        var record = new AllianceRaidsRecord { campaign = row["Name"], done = fight.Left == 0 };
        record.heroes.Add(new() { id = Raids.UnitOf(row), casualty = fight.Lost, hp = fight.Left, defeat = record.done });
        record.topRewards.AddRange(Raids.RewardsFor(boss));
        // Also if he has not hit this one yet: his heroes may still rest from before the chapter opened anew.
        var tries = boss.Find(turn.Player.Id) is null ? boss.Tries.Append(new() { userId = turn.Player.Id }) : boss.Tries;
        // Append leaves the ledger itself untouched, so looking does not enter the reader among
        // those who tried. The sort keeps equals in order, which puts his added line of 0 behind
        // the others.
        foreach (var own in tries.OrderByDescending(static own => own.totalDamage))
        {
            var deed = new AllianceRaidsTry { userId = own.userId, totalDamage = own.totalDamage, maxDamage = own.maxDamage, maxBattleId = own.battleId };
            // Resting heroes are told only for the reader himself, not for the other members.
            if (own.userId == turn.Player.Id) deed.usedUnits.AddRange(RaidDay.Resting(turn.Player, row["Name"]));
            record.tries.Add(deed);
        }
        return record;
    }
}
