/*
 * Lists the places of the war by holder and tier, below the names and points of both houses.
 * OnOpen subscribes to AllianceWarMgr and asks for the details, and OnWarInfoUpdate then lets
 * SetContent fill the head and set both tab bars. The list itself is built in
 * SetAllianceWarNodeList, which is reached only through OnTabFilterChanged. The filters live in
 * m_allainceType and m_nodeTier, and UpdateItem draws each row from m_nodeList.
 */
namespace Quarnel;

/// <summary>All places of the war as a list, by who holds them and by their tier.</summary>
public sealed class GameScreenAllianceWarNodeOverView : Component, IGameScreen<IAllianceWarNodeOverViewInfo>, IWarBuffHost, ITabListener
{
    const int DEFAULT_TIER = 3, DEFAULT_BOUNTY_LEVEL = 10;

    /// <summary>
    /// The values are also the tab indexes of allianceTab, so Own must stay 0, Opponent 1 and
    /// Nobody 2.
    /// </summary>
    enum Owner { Own, Opponent, Nobody }

    public Label? ownAlliancePoint, oppAlliancePoint, ownAllianceName, oppAllianceName, noneLabel;
    public Button? btnBack;
    public UIWrapListHelper? wrapList;
    public Node? updateRoot;
    public Picture[] ownIconList = [], oppIconList = [], ownFrameList = [], oppFrameList = [];
    public TabManager? nodeTierTab, allianceTab;

    /// <summary>
    /// OnDisabled does not reset the filters, so this screen object opens again with the last
    /// choice.
    /// </summary>
    int m_nodeTier = DEFAULT_TIER;
    Owner m_allainceType = Owner.Opponent;
    IAllianceWarNodeOverViewInfo? m_infoProvider;
    List<UIAllianceWarNodeOverViewInfo> m_nodeList = [];

    public string Context { get; set; } = "";

    public void OnOpen(IAllianceWarNodeOverViewInfo provider)
    {
        // Removing a handler that is not there does nothing, so this is fit for the first opening
        // too and keeps later ones from subscribing twice.
        Unsubscribe();
        m_infoProvider = provider;
        updateRoot.Show(true);
        AllianceWarMgr.Instance.OnWarInfoUpdate += OnWarInfoUpdate;
        // The answer only ends the waiting, whatever it says; the content comes with
        // OnWarInfoUpdate.
        AllianceMessage.SendAllianceWarDetailReq(_ => EndWaiting());
    }

    public void OnTabFilterChanged(string filter)
    {
        // The old pair is kept to tell a real change from a tab that was merely set again.
        var (owner, tier) = (m_allainceType, m_nodeTier);
        switch (filter)
        {
            case "own": m_allainceType = Owner.Own; break;
            case "opp": m_allainceType = Owner.Opponent; break;
            case "neu": m_allainceType = Owner.Nobody; break;
            // "tier4" gives '4' - '0' = 4, while "tier6" and "tier10" match nothing and leave both
            // filters alone.
            case ['t', 'i', 'e', 'r', >= '1' and <= '5' and var number]: m_nodeTier = number - '0'; break;
        }
        SetAllianceWarNodeList(isNew: owner != m_allainceType || tier != m_nodeTier);
    }

    public void OnBuffItemPress(UIAllianceWarNodeBuffInfoItem? item)
    {
        if (item is null) return;
        var place = UIUtility.PlaceOnCanvas(item.Node);
        if (!item.bounty)
        {
            item.SetBuffLevel(AllianceWarMgr.Instance.ShowNodeBuffTips(item.m_nodeId, item.precalBuffTime, place));
            return;
        }
        var level = GameCore.Configuration.GetInt("AllianceWarBountyBuffLevel", DEFAULT_BOUNTY_LEVEL);
        GameUI.Common?.ShowResTips(place, new() { desc = UIUtility.Format(UIUtility.GetLocal("ALLIANCEWAR/BOUNTY_INFO"), level), needLoc = false });
    }

    public void OnBuffItemRelease() => GameUI.Common?.HideToolTips(null);

    protected override void OnCreated() => btnBack?.OnClick.Add(static () => ClientContext.Instance.SwitchOut(ContextNodeType.None));

    protected override void OnDisabled()
    {
        // While the interface is hidden, the provider and the subscription are kept.
        if (!GameUI.IsVisible || GameCore.IsQuiting) return;
        m_infoProvider = null;
        Unsubscribe();
    }

    void Unsubscribe() => AllianceWarMgr.Instance.OnWarInfoUpdate -= OnWarInfoUpdate;

    void EndWaiting() => updateRoot.Show(false);

    void OnWarInfoUpdate()
    {
        EndWaiting();
        SetContent();
    }

    void SetContent()
    {
        // All three must be there before anything is drawn, so the head never shows one house
        // without the other.
        if (m_infoProvider is not { } provider || provider.GetOwnAllianceInfo() is not { } own || provider.GetOppAllianceInfo() is not { } opponent) return;
        ShowLogos(own, ownIconList, ownFrameList);
        ShowLogos(opponent, oppIconList, oppFrameList);
        ownAlliancePoint.Write(PointsOf(provider.GetOwnTotalRealmPoint(), provider.GetOwnTotalGen()));
        oppAlliancePoint.Write(PointsOf(provider.GetOppTotalRealmPoint(), provider.GetOppTotalGen()));
        ownAllianceName.Write(own.name ?? "");
        oppAllianceName.Write(opponent.name ?? "");
        // Set silently, because the tier tab on the next line sends its message; with both
        // sending, the list would be built twice.
        allianceTab?.SwitchToTab((int)m_allainceType, sendMessage: false);
        // Tiers count from 1 and tabs from 0, so tier 3 is tab 2.
        nodeTierTab?.SwitchToTab(m_nodeTier - 1, sendMessage: true);
    }

    static string PointsOf(int points, int perMinute) => UIUtility.Format("[FFFF00FF]{0} [FFFFFFFF]+{1}", points, perMinute);

    static void ShowLogos(AllianceWarAlliance alliance, Picture[] icons, Picture[] frames)
    {
        foreach (var icon in icons) UIUtility.SetImage(icon, UIUtility.GetAllianceIcon(alliance.logo)?.icon, "missing_texture");
        // A house without a known frame leaves the frame pictures as they are, whereas a missing
        // logo gets a substitute texture.
        if (UIUtility.GetAllianceIcon(alliance.frameLogo) is not { } frameLogo) return;
        foreach (var frame in frames) UIUtility.SetImage(frame, frameLogo.icon);
    }

    void SetAllianceWarNodeList(bool isNew)
    {
        if (m_infoProvider is not { } provider) return;
        var holder = m_allainceType switch
        {
            Owner.Own => provider.GetOwnAllianceInfo(),
            Owner.Opponent => provider.GetOppAllianceInfo(),
            _ => null,
        };
        // Nobody has no holder, so the provider is asked with the id 0; a house that is not known
        // yet gives 0 as well.
        m_nodeList = provider.GetAllianceWarNodeList(holder?.allianceId ?? 0, m_nodeTier);
        noneLabel.Show(m_nodeList.Count == 0);
        if (wrapList is not { } list) return;
        // Set before the refresh, so that rows drawn by it already go through UpdateItem.
        list.OnRenderEvent = UpdateItem;
        // The flag is also true when only the number of rows differs, as when 12 places become 11
        // under the same filter.
        list.RefreshCount(m_nodeList.Count, isNew || m_nodeList.Count != list.ContentCount);
    }

    void UpdateItem(Node row, int index)
    {
        // A row index past the end of the list is passed over, since the list may have become
        // shorter than what the rows were drawn for.
        if (index < m_nodeList.Count) row.Get<UIAllianceWarNodeOverViewInfoItem>()?.SetContent(m_nodeList[index]);
    }
}
