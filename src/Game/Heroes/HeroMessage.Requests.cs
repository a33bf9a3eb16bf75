/*
 * Sends the player's requests about units, artifacts, hero discussions and battle teams to the
 * server. A few go straight to QNetworkClient.Ask with a message of their own; the rest fill one
 * field of a MessageBody and leave through Tell. Most methods only send and change nothing on the
 * client. The two single power-up requests also apply the result locally right after sending, so
 * their callers must pass the unit or artifact as already changed.
 */
namespace Quarnel;

/// <summary>Most requests say what the client has shown already.</summary>
public static partial class HeroMessage
{
    /// <summary>
    /// The server gets the design's id, so a unit id such as "knight#3" is sent as "knight".
    /// </summary>
    public static void SendSummonHeroReq(string hero) =>
        QNetworkClient.Ask(MessageId.MSG_HERO_SUMMON_REQ, new MsgHeroSummonReq { summonHero = HeroMgr.GetDefIdFromHeroId(hero) }, MessageId.MSG_HERO_SUMMON_RSP);

    public static void SendGetUnitOnUseInfoReq() => QNetworkClient.Ask(MessageId.MSG_GET_UNIT_ONUSE_INFO_REQ, new MsgGetUnitOnUseInfoReq());

    /// <summary>
    /// The callback gets the id that was asked for, taken from this call and not from the reply,
    /// with the reply's data copied into a new list. A null reply never reaches it, so a caller
    /// must not count on being called back.
    /// </summary>
    public static void SendOpenHeroDiscussReq(string hero, Action<HeroDiscussInfo> received) => QNetworkClient.Ask<MsgOpenHeroDiscussRsp>(
        MessageId.MSG_OPEN_HERO_DISCUSS_REQ, new MsgOpenHeroDiscussReq { heroId = hero }, MessageId.MSG_OPEN_HERO_DISCUSS_RSP, (_, reply) =>
        {
            if (reply is not null) received(new() { id = hero, discussInfo = [.. reply.data] });
        }, once: false);

    public static void SendLikeHeroDiscussReq(long id) => Tell(MessageId.MSG_HERO_DISCUSS_LIKE_REQ, new() { heroDiscussLikeReq = new() { discussId = id } });

    public static void SendAddHeroDiscussReq(string hero, string content) =>
        Tell(MessageId.MSG_HERO_DISCUSS_ADD_REQ, new() { addHeroDiscussReq = new() { heroId = hero, context = content } });

    /// <param name="hero">The unit as it is after the power-up, which is applied here.</param>
    public static void SendHeroPowerUpReq(MemHero hero, List<string> heroes, bool isStarUp)
    {
        // Only the id and the kind of power-up are sent; the new level or star in the record stays
        // on the client.
        var request = new MsgHeroPowerUpReq { hero = hero.id, starUp = isStarUp };
        request.consumeHeroes.AddRange(heroes);
        Tell(MessageId.MSG_HERO_POWER_UP_REQ, new() { heroPowerUpReq = request });
        // Removes the consumed units and puts the new record in place of the registered one,
        // without waiting for an answer. With no local player the request still goes out, but
        // nothing is applied.
        LocalMgr?.HandleHeroPowerUp(hero, heroes, isStarUp);
    }

    public static void SendChangeHeroArtifact(int artifactId, string heroId) =>
        Tell(MessageId.MSG_HERO_CHANGE_ARTIFACT_REQ, new() { heroChangeArtifactReq = new() { id = artifactId, heroId = heroId } });

    public static void SendUnitSkillUpReq(string target, int slot, string consumed, bool isAbilityItem) => Tell(MessageId.MSG_UNIT_SKILL_UP_REQ,
        new() { unitSkillUpReq = new() { target = target, slot = slot, consumedUnit = consumed, isAbilityItem = isAbilityItem } });

    public static void SendArtifactSkillUpReq(int target, string consumed, bool isAbilityItem) => Tell(MessageId.MSG_ARTIFACT_SKILL_UP_REQ,
        new() { artifactSkillUpReq = new() { target = target, consumedUnit = consumed, isAbilityItem = isAbilityItem } });

    /// <summary>
    /// Nothing is applied here, unlike in the single power-ups: the consumed units stay registered
    /// until something else removes them.
    /// </summary>
    public static void SendAutoPowerUpReq(string main, List<string> comsumes, List<AutoPowerUpSource> sources, bool isArtifact)
    {
        var request = new MsgAutoPowerUpReq { main = main, isArtifact = isArtifact };
        request.comsumeUnits.AddRange(comsumes);
        request.resource.AddRange(sources);
        Tell(MessageId.MSG_AUTO_POWERUP_REQ, new() { autoPowerUpReq = request });
    }

    public static void SendGetExp(string hero, int exp, int leveled, HeroExpSource[]? sources)
    {
        var request = new MsgHeroGetExpReq { hero = hero, exp = exp, levelUp = leveled };
        // AddRange throws on null, so missing sources are sent as an empty list.
        request.sources.AddRange(sources ?? []);
        Tell(MessageId.MSG_HERO_EXP_REQ, new() { heroExpReq = request });
    }

    public static void SendChangeRune(string hero, int rune, RuneSlot slot, bool isReplace) => Tell(MessageId.MSG_HERO_CHANGE_RUNE_REQ,
        new() { heroChangeRuneReq = new() { hero = hero, id = rune, location = slot, isReplace = isReplace } });

    public static void SendHeroChangeSkinReq(string hero, int skinSlot) =>
        Tell(MessageId.MSG_HERO_CHANGE_SKIN_REQ, new() { heroChangeSkinReq = new() { hero = hero, skinSlot = skinSlot } });

    public static void SendUnitLikeReq(string id, bool state)
    {
        // A null or empty id sends nothing, and the caller is not told.
        if (!string.IsNullOrEmpty(id)) Tell(MessageId.MSG_UNIT_LIKE_REQ, new() { unitLikeReq = new() { unitId = id, state = state } });
    }

    /// <param name="info">The artifact as it is after the power-up, which is applied here.</param>
    public static void SendArtifactPowerUpReq(Artifact info, List<int> consumes, bool isStarUp)
    {
        var request = new MsgArtifactPowerUpReq { id = info.id, starUp = isStarUp };
        request.consumeArtifacts.AddRange(consumes);
        Tell(MessageId.MSG_ARTIFACT_POWER_UP_REQ, new() { artifactPowerUpReq = request });
        // ArtifactMgr is called statically, so this step does not depend on a local player as the
        // hero power-up does.
        ArtifactMgr.HandleOnArtifactPowerUp(info, consumes, isStarUp);
    }

    public static void SendSaveBattleTeamReq(BattleTeamType type, IList<BattleTeamUnitSettings> team, IList<BattleTeamUnitSettings>? units,
        IList<BattleTeamUnitSettings>? troops, string? secondaryType)
    {
        var saved = new BattleTeam { type = type };
        // Left unset when empty, because HandleBattleTeam tells a missing secondary type from a
        // given one by secondaryTypeSpecified.
        if (!string.IsNullOrEmpty(secondaryType)) saved.secondaryType = secondaryType;
        // All three lists end up in the one heroes list, in the order team, units, troops: 3, 2
        // and 1 entries give 6. Null units or troops count as empty, but a null team throws.
        saved.heroes.AddRange(team.Concat(units ?? []).Concat(troops ?? []).Select(unit => unit.ToProtocol()));
        Tell(MessageId.MSG_SAVE_BATTLE_TEAM_REQ, new() { saveBattleTeamReq = new() { team = saved } });
    }

    public static void SendSaveBattleTeamReq(BattleTeamType type, IList<string> team, IList<string>? units, string? secondaryType)
    {
        // Turns ids into settings that hold nothing but the id given here. A null list becomes an
        // empty one, so this overload accepts even a null team and saves it without heroes.
        static List<BattleTeamUnitSettings> Members(IList<string>? ids) => [.. (ids ?? []).Select(id => new BattleTeamUnitSettings(id))];
        SendSaveBattleTeamReq(type, Members(team), Members(units), null, secondaryType);
    }

    public static void SendSaveDefenderTeamReq(DefenderInfo definfo, bool isTest, int pvpChapter) => Tell(MessageId.MSG_SAVE_DEFENDER_TEAM_REQ,
        new() { saveDefenderTeamReq = new() { defenders = definfo, isTest = isTest, pvpChapter = pvpChapter } });

    /// <summary>
    /// The id and the filled field of the body must belong together; nothing here checks that. No
    /// reply handler is passed on, so answers have to arrive by another way.
    /// </summary>
    static void Tell(MessageId id, MessageBody body) => PreCalcClient.RequestServer(id, body);
}
