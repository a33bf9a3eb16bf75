/*
 * Loads the war's nodes and tiers from two design sheets into shared tables and looks rows up in
 * them. Init fills both tables and has to run before the lookups can find anything. Nodes are kept
 * by template and then by node id, in sheet order, and tiers sit in an array indexed by their own
 * number. The instance lookups add the current war's template or the selected slot and then go
 * through the static ones.
 */
namespace Quarnel;

/// <summary>The maps of the war, and the tiers of their places.</summary>
public sealed partial class AllianceWarMgr
{
    const int TIERS = 5;

    public static void Init()
    {
        LoadAllianceWarFromDesignSheets();
        LoadTiersFromDesignSheets();
    }

    /// <summary>What the realm calls "7_12" is the place "7" of the war 12.</summary>
    public static string GetWarNodeDefId(string id) => id.IndexOf('_') is >= 0 and var end ? id[..end] : id;

    public static ResAllianceWarNode? GetAllianceWarNode(string template, string id) =>
        S.s_resAllianceWarNodes.GetValueOrDefault(template)?.GetValueOrDefault(GetWarNodeDefId(id));

    /// <summary>
    /// Throws KeyNotFoundException for a template that was not loaded, unlike GetAllianceWarNode,
    /// which returns null.
    /// </summary>
    public static IReadOnlyDictionary<string, ResAllianceWarNode> GetAllianceWarNodes(string template) => S.s_resAllianceWarNodes[template];

    /// <summary>Counts from 1 among the places of a tier; the last number stands for a place that is not there.</summary>
    public static int GetTierNumber(string template, string id, int tier)
    {
        if (!S.s_resAllianceWarNodes.TryGetValue(template, out var nodes)) return 0;
        var wanted = GetWarNodeDefId(id);
        // Counts in sheet order. If a tier's rows are "3", "5" and "8", "5" gives 2 and an unknown
        // id gives 3; a template that is not loaded gives 0.
        var number = 0;
        foreach (var (node, row) in nodes)
        {
            if (row.tier != tier) continue;
            number++;
            if (node == wanted) break;
        }
        return number;
    }

    public static bool IsTierValid(int tier) => tier is >= 1 and <= TIERS;

    public static ResAllianceWarTier? GetAllianceWarTier(int tier) => IsTierValid(tier) ? S.s_resAllianceWarTiers?[tier] : null;

    public ResAllianceWarNode? GetCurResAllianceWarNode() => GetResAllianceWarNode(m_curNodeSlot);

    public ResAllianceWarTier? GetCurAllianceWarTier() => GetCurResAllianceWarNode() is { } node ? GetAllianceWarTier(node.tier) : null;

    public ResAllianceWarNode? GetResAllianceWarNode(string? nodeSlot) =>
        war is null || string.IsNullOrEmpty(nodeSlot) ? null : GetAllianceWarNode(war.template ?? "", nodeSlot);

    static void LoadAllianceWarFromDesignSheets()
    {
        var templates = S.s_resAllianceWarNodes = [];
        Spreadsheet.ReadRows("AllianceWar", (sheet, tab, row) =>
        {
            var node = new ResAllianceWarNode();
            node.LoadFrom(sheet, tab, row);
            if (!templates.TryGetValue(node.template, out var nodes)) templates[node.template] = nodes = [];
            // Add throws if a template lists the same node twice, so node ids must be unique
            // within a template.
            nodes.Add(node.node, node);
        });
    }

    static void LoadTiersFromDesignSheets()
    {
        // One element more than TIERS, so that tiers 1 to 5 index the array directly; element 0
        // stays null. Rows with a tier outside that range are dropped below, and a repeated tier
        // overwrites the earlier row.
        var tiers = S.s_resAllianceWarTiers = new ResAllianceWarTier?[TIERS + 1];
        Spreadsheet.ReadRows("AllianceWarTier", (sheet, tab, row) =>
        {
            var tier = new ResAllianceWarTier();
            tier.LoadFrom(sheet, tab, row);
            if (IsTierValid(tier.tier)) tiers[tier.tier] = tier;
        });
    }
}
