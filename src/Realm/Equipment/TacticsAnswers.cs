/*
 * Answers the requests about tactics and the troops that carry them. A tactic lies in the player's
 * bag or in the record of one troop, and taking up or laying down moves the object between the two
 * lists. A troop stores its chosen type by name while a tactic stores the serial number of its
 * set, so SerialOf translates before they are compared. Choosing a type comes before taking up,
 * and Suggest only proposes, moving nothing.
 */
namespace Quarnel.Realm;

/// <summary>A troop chooses one type of tactics, and carries a few of that type.</summary>
static class TacticsAnswers
{
    /// <summary>The client lets only a troop with such a record choose; older saves have none.</summary>
    public static void PrepareTroops(Player player)
    {
        foreach (var unit in player.Data.unitLists.Where(list => list.unit == UnitClass.TROOP).SelectMany(list => list.units))
            unit.tacticsData ??= new();
    }

    [Answers(MSG_TACTICS_POWERUP_REQ, MSG_TACTICS_POWERUP_RSP)]
    static MsgTacticsPowerUpRsp Better(Turn turn, MsgTacticsPowerUpReq request)
    {
        var (tactics, _) = turn.Player.FindTactics(request.id);
        // The last rank is refused before Pay, and the price below is that of the rank to come.
        if (tactics.colorRank >= Charms.LastRank(tactics.star)) throw new Refusal(ErrorCode.RUNE_MAX_COLOR_LEVEL);
        turn.Player.Pay(GameThing.GameGoldCurrency, Charms.Price("TacticsUpgradeCost", tactics.colorRank + 1, $"{tactics.star} Star Upgrade"));
        Charms.Raise(tactics, turn.Dice);
        Quests.Note(turn.Player, GAME_EVENT_TYPE_UPGRADETACTICS, level: tactics.colorRank);
        return new() { id = tactics.id, tactics = tactics };
    }

    [Answers(MSG_TACTICS_SELECT_TYPE_REQ, MSG_TACTICS_SELECT_TYPE_RSP)]
    static MsgTroopTacticsRsp ChooseType(Turn turn, MsgTroopTacticsReq request)
    {
        var data = TacticsOf(turn.Player, request.troopId);
        // Overwriting a choice here would leave the troop with tactics of one type and the name of
        // another.
        if (data.selectedTactics != "") throw new Refusal(ErrorCode.TROOP_ALREADY_HAS_TACTICS_TYPE);
        var serial = SerialOf(request.tacticsType) ?? throw new Refusal(ErrorCode.TACTICS_SET_NOT_EXIST);
        // Only the bag counts: tactics of this type that other troops carry do not open the
        // choice.
        if (!turn.Player.Data.tactics.Exists(held => held.setSerial == serial)) throw new Refusal(ErrorCode.PLAYER_HAS_NO_THIS_TYPE_TACTICS);
        data.selectedTactics = request.tacticsType;
        return new() { troopInfo = turn.Player.Unit(request.troopId) };
    }

    /// <summary>The troop gives everything back, however full the bag is, and may choose anew.</summary>
    [Answers(MSG_TACTICS_REASSIGN_REQ, MSG_PRE_CALC_RSP)]
    static void ForgetType(Turn turn, MsgTroopTacticsReq request)
    {
        var data = TacticsOf(turn.Player, request.troopId);
        // The tactics must be in the bag before the troop's list is cleared, for no other list
        // holds them.
        turn.Player.Data.tactics.AddRange(data.tactics);
        data.tactics.Clear();
        data.selectedTactics = null;
    }

    [Answers(MSG_TACTICS_EQUIP_REQ, MSG_PRE_CALC_RSP)]
    static void TakeUp(Turn turn, MsgTacticsEquipOrRemoveReq request)
    {
        var data = TacticsOf(turn.Player, request.troopId);
        var bag = turn.Player.Data.tactics;
        var tactic = Among(bag, request.tacticsId);
        // SerialOf yields null when it finds no set, and null equals no serial number, so a troop
        // without a known type is refused here too.
        if (tactic.setSerial != SerialOf(data.selectedTactics)) throw new Refusal(ErrorCode.TROOP_DOES_NOT_HAS_TACTICS_TYPE);
        if (data.tactics.Count >= Design.Setting("MaxTroopTactics")) throw new Refusal(ErrorCode.TROOP_TACTICS_ARE_FULL);
        bag.Remove(tactic);
        data.tactics.Add(tactic);
    }

    /// <summary>Only a bag that is exactly full refuses: so the client reckons, and it has moved the tactic already.</summary>
    [Answers(MSG_TACTICS_REMOVE_REQ, MSG_PRE_CALC_RSP)]
    static void LayDown(Turn turn, MsgTacticsEquipOrRemoveReq request)
    {
        var carried = TacticsOf(turn.Player, request.troopId).tactics;
        var bag = turn.Player.Data.tactics;
        var tactic = Among(carried, request.tacticsId);
        // With a limit of 100, a bag of 100 refuses but one of 101, which ForgetType can bring
        // about, does not. A replacement skips the test.
        if (!request.isReplace && bag.Count == Design.Setting("TacticsMaxCount")) throw new Refusal(ErrorCode.NOT_ENOUGH_SPACE);
        carried.Remove(tactic);
        bag.Add(tactic);
    }

    /// <summary>Names those of the troop's type that make it strongest, whether it carries them already or not. The client takes them up one by one.</summary>
    [Answers(MSG_TACTICS_OPTIMIZE_REQ, MSG_TACTICS_OPTIMIZE_RSP)]
    static MsgTroopTacticsOptimizeRsp Suggest(Turn turn, MsgTroopTacticsReq request)
    {
        var data = TacticsOf(turn.Player, request.troopId);
        if (data.selectedTactics == "" || data.selectedTactics != request.tacticsType) throw new Refusal(ErrorCode.TROOP_DOES_NOT_HAS_TACTICS_TYPE);
        var (serial, troop) = (SerialOf(data.selectedTactics), turn.Player.Unit(request.troopId));
        // The carried tactics need no filter, since TakeUp admits only the chosen type. They come
        // first and the sort is stable, so of two equally strong tactics the carried one wins. The
        // set bonus depends on the number of pieces alone and cannot change the order.
        var best = data.tactics.Concat(turn.Player.Data.tactics.Where(tactic => tactic.setSerial == serial)).OrderByDescending(tactic => GearPower.Of(tactic, troop));
        var suggestion = new MsgTroopTacticsOptimizeRsp();
        suggestion.tactics.AddRange(best.Take(Design.Setting("MaxTroopTactics")));
        return suggestion;
    }

    /// <summary>
    /// Refuses any unit that is not a troop. A missing record is made and stored on the troop, so
    /// callers may change what they get.
    /// </summary>
    static TroopTacticsData TacticsOf(Player player, string troopId)
    {
        var troop = player.Unit(troopId);
        if (Growth.ClassOf(troopId) != UnitClass.TROOP) throw new Refusal(ErrorCode.HERO_NOT_FOUND);
        return troop.tacticsData ??= new();
    }

    static Tactics Among(List<Tactics> place, int id) =>
        place.Find(tactic => tactic.id == id) ?? throw new Refusal(ErrorCode.PLAYER_DOEES_NOT_HAS_THIS_TACTICS);

    /// <summary>
    /// Null when the sheet has no such type; callers rely on this to refuse.
    /// </summary>
    static int? SerialOf(string type) => Design.Find("TacticsSetDef", type)?.Int("Serial Number");
}
