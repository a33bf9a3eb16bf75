namespace Quarnel;

/// <summary>The picture of a unit or artifact that may be used up. A finger that rests on it asks the host for its tip.</summary>
public abstract class UIMaterialTile : Component
{
    public Picture? icon;
    public Node? frame;
    public StarRating? stars;

    protected LongPress Press => Node.GetOrAdd<LongPress>();

    protected virtual bool HasDetail => true;

    protected abstract void ShowDetail(GameScreenHero screen);

    protected override void OnCreated()
    {
        var fingers = Node.GetOrAdd<Trigger>();
        fingers.OnPress.Add(OnPress);
        fingers.OnRelease.Add(OnRelease);
        fingers.OnDragOut.Add(OnRelease);
    }

    protected void ShowUnit(string picture, Rarity rarity, UnitClass unitClass, int star)
    {
        UIUtility.SetImage(icon, picture);
        UIUtility.SetUnitIconGray(icon, 0, unitClass);
        UIUtility.SetRarityFrame(frame, rarity, unitClass);
        stars?.SetStars(star);
    }

    void OnPress()
    {
        if (HasDetail) Press.Begin(() =>
        {
            if (Node.GetUp<GameScreenHero>() is { } screen) ShowDetail(screen);
        });
    }

    void OnRelease()
    {
        Press.End();
        GameUI.Common?.HideToolTips(null);
    }
}
