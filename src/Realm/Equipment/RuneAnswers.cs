/*
 * Answers the requests that change a player's runes. A rune lies either in the player's bag or in
 * the list of the unit that wears it, and putting on or taking off moves the same object from one
 * list to the other. The handlers test everything they can refuse by themselves before they ask
 * for payment, and change the rune only after that. A bound rune carries its hero's id in
 * soulBind, which PutOn compares with the hero who is to wear it.
 */
namespace Quarnel.Realm;

/// <summary>The runes of heroes: bettered, worn, laid down, bound and set free.</summary>
static class RuneAnswers
{
    const int STARS_TO_BIND = 5;

    [Answers(MSG_RUNE_POWER_UP_REQ, MSG_RUNE_POWER_UP_RSP)]
    static MsgRunePowerUpRsp Better(Turn turn, MsgRunePowerUpReq request)
    {
        var (rune, _) = turn.Player.FindRune(request.id);
        // Tested before Pay, so that nobody pays for a rune that can rise no further. The price is
        // that of the next rank: a five-star rune of rank 2 asks for 3 under "5 Star Upgrade".
        if (rune.colorRank >= Charms.LastRank(rune.star)) throw new Refusal(ErrorCode.RUNE_MAX_COLOR_LEVEL);
        turn.Player.Pay(GameThing.GameGoldCurrency, Charms.Price("RuneUpgradeCost", rune.colorRank + 1, $"{rune.star} Star Upgrade"));
        Charms.Raise(rune, turn.Dice);
        // Noted after Raise, so that quests see the rank that Raise has left.
        Quests.Note(turn.Player, GAME_EVENT_TYPE_UPGRADERUNE, level: rune.colorRank);
        return new() { id = rune.id, rune = rune };
    }

    /// <summary>Without a place the rune goes back into the bag. A replacement is two requests: off, then on.</summary>
    [Answers(MSG_HERO_CHANGE_RUNE_REQ, MSG_PRE_CALC_RSP)]
    static void Change(Turn turn, MsgHeroChangeRuneReq request)
    {
        var hero = HeroOf(turn.Player, request.hero);
        if (request.location == RuneSlot.RUNE_SLOT_NONE) TakeOff(turn.Player, hero, request);
        else PutOn(turn.Player, hero, request);
    }

    [Answers(MSG_RUNE_SOUL_BIND_REQ, MSG_PRE_CALC_RSP)]
    static void Bind(Turn turn, MsgRuneSoulBindReq request)
    {
        var hero = HeroOf(turn.Player, request.heroId);
        var (rune, place) = turn.Player.FindRune(request.runeId);
        if (rune.soulBind != "") throw new Refusal(ErrorCode.RUNE_BINDED);
        var isRipe = rune.star == STARS_TO_BIND && rune.colorRank >= Charms.LastRank(rune.star);
        // The places are compared as list objects, not by content. A ripe rune may be bound while
        // it is in the bag or on this very hero, but not while another unit wears it.
        if (!isRipe || place != hero.runes && place != turn.Player.Data.runes) throw new Refusal(ErrorCode.RUNE_BIND_FAILED);

        Charms.Bind(rune, hero.id, turn.Dice);
        turn.Tell(MSG_RUNE_SOUL_BIND_RSP, new MsgRuneSoulBindRsp { runeId = rune.id, rune = rune, heroId = hero.id, result = true });
    }

    /// <summary>The reply names the wearer, whom the request need not know.</summary>
    [Answers(MSG_RUNE_SOUL_UNBIND_REQ, MSG_PRE_CALC_RSP)]
    static void Unbind(Turn turn, MsgRuneSoulUnbindReq request)
    {
        var player = turn.Player;
        var (rune, place) = player.FindRune(request.runeId);
        if (rune.soulBind == "") throw new Refusal(ErrorCode.RUNE_UNBIND_FAILED);
        var ticket = Design.Find("GameConfig", "RuneUnbindTicketName")?["Value"] ?? "RuneUnbindTicket";
        // A ticket goes before gold; gold is asked only of a player who has no ticket.
        if (player.CountOf(ticket) > 0) player.TakeItem(ticket, 1);
        else player.Pay(GameThing.GameGoldCurrency, Guests.Price(player, "Rune Unbind", Design.Setting("RuneUnbindCost")));

        Charms.Unbind(rune);
        // Finds the unit whose own list is the place where the rune was found. A rune in the bag
        // has no such unit and yields an empty name.
        var wearer = player.Company.FirstOrDefault(unit => unit.runes == place)?.id ?? "";
        turn.Tell(MSG_RUNE_SOUL_UNBIND_RSP, new MsgRuneSoulUnbindRsp { runeId = rune.id, rune = rune, heroId = wearer });
        player.TellNews();
    }

    static void PutOn(Player player, MemHero hero, MsgHeroChangeRuneReq request)
    {
        // Only the bag is searched, so a rune that another hero wears must be taken off first. The
        // slot tests below keep a hero to one rune per slot.
        var rune = player.Data.runes.Find(held => held.id == request.id) ?? throw new Refusal(ErrorCode.RUNE_NOT_EXIST_IN_PLAYER);
        if (rune.slot != request.location) throw new Refusal(ErrorCode.HERO_RUNE_NOT_RIGHT_SLOT);
        if (rune.soulBind != "" && rune.soulBind != hero.id) throw new Refusal(ErrorCode.RUNE_BINDED);
        if (hero.runes.Exists(worn => worn.slot == rune.slot)) throw new Refusal(ErrorCode.HERO_RUNE_EXIST_IN_SLOT);
        player.Data.runes.Remove(rune);
        hero.runes.Add(rune);
        Quests.Note(player, GAME_EVENT_TYPE_EQUIPRUNE, level: rune.star);
    }

    static void TakeOff(Player player, MemHero hero, MsgHeroChangeRuneReq request)
    {
        var rune = hero.runes.Find(worn => worn.id == request.id) ?? throw new Refusal(ErrorCode.HERO_RUNE_NOT_EXIST_IN_SLOT);
        // A replacement passes even when the bag is full, because the rune that takes the slot
        // leaves the bag only with the next request.
        if (!request.isReplace && player.Data.runes.Count >= Design.Setting("RuneBagSize")) throw new Refusal(ErrorCode.NOT_ENOUGH_SPACE);
        hero.runes.Remove(rune);
        player.Data.runes.Add(rune);
    }

    static MemHero HeroOf(Player player, string id) =>
        player.Heroes.FirstOrDefault(hero => hero.id == id) ?? throw new Refusal(ErrorCode.HERO_NOT_FOUND);
}
