/*
 * Shows the main attributes as tiles to tick and passes the ticked names to the listeners of
 * mySelectedValue when either button is clicked. Each tile reports its new state to OnItemSelect,
 * which keeps m_selectedValues; OnOpen draws the tiles from that same list, so earlier ticks show
 * again when this dialog is reopened.
 */
namespace Quarnel;

/// <summary>Lets the player tick the main attributes that he looks for in a rune.</summary>
public sealed class GameDialogRuneAttribute : Component, IGameDialog<IRuneInfoProvider>
{
    sealed class Shared { public Action<List<string>>? mySelectedValue; }

    public Button? btnClose, btnConfirm;
    public Template itemPrefab = null!;
    public Grid grid = null!;
    public ScrollView scrollView = null!;
    public Label? titleLabel;

    readonly List<string> m_selectedValues = [];

    /// <summary>What is ticked when the dialog closes.</summary>
    public static Action<List<string>>? mySelectedValue
    {
        get => World.State<Shared>().mySelectedValue;
        set => World.State<Shared>().mySelectedValue = value;
    }

    public void OnOpen(IRuneInfoProvider provider)
    {
        List<string> names = [.. HeroStatsEnum.GetAttributeValues() ?? []];
        if (names.Count == 0) return;
        // Rounds up so that two lines hold all: 7 names give 4 to a line, thus 4 and 3.
        grid.MaxPerLine = (names.Count + 1) / 2;
        UIUtility.UpdateGrid(grid, itemPrefab, names, (entry, name) =>
            entry.Get<UIRuneAttributeItem>()!.SetInfo(new() { name = name, selectval = m_selectedValues.Contains(name) }));
        scrollView?.ResetPosition();
    }

    public void OnItemSelect(ItemRuneAttribute item)
    {
        // Removing first keeps a name in the list at most once, even if the same tick is reported
        // twice.
        m_selectedValues.Remove(item.name);
        if (item.selectval) m_selectedValues.Add(item.name);
    }

    protected override void OnCreated()
    {
        btnClose?.OnClick.Add(HandleOnCloseClick);
        btnConfirm?.OnClick.Add(HandleOnCloseClick);
        titleLabel.Write(UIUtility.GetLocal("RUNE/SLOT_BY_ATTRIBUTE_TITLE"));
    }

    void HandleOnCloseClick()
    {
        // Listeners get the live list, not a copy, so one that keeps the names must copy them
        // before the next tick.
        mySelectedValue?.Invoke(m_selectedValues);
        GameUI.CloseDialog("RuneAttribute");
    }
}
