/*
 * Handles the requests that raise a unit's experience, stars and abilities, and hands those for
 * artifacts to ArtifactAnswers. Both ways of merging run in the same order: UseUp removes the
 * consumed units and returns a record of each, StarRules checks these and takes the price, and
 * RaiseStar applies the result. Teach consumes either an item or another unit of the same kind.
 */
namespace Quarnel.Realm;

/// <summary>Units are fed, taught and given stars. The player has already seen it; the realm counts the same.</summary>
static class GrowthAnswers
{
    [Answers(MSG_HERO_EXP_REQ, MSG_PRE_CALC_RSP)]
    static void Feed(Turn turn, MsgHeroGetExpReq request)
    {
        if (Artifacts.NumberIn(request.hero) is { } number)
        {
            ArtifactAnswers.Feed(turn.Player, Artifacts.Of(turn.Player, number), request);
            return;
        }

        var unit = turn.Player.Unit(request.hero);
        Meals.Take(turn.Player, Growth.ClassOf(unit.id), request);
        // Fed stops at the highest experience that the player's level and the unit's star allow,
        // and refuses unless the level it reaches equals levelUp. That is why the requested level
        // can be stored as it is on the next line.
        unit.exp = Growth.Fed(turn.Player, unit.star, unit.exp, request);
        unit.level = request.levelUp;
    }

    [Answers(MSG_HERO_POWER_UP_REQ, MSG_PRE_CALC_RSP)]
    static void Merge(Turn turn, MsgHeroPowerUpReq request)
    {
        if (!request.starUp) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        var unit = turn.Player.Unit(request.hero);
        var used = UseUp(turn.Player, unit, request.consumeHeroes);
        // By hand, a unit of star 3 needs exactly three others of star 3. The price is read from
        // the star it still has, so this comes before RaiseStar.
        StarRules.PayByHand(turn.Player, Grower.Of(unit), used);
        RaiseStar(turn.Player, unit, used);
    }

    /// <summary>The player's program has chosen what is used up and what it costs.</summary>
    [Answers(MSG_AUTO_POWERUP_REQ, MSG_PRE_CALC_RSP)]
    static void MergeByItself(Turn turn, MsgAutoPowerUpReq request)
    {
        if (request.isArtifact)
        {
            ArtifactAnswers.MergeByItself(turn.Player, request);
            return;
        }

        var unit = turn.Player.Unit(request.main);
        var used = UseUp(turn.Player, unit, request.comsumeUnits);
        // Here lower stars may stand in: for a unit of star 3, two of star 3 and three of star 2
        // make up the three that are due.
        StarRules.PayBill(turn.Player, Grower.Of(unit), used, request.resource);
        RaiseStar(turn.Player, unit, used);
    }

    [Answers(MSG_UNIT_SKILL_UP_REQ, MSG_PRE_CALC_RSP)]
    static void Teach(Turn turn, MsgUnitSkillUpReq request)
    {
        var unit = turn.Player.Unit(request.target);
        var ability = unit.abilities.Find(ability => ability.slot == request.slot) ?? throw new Refusal(ErrorCode.HERO_ABILITY_NOT_FOUND);
        if (ability.level >= Growth.LastLevelOf(ability)) throw new Refusal(ErrorCode.HERO_ABILITY_ALREADY_MAX_LEVEL);
        Quests.Note(turn.Player, GAME_EVENT_TYPE_HEROSKILL);
        if (request.isAbilityItem)
        {
            Meals.TakeLesson(turn.Player, Growth.ClassOf(unit.id), request.consumedUnit);
            // An item raises only the requested slot, by one level.
            ability.level++;
            return;
        }

        var other = UseUp(turn.Player, unit, [request.consumedUnit])[0];
        if (other.Kind != Growth.KindOf(unit.id)) throw new Refusal(ErrorCode.ITEM_WRONG_ABILITY_ITEM);
        // A consumed unit raises slots 1, 2 and 5 together by its own main ability level, each up
        // to its last: with a Skill of 2, level 3 becomes 5.
        Growth.RaiseAbilities(unit, other.Skill);
    }

    /// <summary>The client never takes marks or gems itself.</summary>
    static void RaiseStar(Player player, MemHero unit, List<Grower> used)
    {
        // Only consumed units of the same kind teach: two of them with Skill 1 and 3 give 4
        // levels, and the others give none.
        Growth.RaiseAbilities(unit, Grower.Of(unit).SkillFrom(used));
        unit.star++;
        if (Growth.ClassOf(unit.id) == UnitClass.HERO) Quests.Note(player, GAME_EVENT_TYPE_EVOLVEHEROES, level: unit.star);
        player.TellNews();
        Offers.NoteStar(player, unit);
    }

    static List<Grower> UseUp(Player player, MemHero main, List<string> ids)
    {
        var busy = Duties.Of(player).Select(duty => duty.Unit).ToHashSet();
        var used = new List<Grower>();
        // Select is lazy, so each id is looked up after the units before it have been removed.
        foreach (var other in ids.Select(player.Unit))
        {
            if (other == main || other.like || busy.Contains(other.id)) throw new Refusal(ErrorCode.HERO_LOCKED);
            // Recorded before removal, since the star rules and the teaching still need its star,
            // experience and skill.
            used.Add(Grower.Of(other));
            player.RemoveUnit(other);
        }
        return used;
    }
}
