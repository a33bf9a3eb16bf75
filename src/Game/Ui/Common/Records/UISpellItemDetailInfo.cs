namespace Quarnel;

/// <summary>A spell in its tip. The texts are keys, or ready if <see cref="needLoc"/> says so.</summary>
public sealed class UISpellItemDetailInfo : UIAuxiliaryItemBaseInfo
{
    public string name = "", descTag = "", abilityDesc = "", frameIcon = "";
    public bool needLoc = true;
}
