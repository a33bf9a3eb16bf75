namespace Quarnel;

/// <summary>One of the other side. While it is held, whoever lists it shows its tip.</summary>
public class UIBattleOpponentHeroItem : UIBattleHeroItem
{
    public StarRating? stars;
    public UIBattleHeroInfo? m_hero;

    public override void SetInfo(UIBattleHeroInfo? hero)
    {
        base.SetInfo(hero);
        m_hero = hero;
        if (hero is not null) stars?.SetStars(hero.starRating);
    }

    public void onPress() => Node.GetUp<UILootToolTipsHelper>()?.OnHeroPress(this);

    public void onRelease() => Node.GetUp<UILootToolTipsHelper>(inactiveToo: true)?.OnHeroRelease(this);

    /// <summary>Only where the layout has made it touchable: a portrait in a tip has no tip of its own.</summary>
    protected override void OnCreated()
    {
        if (Node.Get<Widget>() is { Touchable: true }) Node.GetOrAdd<Trigger>().WhileHeld(onPress, onRelease);
    }
}
