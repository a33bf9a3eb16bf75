namespace Quarnel.Realm;

/// <summary>Units grow, are summoned and used up. Most of it the player has already seen; the realm counts the same.</summary>
static class HeroAnswers
{
    [Answers(MSG_HERO_EXP_REQ, MSG_PRE_CALC_RSP)]
    static void Feed(Turn turn, MsgHeroGetExpReq request)
    {
        var unit = turn.Player.Unit(request.hero);
        var exp = 0;
        foreach (var source in request.sources)
        {
            var count = Math.Max(1, source.itemCount);
            turn.Player.TakeItem(source.itemId, count);
            exp += Items.Row(source.itemId).Int("Exp") * count;
            Quests.Note(turn.Player, GAME_EVENT_TYPE_USEITEM, source.itemId, count: count);
        }
        if (exp != request.exp) throw new Refusal(ErrorCode.HERO_GET_EXP_CHECK_FAILED);
        Growth.GiveExp(unit, exp);
    }

    [Answers(MSG_HERO_POWER_UP_REQ, MSG_PRE_CALC_RSP)]
    static void Merge(Turn turn, MsgHeroPowerUpReq request)
    {
        var unit = turn.Player.Unit(request.hero);
        var used = Materials(turn.Player, unit, request.consumeHeroes);
        if (request.starUp)
        {
            if (used.Count != unit.star || used.Exists(other => other.star != unit.star)) throw new Refusal(ErrorCode.HERO_STAR_UP_NOT_ENOUGH_HERO);
            turn.Player.Pay(Growth.MarkOf(unit.id), Growth.StarCost(unit));
            RaiseStar(turn, unit, used);
        }
        else
        {
            Growth.GiveExp(unit, used.Sum(other => Design.Row("HeroXpInfo", other.level.ToString()).Int("Power Up XP")));
            foreach (var other in used) turn.Player.RemoveUnit(other);
        }
        turn.Player.TellNews();
    }

    /// <summary>The player's program has chosen what is used up and what it costs.</summary>
    [Answers(MSG_AUTO_POWERUP_REQ, MSG_PRE_CALC_RSP)]
    static void MergeByItself(Turn turn, MsgAutoPowerUpReq request)
    {
        var unit = turn.Player.Unit(request.main);
        var used = Materials(turn.Player, unit, request.comsumeUnits);
        if (used.Count < unit.star) throw new Refusal(ErrorCode.HERO_STAR_UP_NOT_ENOUGH_HERO);
        foreach (var cost in request.resource)
            if (cost.isExp) turn.Player.TakeItem(cost.itemName, cost.count);
            else turn.Player.Pay(Player.CurrencyOf(cost.resType), cost.count);
        RaiseStar(turn, unit, used);
        turn.Player.TellNews();
    }

    [Answers(MSG_UNIT_SKILL_UP_REQ, MSG_PRE_CALC_RSP)]
    static void Teach(Turn turn, MsgUnitSkillUpReq request)
    {
        var unit = turn.Player.Unit(request.target);
        if (request.isAbilityItem)
        {
            var ability = unit.abilities.Find(ability => ability.slot == request.slot) ?? throw new Refusal(ErrorCode.HERO_ABILITY_NOT_FOUND);
            if (!Growth.RaiseAbility(ability, 1)) throw new Refusal(ErrorCode.HERO_ABILITY_ALREADY_MAX_LEVEL);
            if (!Items.Row(request.consumedUnit)["Tag"].StartsWith("AbilityItem")) throw new Refusal(ErrorCode.ITEM_WRONG_ABILITY_ITEM);
            turn.Player.TakeItem(request.consumedUnit, 1);
            Quests.Note(turn.Player, GAME_EVENT_TYPE_USEITEM, request.consumedUnit);
            return;
        }
        var other = Materials(turn.Player, unit, [request.consumedUnit])[0];
        if (Growth.KindOf(other.id) != Growth.KindOf(unit.id)) throw new Refusal(ErrorCode.HERO_NOT_FOUND);
        Growth.RaiseAbilities(unit, Growth.MainSkill(other));
        turn.Player.RemoveUnit(other);
    }

    [Answers(MSG_HERO_SUMMON_REQ, MSG_HERO_SUMMON_RSP)]
    static MsgHeroSummonRsp Summon(Turn turn, MsgHeroSummonReq request)
    {
        var star = Growth.Definition(request.summonHero)["DefaultStarRating"];
        turn.Player.TakeItem(Items.STONE + request.summonHero, Design.Row("HeroStarInfo", star).Int("Summon Cost"), ErrorCode.HERO_NOT_ENOUGH_STONE);
        return new() { summonedHero = turn.Player.AddUnit(request.summonHero) };
    }

    [Answers(MSG_HERO_CHANGE_SKIN_REQ, MSG_PRE_CALC_RSP)]
    static void Dress(Turn turn, MsgHeroChangeSkinReq request) => turn.Player.Unit(request.hero).skinSlot = request.skinSlot;

    [Answers(MSG_UNIT_LIKE_REQ, MSG_PRE_CALC_RSP)]
    static void Like(Turn turn, MsgUnitLikeReq request) => turn.Player.Unit(request.unitId).like = request.state;

    [Answers(MSG_GET_UNIT_ONUSE_INFO_REQ, MSG_GET_UNIT_ONUSE_INFO_RSP)]
    static MsgGetUnitOnUseInfoRsp TellBusy(Turn turn)
    {
        var defending = new UnitOnUseInfos { state = UnitOnUseState.UnitState_OnDefTeam };
        defending.ids.AddRange(turn.Player.Data.pvpChapters.SelectMany(chapter => chapter.defendTeam?.units ?? []).Select(unit => unit.id));
        var reply = new MsgGetUnitOnUseInfoRsp();
        if (defending.ids.Count > 0) reply.infoList.Add(defending);
        return reply;
    }

    static void RaiseStar(Turn turn, MemHero unit, List<MemHero> used)
    {
        Growth.RaiseStar(unit, used);
        Offers.NoteStar(turn.Player, unit);
        foreach (var other in used) turn.Player.RemoveUnit(other);
        if (Growth.ClassOf(unit.id) == UnitClass.HERO) Quests.Note(turn.Player, GAME_EVENT_TYPE_EVOLVEHEROES, level: unit.star);
    }

    static List<MemHero> Materials(Player player, MemHero unit, List<string> ids) =>
        ids.Count == 0 || ids.Contains(unit.id) || ids.Distinct().Count() < ids.Count ? throw new Refusal(ErrorCode.HERO_STAR_UP_NOT_ENOUGH_HERO) : ids.ConvertAll(player.Unit);
}
