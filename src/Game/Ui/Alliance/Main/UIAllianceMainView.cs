/*
 * Shows the player's alliance with its pages, its public details and its notice. The screen hands
 * over a provider through SetContent, which binds the war events and fills details, members and
 * buttons; SwitchView then shows one page and hides the rest. The handlers of the tabs check
 * configuration or provider, switch the view and give the page its data. A demand for the raids
 * that comes while the view is inactive waits in m_forceToRaid until OnEnabled. Disabling stops
 * the fire and, if the interface is still visible, closes the notice editor and the challenge.
 */
namespace Quarnel;

/// <summary>
/// The values serve as indexes into tabButtonOff, with Main at 0 and war at 3, so their order must
/// match that array.
/// </summary>
public enum AllianceMainViewType { Main, Guardians, Raids, war, blessing }

/// <summary>The player's alliance: its pages, what it shows of itself, and its members.</summary>
public sealed partial class UIAllianceMainView : Component
{
    const int LONGEST_NOTICE = 195;

    public UIAllianceNoticeView? allianceNoticeView;
    public Label? memberValue, countryStr, messageValue, allianceInfoValue, nameValue, otherInfoDesc, otherInfoTitle;
    public Picture? iconAlliance;
    public Button? btnManage, btnMain, btnShop, btnRaid, btnWar, btnGuardians, btnEditNotice, btnEditOk, btnEditCancel;
    public Node? blankNotice, manageNotice, allianceBaseInfoPanel, mainView, editNoticePanel, allianceNoticeUIRoot, otherInfo, updatingRoot;
    public TextInput? messageInput;
    public UIAllianceGuardianView? guardianView;
    public UIAllianceRaidView? raidView;
    public Node?[] tabButtonOff = [];

    IAllianceMemberInfoProvider? m_infoProvider;
    bool m_forceToRaid;

    /// <param name="fromTop">False: whoever reads the members goes on where he is.</param>
    public void SetContent(IAllianceMemberInfoProvider? infoProvider, bool fromTop = true)
    {
        // Must run before m_infoProvider is replaced, since it unsubscribes from the provider
        // stored there.
        UnbindWar();
        m_infoProvider = infoProvider;
        if (infoProvider is null) return;
        BindWar(infoProvider);
        // The provider is kept and bound even if its data is not there yet; the screen calls this
        // again on the next update, and the view is filled then.
        if (infoProvider.GetOwnAllianceInfo() is null || infoProvider.GetOwnManageMenuInfo() is null) return;
        SetBaseInfo();
        SetItems(fromTop);
        UpdateCommunityBtn();
        // A hidden panel is left alone, as it is filled when HandleAllianceLevelInfo opens it.
        if (contributePanel is { Node.ActiveInScene: true }) FillContributions();
    }

    public void SetBaseInfo()
    {
        if (m_infoProvider?.GetOwnAllianceInfo() is not { } alliance) return;
        AllianceScreens.ShowLogo(iconAlliance, alliance.iconIndex);
        memberValue.Write($"{alliance.memberNum}/{alliance.maxMemberNum}");
        countryStr.Write(UIUtility.GetCountryStr(alliance.country));
        messageValue.Write(alliance.allianceNotice);
        blankNotice.Show(string.IsNullOrEmpty(alliance.allianceNotice));
        messageInput?.CharacterLimit = LONGEST_NOTICE;
        var isWriting = editNoticePanel is { Active: true };
        // An update that arrives while the player is writing must not replace his text. With the
        // editor closed, the field takes the current notice, so the next edit starts from it.
        if (!isWriting) messageInput?.Value = alliance.allianceNotice ?? "";
        nameValue.Write(alliance.nameValue);
        allianceInfoValue.Write(alliance.declaration);
        // The right to change settings also decides who may edit the notice.
        btnEditNotice.Show(m_infoProvider.GetOwnManageMenuInfo()?.settings == true);
    }

    public void UpdateManageNotice() => manageNotice.Show(m_infoProvider?.GetOwnManageMenuInfo()?.applicationNotice == true);

    public void SwitchView(AllianceMainViewType viewType)
    {
        // Any change of page uses up a waiting demand for the raids; otherwise the view would jump
        // there again the next time it is enabled.
        m_forceToRaid = false;
        var isMain = viewType == AllianceMainViewType.Main;
        var isWar = viewType == AllianceMainViewType.war;
        SwitchTabButton(viewType);
        if (isMain)
        {
            allianceNoticeView.Show(true);
            // Notice view and contributions share one place, so turning to the main page always
            // brings back the notice.
            contributePanel.Show(false);
        }
        mainView.Show(isMain);
        // Inactive parents are searched too, because the first page is chosen while the screen
        // opens and its node may not be active yet.
        if (isMain) Node.GetUp<GameScreenAlliance>(inactiveToo: true)?.HandleRankViewForceHide();
        raidView.Show(viewType == AllianceMainViewType.Raids);
        // The detail panels are closed on every change of page, so the raids begin at their
        // overview when they are opened again.
        raidView?.HideRaidDetailAndUnlockPanel();
        warView.Show(isWar);
        warView?.HideAllRoot();
        warRankView.Show(isWar);
        // Comes after warRankView is shown, because ShowWarRanks drops an answer while that view
        // is hidden.
        if (isWar) AskForWarRanks();
        guardianView.Show(viewType == AllianceMainViewType.Guardians);
        ShowAllianceBaseInfo(viewType != AllianceMainViewType.blessing);
        ShowAllianceNoticeUI(isMain);
        UpdateOtherInfo(viewType);
    }

    /// <summary>Now, or when the view appears.</summary>
    public void ForceToShowRaid(IAllianceMemberInfoProvider infoProvider)
    {
        m_infoProvider = infoProvider;
        // An inactive view only remembers the demand and OnEnabled carries it out; an active one
        // turns to the raids at once. The provider is stored before, as HandleBtnRaidClick needs
        // it.
        m_forceToRaid = !Node.ActiveInScene;
        if (!m_forceToRaid) HandleBtnRaidClick();
    }

    public void HandleBtnLeaveClick() => m_infoProvider?.Leave();

    /// <summary>Also asked for by the page of the raids, whose chapters need the room.</summary>
    public void ShowAllianceBaseInfo(bool enable) => allianceBaseInfoPanel.Show(enable);

    /// <summary>
    /// Also listens to OnClickChallenge of the member's menu: true covers the view while the
    /// opponent is fetched, false uncovers it after an error.
    /// </summary>
    public void HandleShowUpdateMask(bool enable) => updatingRoot.Show(enable);

    protected override void OnCreated()
    {
        btnGuardians?.OnClick.Add(HandleBtnGuardiansClick);
        btnShop?.OnClick.Add(static () => StoreMgr.Instance.OpenStore(StoreMgr.ALLIANCE_STORE_NAM, "screen_alliance_btn_shop"));
        btnWar?.OnClick.Add(HandleBtnWarClick);
        btnRaid?.OnClick.Add(HandleBtnRaidClick);
        btnMain?.OnClick.Add(HandleBtnMainClick);
        btnEditNotice?.OnClick.Add(() => editNoticePanel.Show(true));
        btnEditCancel?.OnClick.Add(() => editNoticePanel.Show(false));
        btnEditOk?.OnClick.Add(SetAllianceNotice);
        messageInput?.Validate = CharacterValidator.OnInputValidateCommon;
        btnCommunity?.OnClick.Add(HandleBtnCommunity);
        BindChallenge();
    }

    protected override void OnEnabled()
    {
        AllianceMessage.onAllianceCommunityChange += UpdateCommunityBtn;
        UpdateCommunityBtn();
        // Takes down a mask that was still up when the view was last disabled.
        EndWait();
        if (m_forceToRaid) HandleBtnRaidClick();
    }

    protected override void OnDisabled()
    {
        // Stands before the visibility check, so the fire goes out in either case; OnFrame lights
        // it again if the war goes on.
        StopFire();
        AllianceMessage.onAllianceCommunityChange -= UpdateCommunityBtn;
        // If only the whole interface was hidden, the editor and the challenge stay open for the
        // return.
        if (!GameUI.IsVisible) return;
        editNoticePanel.Show(false);
        EndChallenge();
    }

    void EndWait() => HandleShowUpdateMask(false);

    void SwitchTabButton(AllianceMainViewType viewType)
    {
        // An index beyond the array changes no tab: with four nodes, blessing, which is 4, leaves
        // the marks as they are.
        if (tabButtonOff.Length <= (int)viewType) return;
        // Each node is a tab's unselected look, so for war the nodes 0 to 2 are shown and node 3
        // is hidden.
        foreach (var (index, off) in tabButtonOff.Index()) off.Show(index != (int)viewType);
    }

    void ShowAllianceNoticeUI(bool isShown)
    {
        allianceNoticeUIRoot.Show(isShown);
        if (isShown) UpdateManageNotice();
    }

    void UpdateOtherInfo(AllianceMainViewType viewType)
    {
        otherInfo.Show(viewType is not (AllianceMainViewType.Main or AllianceMainViewType.war));
        var (title, text) = viewType switch
        {
            AllianceMainViewType.Raids => ("ALLIANCE/ALLIANCE_RAID_TITLE", "ALLIANCE_RAID_DESC"),
            AllianceMainViewType.Guardians => ("ALLIANCE/ALLIANCE_GUARDIAN_TITLE", "ALLIANCE_GUARDIAN_DESC"),
            _ => ("", ""),
        };
        // The main and war pages hide this panel, and their empty title ends the method before any
        // text is looked up.
        if (title == "") return;
        otherInfoTitle.Write(UIUtility.GetLocal(title));
        otherInfoDesc.Write(UIUtility.GetLocal(text));
    }

    void HandleBtnMainClick()
    {
        // Without a provider the page has nothing to show, so the click is ignored.
        if (m_infoProvider is not null) SwitchView(AllianceMainViewType.Main);
    }

    void HandleBtnGuardiansClick()
    {
        if (m_infoProvider is not { } provider) return;
        SwitchView(AllianceMainViewType.Guardians);
        // The page is shown first and then given its content.
        guardianView?.SeContent(provider.guardInfoProvider);
    }

    void HandleBtnRaidClick()
    {
        // Without the setting the player only gets a message and the present page stays. This also
        // holds for a demand through ForceToShowRaid.
        if (!GameCore.Configuration.GetBool("AllianceCampaignEnable", false))
        {
            GameUI.Message(UIUtility.GetLocal("MESSAGE/COMING_SOON"), GameUI.MessageType.Success);
            return;
        }
        if (m_infoProvider is not { } provider) return;
        SwitchView(AllianceMainViewType.Raids);
        // Must follow SwitchView, which hides the raid details, so that the fresh info is applied
        // last.
        raidView?.SetInfo(provider.allianceRaidInfoProvider);
    }

    void SetAllianceNotice()
    {
        if (m_infoProvider?.GetOwnAllianceInfo() is { } alliance && messageInput is not null)
        {
            // Markup is stripped from what the player typed before it is stored in the alliance's
            // info, and that whole info goes out as a settings request.
            alliance.allianceNotice = Markup.Strip(messageInput.Value);
            Node.GetUp<GameScreenAlliance>()?.HandleAllianceSettingReq(alliance);
        }
        // The editor closes without waiting for the answer; when that reports success, the screen
        // calls SetBaseInfo and the notice is drawn again.
        editNoticePanel.Show(false);
    }
}
