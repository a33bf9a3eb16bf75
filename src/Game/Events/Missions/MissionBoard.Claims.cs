/*
 * Applies the realm's answer to a mission operation. A started or abandoned mission is stored as
 * it came; otherwise Present teaches the heroes, opens the dialog of gains and swaps in the new
 * list through Take. The changed callback comes last, so whoever reads the board on it finds the
 * new state.
 */
using static net.quarnel.proto.MissionOperationType;

namespace Quarnel;

/// <summary>What becomes of a mission that the realm has answered about.</summary>
sealed partial class MissionBoard
{
    public void HandleAnswer(MsgMissionOperationRsp? rsp)
    {
        // Without a mission in the answer nothing is stored, yet changed still runs below.
        if (rsp?.mission is { } mission)
        {
            if (rsp.op is Mission_Operation_Start or Mission_Operation_Abandon) m_missions[mission.id] = mission;
            else Present(mission, rsp.curList);
        }
        changed();
    }

    void Present(MissionNode mission, List<MissionNode> others)
    {
        var gains = new UIGameThingGainsSnapshot
        {
            items = [],
            needLoc = false,
            title = UIUtility.GetLocal("QUEST/MISSION_COMPLETED"),
            desc = NameOf(mission),
            isDoubleReward = VIPManager.GetCurrentVIPItem()?.missionRewardTimes > 1,
            displayHeroXpUpList = [],
        };
        foreach (var reward in mission.rewards)
        {
            // Teach gives null for a hero who is gone, and OfType drops those. The reward is also
            // listed as an ordinary item below.
            if (reward.thing == GameThing.GameHeroExp)
                gains.displayHeroXpUpList.AddRange(mission.heroIds.Select(id => Teach(id, reward.count)).OfType<UICombatReportHeroInfo>());
            var item = UIGameThingGainInfo.Of(reward, playerIsUpdated: false);
            if (reward.note == "From_Mission_Special") item.context = "Special";
            gains.items.Add(item);
        }
        GameUI.OpenDialog("MissionComplete", gains);
        // Take empties the board first, so the finished mission stays only if the realm's list
        // still holds it.
        Take(others);
    }

    /// <summary>
    /// A mission without a design has no name. Only the mission type fills the element and the rank
    /// into its text.
    /// </summary>
    static string NameOf(MissionNode mission) => QuestMgr.GetResMissionInfo(mission.id) is not { } design ? ""
        : design.questType != QuestType.QUEST_TYPE_MISSION ? UIUtility.GetLocal(design.locTagName)
        : UIUtility.Format(UIUtility.GetLocal(design.locTagName), UIUtility.GetElementLocal(design.requireType), QuestMgr.GetLoaclByQuestLevel(design.frameColorRank));

    /// <summary>The realm books the same and sends no news of it. Null for a hero who is no longer there.</summary>
    static UICombatReportHeroInfo? Teach(string id, int amount)
    {
        if (HeroMgr.GetDef(id) is not { } def || HeroMgr.GetUnit(id, false) is not { } hero) return null;
        // Read before anything is taught, because the report compares old and new.
        var (oldLevel, oldExp) = (hero.info.level, hero.info.exp);
        Log.Info($"hero before use exp item {oldExp} in level {oldLevel}");
        var cap = ExpCapOf(hero.info);
        var isCapped = oldExp >= cap;
        var taught = new Hero(hero.info);
        if (!isCapped)
        {
            // The gain stops at the cap: with 950 owned, a cap of 1000 and a reward of 100, the
            // hero ends at 1000 and addExp reports 50.
            taught.info.exp = Math.Clamp(oldExp + amount, 0, cap);
            taught.info.level = HeroMgr.GetLevelFromTotalXp(taught.info.exp);
        }

        var report = CombatReportNormalSnapshot.Portrayed(taught.info, def);
        report.capped = isCapped;
        report.orgLevel = oldLevel;
        report.expCurrent = HeroMgr.ShareOfLevel(taught.info.exp, taught.info.level);
        report.expLast = HeroMgr.ShareOfLevel(oldExp, oldLevel);
        report.addExp = taught.info.exp - oldExp;
        report.awakeningType = AwakeningMgr.GetAwakeningDisplayed(taught.info) ?? "";
        // A capped hero has gained nothing, so no update is sent for him. Others are announced as
        // Level only if the level rose.
        if (!isCapped) PlayerMgr.GetLocalPlayer()?.HeroMgr.UpdateUnit(taught, taught.info.level > oldLevel ? UnitChange.Level : UnitChange.Quiet);
        return report;
    }

    /// <summary>
    /// The most experience the hero may hold now. If the general level cap is below what his stars
    /// allow, it is one point short of the next level: with a cap of 10 and level 11 starting at
    /// 5000, the result is 4999. Otherwise the stars decide.
    /// </summary>
    static int ExpCapOf(MemHero hero)
    {
        if (hero.level >= HeroMgr.UnitMaxLevel) return HeroMgr.GetMaxLevelXpToNext();
        var levelCap = HeroMgr.UnitLevelCap;
        return levelCap < HeroMgr.GetStarInfo(hero.star).maxLevel ? HeroMgr.GetTotalXpFromLevel(levelCap + 1) - 1 : HeroMgr.GetCapXpByStar(hero.star);
    }
}
