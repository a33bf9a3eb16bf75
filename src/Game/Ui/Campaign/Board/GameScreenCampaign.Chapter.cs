/*
 * Handles the campaign screen while a chapter is open, and the way between chapters. ShowChapter
 * runs when the provider reports a chosen chapter and swaps the road's overlay for the chapter's.
 * The arrows go through BeginSwitch, which stores the target in m_regionNo and lets a delayed call
 * enter it, unless a chapter is opened or left first.
 */
namespace Quarnel;

/// <summary>Inside a chapter.</summary>
public partial class GameScreenCampaign
{
    readonly float m_enterRegionTime = GameCore.Configuration.GetFloat("CameraEnterRegionTime", 0.65f);
    readonly bool m_chapterSwitchEnabled = GameCore.Configuration.GetBool("ChpaterSwitchEnabled", true);
    int m_regionNo;

    void ShowChapter()
    {
        // A chapter is now open, so a switch still waiting must not carry the player on to
        // another.
        CancelCalls(nameof(AutoEnterChpater));
        if (m_infoProvider?.GetCurChapterInfo() is not { } info) return;
        SetOverlay(hasMenu: false);
        resourceRoot?.Node.Active = false;
        noticeNewElite.Show(info.noticeNewElite);
        noticeNewHell.Show(info.noticeNewHell);
        hardLevelMenu.Show(true);
        dailyBuffMenu.Show(true);
        chapterInfoRoot.Show(true);
        btnCityTop?.Node.Active = false;
        btnBack?.Node.Active = true;
        chapterName?.Text = $"{UIUtility.GetLocal("CAMPAIGN/CHAPTER")} {info.chapterNumStr}: {UIUtility.GetLocal(info.chapterName)}";
        ShowStars(info);
        UpdateTabStatus(info);
        UpdateChapterButtons();
        UpdateDailyBuff();
        // Taking the handler off first keeps it subscribed once, however many chapters are opened
        // in a row.
        DailyBuffMgr.OnDailyBuffChangeCampaign -= UpdateDailyBuff;
        DailyBuffMgr.OnDailyBuffChangeCampaign += UpdateDailyBuff;
    }

    void ShowStars(UIChapterInfo info) => chapterStarInfo?.Text = $"{info.curStar}/{info.totalStar}";

    void HandleChapterUpdated() => UpdateTabStatus(m_infoProvider?.GetCurChapterInfo());

    void HandleBack()
    {
        if (m_infoProvider is not null && MayPress("CampaignTurnBack")) m_infoProvider.BackToMap();
        hardLevelMenu.Show(false);
        dailyBuffMenu.Show(false);
    }

    void HandleBackToMap()
    {
        CancelCalls(nameof(AutoEnterChpater));
        SetContent();
        hardLevelMenu.Show(false);
        UpdateDailyBuff();
        dailyBuffMenu.Show(false);
    }

    void UpdateDailyBuff()
    {
        var isOffered = GameCore.Configuration.GetBool("DailyBuffEnable", false);
        var remaining = DailyBuffMgr.GetRemainingTime();
        // When buffs are offered, no time left shows the button and time left shows the icon,
        // never both; when they are not, both are hidden.
        btnDailyBuff?.Node.Active = isOffered && remaining == 0;
        dailyBuffIcon?.Node.Active = isOffered && remaining > 0;
    }

    void UpdateChapterButtons()
    {
        var region = CampaignMgr.RegionNo;
        // In region 3, chapter 4 must be in the list and its lock value must be 0 or less. The
        // count is tested first, so the lock is not asked about a chapter beyond the list.
        var hasNext = region < CampaignMgr.GetChapters().Count && CampaignMgr.IsChapterLvLocked(region + 1) <= 0;
        btnPreviousChapter?.Node.Active = m_chapterSwitchEnabled && region > 1;
        btnNextChapter?.Node.Active = m_chapterSwitchEnabled && hasNext;
    }

    /// <summary>
    /// In region 1 the target stays 1, which BeginSwitch answers with the warning.
    /// </summary>
    void HandlePreviousChapter() => BeginSwitch(Math.Max(CampaignMgr.RegionNo - 1, 1));

    /// <summary>
    /// ChapterFlag caps the target: in region 3 with a flag of 3 the result is 3, the current
    /// chapter, and so the warning.
    /// </summary>
    void HandleNextChapter() => BeginSwitch(Math.Min(CampaignMgr.RegionNo + 1, CampaignMgr.ChapterFlag));

    void BeginSwitch(int chapter)
    {
        if (chapter == CampaignMgr.RegionNo)
        {
            GameUI.Warn("CAMPAIGN/NOT_REACHED");
            return;
        }
        // The delayed call is made by name and takes no argument, so the target waits in this
        // field.
        m_regionNo = chapter;
        // Quick taps restart the delay, and only the last one leads to a switch.
        CancelCalls(nameof(AutoEnterChpater));
        Call(nameof(AutoEnterChpater), m_enterRegionTime);
    }

    /// <summary>A stop may have been tapped meanwhile.</summary>
    void AutoEnterChpater()
    {
        // The mode is checked again because it may have changed during the delay.
        if (ClientControl.Instance?.GameMode == GameMode.GAMEMODE_CAMPAIGN) m_infoProvider?.SwitchChapter(m_regionNo);
    }
}
