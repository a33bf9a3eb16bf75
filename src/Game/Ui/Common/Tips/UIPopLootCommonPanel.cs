/*
 * Fills a reward tip whose picture is either a sprite or a whole texture, as detail.useTexture
 * says. Name, count, description and drop rate follow in both cases.
 */
namespace Quarnel;

/// <summary>The tip of resources, chests and whatever is no item of its own.</summary>
public sealed class UIPopLootCommonPanel : UIPopLootPanel
{
    public Node? item;
    public Picture? itemTexture;

    public void SetInfo(UICombatRewardDetail? detail)
    {
        if (detail is null) return;
        var isTexture = detail.useTexture;
        item.Show(!isTexture);
        // The ground behind the description goes with the sprite form and is hidden for a texture.
        descBg.Show(!isTexture);
        itemTexture.Show(isTexture);
        if (!isTexture) Picture(item, detail.icon);
        else if (itemTexture != null) UIUtility.SetTexture(itemTexture, detail.icon);
        UIUtility.SetLocal(labelName, detail.name);
        ShowOwnCount(detail.ownCount, UIUtility.NumFormat(detail.ownCount));
        labelInfo.Write(detail.description);
        ShowDropRate(detail);
    }
}
