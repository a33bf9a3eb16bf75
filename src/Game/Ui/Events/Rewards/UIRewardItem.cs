/*
 * SetContent writes number and name, then CreateRewardItem puts a copy of the template for the
 * reward's kind under itemRoot. The copy's tile gets the reward and is made neither clickable nor
 * special.
 */
namespace Quarnel;

/// <summary>A single reward with its name and number, in the tile that suits its kind.</summary>
public sealed class UIRewardItem : Component
{
    public Label? countValue, nameValue;
    public Node? rewardItemResource, rewardItemNormal, rewardItemStone, rewardRune;
    public Node itemRoot = null!;

    public void SetContent(UICombatReward? reward)
    {
        if (reward is null) return;
        countValue.Write(UIUtility.Format("x {0}", reward.count));
        nameValue.Write(string.IsNullOrEmpty(reward.name) ? "" : UIUtility.GetLocal(reward.name));
        CreateRewardItem(reward);
    }

    public Node? CreateRewardItem(UICombatReward reward)
    {
        // Emptied before the kind is looked at, so an unknown kind or a missing template leaves no
        // earlier reward on show.
        QUtility.ClearChildren(itemRoot);
        var template = reward.itemType switch
        {
            UIItemType.Item or UIItemType.HeroSkin => rewardItemNormal,
            UIItemType.Stone => rewardItemStone,
            UIItemType.Rune => rewardRune,
            UIItemType.Resource => rewardItemResource,
            _ => null,
        };
        if (template == null) return null;
        var made = template.Copy(itemRoot);
        if (made.Get<IUIRewardItem>() is not { } tile)
        {
            // Without a tile component the copy can't take the reward, so it goes and the caller
            // gets null.
            Node.DestroyNow(made);
            return null;
        }
        tile.SetInfo(reward);
        tile.SetClickable(false);
        tile.SetSpecial(false);
        return made;
    }
}
