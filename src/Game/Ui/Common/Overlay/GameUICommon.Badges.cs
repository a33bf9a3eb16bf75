/*
 * Keeps the red marks, the event button and the bonus strips in step with the managers that know
 * the player's state. Each method asks those managers afresh and shows or hides its nodes; only
 * the time of the next notification update is stored. A change in the managers therefore shows
 * only after the matching method has run again. Methods that may change which icons are seen also
 * lay out iconGrid.
 */
namespace Quarnel;

/// <summary>Red marks on the buttons, and the strips of bonuses and offers.</summary>
public sealed partial class GameUICommon
{
    const float UPDATE_NOTIFICATION_INTERVAL = 3;

    public Node? notificationMail, notificationQuest, notificationMenu, notificationDaily, notificationQuestionnaire, notificationTv;
    public UICommonBuffPanel? commonBuffPanel, commonPromotionPanelWithEvent, commonPromotionPanelWithoutEvent;
    public Node? dailyBuffIcon, dailyBuffPromptIcon, eventNotif;

    float m_updateNotificationTime;

    /// <summary>Whether any of the running events concerns the player.</summary>
    public bool ShowEventBtn
    {
        get
        {
            foreach (var name in PlayerMgr.Instance.SyntheticEventData.Keys)
                if (ResSyntheticalEventMgr.GetSyntheticalInfo(name) is { IsOn: true }) return true;
            return false;
        }
    }

    public void UpdateNotification()
    {
        // UpdateQuestNotification sets the quest mark itself and returns the same answer for use
        // in the menu's mark.
        var (hasQuest, hasMail) = (UpdateQuestNotification(), MailMgr.Instance.GetMailNotice());
        notificationMail.Show(hasMail);
        notificationDaily.Show(PlayerSnapshot.CanClaimDailyReward());
        // Stands for the quest and mail marks while the menu is closed; the daily reward and the
        // questionnaire do not count here.
        notificationMenu.Show(!m_isTopRightMenuActive && (hasQuest || hasMail));
        notificationQuestionnaire.Show(QuestionnaireMgr.Instance.HasNoficiation);
        m_updateNotificationTime = QUtility.realtimeSinceStartup + UPDATE_NOTIFICATION_INTERVAL;
    }

    public bool UpdateQuestNotification()
    {
        var hasNotice = QuestMgr.Instance.GetCommonNotice();
        notificationQuest.Show(hasNotice);
        return hasNotice;
    }

    public void HandleSetEventFX()
    {
        if (eventBtn == null) return;
        // With an empty setting the button and its mark stay as they are, and only the grid is
        // laid out.
        if (GameCore.Configuration.Get("ShowEventButton", "") != "")
        {
            var isOffered = ShowEventBtn;       // before the login there is no table to ask for news either
            eventBtn.Show(isOffered);
            // Chat or an open dialog holds back the mark but not the button.
            eventNotif.Show(isOffered && GameDialogSyntheticalEvent.NotifActive() && !ChatPanelActive && !GameUI.IsAnyDialogOpened);
        }
        iconGrid.OrNone()?.Reposition();
    }

    public void SetCommonBuff(IUICommonBuffInfoProvider? provider) => commonBuffPanel.OrNone()?.SetContent(provider);

    /// <summary>The strip has another place while there is an event's button.</summary>
    public void SetCommonPromotion(IUICommonPromotionInfoProvider? provider)
    {
        var hasEvent = ShowEventBtn;
        Fill(commonPromotionPanelWithEvent, hasEvent);
        // The two conditions are opposites, so one strip at most is seen; the hidden one gets no
        // new content.
        Fill(commonPromotionPanelWithoutEvent, !hasEvent);

        void Fill(UICommonBuffPanel? strip, bool isUsed)
        {
            strip.Show(isUsed);
            if (isUsed) strip.OrNone()?.SetContent(provider);
        }
    }

    /// <summary>The button while the bonus can be had, its icon while it runs.</summary>
    public void HandleDailyBuffChange()
    {
        var config = GameCore.Configuration;
        var isUnlocked = CampaignMgr.IsCampaignFinished(config.Get("DailyBuffUnlock", ""), checkStar: false);
        var (isEnabled, remaining) = (config.GetBool("DailyBuffEnable", false), DailyBuffMgr.GetRemainingTime());
        var isRunning = isEnabled && remaining > 0;
        // Compared before Show changes the icon. A missing icon gives null, which differs from
        // both true and false and so counts as a change.
        var hasChanged = dailyBuffIcon.OrNone()?.Active != isRunning;
        // With the bonus enabled and unlocked, 0 remaining shows the button and 30 shows the icon
        // instead; disabled, neither is seen.
        btnDailyBuff.Show(isUnlocked && isEnabled && remaining == 0);
        dailyBuffIcon.Show(isRunning);
        if (hasChanged) iconGrid.OrNone()?.Reposition();
    }
}
