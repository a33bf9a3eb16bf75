/*
 * Raises and resets the talents in a player's tree, which is stored with his data. Both requests
 * start from TreeOf, which adds missing nodes and works out whether a reset is free, so its price
 * is current before anything is paid. SetLevel changes level and next price together.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>The Star Garden: a level of a talent costs its tier in points, and replanting returns them all.</summary>
static class TalentAnswers
{
    const int RESET_GEMS = 50;
    const long FREE_RESET_MILLISECONDS = 7 * 24 * 3_600_000L;

    [Answers(MSG_UPGRADE_PLAYER_ARCHETYPE_TREE_REQ, MSG_UPGRADE_PLAYER_ARCHETYPE_TREE_RSP)]
    static MsgUpgradePlayerArchetypeTreeRsp Raise(Turn turn, MsgUpgradePlayerArchetypeTreeReq request)
    {
        var nodes = TreeOf(turn).info;
        var node = nodes.Find(node => node.id == request.id && node.element == request.element)
            ?? throw new Refusal(ErrorCode.ELEMENT_UPGRADE_ABILITY_FAILED);
        if (node.level >= node.maxLevel) throw new Refusal(ErrorCode.ELEMENT_ALREADY_MAX_LEVEL);
        var previous = Design.Row("ElementAbility", node.id)["Previous"];
        // The node before this one needs at least level 1. If Previous matches no node, nothing is
        // asked.
        if (nodes.Exists(other => other.id == previous && other.level == 0)) throw new Refusal(ErrorCode.ELEMENT_UPGRADE_ABILITY_FAILED);

        // Paid before SetLevel, which replaces the price and makes it 0 at the last level.
        turn.Player.Pay(GameThing.GameTalentPoint, node.toNextLevelExp);
        SetLevel(node, node.level + 1);
        return new() { info = Packing.Copy(node) };     // the purse follows: the screen subtracts this price itself
    }

    [Answers(MSG_RESET_PLAYER_ARCHETYPE_TREE_REQ, MSG_UPDATE_PLAYER_ARCHETYPE_TREE_RSP)]
    static MsgUpdatePlayerArchetypeTreeRsp Replant(Turn turn)
    {
        var tree = TreeOf(turn);
        // Every level cost the node's tier, so this is what was paid: tier 2 at level 3 gives back
        // 6.
        var spent = tree.info.Sum(node => node.level * node.tier);
        if (spent == 0) throw new Refusal(ErrorCode.ELEMENT_RESET_FAILED);
        turn.Player.Pay(GameThing.GameGemCurrency, tree.resetCost);
        turn.Player.Earn(GameThing.GameTalentPoint, spent);
        // Only a free reset starts the seven days again; one paid with gems leaves the clock
        // alone.
        if (tree.canFreeReset) tree.lastResetTime = turn.Millisecond;
        foreach (var node in tree.info) SetLevel(node, 0);

        // TreeOf runs again because the new reset time changes the remaining time and the price.
        // The message flag goes on the copy, so the saved tree does not carry it.
        var told = Packing.Copy(TreeOf(turn));
        told.showResetMessage = true;
        return new() { data = told };
    }

    /// <summary>His tree, brought up to the design and the clock.</summary>
    public static PlayerArchetypeTreeData TreeOf(Turn turn)
    {
        var tree = turn.Player.Data.heroArchetypeTree ??= new();
        // Only missing nodes are added. Those already there keep their saved tier, on which the
        // refund relies.
        foreach (var row in Design.Rows("ElementAbility"))
            if (!tree.info.Exists(node => node.id == row["Id"])) tree.info.Add(NewNode(row));
        tree.freeResetRemainingTime = Math.Max(0, FREE_RESET_MILLISECONDS - (long)turn.Since(tree.lastResetTime).TotalMilliseconds);
        tree.canFreeReset = tree.freeResetRemainingTime == 0;
        tree.resetCost = tree.canFreeReset ? 0 : RESET_GEMS;
        return tree;
    }

    /// <summary>
    /// The level is left unset, so the price starts at the tier, as SetLevel would have it for
    /// level 0.
    /// </summary>
    static PlayerElementInfo NewNode(SheetRow row) => new()
    {
        id = row["Id"],
        ability = row["Ability"],
        element = Enum.Parse<Element>(row["Element"]),
        tier = row.Int("Tier"),
        toNextLevelExp = row.Int("Tier"),
        maxLevel = Design.Row("Abilities", row["Ability"]).Int("MaxLevel"),
    };

    static void SetLevel(PlayerElementInfo node, int level)
    {
        node.level = level;
        node.toNextLevelExp = level < node.maxLevel ? node.tier : 0;
    }
}
