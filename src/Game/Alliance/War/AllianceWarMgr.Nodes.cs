/*
 * Joins the war's live places with the fixed map and tier tables and produces view objects for the
 * map, the detail dialog and the overview list. CreateUINodeInfo makes the short form,
 * GetNodeDetail the full one, and OverviewOf turns a full one into a list row. They share StateOf
 * and Count, which work from the clock, so a result is a picture of one moment and has to be asked
 * for again to stay current. A place without a table row yields null and is left out of the lists.
 */
namespace Quarnel;

/// <summary>The places on the heath, as the screens show them.</summary>
public sealed partial class AllianceWarMgr
{
    const int NO_ALLIANCE = -1;

    /// <summary>
    /// The first match, or null when no war is stored or the id is unknown. It is the stored object
    /// itself, so changes to it are changes to the war.
    /// </summary>
    public AllianceWarNode? GetNodeData(string? nodeId) => war?.nodes.Find(node => node.node == nodeId);

    public AllianceWarAlliance? GetAllianceData(long allianceId) => war?.alliances.Find(alliance => alliance.allianceId == allianceId);

    public int GetFoodCost(string slot) => GetNodeData(slot)?.foodCost ?? 0;

    /// <summary>
    /// Needs the place in the war, its row in the map table and that row's tier. If one is missing
    /// the cost is 0, which OverviewOf treats as no cost.
    /// </summary>
    public int GetWarTokenCost(string slot) =>
        GetNodeData(slot) is not null && GetResAllianceWarNode(slot) is { } row ? GetAllianceWarTier(row.tier)?.tokenCost ?? 0 : 0;

    /// <summary>
    /// OfType drops the nulls for places without a table row, so the list can be shorter than the
    /// war's.
    /// </summary>
    public List<UIAllianceWarNodeBaseInfo> GetAllNodeInfo() => [.. (war?.nodes ?? []).Select(CreateUINodeInfo).OfType<UIAllianceWarNodeBaseInfo>()];

    /// <summary>All places of a map in looks of chance, for whoever works on it.</summary>
    public static List<UIAllianceWarNodeBaseInfo> GetAllNodeInfo(string template) => [.. GetAllianceWarNodes(template).Values.Select(static row =>
    {
        var status = (AllianceWarNodeStatus)Whim.Int(0, 3);
        return new UIAllianceWarNodeBaseInfo
        {
            nodeSlot = row.node, nodeLevel = row.tier, status = status, isFriend = status != AllianceWarNodeStatus.Neutral && Whim.Int(0, 2) == 0,
        };
    })];

    public UIAllianceWarNodeBaseInfo? GetNodeInfo(string slot) => GetNodeData(slot) is { } node ? CreateUINodeInfo(node) : null;

    public UIAllianceWarNodeBaseInfo? CreateUINodeInfo(AllianceWarNode? warNode)
    {
        if (warNode is null || GetResAllianceWarNode(warNode.node) is not { } row) return null;
        // Unheld places carry owner 0. A player without an alliance must not match them, hence -1
        // in place of 0.
        var alliance = OwnAllianceId > 0 ? OwnAllianceId : NO_ALLIANCE;
        var info = new UIAllianceWarNodeBaseInfo
        {
            nodeSlot = warNode.node, nodeLevel = row.tier, status = StatusOf(StateOf(warNode)), isFriend = warNode.ownerId == alliance, pointSlot = warNode.pointSlot,
        };
        Count(warNode, info);
        // Without defender detail the portrait and power keep their defaults; the status and times
        // are already filled.
        if (warNode.defenderDetail is not { } defender) return info;
        info.playerIcon = defender.portrait ?? "";
        info.playerFrameIcon = defender.portraitFrame ?? "";
        info.teamPower = defender.power;
        return info;
    }

    public UIAllianceWarNodeDetailInfo? GetNodeDetail(string nodeSlot)
    {
        // The tier is looked up only to prove that it exists.
        if (GetNodeData(nodeSlot) is not { } node || GetResAllianceWarNode(nodeSlot) is not { } row || GetAllianceWarTier(row.tier) is null) return null;
        // The number in the title, counted within the tier of this template. OverviewOf computes
        // it the same way, so both screens agree.
        var number = GetTierNumber(row.template, nodeSlot, row.tier);
        var detail = new UIAllianceWarNodeDetailInfo
        {
            nodeSlot = nodeSlot, nodeLevel = row.tier, nodeDesc = UIUtility.GetLocal("ALLIANCE/WAR_NODE_DESC"),
            nodeTitle = UIUtility.Format("{0} #{1}", UIUtility.GetLocal($"ALLIANCE/WAR_NODE_{row.tier}"), number),
            foodCost = GetFoodCost(nodeSlot), warTokenCost = GetWarTokenCost(nodeSlot),
            abilityInfo = node.guardAbilities is [var only] ? only : null, hasBounty = node.bounty, pecalBuffLevelTime = QUtility.NowMilliSec,
            captureVictoryPointAmount = node.capturePoint, victoryPointGenerationRate = node.pointGeneration,
        };
        Count(node, detail);
        detail.status = StatusOf(StateOf(node));
        // The raw state is enough here, since StateOf only ever turns captured into owned and
        // leaves neutral alone.
        if (node.state == AllianceWarNodeState.AllianceWarNodeNeutral) FillNeutral(detail, node);
        else FillHolder(detail, node);
        return detail;
    }

    public UIAllianceWarNodeDetailInfo? GetCurAllianceWarNode() => GetNodeDetail(m_curNodeSlot);

    /// <param name="defendId">An alliance whose places are wanted, 0 for those that nobody holds; below 0 all of them, whatever their tier.</param>
    public List<UIAllianceWarNodeOverViewInfo> GetAllianceWarNodeList(long defendId, int tier)
    {
        var rows = new List<UIAllianceWarNodeOverViewInfo>();
        foreach (var node in war?.nodes ?? [])
        {
            if (GetNodeDetail(node.node) is not { } detail) continue;
            // Both cases look at the alliance name, which stays empty when the owner is not one of
            // the war's sides. A place whose owner matches but has no name is therefore not
            // wanted.
            var isWanted = defendId > 0 ? node.ownerId == defendId && detail.allianceName != "" : detail.allianceName == "";
            // The && binds first, so a negative id lets each place through whatever its tier. With
            // id 0 and tier 2, only places of tier 2 without an alliance name pass.
            if (defendId < 0 || detail.nodeLevel == tier && isWanted) rows.Add(OverviewOf(node, detail));
        }
        return rows;
    }

    /// <summary>
    /// Must be called while a war is stored, as the loop over its places ensures. It relies on the
    /// detail having been made from the same place.
    /// </summary>
    UIAllianceWarNodeOverViewInfo OverviewOf(AllianceWarNode node, UIAllianceWarNodeDetailInfo detail)
    {
        var row = new UIAllianceWarNodeOverViewInfo
        {
            node = node.node, number = GetTierNumber(war!.template ?? "", node.node, detail.nodeLevel), isOwn = detail.isFriend, isSelf = detail.IsOwner(),
            defendedCount = node.defendedCount, defendedPoint = node.defensePoint, bounty = node.bounty, playerName = detail.playerName, icon = detail.playerIcon,
            iconFrame = detail.playerFrameIcon, teamPower = detail.teamPower, shieldTime = detail.hubbleLeftTime, buffList = node.guardAbilities,
        };
        // Only costs above 0 are listed, tokens before food, so a free place has an empty cost
        // list.
        if (detail.warTokenCost > 0) row.costList.Add(new() { thing = GameThing.GameWarToken, count = detail.warTokenCost });
        if (detail.foodCost > 0) row.costList.Add(new() { thing = GameThing.GameFoodCurrency, count = detail.foodCost });
        return row;
    }

    /// <summary>
    /// States other than captured and owned fall to neutral.
    /// </summary>
    static AllianceWarNodeStatus StatusOf(AllianceWarNodeState state) => state switch
    {
        AllianceWarNodeState.AllianceWarCaptured => AllianceWarNodeStatus.Captured,
        AllianceWarNodeState.AllianceWarNodeOwned => AllianceWarNodeStatus.Owned,
        _ => AllianceWarNodeStatus.Neutral,
    };

    /// <summary>The realm tells when a shield ends, not that it has ended: the place is an ordinary one from then on.</summary>
    static AllianceWarNodeState StateOf(AllianceWarNode node) =>
        node.state == AllianceWarNodeState.AllianceWarCaptured && ShieldOf(node) == 0 ? AllianceWarNodeState.AllianceWarNodeOwned : node.state;

    /// <summary>In seconds.</summary>
    static int ShieldOf(AllianceWarNode node) => node.protectTime <= 0 ? 0 : (int)Math.Max(0, (node.protectTime - QUtility.NowMilliSec) / 1000);

    /// <summary>The shield, and how long its holder has to stay.</summary>
    static void Count(AllianceWarNode node, UIAllianceWarNodeBaseInfo info)
    {
        // Whole seconds, rounded down: 1500 milliseconds left give 1, and 900 give 0, at which
        // point StateOf already treats the shield as gone.
        info.hubbleLeftTime = ShieldOf(node);
        if (!IsOwn(node)) return;
        // The setting is in minutes. With 10 minutes and a capture 240 seconds ago, 600 - 240 =
        // 360 seconds remain, and the result stops at 0. For other players' places the value is
        // left alone.
        var stay = GameCore.Configuration.GetInt("AllianceWarRetreatTime", 0) * 60;
        info.retreatLeftTime = (int)Math.Max(0, stay - (QUtility.NowMilliSec - node.capturedTime) / 1000);
    }

    /// <summary>
    /// Compares the defender with the player, not the owner with the alliance, so a fellow member's
    /// place is not own. False without a local player.
    /// </summary>
    static bool IsOwn(AllianceWarNode node) => PlayerMgr.GetLocalPlayer() is { } player && node.defenderId == player.m_userId;
}
