/*
 * Answers requests to summon a unit for its stones, change its skin, set its like flag and list
 * which units are busy. The flag is more than decoration: GrowthAnswers refuses to use up a liked
 * unit.
 */
namespace Quarnel.Realm;

/// <summary>Units are summoned, dressed and liked.</summary>
static class HeroAnswers
{
    [Answers(MSG_HERO_SUMMON_REQ, MSG_HERO_SUMMON_RSP)]
    static MsgHeroSummonRsp Summon(Turn turn, MsgHeroSummonReq request)
    {
        // The star a unit is born with selects the HeroStarInfo row that sets its price in stones.
        var star = Growth.Definition(request.summonHero)["DefaultStarRating"];
        turn.Player.TakeItem(Items.STONE + request.summonHero, Design.Row("HeroStarInfo", star).Int("Summon Cost"), ErrorCode.HERO_NOT_ENOUGH_STONE);
        return new() { summonedHero = turn.Player.AddUnit(request.summonHero) };
    }

    [Answers(MSG_HERO_CHANGE_SKIN_REQ, MSG_PRE_CALC_RSP)]
    static void Dress(Turn turn, MsgHeroChangeSkinReq request)
    {
        var unit = turn.Player.Unit(request.hero);
        // Slot 0 needs no skin. Any other slot must belong to a skin of this unit's kind that the
        // player holds.
        var isHis = request.skinSlot == 0 || Design.Rows("HeroSkinDef").Any(skin =>
            skin["HeroId"] == Growth.KindOf(unit.id) && skin.Int("SkinSlot") == request.skinSlot && turn.Player.CountOf(skin["Identifier"]) > 0);
        unit.skinSlot = isHis ? request.skinSlot : throw new Refusal(ErrorCode.PLAYER_HERO_SKIN_NOT_EXIST);
    }

    [Answers(MSG_UNIT_LIKE_REQ, MSG_PRE_CALC_RSP)]
    static void Like(Turn turn, MsgUnitLikeReq request)
    {
        if (Artifacts.NumberIn(request.unitId) is { } number) Artifacts.Of(turn.Player, number).like = request.state;
        else turn.Player.Unit(request.unitId).like = request.state;
    }

    [Answers(MSG_GET_UNIT_ONUSE_INFO_REQ, MSG_GET_UNIT_ONUSE_INFO_RSP)]
    static MsgGetUnitOnUseInfoRsp TellBusy(Turn turn)
    {
        var reply = new MsgGetUnitOnUseInfoRsp();
        // A unit can defend in several chapters, so equal pairs are dropped first. One that is
        // busy in two different states still appears under both.
        foreach (var duty in Duties.Of(turn.Player).Distinct().GroupBy(duty => duty.State, duty => duty.Unit))
        {
            var group = new UnitOnUseInfos { state = duty.Key };
            group.ids.AddRange(duty);
            reply.infoList.Add(group);
        }
        return reply;
    }
}
