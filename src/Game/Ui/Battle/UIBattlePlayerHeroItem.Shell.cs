/*
 * Shows one of the player's heroes by icon and stars and keeps the id for others to read. A null
 * hero changes nothing, so the last one stays.
 */
namespace Quarnel;

public partial class UIBattlePlayerHeroItem : Component
{
    public bool iconIs3D, autoChangeTo3D = true;
    public Picture? heroIcon;
    public StarRating? stars;
    public Node? hightLight;
    public UI3DIcon? ui3DIcon;
    public string heroID = "";

    public virtual void SetInfo(UIBattleHeroInfo? hero)
    {
        if (hero is null) return;
        // Only the player's kind of record carries an id; any other gives an empty string.
        heroID = (hero as UIBattlePlayerHeroInfo)?.id ?? "";
        UIUtility.SetImage(heroIcon, hero.Icon);
        stars?.SetStars(hero.starRating);
    }

    public void SetHighLight(bool on) => hightLight.Show(on);
    public void SetDeployEffects(List<string> effects, Node? barTemplate) { }
    public void SetIsReserve(bool value) { }
    public void SetClickable(bool value) { }
    public void SetStatus(HeroItemStatus status) { }
    public void InitPress() { }
    public void SetPressable(bool value) { }
    public void InitDrag() { }
}
