/*
 * Turns missions and heroes into the objects that the screens show. List yields an item for each
 * open, running or finished mission, joining the realm's node with its design, and ListHeroes
 * offers the heroes for one mission. Both only read the board; the states they show are those that
 * Take, Ripen and HandleAnswer have left there.
 */
using static net.quarnel.proto.MissionStateType;

namespace Quarnel;

/// <summary>How missions and those who can go are shown.</summary>
sealed partial class MissionBoard
{
    /// <summary>Those who bring home more come first. Who is away already stays in the list.</summary>
    public List<UIMissionHeroInfo>? ListHeroes(string missionId)
    {
        // Null means that the mission has no design; without a local player the list is merely
        // empty.
        if (QuestMgr.GetResMissionInfo(missionId) is not { } design) return null;
        var heroes =
            from hero in PlayerMgr.GetLocalPlayer()?.HeroMgr.ReadyHeroes ?? []
            let def = hero.Def
            where def is { inCitadel: true }
            select Offer(hero, def, design.requireType);
        // True sorts before false when descending, so heroes of the wanted element lead, and power
        // decides within each half. Heroes who are away carry no mark and fall into the second
        // half.
        return [.. heroes.OrderByDescending(static hero => hero.bonusMark).ThenByDescending(static hero => hero.power)];
    }

    /// <summary>
    /// Runs lazily over the live dictionary, so items are built as they are read. Finish reading
    /// before Take fills the board anew, since adding during the walk makes it throw.
    /// </summary>
    public IEnumerable<(QuestMgr.Group Group, UIQuestBaseInfo Item)> List()
    {
        foreach (var mission in m_missions.Values)
        {
            // Closed missions and those without a design are left out.
            if (mission.state == MISSION_STATE_TYPE_CLOSE || QuestMgr.GetResMissionInfo(mission.id) is not { } design) continue;
            yield return (mission.state switch
            {
                MISSION_STATE_TYPE_COMPLETE => QuestMgr.Group.Claimable,
                MISSION_STATE_TYPE_INPROGRESS => QuestMgr.Group.Running,
                _ => QuestMgr.Group.Rest,
            }, CreatUIMissionItemInfo(mission, design));
        }
    }

    UIMissionHeroInfo Offer(Hero hero, HeroDef def, Element wanted)
    {
        // Being away cancels the bonus mark below, even if the element fits.
        var isAway = IsAway(hero.info.id);
        return new()
        {
            heroId = hero.info.id,
            level = hero.info.level,
            starRating = hero.info.star,
            Icon = def.GetPortrait(hero.SkinSlot),
            inMissionProgress = isAway,
            bonusMark = !isAway && def.element == wanted,
            power = UnitPower.EvaluateHeroPower(hero.info),
            BestAwakenType = hero.BestAwakeningType ?? "",
            awakeningType = hero.AwakeningDisplay ?? "",
            rarity = def.rarity,
            unitClass = def.unitClass,
            unitType = def.type,
        };
    }

    /// <summary>
    /// Most values come from the design, the state from the realm's node. A finished mission shows
    /// the rewards granted; any other shows those promised. For hero experience the last such
    /// reward in the design counts, at its lower count, or 0 if there is none.
    /// </summary>
    static UIMissionItemInfo CreatUIMissionItemInfo(MissionNode mission, ResMissionInfo design)
    {
        var item = new UIMissionItemInfo
        {
            questID = mission.id,
            questType = design.questType,
            priority = design.priority,
            questIcon = design.Icon,
            colorRank = design.frameColorRank,
            questName = design.locTagName,
            description = design.locTagDesc,
            detailDesc = design.locTagRuleDesc,
            state = mission.state,
            claim = mission.state == MISSION_STATE_TYPE_COMPLETE,
            needHourTime = design.needHourTime,
            heroSlot = design.requireHeroSlot,
            specialbonus = design.rewardSpecial != "",
            heroTagType = TagOf(design),
            heroXpReward = design.rewards.FindLast(static reward => reward.Thing == GameThing.GameHeroExp)?.CountMin ?? 0,
            rewards = mission.state == MISSION_STATE_TYPE_COMPLETE ? mission.rewards.ConvertAll(Granted) : Promised(design),
        };
        // The time left is held to the planned length, so a clock that lags behind the realm's
        // cannot show more. At 3600 seconds an hour, 0.5 hours plan 1800; if the end lies 1803
        // seconds ahead, 1800 is shown.
        if (mission.state == MISSION_STATE_TYPE_INPROGRESS)
            item.remainTime = (int)Math.Min(MathF.Ceiling(design.needHourTime * QUtility.ONE_HOUR_SECOND), SecondsLeft(mission));
        ListTravellers(item, mission, design);
        return item;
    }

    static UIGameThingInfo Granted(GameThingInfo reward) => SnapshotUtility.Shown(reward);

    /// <summary>
    /// Shows the lower count of each reward, the amount that is certain before luck has spoken.
    /// </summary>
    static List<UIGameThingInfo> Promised(ResMissionInfo design)
    {
        var rewards = design.rewards.ConvertAll(static reward => QuestMgr.CreateRewardInfo(reward.Thing, reward.Id, reward.CountMin, ""));
        // A special reward is only hinted at by a chest without frame or count; its content is not
        // told.
        if (design.rewardSpecial != "")
            rewards.Add(new() { itemType = UIItemType.Common, thing = GameThing.GameNone, id = "icon_chest", icon = "icon_chest", isHideFrame = true, isHideCount = true });
        return rewards;
    }

    static void ListTravellers(UIMissionItemInfo item, MissionNode mission, ResMissionInfo design)
    {
        var favoured = 0;
        foreach (var id in mission.heroIds)
        {
            // A hero without a definition or no longer owned is neither shown nor counted for the
            // bonus.
            if (HeroMgr.GetDef(id) is not { } def || HeroMgr.GetUnit(id, false) is not { } hero) continue;
            item.heroInfoList.Add(new UIBattlePveHeroInfo
            {
                Icon = def.GetPortrait(hero.SkinSlot), starRating = hero.info.star, awakeningType = hero.AwakeningSelected ?? "", rarity = def.rarity,
            });
            if (def.element == design.requireType) favoured++;
        }
        // With no hero of the favoured element, bonusStr is left as it was.
        if (favoured == 0) return;
        // The share is added up per favoured hero: two heroes at the default 0.1 give 20 percent.
        var percent = favoured * GameCore.Configuration.GetFloat("MissionElementScaleUp", 0.1f) * 100;
        item.bonusStr = UIUtility.Format(UIUtility.GetLocal("QUEST/MISSION_BONUS_SCALE"), percent);
    }
}
