namespace Quarnel;

public sealed partial class GameScreenQuest
{
    void ListMissions()
    {
        for (var i = 0; i < m_questList.Count; i++)
        {
            if (i == missionItems.Count) missionItems.Add(missionItemPrefab.Make(rootMission.Node).Get<UIMissionItem>()!);
            missionItems[i].Show(true);
            missionItems[i].SetContent((UIMissionItemInfo)m_questList[i]);
        }
        for (var i = m_questList.Count; i < missionItems.Count; i++) missionItems[i].Show(false);
        rootMission.Enabled = true;
        rootMission.Reposition();
    }

    public void HandleMissionStartClicked(UIMissionItemInfo mission)
    {
        if (m_infoProvider?.GetAllMisisonHeroes(mission.questID) is not { } heroes) return;
        m_curMissionId = mission.questID;
        MissionSelectHeroView.Show(true);
        MissionSelectHeroView.SetContent(heroes, mission.heroSlot, mission.specialbonus);
    }

    public void HandleMissionHeroesSelected(List<string> heroIds)
    {
        if (m_curMissionId != "") m_infoProvider?.MissionStart(m_curMissionId, heroIds);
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
