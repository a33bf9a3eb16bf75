namespace Quarnel;

/// <summary>One thing of a rank's gift.</summary>
public sealed class UIVIPGiftItemObj : Component
{
    public Label labelCount = null!;
    public Sprite? icon;
    public Picture? iconTxture;

    /// <summary>Replaces what the grid holds.</summary>
    public static void List(Grid? grid, Template? template, List<UIGameThingInfo>? things, float scale) =>
        RowList.Fill(grid, template, things?.Index(), (UIVIPGiftItemObj item, (int Index, UIGameThingInfo Thing) gift) =>
        {
            item.Node.Name = "VIPGift_" + gift.Index;
            item.Node.LocalScale = new(scale);
            item.SetUI(gift.Thing);
        });

    public void SetUI(UIGameThingInfo? thing)
    {
        if (thing is null) return;
        var isSprite = UIUtility.IsSpriteIconExist(icon, thing.icon) && UIUtility.SetSprite(icon, thing.icon);
        icon.Show(isSprite);
        iconTxture.Show(!isSprite);
        if (!isSprite) UIUtility.SetTexture(iconTxture, thing.icon, "missing_texture");
        labelCount.Text = UIUtility.NumFormat(thing.count);
    }
}
