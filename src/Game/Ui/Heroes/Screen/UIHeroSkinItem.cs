/*
 * Draws one look in the wardrobe's list and hands a click to the nearest UIHeroWardrobe above it,
 * which finds the look again by its slot.
 */
namespace Quarnel;

/// <summary>One of a hero's looks, grey while the player does not have it.</summary>
public sealed class UIHeroSkinItem : Component
{
    public Button? btnTarget;
    public Picture? heroIcon;
    public Node? noticeTran, checkMark;
    public UIHeroSkinInfo? skinInfo;

    public void SetContent(UIHeroSkinInfo? heroSkinInfo)
    {
        // A null look leaves the row as it was, and a click still picks the earlier one.
        if (heroSkinInfo is null) return;
        skinInfo = heroSkinInfo;
        noticeTran.Show(heroSkinInfo.notice);
        UIUtility.SetImage(heroIcon, heroSkinInfo.icon);
        UIUtility.SetIconGray(heroIcon, heroSkinInfo.unlock ? 0 : 2);
    }

    public void SetCheckMark(bool value) => checkMark.Show(value);

    protected override void OnCreated() => btnTarget?.OnClick.Add(Pick);

    void Pick()
    {
        if (skinInfo is not null) Node.GetUp<UIHeroWardrobe>()?.TryOn(skinInfo.slot);
    }
}
