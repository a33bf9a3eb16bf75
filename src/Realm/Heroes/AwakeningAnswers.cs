/*
 * Guards the way to an awakening: shards are joined into a scroll, the scroll is spent to open a
 * trial, and a hero who has several awakenings can switch between them. Each step looks up its row
 * in the Awakening sheet and refuses before it takes anything. HasAwakened and HasBegun decide
 * whether a scroll is still of use, both when shards are joined and when WithoutSpareScrolls turns
 * surplus finds back into shards.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>From shards to a scroll, from the scroll to a trial, and the choice among a hero's awakenings.</summary>
static class AwakeningAnswers
{
    [Answers(MSG_SHARD_UNLOCK_SCROLL_REQ, MSG_SHARD_UNLOCK_SCROLL_RSP)]
    static MsgUnlockScrollRsp JoinShards(Turn turn, MsgUnlockScrollReq request)
    {
        var player = turn.Player;
        var row = Design.Rows("Awakening")
            .FirstOrDefault(row => row["HeroId"] == request.shard?.heroId && row["AwakeningType"] == request.shard.type)
            ?? throw new Refusal(ErrorCode.AWAKENING_NOT_EXIST);
        var scroll = row["AwakeningScroll"];
        if (HasAwakened(player, row)) throw new Refusal(ErrorCode.AWAKENING_TO_HERO_ALREADY_EXIST);
        // A scroll in the bag counts as begun, so shards can't be joined into a second one beside
        // it.
        if (HasBegun(player, row)) throw new Refusal(ErrorCode.AWAKENING_ALREADY_STARTED);

        player.TakeItem(row["AwakeningScrollShard"], ShardsOf(row));
        player.AddItem(scroll, 1);
        player.TellNews();
        return new() { scroll = scroll };
    }

    [Answers(MSG_HERO_AWAKENING_START_REQ, MSG_HERO_AWAKENING_START_RSP)]
    static MsgHeroAwakeningUpdateRsp Begin(Turn turn, MsgHeroAwakeningStartReq request)
    {
        var player = turn.Player;
        var row = Design.Find("Awakening", request.awakeningId) ?? throw new Refusal(ErrorCode.AWAKENING_NOT_EXIST);
        // A missing hero and one with too few stars get the same refusal. Without the setting the
        // demand is 0 stars.
        if (player.FindUnit(row["HeroId"]) is not { } hero || hero.star < Design.Setting("HeroAwakeningStar"))
            throw new Refusal(ErrorCode.AWAKENING_HERO_NOT_FOUND);
        if (HasAwakened(player, row)) throw new Refusal(ErrorCode.AWAKENING_TO_HERO_ALREADY_EXIST);
        // This asks by hero and not by awakening: a running trial for another of his types also
        // blocks a new one. HasBegun would not do here, as the scroll in the bag makes it true.
        if (AwakeningTrials.Heroes(player).Contains(hero.id)) throw new Refusal(ErrorCode.AWAKENING_ALREADY_STARTED);

        player.TakeItem(row["AwakeningScroll"], 1, ErrorCode.AWAKENING_NOT_ENOUGH_SCROLL);
        AwakeningTrials.Begin(player, request.awakeningId);
        player.TellNews();
        return AwakeningTrials.List(player);
    }

    [Answers(MSG_HERO_AWAKENING_UPDATE_REQ, MSG_HERO_AWAKENING_UPDATE_RSP)]
    static MsgHeroAwakeningUpdateRsp ListTrials(Turn turn)
    {
        turn.Player.TellAllNews();      // the scroll of a lapsed trial has to be there when its page is made
        return AwakeningTrials.List(turn.Player);
    }

    [Answers(MSG_HERO_AWAKENING_SELECT_REQ, MSG_HERO_AWAKENING_SELECT_RSP)]
    static MsgHeroAwakeningSelectNty Choose(Turn turn, MsgHeroAwakeningSelectNty request)
    {
        // Only an awakening that the hero already has can be selected. The request itself goes
        // back as the reply.
        if (turn.Player.Unit(request.heroId).awakening is not { } awakening || !awakening.awakenings.Contains(request.selected))
            throw new Refusal(ErrorCode.AWAKENING_NO_DATA);
        awakening.selected = request.selected;
        return request;
    }

    /// <summary>A scroll that the player could not use comes as its shards.</summary>
    public static IEnumerable<GameThingInfo> WithoutSpareScrolls(Player player, IEnumerable<GameThingInfo> finds)
    {
        var scrolls = new HashSet<string>();
        foreach (var find in finds)
        {
            var row = Design.Rows("Awakening").FirstOrDefault(row => row["AwakeningScroll"] == find.key);
            // Add comes last and answers false for a repeat: of two equal scrolls in one haul, the
            // first stays and the second becomes shards. As this is an iterator, the player's
            // state is read while the caller walks through the finds.
            var isSpare = row is not null && (HasAwakened(player, row) || HasBegun(player, row) || !scrolls.Add(find.key));
            yield return isSpare ? Loot.Thing(GameThing.GameItem, ShardsOf(row!), row!["AwakeningScrollShard"]) : find;
        }
    }

    /// <summary>
    /// Joining costs this number and a spare scroll yields it, so the two stay equal.
    /// </summary>
    static int ShardsOf(SheetRow row) => Design.Row("AwakeningInfo", row["AwakeningType"]).Int("UnlockCount");

    static bool HasBegun(Player player, SheetRow row) =>
        player.CountOf(row["AwakeningScroll"]) > 0 || AwakeningTrials.Find(player, row["AwakeningId"]) is not null;

    /// <summary>
    /// A hero who is missing or has no awakenings gives null, which the comparison turns into
    /// false.
    /// </summary>
    static bool HasAwakened(Player player, SheetRow row) =>
        player.FindUnit(row["HeroId"])?.awakening?.awakenings.Contains(row["AwakeningType"]) == true;
}
