namespace Quarnel;

/// <summary>One place in the list of all. Its buttons lead back to the map, where it is opened.</summary>
public sealed class UIAllianceWarNodeOverViewInfoItem : Component
{
    public Label? labelNumber, playerName, teamPower, nodeShield, defended;
    public Picture? iconFrame, icon;
    public Template? itemBountyInfoPrefab, itemBuffInfoPrefab, itemCostPrefab;
    public Table? buffTable, costTable;
    public Button? btnAttack, btnDefense;

    string m_node = "";

    public void SetContent(UIAllianceWarNodeOverViewInfo? info)
    {
        if (info is null) return;
        m_node = info.node;
        labelNumber.Write(info.number.ToString());
        UIUtility.SetTexture(iconFrame, info.iconFrame, "missing_texture");
        UIUtility.SetTexture(icon, info.icon, "missing_texture");
        playerName.Write(info.playerName);
        teamPower.Write(info.teamPower.ToString());
        nodeShield.Write(QUtility.GetFriendlyTimeString(info.shieldTime));
        nodeShield.Show(info.shieldTime != 0);
        defended.Write(UIUtility.Format(UIUtility.GetLocal("ALLIANCEWAR/OVERVIEW_DEFENDED_DESC"), info.defendedCount, info.defendedPoint));
        defended.Show(info.defendedCount != 0 || info.defendedPoint != 0);
        btnAttack.Show(!info.isOwn);
        btnAttack?.Enabled = info.shieldTime <= 0;
        btnDefense.Show(info.isSelf);
        ShowCosts(info.costList);
        ShowBuffs(info);
        Call(nameof(Arrange));
    }

    protected override void OnCreated()
    {
        btnAttack?.OnClick.Add(OpenOnMap);
        btnDefense?.OnClick.Add(OpenOnMap);
    }

    void OpenOnMap()
    {
        var place = m_node;
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        AllianceWarMgr.Instance.HandleAllianceWarNodeClick(place);
    }

    void ShowCosts(List<GameThingInfo> costs)
    {
        QUtility.ClearChildren(costTable?.Node);
        if (costTable is not { } table || itemCostPrefab is not { } template) return;
        foreach (var cost in costs)
        {
            var thing = SnapshotUtility.Shown(cost);
            template.Make(table.Node).Get<UIRewardItemResource>()?.SetInfo(thing, false, 0);
        }
    }

    void ShowBuffs(UIAllianceWarNodeOverViewInfo info)
    {
        QUtility.ClearChildren(buffTable?.Node);
        if (buffTable is not { } table) return;
        if (info.bounty) itemBountyInfoPrefab?.Make(table.Node).Get<UIAllianceWarNodeBuffInfoItem>()?.bounty = true;
        var now = QUtility.NowMilliSec;
        foreach (var buff in info.buffList) itemBuffInfoPrefab?.Make(table.Node).Get<UIAllianceWarNodeBuffInfoItem>()?.SetContent(buff, m_node, now);
    }

    void Arrange()
    {
        buffTable?.Reposition();
        costTable?.Reposition();
    }
}
