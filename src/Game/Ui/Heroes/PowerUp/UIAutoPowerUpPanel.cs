/*
 * Runs the automatic star-up from filters to request. CheckCanAuto or OnOpen sets curUnit and
 * resets the filters; CheckContent then turns these into m_choice, the units to use up, and
 * m_bill, what they cost. The list, the buttons and the confirmation read that same pair, so what
 * the player sees is what is sent. CheckCanAuto comes before OnOpen, since OnOpen keeps the rarity
 * tab that it has left.
 */
namespace Quarnel;

/// <summary>Lists who and what a star would take if the game chose, within limits that the player sets, and takes exactly that.</summary>
public sealed class UIAutoPowerUpPanel : Component
{
    /// <summary>A unit, or else an amount of something.</summary>
    readonly record struct PowerUpItemStruct(UIHeroSelectInfo? unitInfo, string icon = "", int count = 0);

    public Picture? curUnitIcon;
    public Node? curUnitFrame, filterDetailRoot, raritySelectionR, fakeSelectionR;
    public StarRating? starsFrom, starsTo;
    public Button? btnConfirm, btnFakeConfirm, btnCancel, btnFilter, btnFilterConfirm, btnCloseFilter;
    public TabManager rarityFilter = null!, starFilter = null!;
    public UICheckBoxItem levelLimitCheckBox = null!, countLimitCheckBox = null!;
    public Grid unitItemGrid = null!, resourceGrid = null!;
    public Grid? rarityGrid;
    public Template unitItemTemplate = null!, resourceTemplate = null!;
    public ScrollView? unitScrollView;
    public Label? labelResource, labelExpLack, labelInsufficient;

    InventoryInfoStruct? curUnit;
    AutoPowerUpChoice? m_choice;
    AutoPowerUpBill? m_bill;

    /// <summary>
    /// Enough units and enough resources are judged apart, and both are needed. Before the first
    /// check both fields are null, which counts as not possible.
    /// </summary>
    bool IsPossible => m_choice is { isEnoughUnit: true } && m_bill is { isEnoughResource: true };

    /// <summary>Tries it without the rarest units, then with them. The panel opens with the limit that it has found.</summary>
    public bool CheckCanAuto(InventoryInfoStruct mainUnit)
    {
        ResetFilter(mainUnit);
        // The second try runs only if the first fails, so the rarity tab is left on SR when that
        // is enough and on SSR otherwise.
        return TryUpTo(Rarity.SR) || TryUpTo(Rarity.SSR);
    }

    public void OnOpen(InventoryInfoStruct mainUnit)
    {
        ResetFilter(mainUnit);
        mainUnit.ShowOn(curUnitIcon, curUnitFrame);
        starsFrom?.SetStars(mainUnit.star);
        starsTo?.SetStars(mainUnit.star + 1);
        raritySelectionR.Show(mainUnit.unitClass != UnitClass.HERO);
        fakeSelectionR.Show(mainUnit.unitClass == UnitClass.HERO);
        rarityGrid?.Reposition();
        // Opening works like confirming the filter: it fills the list and picks the right confirm
        // button.
        HandleOnConfirmFilterClick();
    }

    protected override void OnCreated()
    {
        btnFilterConfirm?.OnClick.Add(HandleOnConfirmFilterClick);
        btnCloseFilter?.OnClick.Add(() => filterDetailRoot.Show(false));
        btnFilter?.OnClick.Add(() => filterDetailRoot.Show(true));
        btnCancel?.OnClick.Add(() => Node.Active = false);
        btnConfirm?.OnClick.Add(HandleOnConfirmClick);
        btnFakeConfirm?.OnClick.Add(TellWhatIsMissing);
    }

    /// <summary>
    /// Puts back the star tab and both limits but leaves the rarity tab alone, since OnOpen relies
    /// on the one that CheckCanAuto has found. The tabs are switched without their message.
    /// </summary>
    void ResetFilter(InventoryInfoStruct mainUnit)
    {
        curUnit = mainUnit;
        starFilter.SwitchToTab(mainUnit.star.ToString(), sendMessage: false);
        levelLimitCheckBox.SetInfo(false, null);
        countLimitCheckBox.SetInfo(false, null);
    }

    bool TryUpTo(Rarity rarity)
    {
        // The tabs' filter texts are the names of Rarity values, as CheckContent parses them back.
        rarityFilter.SwitchToTab(rarity.ToString(), sendMessage: false);
        CheckFilterContent();
        return IsPossible;
    }

    void CheckFilterContent()
    {
        CheckContent(isLowExpFirst: true);
        // Other units may cost less, so the order is turned round when only the resources fall
        // short. If that fails too, the second choice and bill are the ones that stay and whose
        // lack is told.
        if (m_choice is { isEnoughUnit: true } && !IsPossible) CheckContent(isLowExpFirst: false);
    }

    void CheckContent(bool isLowExpFirst)
    {
        // Enum.Parse throws on a tab whose text is no Rarity name, while a star text that is not a
        // number becomes 0.
        if (curUnit is null || PlayerMgr.GetLocalPlayer() is not { } player) return;
        var filter = new AutoPowerUpChoice.FilterInfo(Enum.Parse<Rarity>(rarityFilter.currentTabFilter!),
            Numbers.Int(starFilter.currentTabFilter!) ?? 0, levelLimitCheckBox.CurrentValue, countLimitCheckBox.CurrentValue);
        m_choice = new(curUnit, filter, isLowExpFirst);
        // The bill is made from the units just chosen, so the two must be renewed together and in
        // this order.
        m_bill = new(curUnit, m_choice.Units, player);
    }

    void HandleOnConfirmFilterClick()
    {
        filterDetailRoot.Show(false);
        // The old entries go first, because an impossible choice returns early below and must
        // leave an empty list behind.
        ClearContent();
        CheckFilterContent();
        labelInsufficient.Show(!IsPossible);
        btnConfirm.Show(IsPossible);
        // The two confirm buttons exclude each other: the fake one tells what is missing instead
        // of asking to go on.
        btnFakeConfirm.Show(!IsPossible);
        if (!IsPossible) return;

        // The costs come first in the grid, then the units. IsPossible has held just above, so
        // neither field is null here.
        List<PowerUpItemStruct> entries = [.. ShowResourceCost(m_bill!), .. m_choice!.Units.Select(static unit => new PowerUpItemStruct(unit))];
        UIUtility.UpdateGrid(unitItemGrid, unitItemTemplate, entries, SetUnitItem);
        unitScrollView?.ResetPosition();
    }

    void ClearContent()
    {
        UIUtility.HideAllGridItems(unitItemGrid);
        UIUtility.HideAllGridItems(resourceGrid);
        UIUtility.SetLocal(labelResource, "AUTO_STARUP/COST");
        labelExpLack.Show(false);
    }

    /// <summary>
    /// Gems, then experience items, then marks. Amounts of 0 are left out for gems and marks, so
    /// that no empty tile appears.
    /// </summary>
    static IEnumerable<PowerUpItemStruct> ShowResourceCost(AutoPowerUpBill bill)
    {
        if (bill.Gems > 0) yield return new(null, UIUtility.GetGemIcon(), bill.Gems);
        foreach (var (item, count) in bill.totalExpItems) yield return new(null, ItemMgr.GetInfo(item)?.icon ?? "", count);
        foreach (var (element, count) in bill.realCostTotalMark)
            if (count > 0) yield return new(null, HeroMgr.GetElementResourceIcon(element), count);
    }

    void SetUnitItem(Node node, PowerUpItemStruct entry)
    {
        var tile = node.Get<UIAutoPowerUpItem>();
        // A record with a unit is a unit tile; all others carry just an icon and a count.
        if (entry.unitInfo is { } unit) tile?.SetUnitInfo(unit, unitScrollView, curUnit!.IsKindOf(unit.id));
        else tile?.SetResourceInfo(entry.icon, entry.count, unitScrollView);
    }

    void TellWhatIsMissing()
    {
        // Missing units are told before missing resources, as a bill for too few units would
        // mislead.
        if (m_choice is { isEnoughUnit: true } && m_bill is { } bill) ShowResourceLack(bill.markLack, bill.ExpLack);
        else HandleOnUnitNotEnough();
    }

    void HandleOnUnitNotEnough()
    {
        GameUI.MessageBox(UIUtility.GetLocal("AUTO_STARUP/NOT_ENOUGH_UNIT"), UIUtility.GetLocal("AUTO_STARUP/NOT_ENOUGH_UNIT_TITLE"));
        ClearContent();
    }

    /// <summary>
    /// Lists the missing marks by element in resourceGrid, not in the list of units. The experience
    /// label appears only for a lack above 0.
    /// </summary>
    void ShowResourceLack(Dictionary<Element, int> markLack, int expLack)
    {
        GameUI.MessageBox(UIUtility.GetLocal("AUTO_STARUP/NOT_ENOUGH_RESOURCE"), UIUtility.GetLocal("AUTO_STARUP/NOT_ENOUGH_RESOURCE_TITLE"));
        UIUtility.UpdateGrid(resourceGrid, resourceTemplate, markLack.ToList(), static (node, lack) =>
            node.Get<UIAutoPowerUpResourceItem>()?.SetInfo(HeroMgr.GetElementResourceIcon(lack.Key), lack.Value, isLack: true));
        labelExpLack.Show(expLack > 0);
        labelExpLack.Write(expLack.ToString());
        UIUtility.SetLocal(labelResource, "AUTO_STARUP/MARK_LACK");
    }

    void HandleOnConfirmClick()
    {
        if (!IsPossible) return;
        GameUI.Prompt(UIUtility.GetLocal("STARUP/EVOLUTION_WARNING_TEXT"), UIUtility.GetLocal("STARUP/EVOLUTION_WARNING_TITLE"), HandleOnEvolveConfirm);
    }

    /// <summary>
    /// The answer comes some time after the question, so everything is tested again: the panel may
    /// have been closed or the player be gone by then.
    /// </summary>
    void HandleOnEvolveConfirm(bool isConfirm)
    {
        if (!isConfirm || !IsPossible || !Node.ActiveInScene || PlayerMgr.GetLocalPlayer() is not { } player) return;
        var main = curUnit!;
        // The ids are copied out before the local managers are told, and the same list serves both
        // the request and the local handling.
        var used = m_choice!.Units.ConvertAll(static unit => unit.id);
        // Purchases go out ahead of the star-up request, which already counts on what they bring.
        SendPurchases(m_bill!, main.unitClass);
        HeroMessage.SendAutoPowerUpReq(main.id, used, TakeCosts(m_bill!, player), main.isArtifact);
        if (main.isArtifact) ArtifactMgr.HandleOnArtifactAutoPowerUp(main.id, used);
        else player.HeroMgr.HandleOnAutoPowerUp(main.id, used);
    }

    static void SendPurchases(AutoPowerUpBill bill, UnitClass unitClass)
    {
        if (bill.BoughtItems > 0) ItemMessage.SendPurchaseXpItemReq(ItemMgr.GetMajorXpItem(unitClass)!.id, bill.BoughtItems);
        // The query is lazy and runs only when it is spread into the request below, so nothing is
        // built when no marks were bought.
        var marks = bill.boughtMarks.Select(static bought =>
            new PurchaseMarkSource { type = GlobalConfig.TransResourceType(bought.Key), count = bought.Value });
        if (bill.boughtMarks.Count > 0) ItemMessage.SendPurchaseMarkReq([.. marks]);
    }

    /// <summary>Items leave the bag at once; of marks and gems the realm tells.</summary>
    static List<AutoPowerUpSource> TakeCosts(AutoPowerUpBill bill, Player player)
    {
        var costs = new List<AutoPowerUpSource>();
        foreach (var (item, count) in bill.totalExpItems)
        {
            // The cost is listed before the bag is looked at, so the request names an item even if
            // the player holds none of it yet.
            costs.Add(new() { isExp = true, itemName = item, count = count });
            // The number is read before ModItem changes it, so the test below compares with what
            // was held at first. With 8 held and 5 taken the use is announced; with 3 held and 5
            // taken it is not.
            if (player.GetItem(item)?.number is not { } held) continue;
            player.ModItem(item, -count);
            // Of a kind that had to be bought, all come and go by the realm's news.
            if (held >= count) EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_USEITEM, new(item, Count: count));
        }
        // The request carries totalMark, whereas the list on screen shows realCostTotalMark.
        foreach (var (element, count) in bill.totalMark)
            if (count > 0) costs.Add(new() { isExp = false, resType = GlobalConfig.TransResourceType(element), count = count });
        return costs;
    }
}
