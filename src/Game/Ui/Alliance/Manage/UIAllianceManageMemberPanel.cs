/*
 * Lists the members and keeps the list in step with a provider. SetContent binds it, takes the
 * counts and fills all rows; after that HandleMemberUpdate changes single rows without a refill. A
 * tap on a row opens manageMenu with the rights the provider gives, and the menu's buttons send
 * their actions back through the provider.
 */
namespace Quarnel;

/// <summary>The members, for those who lead the alliance. It follows whoever comes, goes or rises meanwhile.</summary>
public sealed class UIAllianceManageMemberPanel : Component
{
    public Grid? memberRoot;
    public ScrollView? scrollView;
    public Template? memberItemPrefab;
    public Button? btnClose;
    public Label? memberCount;
    public UIAllianceMemberMenu? manageMenu;

    /// <summary>
    /// Taken from the alliance at SetContent, then counted on here as rows come and go.
    /// </summary>
    int m_memberCountValue, m_memberCountMax;
    IAllianceMemberInfoProvider? m_infoProvider;

    public void SetContent(IAllianceMemberInfoProvider? infoProvider)
    {
        Unbind();
        m_infoProvider = infoProvider;
        if (infoProvider is null) return;
        infoProvider.OnAllianceMemberUpdate += HandleMemberUpdate;
        if (infoProvider.GetOwnAllianceInfo() is { } alliance)
        {
            m_memberCountValue = alliance.memberNum;
            m_memberCountMax = alliance.maxMemberNum;
        }
        ShowCount();
        RowList.Fill<UIAllianceManageMemberItem, UIAllianceMemberItemInfo>(memberRoot, memberItemPrefab, infoProvider.GetAllMembers(), Fill, scrollView);
    }

    /// <summary>
    /// Also refreshes an open menu after an update, since the rights are asked of the provider anew
    /// each time.
    /// </summary>
    public void HandleMemberItemClick(string playerId)
    {
        if (playerId == "" || m_infoProvider is not { } provider) return;
        manageMenu.Show(true);
        manageMenu?.SetContent(provider.GetMemberMenuInfo(playerId));
    }

    protected override void OnCreated()
    {
        btnClose?.OnClick.Add(HandleBtnCloseClick);
        if (manageMenu is not { } menu) return;
        // The handlers read playerId at the click, not here, so they act on the member then shown.
        // Without a provider the result is null and the menu stays open.
        menu.btnPromote?.OnClick.Add(() => CloseAfter(m_infoProvider?.PromoteMember(menu.playerId)));
        menu.btnDemote?.OnClick.Add(() => CloseAfter(m_infoProvider?.DemoteMember(menu.playerId)));
        menu.btnKick?.OnClick.Add(() => CloseAfter(m_infoProvider?.KickMember(menu.playerId)));
        menu.btnPassLeader?.OnClick.Add(() => CloseAfter(m_infoProvider?.PassLeader(menu.playerId)));
        menu.btnMessage?.OnClick.Add(HandleMenuMessage);
    }

    protected override void OnDisabled()
    {
        // Hiding the whole UI keeps the subscription; closing the panel alone ends it.
        if (GameUI.IsVisible) Unbind();
    }

    static bool Fill(UIAllianceManageMemberItem row, UIAllianceMemberItemInfo member) => row.SetContent(member);

    void Unbind()
    {
        m_infoProvider?.OnAllianceMemberUpdate -= HandleMemberUpdate;
        m_infoProvider = null;
    }

    void ShowCount() => memberCount.Write($"{m_memberCountValue}/{m_memberCountMax}");

    /// <summary>
    /// Searches the rows themselves, so rows added or destroyed need no separate index. Gives null
    /// when the player has no row.
    /// </summary>
    UIAllianceManageMemberItem? RowOf(string playerId) =>
        memberRoot?.Node.GetAllDown<UIAllianceManageMemberItem>().Find(row => row.playerId == playerId);

    void HandleMemberUpdate(UIAllianceMemberOperateType what, UIAllianceMemberItemInfo member)
    {
        // Updates are dropped while the panel is out of sight; the next SetContent fills the list
        // afresh.
        if (!Node.ActiveInScene || memberRoot == null) return;
        switch (what)
        {
            // The count moves only together with a row: without a prefab the case isn't taken and
            // the number stays.
            case UIAllianceMemberOperateType.Add when memberItemPrefab is not null:
                memberItemPrefab.Make<UIAllianceManageMemberItem>(memberRoot.Node).SetContent(member);
                m_memberCountValue++;
                break;
            case UIAllianceMemberOperateType.Update:
                RowOf(member.playerId)?.SetContent(member);
                break;
            // A member without a row is passed over, so a second notice of the same departure
            // doesn't count twice: 20/30 becomes 19/30 once.
            case UIAllianceMemberOperateType.Remove when RowOf(member.playerId) is { } row:
                // Removed at once, so the row is already gone when the grid is laid out again.
                Node.DestroyNow(row.Node);
                m_memberCountValue--;
                break;
        }
        memberRoot.RepositionNow = true;
        ShowCount();
        // A closed menu has an empty playerId and a missing one gives null, so neither matches and
        // a closed menu isn't opened by an update. Past this line manageMenu can't be null.
        if (manageMenu?.playerId != member.playerId) return;
        if (what == UIAllianceMemberOperateType.Remove) manageMenu.CloseMenu();
        else HandleMemberItemClick(member.playerId);        // he or the player may have risen
    }

    /// <summary>A refused action leaves the menu open.</summary>
    void CloseAfter(bool? isSent)
    {
        if (isSent == true) manageMenu?.CloseMenu();
    }

    void HandleMenuMessage()
    {
        if (manageMenu is not { } menu) return;
        // The message goes first, because closing the menu clears its memberInfo.
        Node.GetUp<GameScreenAlliance>()?.HandleSendAllianceMessage(menu.memberInfo);
        menu.CloseMenu();
    }

    void HandleBtnCloseClick()
    {
        Node.GetUp<GameScreenAlliance>()?.ShowMainView();
        Node.Active = false;
    }
}
