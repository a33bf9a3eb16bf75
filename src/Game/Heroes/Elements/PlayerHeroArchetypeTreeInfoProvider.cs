/*
 * Gives the ability tree's user one place to ask, joining the element designs of MgrResHeroElement
 * with the player's nodes and reset terms in PlayerHeroElementMgr. It keeps no state of its own.
 * Reset asks the player first, and its handlers pass a confirmed reset on; UpgradeAbility passes
 * on at once, without calling CanUpgrade.
 */
namespace Quarnel;

public sealed class PlayerHeroArchetypeTreeInfoProvider : IPlayerHeroArchetypeTreeInfoProvider
{
    public List<Element> GetAllElements() => MgrResHeroElement.GetAllHeroElements();

    /// <summary>
    /// Null stands for no element chosen; an element without nodes gives an empty list.
    /// </summary>
    public List<PlayerElementInfo>? GetPlayerHeroArchetypeTreeInfo(Element element) =>
        element == Element.NULL ? null : PlayerHeroElementMgr.GetPlayerHeroArchetypeInfo(element);

    public string? GetHeroElementName(Element element) => MgrResHeroElement.GetNameFromHeroElement(element);
    public string? GetHeroElementIcon(Element element) => MgrResHeroElement.GetIconFromHeroElement(element);
    public long GetReaminingTime() => PlayerHeroElementMgr.GetRemainingTime();
    public int GetResetCost() => PlayerHeroElementMgr.cost;

    public void Reset()
    {
        // With no node at level 1 or above there is nothing to reset, so no prompt opens.
        if (!PlayerHeroElementMgr.HasElementAbility()) return;
        var title = UIUtility.GetLocal("ELEMENT/RESET_ABILITIES_COST_TITLE");
        var content = UIUtility.GetLocal("ELEMENT/RESET_ABILITIES_COST_CONTENT");
        if (PlayerHeroElementMgr.freeReset)
        {
            // Prompt takes the content before the title, PromptGemCost the other way round.
            GameUI.Prompt(content, title, HandleConfirmFreeReset);
            return;
        }
        var cost = PlayerHeroElementMgr.cost;
        // Without a local player the comparison with null is false, so the offer counts as not
        // affordable.
        var canOffer = PlayerMgr.GetLocalPlayer()?.gemCurrency >= cost;
        GameUI.PromptGemCost(title, content, cost, UIUtility.GetGemIcon(), HandleConfirmGemCost, false, null, canOffer);
    }

    public void UpgradeAbility(Element element, string? id)
    {
        if (string.IsNullOrEmpty(id)) return;
        if (element == Element.NULL) GameUI.Message(UIUtility.GetLocal("ELEMENT/UPGRADE_ELEMENT_ABILITY_TIP"), GameUI.MessageType.Normal);
        else PlayerHeroElementMgr.UpgradeAbility(element, id);
    }

    public TTCanUpgradeResult CanUpgrade(string? elementId, int prevCostTalentPoint)
    {
        if (PlayerHeroElementMgr.GetElementInfo(elementId) is not { } node) return TTCanUpgradeResult.ERROR;
        // Comes before the points, so that a finished node reports MAX_LEVEL even to a player
        // without points.
        if (node.level >= node.maxLevel) return TTCanUpgradeResult.MAX_LEVEL;
        var points = PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResTalentPoint) ?? 0;
        // With 10 points and 4 already counted as spent, a node that needs 6 gives YES and one
        // that needs 7 gives LACK_TALENT_POINT.
        return node.toNextLevelExp > points - prevCostTalentPoint ? TTCanUpgradeResult.LACK_TALENT_POINT : TTCanUpgradeResult.YES;
    }

    static void HandleConfirmGemCost() => PlayerHeroElementMgr.ResetHeroElement();

    /// <summary>
    /// The free prompt hands its answer over as a bool, so a refusal arrives here too.
    /// </summary>
    static void HandleConfirmFreeReset(bool confirm)
    {
        if (confirm) PlayerHeroElementMgr.ResetHeroElement();
        else GameUI.ClosePrompt();
    }
}
