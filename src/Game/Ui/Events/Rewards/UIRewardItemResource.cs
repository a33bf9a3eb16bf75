/*
 * Shows a currency's icon and has RewardTiles write its amount; a null reward leaves the tile
 * unchanged.
 */
namespace Quarnel;

/// <summary>A currency's sign with its amount.</summary>
public sealed class UIRewardItemResource : UIRewardItemBase
{
    public Sprite? iconResource;
    public Label? labelCount;

    Vector4? m_plainColour;

    public override void SetInfo(UIGameThingInfo? reward)
    {
        if (reward is null) return;
        base.SetInfo(reward);
        if (labelCount != null)
        {
            // Read once, before WriteAmount first recolours the label, or a red amount could
            // become the plain colour.
            m_plainColour ??= labelCount.Color;
            RewardTiles.WriteAmount(labelCount, reward, "mission", m_plainColour.Value);
        }
        if (iconResource != null) UIUtility.SetSprite(iconResource, reward.icon);
    }
}
