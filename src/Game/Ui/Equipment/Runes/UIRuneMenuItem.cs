/*
 * Shows a menu entry and reports taps to the IRuneMenuHost above it. SetContent sets typeID, and
 * HandleButtonClick chooses by it between the two messages: the set's id, or the slot number when
 * typeID is empty.
 */
namespace Quarnel;

/// <summary>Stands for all runes of one set or, without a set, of one slot.</summary>
public sealed class UIRuneMenuItem : Component
{
    public Button? button;
    public Picture? icon;
    public string? typeID;
    public int slot;
    public Node? checkMark;
    public Label? runeCount, setName;
    public Widget? noticeTran;

    public bool selected
    {
        get;
        set
        {
            field = value;
            checkMark.Show(value);
        }
    }

    public void SetContent(UIRuneSetInfo? setInfo)
    {
        // Comes before the null check, so an entry without a set gets an empty typeID and its taps
        // report slot.
        typeID = setInfo?.set ?? "";
        if (setInfo is null)
        {
            icon.Show(false);
            return;
        }
        GameButton.ScriptSetup(button?.Node ?? Node, "RuneCategory_" + setInfo.set);
        GearLooks.ShowIcon(icon, setInfo.iconStr, Vector4.One);
        setName.Write(UIUtility.GetLocal(RuneMgr.GetSetDef(setInfo.set).name));
        SetRuneCountAndNotice(setInfo.runeCount, setInfo.redDot);
    }

    public void SetRuneCountAndNotice(int count, bool news) => GearLooks.ShowCount(runeCount, noticeTran, count, news);

    protected override void OnCreated() => button?.OnClick.Add(HandleButtonClick);

    void HandleButtonClick()
    {
        // Flipped before the host is told, so a host that reads selected in its handler sees the
        // new state.
        selected = !selected;
        if (string.IsNullOrEmpty(typeID)) Node.GetUp<IRuneMenuHost>()?.HandleMenuItemClick(slot);
        else Node.GetUp<IRuneMenuHost>()?.HandleMenuItemClick(typeID);
    }
}
