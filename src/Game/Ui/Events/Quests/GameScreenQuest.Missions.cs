/*
 * The mission half of the quest screen: it fills the mission grid and passes clicks on to the
 * provider with the mission's id. Starting takes two steps, since heroes are picked in between:
 * HandleMissionStartClicked notes the mission in m_curMissionId, and HandleMissionHeroesSelected
 * sends it with the chosen heroes.
 */
namespace Quarnel;

public sealed partial class GameScreenQuest
{
    void ListMissions() => RowList.Fill(rootMission, missionItemPrefab, m_questList.OfType<UIMissionItemInfo>(),
        static (UIMissionItem row, UIMissionItemInfo mission) => row.SetContent(mission));

    public void HandleMissionStartClicked(UIMissionItemInfo mission)
    {
        if (m_infoProvider?.GetAllMisisonHeroes(mission.questID) is not { } heroes) return;
        // Kept here because the hero panel hands back hero ids without the mission they are for.
        m_curMissionId = mission.questID;
        MissionSelectHeroView.Show(true);
        MissionSelectHeroView.SetContent(heroes, mission.heroSlot, mission.specialbonus);
    }

    public void HandleMissionHeroesSelected(List<string> heroIds)
    {
        if (m_curMissionId != "") m_infoProvider?.MissionStart(m_curMissionId, heroIds);
        // Forgotten once sent, so that a second confirmation starts nothing.
        m_curMissionId = "";
    }

    public void HandleMissionProgressClicked(UIMissionItemInfo mission)
    {
        MissionProgressView.Show(true);
        MissionProgressView.SetContent(mission);
    }

    public void HandleMissionRuleClicked(UIMissionItemInfo mission) => m_infoProvider?.MissionRule(mission.questID);

    public void HandleMissionClaimClicked(UIMissionItemInfo mission) => m_infoProvider?.MissionClaim(mission.questID);

    public void HandleMissionClaimByGem(UIMissionItemInfo mission) => m_infoProvider?.MissionClaimByGem(mission.questID);

    public void HandleMissionAbandon(UIMissionItemInfo mission) => m_infoProvider?.MissionAbandon(mission.questID);
}
