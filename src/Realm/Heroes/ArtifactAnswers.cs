/*
 * Raises artifacts in star or ability and moves them between bag and hero. Both ways of merging
 * run the same course: find the artifact, use up others from the bag, pay by what was used, then
 * RaiseStar. Payment needs the list that UseUp returns, so it can't come first. Teaching and
 * handing over check their own conditions and refuse by throwing.
 */
namespace Quarnel.Realm;

/// <summary>Artifacts grow and change hands. The player has seen all of it already; only of his marks he has to be told.</summary>
static class ArtifactAnswers
{
    public static void Feed(Player player, Artifact artifact, MsgHeroGetExpReq request)
    {
        Meals.Take(player, UnitClass.ARTIFACT, request);
        artifact.exp = Growth.Fed(player, artifact.star, artifact.exp, request);
        artifact.level = request.levelUp;
    }

    public static void MergeByItself(Player player, MsgAutoPowerUpReq request)
    {
        var artifact = Artifacts.Of(player, Artifacts.NumberIn(request.main));
        var used = Artifacts.UseUp(player, artifact, request.comsumeUnits.Select(Artifacts.NumberIn));
        StarRules.PayBill(player, Grower.Of(artifact), used, request.resource);
        RaiseStar(player, artifact, used);
    }

    [Answers(MSG_ARTIFACT_POWER_UP_REQ, MSG_PRE_CALC_RSP)]
    static void Merge(Turn turn, MsgArtifactPowerUpReq request)
    {
        if (!request.starUp) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        var artifact = Artifacts.Of(turn.Player, request.id);
        var used = Artifacts.UseUp(turn.Player, artifact, request.consumeArtifacts.Select(id => (int?)id));
        StarRules.PayByHand(turn.Player, Grower.Of(artifact), used);
        RaiseStar(turn.Player, artifact, used);
    }

    /// <summary>
    /// The level is checked before anything is consumed. A lesson item adds one level, while a used
    /// artifact of the same name adds its Skill. RaiseAbility stops at the last level, so 4 plus 3
    /// with a limit of 5 gives 5.
    /// </summary>
    [Answers(MSG_ARTIFACT_SKILL_UP_REQ, MSG_PRE_CALC_RSP)]
    static void Teach(Turn turn, MsgArtifactSkillUpReq request)
    {
        var artifact = Artifacts.Of(turn.Player, request.target);
        if (artifact.abilityLevel >= Artifacts.LastAbilityLevel(artifact)) throw new Refusal(ErrorCode.ARTIFACT_ABILITY_ALREADY_MAX_LEVEL);
        if (request.isAbilityItem)
        {
            Meals.TakeLesson(turn.Player, UnitClass.ARTIFACT, request.consumedUnit);
            Artifacts.RaiseAbility(artifact, 1);
            return;
        }

        var other = Artifacts.UseUp(turn.Player, artifact, [Artifacts.NumberIn(request.consumedUnit)])[0];
        if (other.Kind != artifact.name) throw new Refusal(ErrorCode.ITEM_WRONG_ABILITY_ITEM);
        Artifacts.RaiseAbility(artifact, other.Skill);
    }

    [Answers(MSG_HERO_CHANGE_ARTIFACT_REQ, MSG_PRE_CALC_RSP)]
    static void HandOver(Turn turn, MsgHeroChangeArtifactReq request)
    {
        var hero = turn.Player.Unit(request.heroId);
        var artifact = Artifacts.Of(turn.Player, request.id);
        if (Artifacts.Definition(artifact.name)["HeroId"] != Growth.KindOf(hero.id)) throw new Refusal(ErrorCode.ARTIFACT_OWNER_DEF_NOT_EXIST);
        // Remove finds only what lies in the bag, so an artifact that is worn, even by this hero,
        // is refused here.
        if (!turn.Player.Data.artifacts.Remove(artifact)) throw new Refusal(ErrorCode.HERO_LOCKED);

        // The old artifact has to go back to the bag before the field is overwritten, or it would
        // be lost.
        Artifacts.Free(turn.Player, hero);
        artifact.ownerId = hero.id;
        hero.artifact = artifact;
    }

    static void RaiseStar(Player player, Artifact artifact, List<Grower> used)
    {
        // The ability is worked out while the artifact still has its old star.
        Artifacts.RaiseAbility(artifact, Grower.Of(artifact).SkillFrom(used));
        artifact.star++;
        player.TellNews();
    }
}
