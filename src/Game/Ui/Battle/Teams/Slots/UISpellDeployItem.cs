namespace Quarnel;

/// <summary>A slot for a spell alone: it has no stars and is never ruled out.</summary>
public sealed class UISpellDeployItem() : UIDeployItem(GameScreenBasicEditTeam.FILTER_SPELLS_TAG)
{
    public Picture? spellIcon;
    public Node? spellFrame;
    public string spellId = "";
    public Node? baseTran, bgTran;      // its looks when it is filled, and when it is not

    public override void Clear()
    {
        spellId = "";
        spellIcon.Show(false);
        base.Clear();
    }

    public void SetContent(UISpellItemDetailInfo? spell)
    {
        SetNullState(spell is null);
        if (spell is null)
        {
            Clear();
            return;
        }
        spellId = spell.id;
        ShowIcon(spellIcon, spell.icon, UnitClass.SPELL);
    }

    public void SetNullState(bool isNull)
    {
        baseTran.Show(!isNull);
        bgTran.Show(isNull);
    }
}
