/*
 * Runs player-written text through PlayerText.Clean before the handlers store or show it. The
 * overloads change the message object in place and return that same object, so a call fits inside
 * the handler's expression. Names lose their line breaks, longer texts keep them.
 */
namespace Quarnel;

/// <summary>Another player's program may have sent anything, so what he has written is cleaned when it arrives.</summary>
public static partial class AllianceMessage
{
    static List<AllianceBrief>? Cleaned(List<AllianceBrief>? alliances)
    {
        // A null list is returned as null, and the caller decides what that means.
        foreach (var alliance in alliances ?? [])
        {
            alliance.name = PlayerText.Clean(alliance.name);
            alliance.declaration = PlayerText.Clean(alliance.declaration, keepsLines: true);
        }
        return alliances;
    }

    static AllianceDetail Cleaned(AllianceDetail alliance)
    {
        alliance.name = PlayerText.Clean(alliance.name);
        alliance.declaration = PlayerText.Clean(alliance.declaration, keepsLines: true);
        alliance.notice = PlayerText.Clean(alliance.notice, keepsLines: true);
        return alliance;
    }

    static MsgAllianceChangeSettingRsp Cleaned(MsgAllianceChangeSettingRsp changed)
    {
        // Fields the reply does not name are left alone, as ApplySettings skips them too.
        if (changed.declarationSpecified) changed.declaration = PlayerText.Clean(changed.declaration, keepsLines: true);
        if (changed.noticeSpecified) changed.notice = PlayerText.Clean(changed.notice, keepsLines: true);
        return changed;
    }
}
