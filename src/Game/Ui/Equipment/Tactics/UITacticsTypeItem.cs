/*
 * Shows one type of tactics as an icon, a name and a count, and passes taps to the
 * UITroopTacticsPanel above it. SetContent shows one of two buttons, depending on whether the bag
 * holds the type, and each button reports to its own method of the panel. The handlers are added
 * once and read typeID at the moment of the tap, so an entry can be filled again without adding
 * them anew.
 */
namespace Quarnel;

/// <summary>One type of tactics that a troop might learn; grey while the bag holds none of it.</summary>
public sealed class UITacticsTypeItem : Component
{
    public Button? button, disableButton;
    public Picture? icon;
    public Label? tacticsCount, typeName;
    public Widget? notifition;
    public Node? checkMark;
    public string? typeID;

    public bool selected
    {
        get;
        set
        {
            field = value;
            checkMark.Show(value);
        }
    }

    public void SetContent(UIRuneSetInfo? setDef, bool hasThisTypeTactics)
    {
        // Set before the null check, so an entry without a definition has no type and Tell ignores
        // its taps.
        typeID = setDef?.set;
        if (setDef is null)
        {
            icon.Show(false);
            return;
        }
        GearLooks.ShowIcon(icon, setDef.iconStr, hasThisTypeTactics ? Vector4.One : UIUtility.GREY);
        typeName.Write(UIUtility.GetLocal(TacticsMgr.GetSetDef(setDef.set).name));
        button.Show(hasThisTypeTactics);
        disableButton.Show(!hasThisTypeTactics);
        SetRuneCountAndNotice(setDef.runeCount, setDef.redDot);
    }

    public void SetRuneCountAndNotice(int count, bool redDot) => GearLooks.ShowCount(tacticsCount, notifition, count, redDot);

    protected override void OnCreated()
    {
        button?.OnClick.Add(() => Tell(static (panel, type) => panel.OnTacticsTypeSelect(type)));
        disableButton?.OnClick.Add(() => Tell(static (panel, type) => panel.OnDisabledTacticsTypeSelect(type)));
    }

    void Tell(Action<UITroopTacticsPanel, string> what)
    {
        // An entry outside a UITroopTacticsPanel stays silent as well.
        if (!string.IsNullOrEmpty(typeID) && Node.GetUp<UITroopTacticsPanel>() is { } panel) what(panel, typeID);
    }
}
