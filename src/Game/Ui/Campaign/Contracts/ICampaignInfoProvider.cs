/*
 * Gives the campaign map its chapter and city notice, takes the player's choice of chapter,
 * difficulty or way back, and reports changes through events.
 */
namespace Quarnel;

/// <summary>The campaign map.</summary>
public interface ICampaignInfoProvider
{
    UIChapterInfo GetCurChapterInfo();
    bool HardLevelSelectd(int hardLevel);
    bool BackToMap();
    bool BackToCity();
    int GetCityNotice();
    void SwitchChapter(int chapterNum);
    void OnStartUpdate();
    void SetNodeTapLock(bool value);
    event Action? OnBackToMap;
    event Action? OnChapterSelected;
    event Action? OnChapterUpdated;
    event Action? OnCityNoticeUpdate;
}
