/*
 * Fills the tip of an item by handing the detail to the reward tile nested in it, then writing the
 * texts, rarity, drop rate and stars around that tile. UISacrificeStonePanel uses the same steps
 * unchanged.
 */
namespace Quarnel;

/// <summary>The tip of an item or stone.</summary>
public class UIPopLootItemPanel : UIPopLootPanel
{
    public Node? item;                  // carries a tile
    public Label? labelLevelRequirement;
    public Picture? rarityIcon;
    public StarRating? star;
    public Grid? grid;

    public void SetInfo(UICombatRewardDetail? detail)
    {
        // Runs before the null check, so the tile is also told of a null detail while the labels
        // keep their content.
        if (item.OrNone()?.Get<IUIRewardItem>() is { } tile)
        {
            tile.SetInfo(detail);
            // Inside a tip the tile is there to be looked at, so it must not react to clicks or
            // presses.
            tile.SetClickable(false);
            tile.SetPressable(false);
            tile.SetSpecial(false);
        }
        if (detail is null) return;
        UIUtility.SetLocal(labelName, detail.name);
        ShowOwnCount(detail.ownCount, detail.ownCount.ToString());
        labelLevelRequirement.Write(detail.requirements);
        labelInfo.Write(detail.description);
        ShowRarity(detail.id);
        // Comes after ShowRarity, so that the grid is laid out with the icon already shown or
        // hidden.
        grid.OrNone()?.Reposition();
        ShowDropRate(detail);
        star.OrNone()?.SetStars(detail.heroStar);
    }

    void ShowRarity(string? id)
    {
        var def = ItemMgr.GetInfo(id ?? "");
        rarityIcon.Show(def is not null);
        if (def is not null && rarityIcon != null) UIUtility.SetImage(rarityIcon, UIUtility.GetRarityIcon(def.rarity));
    }
}

/// <summary>A stone that the player may give away.</summary>
public sealed class UISacrificeStonePanel : UIPopLootItemPanel;
