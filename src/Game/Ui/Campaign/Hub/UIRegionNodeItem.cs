namespace Quarnel;

/// <summary>A stop on a page: locked, ready or won, with what its first victory brings above all floating over it.</summary>
public sealed class UIRegionNodeItem : Component
{
    const int ALL_STARS = 3, SHORT = 10;

    public Button btnLocked = null!, btnReady = null!, btnComplete = null!;
    public Node readyTapEffect = null!, completeSpr = null!, giftSide = null!, m_hudAnchor = null!;
    public Label tierLabel = null!, labelName = null!;
    public Label? labelNumber;
    public Node[] stars = [];

    UIRegionNodeInfo? m_node;
    UICampaignHUD? m_hud;
    string m_giftOf = "";       // the loot table that the HUD shows

    string ButtonName => "RegionNode" + m_node?.nodeId;

    /// <param name="giftAngle">Where its gift floats: above it at 0 degrees, to the left at 90.</param>
    public void SetContent(UIRegionNodeInfo nodeInfo, float giftAngle)
    {
        m_node = nodeInfo;
        Node.Name = nodeInfo.nodeId;
        GameButton.ScriptSetup(Node, ButtonName);
        var stop = CampaignMgr.GetResCampaignInfo(nodeInfo.nodeId);
        labelName.Text = stop is null ? "" : InTwoLines(UIUtility.GetLocal(stop.DisplayName));
        labelNumber.Write(stop?.numstr ?? "");
        SetState(nodeInfo);
        CreateTier(nodeInfo);
        SetHUDContent(nodeInfo);
        var turn = new Vector3(0, 0, giftAngle);
        giftSide.LocalAngles = turn;
        m_hud?.rewardRoot.Node.LocalAngles = -turn;
    }

    protected override void OnCreated()
    {
        btnLocked.OnClick.Add(HandleBtnNodeClick);
        btnReady.OnClick.Add(HandleBtnNodeClick);
        btnComplete.OnClick.Add(HandleBtnNodeClick);
    }

    /// <summary>Its neighbours are near, so a long name is broken at the blank nearest to its middle.</summary>
    static string InTwoLines(string name)
    {
        if (name.Length <= SHORT) return name;
        var blanks = Enumerable.Range(0, name.Length).Where(i => name[i] == ' ').ToList();
        if (blanks.Count == 0) return name;
        var middle = blanks.MinBy(i => Math.Abs(i - name.Length / 2));
        return name[..middle] + "\n" + name[(middle + 1)..];
    }

    /// <summary>The first loot of the tier, while it is still to be won.</summary>
    static string FindGift(UIRegionNodeInfo node) =>
        CampaignMgr.GetResCampaignTierInfo(node.nodeId, node.lastTier) is { } tier ? CampaignMgr.FirstLoot(tier) : "";

    void SetState(UIRegionNodeInfo node)
    {
        btnLocked.Show(node.IsLocked);
        btnReady.Show(node.IsReady);
        btnComplete.Show(node.IsComplete);
        for (var i = 0; i < stars.Length; i++) stars[i].Active = i < node.starLevel;
        readyTapEffect.Active = node.IsReady;
        if (node.IsReady) readyTapEffect.GetOrAdd<GameBasicUI>().ScriptAwake("RegionNodeTapEffect");
    }

    void CreateTier(UIRegionNodeInfo node)
    {
        var isDone = node.lastTier == node.maxTier && node.starLevel >= ALL_STARS;
        completeSpr.Active = isDone;
        tierLabel.Show(!isDone && node.lastTier > 1);
        var colour = node.lastTier < node.maxTier ? "[F8DB66]" : "[CCCCCC]";
        tierLabel.Text = colour + CampaignMgr.NameOfTier(node.lastTier);
    }

    /// <summary>The HUD lies inside the stop, so that it is clipped, hidden and locked with its page.</summary>
    void SetHUDContent(UIRegionNodeInfo node)
    {
        var gift = FindGift(node);
        if (gift == m_giftOf) return;
        m_giftOf = gift;
        m_hud ??= UICampaignHUD.CreateIn(m_hudAnchor);
        m_hud.SetContext(gift == "" ? new() : new()
        {
            hudType = UICampaignHUDType.Region_Reward,
            rewards = SnapshotUtility.GetCombatRewardsFromLoots(gift, makeCount: true, sort: false).Take(1).ToList(),
        });
    }

    void HandleBtnNodeClick()
    {
        if (m_node is { IsLocked: false } && ButtonMgr.Instance.NotifyButtonActivate(ButtonName)) Node.GetUp<GameScreenRegionSelect>()?.OnRegionNodeClick(m_node);
    }
}
