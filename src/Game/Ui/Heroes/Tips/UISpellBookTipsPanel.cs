namespace Quarnel;

/// <summary>The tip of a book from which a spell is learnt.</summary>
public sealed class UISpellBookTipsPanel : UISpellTipsPanel
{
    public Node? frameIcon;

    public override void SetInfo(UISpellItemDetailInfo? spell)
    {
        base.SetInfo(spell);
        if (spell is not null) ShowIcon(frameIcon, spell.frameIcon);
    }
}
