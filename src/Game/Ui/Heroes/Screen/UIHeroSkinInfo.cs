namespace Quarnel;

/// <summary>A look that a hero can wear; slot 0 is its own.</summary>
public sealed class UIHeroSkinInfo
{
    public string icon = "";
    public int slot;
    public bool unlock, notice;
    public string model = "", awakeningType = "";
}
