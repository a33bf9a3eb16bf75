/*
 * Shows one place among the chosen materials, and curInfo tells whether it is filled. SetContent
 * and SetEmptyItem switch between the states through ShowParts. A click on a filled place goes to
 * the GameDialogInventoryHero above it, which decides what happens.
 */
namespace Quarnel;

/// <summary>A place for one of those who give their Sparks: filled, empty or locked.</summary>
public sealed class UIHeroInventorySelectedItem : UIMaterialTile
{
    public Label? lvLabel, labelAbilityUp;
    public Node? lockedSpr, bg;
    public Button? btn;
    public InventoryUnitItemInfo? curInfo;

    /// <summary>
    /// An empty or locked place has nothing to tell, so a press on it starts no tip.
    /// </summary>
    protected override bool HasDetail => curInfo is not null;

    public void SetContent(InventoryUnitItemInfo info, bool isAbilityUp)
    {
        if (curInfo is not null && curInfo.id != info.id) UiInput.Renew(Node);      // the next one has moved up
        curInfo = info;
        ShowParts(isFilled: true, isLocked: false);
        ShowUnit(info.icon, info.rarity, info.unitClass, info.star);
        lvLabel.Write(info.level.ToString());
        labelAbilityUp.Show(isAbilityUp);
        labelAbilityUp.Write($"+{info.abilityLevel}");
    }

    public void SetEmptyItem(bool isLocked)
    {
        curInfo = null;
        ShowParts(isFilled: false, isLocked);
        labelAbilityUp.Show(false);
        Press.Cancel();
    }

    protected override void ShowDetail(GameScreenHero screen) => screen.ShowInventorySelectedItemDetail(this);

    protected override void OnCreated()
    {
        base.OnCreated();
        btn?.OnClick.Add(HandleOnBtnClick);
    }

    void ShowParts(bool isFilled, bool isLocked)
    {
        stars.Show(isFilled);
        icon.Show(isFilled);
        lvLabel.Show(isFilled);
        frame.Show(isFilled);
        lockedSpr.Show(isLocked);
        // The plain background stands for a free place, so it gives way both to a unit and to the
        // lock.
        bg.Show(!isFilled && !isLocked);
    }

    void HandleOnBtnClick()
    {
        if (Press.InPress || curInfo is null) return;
        // The long press is dropped before the dialog hears of the click, as the dialog may refill
        // or empty this place.
        Press.Cancel();
        Node.GetUp<GameDialogInventoryHero>()?.HandleOnSelectedItemClick(this);
    }
}
