/*
 * Fills one row of the war overview and sends both of its buttons down the same path: leave the
 * current context, then hand the place to the war manager as if it had been clicked on the map.
 * SetContent stores that place in m_node, which the button handler and the buff tiles read later,
 * so it has to run before either is of use. A null info leaves the row as it stands.
 */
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
        // Hiding and disabling are separate: a foreign place with 90 seconds of shield shows the
        // attack button but greyed, while an own place has none.
        btnAttack?.Enabled = info.shieldTime <= 0;
        btnDefense.Show(info.isSelf);
        ShowCosts(info.costList);
        ShowBuffs(info);
    }

    protected override void OnCreated()
    {
        btnAttack?.OnClick.Add(OpenOnMap);
        btnDefense?.OnClick.Add(OpenOnMap);
    }

    void OpenOnMap()
    {
        // Copied before the switch, so the click still names the pressed place should leaving the
        // context change this row.
        var place = m_node;
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        AllianceWarMgr.Instance.HandleAllianceWarNodeClick(place);
    }

    void ShowCosts(List<GameThingInfo> costs) => RowList.Fill(costTable, itemCostPrefab, costs,
        static (UIRewardItemResource tile, GameThingInfo cost) => tile.SetInfo(SnapshotUtility.Shown(cost), false, 0));

    void ShowBuffs(UIAllianceWarNodeOverViewInfo info)
    {
        var now = QUtility.NowMilliSec;
        // The bounty goes in as a list of one or of none, ahead of the buffs.
        RowList.Fill(buffTable, itemBountyInfoPrefab, info.bounty ? [true] : (bool[])[],
            static (UIAllianceWarNodeBuffInfoItem sign, bool bounty) => sign.bounty = bounty);
        RowList.Add(buffTable, itemBuffInfoPrefab, info.buffList,
            (UIAllianceWarNodeBuffInfoItem sign, AbilityInfo buff) => sign.SetContent(buff, m_node, now));
    }
}
