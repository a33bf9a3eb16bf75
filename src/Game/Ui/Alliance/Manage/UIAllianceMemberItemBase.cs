/*
 * Writes the shared part of a member row and remembers whose it is. OnCreated calls InitButtons,
 * where subclasses attach handlers that read the member at the tap, so SetContent can refill a row
 * without attaching them again.
 */
namespace Quarnel;

/// <summary>A member, as every list of the house shows him.</summary>
public abstract class UIAllianceMemberItemBase : Component
{
    public Label? labelRating, playerNameValue, levelValue;
    public Picture? iconValue, iconFrameValue;
    public Label? memberTypeValue;
    public string playerId = "";
    public UIAllianceMemberBaseInfo? memberInfo;
    public Node? selected;

    public virtual bool SetContent(UIAllianceMemberBaseInfo? itemInfo)
    {
        // Null leaves the former member in place and reports false.
        if (itemInfo is null) return false;
        memberInfo = itemInfo;
        playerId = itemInfo.playerId;
        selected.Show(itemInfo.isOwner);
        UIUtility.SetTexture(iconValue, itemInfo.icon, "missing_texture");
        UIUtility.SetTexture(iconFrameValue, itemInfo.frameIcon, "missing_texture");
        // The type's name makes the key: Application gives ALLIANCE/TYPE_STR_APPLICATION.
        if (memberTypeValue != null) memberTypeValue.Text = UIUtility.GetLocal($"ALLIANCE/TYPE_STR_{itemInfo.type.ToString().ToUpperInvariant()}");
        playerNameValue.Write(itemInfo.name);
        levelValue.Write(UIUtility.GetLocal("LEVEL_WITH_COLON") + itemInfo.level);
        labelRating.Write(UIUtility.NumFormat(itemInfo.rating));
        return true;
    }

    protected virtual void InitButtons() { }

    protected override void OnCreated() => InitButtons();
}
