namespace Quarnel;

/// <summary>A strip of units that glides under the finger.</summary>
public interface IUnitStrip
{
    void HeroSelectItemMove(bool press);
    void HandleOnHeroItemClick(int index);
}

/// <summary>A unit's portrait in a strip to choose from.</summary>
public sealed class UIHeroSelectItem : Component
{
    /// <summary>With the unit's id, the name by which lessons know the portrait.</summary>
    public const string BUTTON = "HeroListSelect_";

    public Vector3 selectedScale = Vector3.One, unselectedScale = new(0.9f);
    public float itemScale = 1;
    public Picture? heroIcon;
    public Node? heroFrame, noticeTran, unselectedMask, dragView;
    public StarRating? stars;
    public string heroId = "";
    public int index;
    public bool select, useClickCallBack;
    /// <summary>The next tap only ends a drag.</summary>
    public bool isOnDrag;

    /// <summary>How faded the picture of a unit is that cannot fight yet.</summary>
    public static int GreyOf(HeroState state) => state switch
    {
        HeroState.HERO_STATE_READY => 0,
        HeroState.HERO_STATE_STATUE => 1,
        _ => 2,
    };

    public void SetContent(UISelectItemBaseInfo? itemBaseInfo)
    {
        if (itemBaseInfo is not UIHeroSelectInfo hero) return;
        SetNotice(hero.notice);
        heroId = hero.id;
        UIUtility.SetImage(heroIcon, hero.icon);
        UIUtility.SetUnitIconGray(heroIcon, GreyOf(hero.heroState), hero.unitClass);
        if (!hero.isArtifact && HeroMgr.GetDef(hero.id) is { } def) UIUtility.SetRarityFrame(heroFrame, def.rarity, def.unitClass);
        stars?.SetStars(hero.starRating);
    }

    public void SetItemSelected(bool value)
    {
        select = value;
        unselectedMask.Show(!value);
        Node.LocalScale = (value ? selectedScale : unselectedScale) * itemScale;
        if (value) stars?.Node.LocalScale = selectedScale / itemScale;
        stars.Show(value);
    }

    public void SetMask(string name)
    {
        if (unselectedMask != null && name != "") UIUtility.SetImage(unselectedMask, name);
    }

    public void SetNotice(bool value) => noticeTran.Show(value);
    public void SetItemScale(float scale) => itemScale = scale;

    protected override void OnCreated()
    {
        var fingers = Node.GetOrAdd<Trigger>();
        fingers.OnPress.Add(() => Node.GetUp<IUnitStrip>()?.HeroSelectItemMove(true));
        fingers.OnRelease.Add(() => Node.GetUp<IUnitStrip>()?.HeroSelectItemMove(false));
    }

    void OnClick()
    {
        if (isOnDrag) isOnDrag = false;
        else if (ButtonMgr.CheckGameButton(Node) && !select) Node.GetUp<IUnitStrip>()?.HandleOnHeroItemClick(index);
    }
}
