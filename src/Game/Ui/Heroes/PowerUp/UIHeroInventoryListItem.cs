/*
 * Shows one candidate in the inventory list and passes clicks on to the GameDialogInventoryHero
 * above it. SetContent fills the tile and decides whether the candidate may be used up, and the
 * click handler weighs that against the list's current mode. The list marks the choice through
 * SetSelected.
 */
namespace Quarnel;

/// <summary>A candidate in the power-up panel's list.</summary>
public sealed class UIHeroInventoryListItem : UIMaterialTile
{
    /// <summary>With the candidate's id, the name by which lessons know it.</summary>
    public const string BUTTON = "HeroInventoryItem_";

    public Button? buttonSelect;
    public Node? selectedSpr, fxCurrentUnit, skillUpGo;
    public Label? lvLabel, skillUpValue;
    public Sprite? inValidMask;
    public bool isSelected;
    public InventoryUnitItemInfo? info;

    bool m_clickable;

    public void SetContent(InventoryUnitItemInfo itemInfo, bool isCurrentUnit)
    {
        info = itemInfo;
        // A tile may have shown another candidate before, so its selection is cleared and the list
        // has to set it again.
        SetSelected(isChoose: false, isSkillUp: false);
        ShowUnit(itemInfo.icon, itemInfo.rarity, itemInfo.unitClass, itemInfo.star);

        // Busy and liked candidates are masked and greyed, but they can still be clicked in the
        // ALL mode.
        m_clickable = !itemInfo.IsBusy && !itemInfo.like;
        inValidMask.Show(!m_clickable);
        if (!m_clickable) UIUtility.SetUnitBlockMask(inValidMask, itemInfo.unitClass);
        stars?.SetInvalid(!m_clickable);
        lvLabel?.Color = m_clickable ? UIUtility.WHITE : UIUtility.GREY;

        skillUpValue.Write($"+{itemInfo.abilityLevel}");
        lvLabel.Write(itemInfo.level.ToString());
        fxCurrentUnit.Show(isCurrentUnit);
        if (buttonSelect != null) GameButton.ScriptSetup(buttonSelect.Node, BUTTON + itemInfo.id);
        // Ends a long press begun on the previous content, whose tip would otherwise show the new
        // candidate.
        Press.Cancel();
    }

    public void SetSelected(bool isChoose, bool isSkillUp)
    {
        isSelected = isChoose;
        selectedSpr.Show(isChoose);
        // The ability mark needs both: a candidate of the right kind that is not chosen shows
        // none.
        skillUpGo.Show(isChoose && isSkillUp);
    }

    protected override void ShowDetail(GameScreenHero screen) => screen.ShowInventoryItemDetail(this);

    protected override void OnCreated()
    {
        base.OnCreated();
        buttonSelect?.OnClick.Add(HandleHeroItemClick);
    }

    void HandleHeroItemClick()
    {
        if (Press.InPress || info is null || Node.GetUp<GameDialogInventoryHero>() is not { } list) return;
        // In the ALL mode nobody is used up, so a blocked candidate goes to the list like the
        // others. Elsewhere the player is told why it is refused: equipped first, then in use,
        // then liked.
        var isUsedUp = list.curScreenType != InventoryScreenType.ALL;
        if (m_clickable || !isUsedUp) list.OnHeroItemClick(this);
        else if (info.state == UnitOnUseState.UnitState_OnEquiped) GameUI.Warn("STARUP/UNIT_EQUIPED");
        else GameUI.Warn(info.IsBusy ? "STARUP/UNIT_IN_USE" : "STARUP/UNIT_LIKED");
    }
}
