/*
 * Fills a member row from event data through SetInfo instead of SetContent, so playerId and
 * memberInfo stay unset.
 */
namespace Quarnel;

/// <summary>A member and what he has brought in Stray Week.</summary>
public sealed class UIAllianceMemberMiniEventInfoRecord : UIAllianceMemberItemBase
{
    public Label? point;

    public bool SetInfo(MiniEventAllianceMemberInfo? info)
    {
        if (info?.memberInfo is not { } member) return false;
        playerNameValue.Write(member.userName);
        // Optional fields are written only when marked as specified; otherwise the widget keeps
        // what it showed.
        if (member.portraitSpecified) UIUtility.SetTexture(iconValue, member.portrait, "missing_texture");
        if (member.portraitFrameSpecified) UIUtility.SetTexture(iconFrameValue, member.portraitFrame, "missing_texture");
        if (info.pointSpecified) point.Write(info.point.ToString());
        return true;
    }
}
