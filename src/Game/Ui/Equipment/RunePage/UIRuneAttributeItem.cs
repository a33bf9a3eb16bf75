/*
 * Draws one attribute with its tick and reports each change to the dialog above it. The tick is
 * held in selectFg.Enabled alone, so the sprite is both picture and state.
 */
namespace Quarnel;

public sealed class ItemRuneAttribute
{
    public string name = "";
    public bool selectval;
}

/// <summary>One main attribute, to be ticked.</summary>
public sealed class UIRuneAttributeItem : Component
{
    public Label? sessionName;
    public Button? selectBg;
    public Sprite? selectFg;

    string itemName = "";

    public bool SetInfo(ItemRuneAttribute? info)
    {
        // Without a name the tile stays as it was and the caller gets false.
        if (string.IsNullOrEmpty(info?.name)) return false;
        selectFg?.Enabled = info.selectval;
        itemName = info.name;
        sessionName.Write(UIUtility.GetLocal(RuneSetDef.GetLocalizationAttr(info.name)));
        return true;
    }

    protected override void OnCreated() => selectBg?.OnClick.Add(HandleOnSelectValueChange);

    void HandleOnSelectValueChange()
    {
        if (selectFg == null) return;
        // Flipped before the report, so the dialog receives the new state, not the old one.
        selectFg.Enabled = !selectFg.Enabled;
        Node.GetUp<GameDialogRuneAttribute>()?.OnItemSelect(new ItemRuneAttribute { name = itemName, selectval = selectFg.Enabled });
    }
}
