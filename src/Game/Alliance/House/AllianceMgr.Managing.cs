/*
 * Covers what leaders and officers do: the menus they may see, applications, settings and
 * recruiting. The menus are worked out afresh from the position of the player's own member entry.
 * Decisions and settings go out as requests, and the stored data change when the reply handlers
 * call ReplaceApplications, RemoveApplication or ApplySettings. The list of applications and the
 * count on the alliance must agree, which TellApplications sees to before it raises its event.
 */
namespace Quarnel;

public sealed partial class AllianceMgr
{
    const string KEY_RECRUIT_TIME_NOTICE = "LastRecruitTime";

    public event Action? OnApplicationDataReady;

    /// <summary>The new settings stand.</summary>
    public event Action<bool>? OnSettingRsp;

    bool HasApplications => m_alliance is { applications: > 0 };

    /// <summary>Null for one who is in no alliance, or whose alliance is not known yet.</summary>
    public UIAllianceOwnManageMenuInfo? GetOwnManageMenuInfo()
    {
        if (OwnMember is not { } own) return null;
        var isLeader = own.position == AlliancePosition.AlliancePosLeader;
        // Officers share the leader's menu except for settings and disbanding.
        var leads = isLeader || own.position == AlliancePosition.AlliancePosOfficer;
        // A leader can disband only when he is the last member, so the others must have left or
        // been removed first. The record entry also needs its configuration switch, which is off
        // by default.
        return new()
        {
            showDeclareWar = leads, applications = leads && HasApplications, applicationNotice = leads && HasApplications, settings = isLeader,
            memebers = leads, groudMail = leads, disband = isLeader && GetMemberCount() == 1,
            record = leads && GameCore.Configuration.GetBool("AllianceRecordEnable", false),
        };
    }

    /// <summary>What the player may do to a member. Null when either is none.</summary>
    public UIAllianceManageMemberMenuInfo? GetMemberMenuInfo(string playerId)
    {
        if (OwnMember is not { } own || GetMember(playerId) is not { } member) return null;
        var menu = new UIAllianceManageMemberMenuInfo();
        FillMemberBaseInfo(menu, member);
        // On his own row the player gets the basic data and no actions.
        if (member == own) return menu;
        var isPlain = member.position == AlliancePosition.AlliancePosMember;
        switch (own.position)
        {
            // A leader may act on anyone else. A plain member can be promoted but not demoted, an
            // officer demoted but not promoted.
            case AlliancePosition.AlliancePosLeader:
                menu.kickable = menu.messageable = menu.passleader = true;
                menu.promoteable = isPlain;
                menu.demoteable = !isPlain;
                break;
            // An officer can remove plain members, but neither the leader nor other officers. A
            // plain member matches no case and keeps a menu without actions.
            case AlliancePosition.AlliancePosOfficer:
                menu.kickable = isPlain;
                break;
        }
        return menu;
    }

    public void ReqApplicationData(Action<ErrorCode>? answered = null) => AllianceMessage.SendAllianceApplicationsReq(answered);

    public IReadOnlyCollection<UIAllianceMemberBaseInfo> GetApplicationList() => (m_applicationList ?? []).ConvertAll(static application => new UIAllianceMemberBaseInfo
    {
        icon = application.portrait, level = application.level, name = application.name, playerId = application.userId, rating = application.teampower,
        type = UIAllianceMemberType.Application, frameIcon = application.portraitFrame,
    });

    public void ApplicationOn(string playerId, Action<ErrorCode>? answered = null) => DecideApplication(playerId, accepted: true, answered);

    public void ApplicationOff(string playerId, Action<ErrorCode>? answered = null) => DecideApplication(playerId, accepted: false, answered);

    public bool ModifySettingReq(UIAllianceItemBaseInfo info)
    {
        // Sends all settings, changed or not. The stored ones stay as they are until ApplySettings
        // gets the reply.
        AllianceMessage.SendAllianceChangeSettingReq(info.allianceType, info.iconIndex, info.country, info.requireLevel, info.declaration, info.allianceNotice);
        return true;
    }

    /// <summary>A closed house has nothing to say to those who look for one.</summary>
    public void RecruitAllies()
    {
        if (m_alliance is { type: AllianceType.AT_CLOSE })
        {
            GameUI.MessageBoxTop(UIUtility.GetLocal("INVITE/ALLIANCE_TYPE_CLOSE_CONTENT"), UIUtility.GetLocal("INVITE/ALLIANCE_TYPE_CLOSE_TITLE"), UIUtility.GetLocal("CONFIRM"));
            return;
        }
        var interval = GameCore.Configuration.GetInt("RecruitIntervalTime", 300);
        // The user id is part of the key, so accounts on the same device wait separately. This
        // method reads the time and does not set it.
        var last = Settings.Int(PlayerMgr.GetLocalPlayer()!.m_userId + KEY_RECRUIT_TIME_NOTICE);
        var wait = QUtility.SecondsLeft(last, interval);
        // With no wait left the dialog opens. Otherwise a message tells the remaining time.
        if (wait <= 0)
        {
            GameUI.OpenDialog("RecruitNewAllies");
            return;
        }
        GameUI.MessageBoxTop(UIUtility.Format(UIUtility.GetLocal("ALLIANCE/ALREADY_RECRUIT_CONTENT"), QUtility.GetFriendlyTimeString(wait)),
            UIUtility.GetLocal("ALLIANCE/ALREADY_RECRUIT_TITLE"), UIUtility.GetLocal("CONFIRM"));
    }

    public void ReplaceApplications(List<AllianceApplicationInfo> applications)
    {
        m_applicationList = applications;
        TellApplications();
    }

    public void RemoveApplication(string userId)
    {
        // Without a list there is nothing to remove, and TellApplications needs one to count.
        if (m_applicationList is null) return;
        var index = m_applicationList.FindIndex(application => application.userId == userId);
        if (index >= 0) m_applicationList.RemoveAt(index);
        // Told even when the id was not found, so the count is matched to the list again and
        // waiting screens refresh.
        TellApplications();
    }

    /// <summary>Only what the reply names has changed.</summary>
    public void ApplySettings(MsgAllianceChangeSettingRsp changed)
    {
        // The logo is kept in the player's own data and comes before the null check, so it is
        // updated even when the house's details are not loaded.
        if (changed.logoSpecified) PlayerMgr.GetLocalPlayer()!.allianceLogo = changed.logo;
        if (m_alliance is null) return;
        if (changed.countrySpecified) m_alliance.country = changed.country;
        if (changed.levelReqSpecified) m_alliance.levelReq = changed.levelReq;
        if (changed.ratingReqSpecified) m_alliance.ratingReq = changed.ratingReq;
        if (changed.declarationSpecified) m_alliance.declaration = changed.declaration;
        if (changed.noticeSpecified) m_alliance.notice = changed.notice;
        if (changed.typeSpecified) m_alliance.type = changed.type;
        OnSettingRsp?.Invoke(true);
    }

    /// <summary>The alliance's own count is kept in step: it is what the next detail renews.</summary>
    void TellApplications()
    {
        // Callers must have set the list. The count is written before the event, so that a
        // listener asking for the menu finds the applications flag up to date.
        m_alliance?.applications = m_applicationList!.Count;
        OnApplicationDataReady?.Invoke();
    }

    void DecideApplication(string playerId, bool accepted, Action<ErrorCode>? answered)
    {
        // An applicant who is not in the list causes no request, and then answered is not called
        // either. A caller must not wait for it without end.
        if (m_applicationList?.Exists(application => application.userId == playerId) == true)
            AllianceMessage.SendAllianceApplicationOpReq(playerId, accepted, answered);
    }
}
