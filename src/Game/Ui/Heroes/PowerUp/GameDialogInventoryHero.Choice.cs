/*
 * Keeps the units chosen to be given up for currentUnit and turns them into a request. A tap on a
 * list tile goes through OnHeroItemClick and Choose, which may ask the player first, to
 * OnHeroItemClickAfterCheck, which changes selectedUnitList. CheckCanConfirm then derives the
 * flags, the buttons and the labels from that list, so it has to run after each change to it.
 * Confirming checks again and either sends the star-up at once or first offers to buy the missing
 * marks with gems.
 */
namespace Quarnel;

/// <summary>Who is chosen, what that would bring and cost, and the request.</summary>
public sealed partial class GameDialogInventoryHero
{
    public Button buttonConfirm = null!;
    public Button? buttonFakeConfirm;
    public Label? lvFromLabel, lvToLabel, expLabel, labelCostResource;
    public Slider? expProgressBar;
    public UIHeroInventorySelectedItem[] unitsSelectedItems = [], artifactSelectedItems = [];

    readonly List<InventoryUnitItemInfo> selectedUnitList = [];
    bool isEnoughMarkForConfirm, isEnoughGemForConfirm, isEnoughUnit, isFull;
    UIHeroInventoryListItem? needCheckItem;     // has more stars than the main unit, and waits for the player's yes

    /// <summary>
    /// Liked units are left out here, so their ids do not reach a request even if they were chosen.
    /// </summary>
    public List<string> selectedUnitIds => [.. selectedUnitList.Where(static entry => !entry.like).Select(static entry => entry.id)];

    static int GemsForMark => GameCore.Configuration.GetInt("BuyMarkByGemFactor", 0);

    int MarksHeld => owner?.GetResource(currentUnit.Marks) ?? 0;
    /// <summary>
    /// Negative when more is held than needed, so callers test the sign and not for zero.
    /// </summary>
    int MarksMissing => currentUnit.StarCost - MarksHeld;

    (int Least, int Most) Limits => curScreenType switch
    {
        InventoryScreenType.STARUP => (currentUnit.star, currentUnit.star),
        InventoryScreenType.LEVELUP => (1, GameCore.Configuration.GetInt("HeroPowerUpMaxHeroes", 0)),
        _ => (0, 0),
    };

    /// <summary>Why the main unit cannot grow in this way at all.</summary>
    ErrorCode? Hindrance => curScreenType switch
    {
        InventoryScreenType.STARUP when currentUnit.levelCurrent < currentUnit.maxLevel => ErrorCode.HERO_STAR_UP_NOT_MAX_LEVEL,
        InventoryScreenType.STARUP when currentUnit.star >= HeroMgr.UnitMaxStar => ErrorCode.HERO_ALREADY_MAX_STAR,
        InventoryScreenType.LEVELUP when currentUnit.levelCurrent >= currentUnit.maxLevel => ErrorCode.HERO_ALREADY_MAX_LEVEL,
        _ => null,
    };

    public void OnHeroItemClick(UIHeroInventoryListItem item)
    {
        if (item.info is not { } entry) return;
        // The plain list of everybody has no hindrance, so there a tap only jumps to the unit. In
        // the other modes a full choice still accepts a tap on a selected tile, to take it out
        // again.
        if (Hindrance is { } why) GameUI.Warn($"ERROR/{why}");
        else if (curScreenType == InventoryScreenType.ALL) Node.GetUp<GameScreenHero>()?.HandleInventoryUnitSelected(entry.id);
        else if (ButtonMgr.Instance.NotifyButtonActivate(UIHeroInventoryListItem.BUTTON + entry.id) && (item.isSelected || !isFull)) Choose(item, entry);
    }

    public void HandleOnSelectedItemClick(UIHeroInventorySelectedItem slot)
    {
        selectedUnitList.Remove(slot.curInfo!);
        // Renders the tiles again so that the removed unit loses its mark. SetUnitItem reads the
        // choice at that moment, so the removal has to come first.
        itemWrapList.RefreshCount(onShowUnitList.Count, resetPosition: true);
        CheckCanConfirm();
    }

    void Choose(UIHeroInventoryListItem item, InventoryUnitItemInfo entry)
    {
        if (!CheckCanSelect(entry)) Log.Error("wrong selected hero");
        else if (item.isSelected || entry.star <= currentUnit.star) OnHeroItemClickAfterCheck(item);
        else
        {
            // Reached only in the level-up mode, since a star-up accepts nothing but units of the
            // main unit's own star. The tile waits here until the prompt is answered, and either
            // answer clears it.
            needCheckItem = item;
            GameUI.Prompt(UIUtility.GetLocal("POWERUP/TOOMUCH_STAR"), UIUtility.GetLocal("WARNING"), HandleTooMuchStar);
        }
    }

    bool CheckCanSelect(InventoryUnitItemInfo entry) => entry.id != currentUnit.id && (!IsStarUp || entry.star == currentUnit.star);

    void HandleTooMuchStar(bool confirm)
    {
        if (confirm && needCheckItem != null) OnHeroItemClickAfterCheck(needCheckItem);
        needCheckItem = null;
    }

    void OnHeroItemClickAfterCheck(UIHeroInventoryListItem item)
    {
        var entry = item.info!;
        // Toggles the tile first; the lines below read its new state to decide whether the unit
        // goes back into the list.
        item.SetSelected(!item.isSelected, currentUnit.IsKindOf(entry.id));
        selectedUnitList.RemoveAll(chosen => chosen.id == entry.id);        // a new order of the list has made new records
        if (item.isSelected) selectedUnitList.Add(entry);
        CheckCanConfirm();
    }

    void CheckCanConfirm()
    {
        // In a star-up the least and the most are both the star count, so a main unit of star 3
        // needs exactly three units.
        var hasLeast = selectedUnitList.Count >= Limits.Least;
        isEnoughUnit = hasLeast;
        // Busy and liked units can be listed and tapped, so they are caught here.
        foreach (var _ in selectedUnitList.Where(static entry => entry.like || entry.IsBusy))
        {
            isEnoughUnit = false;
            Log.Error("Invalid unit selected");
        }

        // Whole marks only: 250 gems at 100 each buy 2. Without a price nothing can be bought, and
        // the marks must all be in stock.
        var affordable = GemsForMark > 0 ? (owner?.gemCurrency ?? 0) / GemsForMark : 0;
        isEnoughMarkForConfirm = hasLeast && MarksMissing <= 0;
        // Also true when no mark is missing, so this flag alone decides which of the two buttons
        // is shown.
        isEnoughGemForConfirm = hasLeast && MarksMissing <= affordable;
        isFull = selectedUnitList.Count >= Limits.Most;

        buttonConfirm.Show(isEnoughGemForConfirm);
        buttonFakeConfirm.Show(!isEnoughGemForConfirm);
        starupDesLabel.Write(selectedUnitList.Count == 0
            ? UIUtility.Format(UIUtility.GetLocal("POWERUP/STARUP_DESCRIBE"), UIUtility.GetLocal(currentUnit.name))
            : UIUtility.Format(UIUtility.GetLocal("POWERUP/STARUP_LOSS"), string.Join(", ", selectedUnitList.Select(static entry => UIUtility.GetLocal(entry.name)))));
        labelCostResource.Show(IsStarUp);
        labelCostResource.Write(currentUnit.StarCost.ToString());
        labelCostResource?.Color = MarksMissing > 0 ? UIUtility.LACKING : UIUtility.WHITE;
        UpdateProgress();
    }

    int CalTotalExp() => curScreenType == InventoryScreenType.LEVELUP ? selectedUnitList.Sum(static entry => entry.exp) : 0;

    void UpdateProgress()
    {
        var (level, last) = (currentUnit.levelCurrent, currentUnit.maxLevel);
        var exp = CalTotalExp() + currentUnit.expCurrent;
        // The lookup wants experience counted from the very start, so the total for the current
        // level is added. If that total is 1000, with 30 gained since and 200 from the chosen
        // units, level 1230 is not meant: 1230 is the experience looked up.
        var reached = HeroMgr.GetLevelFromTotalXp(exp + HeroMgr.GetTotalXpFromLevel(level));
        // A star-up shows the next star's maximum level, but never one lower than now.
        var lastAfter = IsStarUp ? Math.Max(last, currentUnit.nextStarMaxLv) : last;
        lvFromLabel.Write($"lv.{level}/{last}");
        lvToLabel.Write($"lv.{Math.Min(last, reached)}/{lastAfter}");

        var need = HeroMgr.GetXpToNextLevel(level);
        // With nothing needed for the next level the bar is full, which also avoids dividing by
        // zero.
        expProgressBar?.Value = need > 0 ? (float)exp / need : 1;
        expLabel.Write($"{exp}/{need}");

        // Slots fill in the order of choosing. For a main unit of star 3, empty slots from index 3
        // on are shown locked.
        foreach (var (index, slot) in (IsDiamondFrame ? unitsSelectedItems : artifactSelectedItems).Index())
        {
            if (selectedUnitList.ElementAtOrDefault(index) is { } entry) slot.SetContent(entry, currentUnit.IsKindOf(entry.id));
            else slot.SetEmptyItem(isLocked: index >= currentUnit.star);
        }
    }

    /// <summary>The level-up mode only shows what would be: it buys and sends nothing.</summary>
    void HandleOnButtonConfirmClick()
    {
        // Marks or gems may have changed since the last tap, so the flags are worked out afresh.
        CheckCanConfirm();
        if (!IsStarUp) return;
        // Has to be asked first, because the gem flag is true in this case as well.
        if (isEnoughMarkForConfirm) SendPowerUpReq();
        else if (isEnoughGemForConfirm) OfferMarks();
    }

    void OfferMarks()
    {
        var element = UIUtility.GetLocal(HeroMgr.GetElementLoc(currentUnit.element));
        var offer = UIUtility.Format(UIUtility.GetLocal("POWERUP/CHANGE_MARKS"), GemsForMark * MarksMissing, MarksMissing, element);
        GameUI.Prompt(offer, UIUtility.GetLocal("POWERUP/CHANGE_MARKS_TITLE"), HandleOnPurchaseMark);
    }

    void HandleOnPurchaseMark(bool confirm)
    {
        // The panel may have been closed while the prompt was open; then nothing is bought or
        // sent.
        if (!confirm || !Node.ActiveInScene) return;
        // Counted anew, as marks may have come in meanwhile. The purchase goes out before the
        // star-up that needs it.
        if (MarksMissing > 0) ItemMessage.SendPurchaseMarkReq([new() { type = currentUnit.Marks, count = MarksMissing }]);
        SendPowerUpReq();
    }

    void OnButtonFakeConfirmClick()
    {
        // With enough valid units, what is lacking can only be marks and the gems for them, so the
        // warning fits.
        if (isEnoughUnit && !isEnoughGemForConfirm) GameUI.Warn("POWERUP/NOT_ENOUGH_MARK");
    }

    void SendPowerUpReq()
    {
        var used = selectedUnitIds;
        // Only units of the main unit's own kind add ability levels; the others count for the star
        // alone.
        var abilityUp = used.Where(currentUnit.IsKindOf).Sum(InventoryInfoStruct.AbilityLevelOf);
        if (currentUnit.isArtifact) RaiseArtifact(used, abilityUp);
        else RaiseUnit(used, abilityUp);
    }

    void RaiseUnit(List<string> used, int abilityUp)
    {
        if (HeroMgr.GetMemHero(currentUnit.id) is not { } unit) return;
        var raised = new Hero(unit).info;
        raised.star++;
        if (abilityUp > 0) HeroMgr.SetAbilityLevelUp(raised, abilityUp);
        HeroMessage.SendHeroPowerUpReq(raised, used, isStarUp: true);
    }

    void RaiseArtifact(List<string> used, int abilityUp)
    {
        if (ArtifactMgr.GetArtifact(currentUnit.id) is not { } artifact) return;
        var raised = ArtifactMgr.GetCopyArtifact(artifact);
        raised.star++;
        // Capped at the first ability's maximum: level 4 plus 3 with a maximum of 5 gives 5.
        raised.abilityLevel = Math.Min(raised.abilityLevel + abilityUp, currentUnit.abilities[0].maxLevel);
        HeroMessage.SendArtifactPowerUpReq(raised, used.ConvertAll(ArtifactMgr.GetIdByNameId), isStarUp: true);
    }

    void CheckIsAbilityUp(Hero hero)
    {
        // Abilities are matched by slot, and the larger value wins, so a shown level never falls.
        foreach (var ability in currentUnit.abilities) ability.level = Math.Max(ability.level, HeroMgr.GetAbilityLevel(hero.info, ability.slot));
    }
}
