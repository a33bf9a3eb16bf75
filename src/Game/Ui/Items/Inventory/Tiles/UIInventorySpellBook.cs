/*
 * Shows a spell book as a tile and hands it to SelectSpellBook when clicked. SetInfo must have
 * stored a book first, or the click is ignored.
 */
namespace Quarnel;

public sealed class UISpellBook
{
    public ItemDef itemDef = new();
    public int quantity;
    public int index;       // its place in the list that shows it
}

/// <summary>A spell book to choose.</summary>
public class UIInventorySpellBook : Component, IUISelectItem
{
    public Node? icon, highLight;
    public Button? btnSelect;
    public Label? quantity;
    public Action<UISpellBook>? SelectSpellBook;

    public UISpellBook? info { get; private set; }
    public string? Id => info?.itemDef.id;
    public bool Selected { set => highLight.Show(value); }

    public virtual void SetInfo(UISpellBook? spell, int index)
    {
        if (spell is null) return;
        info = spell;
        // Written into the book itself, so a book shown by two lists keeps the index set last.
        spell.index = index;
        if (icon is not null) UIUtility.SetImage(icon, spell.itemDef.icon);
        icon.Show(true);
        Selected = false;
        quantity.Show(false);
        quantity.Write(spell.quantity.ToString());
        Node.Get<Sprite>()?.Color = UIUtility.GetItemFragmentColor(spell.itemDef.colorRank);
    }

    protected override void OnCreated()
    {
        btnSelect?.OnClick.Add(HandleClick);
        Selected = false;
    }

    void HandleClick()
    {
        if (info is null) return;
        // The listener runs before this tile lights up, so it can clear the highlight of all tiles
        // without putting out the new choice.
        SelectSpellBook?.Invoke(info);
        Selected = true;
    }
}
