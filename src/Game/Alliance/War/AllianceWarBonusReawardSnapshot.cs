/*
 * Supplies the rule dialog with localized texts, a rules link and the possible loot, each read
 * afresh on access from the settings, so that nothing has to be prepared first.
 */
namespace Quarnel;

/// <summary>The rules of the war, and what the winners may find.</summary>
public sealed class AllianceWarBonusReawardSnapshot : IAllianceRaidBonusRewardInfoProvider
{
    public string title => UIUtility.GetLocal("RULE/ALLIANCE_WAR_TITLE");

    public string rewardText
    {
        get
        {
            // Without a local player 0 is passed, and the first side with another id is taken.
            // With no such side only the fixed part counts: 100 fixed and 50 from the opponent
            // give 150, otherwise 100.
            var opponent = AllianceMgr.Instance.GetOtherWarAllianceData(PlayerMgr.GetLocalPlayer()?.allianceId ?? 0);
            var bonus = GameCore.Configuration.GetInt("AllianceWarWinFixedBonus", 0) + (opponent?.winBonus ?? 0);
            return UIUtility.Format(UIUtility.GetLocal("ALLIANCEWAR/BONUS_LOOT_CONTENT"), bonus);
        }
    }

    public string content => UIUtility.GetLocal("RULE/ALLIANCE_WAR_CONTENT");

    public string url => GameCore.Configuration.Get("AllianceWarRuleQAUrl", "");

    public List<UIGameThingInfo> GetBonusList()
    {
        var things = GlobalConfig.ParseGameThing(GameCore.Configuration.Get("AllianceWarPossibleLootItem", ""));
        return things.ConvertAll(static thing => SnapshotUtility.Shown(thing));
    }
}
