/*
 * Runs the management side of the alliance screen: the manage menu, the panels it opens, and the
 * question before disbanding. BindManaging connects the buttons once, when the screen is created;
 * the handlers then read m_infoProvider at the moment of the click, because it changes with each
 * opening and is null after Unbind. What the player may do comes from GetOwnManageMenuInfo and is
 * drawn by ShowRights. Choices made in the logo and country panels go back to the setting panel,
 * and a settings request is answered through HandleOnSettingRsp.
 */
namespace Quarnel;

public sealed partial class GameScreenAlliance
{
    public UIAllianceSettingPanel? settingPanel;
    public UIAllianceApplicationsPanel? applicationPanel;
    public UIAllianceManageMenu? manageMenu;
    public UIAllianceLogoSelectPopPanel? logoSelectPanel;
    public UIAllianceCountrySelectPopPanel? countrySelectPanel;
    public UIAllianceManageMemberPanel? manageMemberPanel;
    public Node? disbandNoticeRoot;
    public Button? btnDisbandConfirm, btnDisbandCancel;

    readonly AllianceLogoChoice m_logoChoice = new();

    public void HandleAllianceSettingReq(UIAllianceItemBaseInfo? info)
    {
        if (info is not null) m_infoProvider?.ModifySettingReq(info);
    }

    /// <param name="member">Null for all.</param>
    public void HandleSendAllianceMessage(UIAllianceMemberBaseInfo? member)
    {
        // The mail to all has no recipient id and goes to the group; a mail to one member carries
        // his id and name and is marked with k_mailPanel.
        if (member is null) GameUI.OpenMailEdit("", UIUtility.GetLocal("ALLIANCE/MAIL_TO_ALL"), toGroup: true, "alliance_manage_menu_message");
        else GameUI.OpenMailEdit(member.playerId, member.name, toGroup: false, k_mailPanel);
    }

    public void HandlePopSelectCountryPanel(string country)
    {
        // Both the provider, which has the list of countries, and the panel are needed; if either
        // is missing nothing opens.
        if (m_infoProvider is not { } provider || countrySelectPanel == null) return;
        countrySelectPanel.Show(true);
        countrySelectPanel.SetInfo(country, provider.GetCountryList());
    }

    public void HandleCountrySelect(string country) => settingPanel?.SetCountryInfo(country);

    public void HandlePopSelectLogoPanel(int logoIndex)
    {
        if (m_infoProvider is { } provider) m_logoChoice.Open(logoSelectPanel, logoIndex, provider.GetLogoList);
    }

    /// <summary>
    /// Passes the filter on to m_logoChoice, with GetLogoList as the source it can ask for the
    /// logos.
    /// </summary>
    public void HandleLogoTabChanged(string? filter)
    {
        if (m_infoProvider is { } provider) m_logoChoice.Turn(logoSelectPanel, filter, provider.GetLogoList);
    }

    public void HandleLogoSelect(int logoIndex) => settingPanel?.SetLogoIcon(logoIndex);

    void BindManaging()
    {
        mainView?.btnManage?.OnClick.Add(HandleMainViewBtnManageMenuClick);
        btnDisbandCancel?.OnClick.Add(() => disbandNoticeRoot.Show(false));
        btnDisbandConfirm?.OnClick.Add(() =>
        {
            // The question stays open unless Disband returns true, so the player can try again or
            // cancel.
            if (m_infoProvider?.Disband() == true) disbandNoticeRoot.Show(false);
        });
        // The buttons of the disband question are bound above this, so they work even without a
        // manage menu.
        if (manageMenu is not { } menu) return;
        menu.btnApplications?.OnClick.Add(HandleBtnApplicationsClick);
        menu.btnRecord?.OnClick.Add(() => m_infoProvider?.OpenAllianceTransactionRecordView());
        menu.btnSettings?.OnClick.Add(HandleBtnSettingsClick);
        menu.btnMembers?.OnClick.Add(HandleBtnMembersClick);
        menu.btnMail?.OnClick.Add(HandleBtnMailClick);
        menu.btnDisband?.OnClick.Add(HandleBtnDisbandClick);
        menu.btnLeave?.OnClick.Add(() => mainView?.HandleBtnLeaveClick());
    }

    /// <summary>
    /// OnDisabled calls this after it has noted whether the applications panel was open; called
    /// earlier, it would wipe out that answer.
    /// </summary>
    void HidePanels()
    {
        settingPanel.Show(false);
        applicationPanel.Show(false);
        manageMenu.Show(false);
        logoSelectPanel.Show(false);
        countrySelectPanel.Show(false);
        manageMemberPanel.Show(false);
        disbandNoticeRoot.Show(false);
    }

    void HandleMainViewBtnManageMenuClick()
    {
        if (m_infoProvider is not { } provider || manageMenu == null) return;
        manageMenu.Show(true);
        mainView?.manageNotice.Show(false);
        ShowRights();
        // The answer comes back through OnApplicationDataReady, which runs ShowRights again and so
        // updates the notice on the open menu. Only those with the right over members ask.
        if (provider.GetOwnManageMenuInfo()?.memebers == true) provider.ReqApplicationData();     // somebody may have come since the house was opened
    }

    /// <summary>
    /// Called when the menu opens, when the alliance data is drawn again and when applications
    /// arrive. Without a menu or rights it leaves everything as it stands.
    /// </summary>
    void ShowRights()
    {
        if (manageMenu == null || m_infoProvider?.GetOwnManageMenuInfo() is not { } rights) return;
        manageMenu.applicationNotice.Show(rights.applicationNotice);
        manageMenu.btnApplications?.Enabled = rights.applications;
        manageMenu.btnSettings?.Enabled = rights.settings;
        manageMenu.btnMembers?.Enabled = rights.memebers;
        manageMenu.btnMail?.Enabled = rights.groudMail;
        manageMenu.btnRecord?.Enabled = rights.record;
        manageMenu.btnDisband.Show(rights.disband);
        // Exactly one of the two buttons is offered: who may disband sees no way to leave, and who
        // may not sees only that.
        manageMenu.btnLeave.Show(!rights.disband);
        if (!rights.disband) disbandNoticeRoot.Show(false);      // he was the last one when he was asked
    }

    void HandleBtnApplicationsClick()
    {
        manageMenu?.CloseMenu();
        applicationPanel.Show(true);
        // The panel gets the provider itself, unlike the setting panel, which gets only the
        // alliance's info.
        applicationPanel?.SetContent(m_infoProvider);
    }

    void HandleBtnSettingsClick()
    {
        if (m_infoProvider is not { } provider) return;
        settingPanel.Show(true);
        settingPanel?.SetContent(provider.GetOwnAllianceInfo());
        manageMenu?.CloseMenu();
    }

    void HandleBtnMembersClick()
    {
        manageMenu?.CloseMenu();
        manageMemberPanel.Show(true);
        manageMemberPanel?.SetContent(m_infoProvider);
    }

    void HandleBtnMailClick()
    {
        manageMenu?.CloseMenu();
        // Null addresses the whole alliance.
        HandleSendAllianceMessage(null);
    }

    void HandleBtnDisbandClick()
    {
        manageMenu?.CloseMenu();
        disbandNoticeRoot.Show(true);
    }

    /// <summary>
    /// A refusal leaves the setting panel open with what was entered; success closes it and redraws
    /// the name, logo and notice from the provider.
    /// </summary>
    void HandleOnSettingRsp(bool isDone)
    {
        if (!isDone) return;
        settingPanel?.CloseSettingPanel();
        mainView?.SetBaseInfo();
    }
}
