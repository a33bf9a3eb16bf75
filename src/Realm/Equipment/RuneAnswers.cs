namespace Quarnel.Realm;

/// <summary>Runes of heroes and tactics of troops: bettered, worn, laid down.</summary>
static class RuneAnswers
{
    [Answers(MSG_RUNE_POWER_UP_REQ, MSG_RUNE_POWER_UP_RSP)]
    static MsgRunePowerUpRsp Better(Turn turn, MsgRunePowerUpReq request)
    {
        var (rune, _) = turn.Player.FindRune(request.id);
        if (rune.colorRank >= Charms.LastRank(rune.star)) throw new Refusal(ErrorCode.RUNE_MAX_COLOR_LEVEL);
        turn.Player.Pay(GameThing.GameGoldCurrency, Charms.Price("RuneUpgradeCost", rune.colorRank + 1, $"{rune.star} Star Upgrade"));
        Charms.Raise(rune, turn.Dice);
        Quests.Note(turn.Player, GAME_EVENT_TYPE_UPGRADERUNE, level: rune.colorRank);
        return new() { id = rune.id, rune = rune };
    }

    /// <summary>Without a place the rune goes back into the bag; so does one that lies where another is put.</summary>
    [Answers(MSG_HERO_CHANGE_RUNE_REQ, MSG_PRE_CALC_RSP)]
    static void Wear(Turn turn, MsgHeroChangeRuneReq request)
    {
        var (hero, (rune, place)) = (turn.Player.Unit(request.hero), turn.Player.FindRune(request.id));
        if (request.location == RuneSlot.RUNE_SLOT_NONE)
        {
            Move(rune, place, turn.Player.Data.runes);
            return;
        }
        if (rune.slot != request.location) throw new Refusal(ErrorCode.HERO_RUNE_NOT_RIGHT_SLOT);
        if (rune.soulBind != "" && rune.soulBind != hero.id) throw new Refusal(ErrorCode.HERO_LOCKED);
        if (hero.runes.Find(worn => worn.slot == rune.slot && worn != rune) is { } other) Move(other, hero.runes, turn.Player.Data.runes);
        Move(rune, place, hero.runes);
        Quests.Note(turn.Player, GAME_EVENT_TYPE_EQUIPRUNE, level: rune.star);
    }

    [Answers(MSG_RUNE_SOUL_BIND_REQ, MSG_PRE_CALC_RSP)]
    static void Bind(Turn turn, MsgRuneSoulBindReq request)
    {
        var (rune, _) = turn.Player.FindRune(request.runeId);
        rune.soulBind = turn.Player.Unit(request.heroId).id;
        turn.Tell(MSG_RUNE_SOUL_BIND_RSP, new MsgRuneSoulBindRsp { runeId = rune.id, rune = rune, heroId = request.heroId, result = true });
    }

    [Answers(MSG_RUNE_SOUL_UNBIND_REQ, MSG_PRE_CALC_RSP)]
    static void Unbind(Turn turn, MsgRuneSoulUnbindReq request)
    {
        var (rune, _) = turn.Player.FindRune(request.runeId);
        var ticket = Design.Find("GameConfig", "RuneUnbindTicketName")?["Value"] ?? "RuneUnbindTicket";
        if (turn.Player.CountOf(ticket) > 0) turn.Player.TakeItem(ticket, 1);
        else turn.Player.Pay(GameThing.GameGoldCurrency, Design.Setting("RuneUnbindCost", 450000));
        rune.soulBind = null;
        turn.Tell(MSG_RUNE_SOUL_UNBIND_RSP, new MsgRuneSoulUnbindRsp { runeId = rune.id, rune = rune, heroId = request.heroId });
        turn.Player.TellNews();
    }

    [Answers(MSG_TACTICS_POWERUP_REQ, MSG_TACTICS_POWERUP_RSP)]
    static MsgTacticsPowerUpRsp Better(Turn turn, MsgTacticsPowerUpReq request)
    {
        var (tactics, _) = turn.Player.FindTactics(request.id);
        if (tactics.colorRank >= Charms.LastRank(tactics.star)) throw new Refusal(ErrorCode.RUNE_MAX_COLOR_LEVEL);
        turn.Player.Pay(GameThing.GameGoldCurrency, Charms.Price("TacticsUpgradeCost", tactics.colorRank + 1, $"{tactics.star} Star Upgrade"));
        Charms.Raise(tactics, turn.Dice);
        return new() { id = tactics.id, tactics = tactics };
    }

    [Answers(MSG_TACTICS_SELECT_TYPE_REQ, MSG_TACTICS_SELECT_TYPE_RSP)]
    static MsgTroopTacticsRsp ChooseTactics(Turn turn, MsgTroopTacticsReq request)
    {
        var troop = turn.Player.Unit(request.troopId);
        if (Design.Find("TacticsSetDef", request.tacticsType) is null) throw new Refusal(ErrorCode.TACTICS_SET_NOT_EXIST);
        (troop.tacticsData ??= new()).selectedTactics = request.tacticsType;
        return new() { troopInfo = troop };
    }

    /// <summary>The troop gives everything back and may choose anew.</summary>
    [Answers(MSG_TACTICS_REASSIGN_REQ, MSG_PRE_CALC_RSP)]
    static void ForgetTactics(Turn turn, MsgTroopTacticsReq request)
    {
        var troop = turn.Player.Unit(request.troopId);
        if (troop.tacticsData is { } worn) turn.Player.Data.tactics.AddRange(worn.tactics);
        troop.tacticsData = null;
    }

    [Answers(MSG_TACTICS_EQUIP_REQ, MSG_PRE_CALC_RSP)]
    static void TakeUp(Turn turn, MsgTacticsEquipOrRemoveReq request)
    {
        var worn = (turn.Player.Unit(request.troopId).tacticsData ??= new()).tactics;
        if (worn.Count >= Design.Setting("MaxTroopTactics")) throw new Refusal(ErrorCode.NOT_ENOUGH_SPACE);
        var (tactics, place) = turn.Player.FindTactics(request.tacticsId);
        Move(tactics, place, worn);
    }

    [Answers(MSG_TACTICS_REMOVE_REQ, MSG_PRE_CALC_RSP)]
    static void LayDown(Turn turn, MsgTacticsEquipOrRemoveReq request)
    {
        var (tactics, place) = turn.Player.FindTactics(request.tacticsId);
        Move(tactics, place, turn.Player.Data.tactics);
    }

    static void Move<T>(T thing, List<T> from, List<T> to)
    {
        from.Remove(thing);
        to.Add(thing);
    }
}
