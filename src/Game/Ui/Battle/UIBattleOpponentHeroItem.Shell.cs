/*
 * Shows an opposing hero's icon and stars; a null hero is stored too but leaves the picture
 * unchanged.
 */
namespace Quarnel;

public partial class UIBattleOpponentHeroItem : Component
{
    public UIBattleHeroInfo? m_hero;
    public Node? icon;
    public StarRating? stars;

    public void SetInfo(UIBattleHeroInfo? hero)
    {
        m_hero = hero;
        if (hero is null) return;
        if (icon != null) UIUtility.SetImage(icon, hero.Icon);
        stars.OrNone()?.SetStars(hero.starRating);
    }
}
