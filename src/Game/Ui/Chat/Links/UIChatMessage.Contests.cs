/*
 * Reads news of world bosses, alliance mini bosses and tournaments. Each reader checks the number
 * of values, then whether the news concerns this player, and picks a yellow sentence by the state
 * in the link. Where no sentence results, a decorator usually gets rid of the row; a world boss
 * link that is too short is the exception.
 */
using static Quarnel.ChatLink;
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>Bosses that come and go, and the start of a tournament.</summary>
public sealed partial class UIChatMessage
{
    static string? ConstructWorldBossCampaignLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length < 4)
        {
            Log.Warn("Invalid world boss campaign info!");
            return null;
        }
        var sentence = IsWorldBossForPlayer(parms[2]) ? ReadWorldBoss(parms) : null;
        // Covers both a boss that is not for this player and a state that gives no sentence.
        if (sentence is null) decorator = KillNewRow;
        return sentence;
    }

    static string? ReadWorldBoss(string[] parms)
    {
        switch (parms[3])
        {
            case SUCCESS:
                return YELLOW + UIUtility.GetLocal("WORLDBOSS/MESSAGE_SUCCESS");
            case TIMEOUT:
                return YELLOW + UIUtility.GetLocal("WORLDBOSS/MESSAGE_TIMEOUT");
            // The guard needs a fifth value and a known campaign. When it fails, control falls to
            // the next case, which logs the values and shows nothing.
            case TRIGGER when parms.Length > 4 && MgrResWorldBossCampaign.GetWorldBossCampaign(parms[1]) is not null:
                return YELLOW + UIUtility.GetLocal("WORLDBOSS/MESSAGE_TRIGGER_TITLE");
            case TRIGGER:
                Log.Warn($"ConstructWorldBossCampaignLinkText convert error! {string.Join(':', parms)}");
                return null;
            default:
                return null;
        }
    }

    static string? ConstructAllianceMiniBossCampaignLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        if (parms.Length < 5) Log.Warn("Invalid alliance mini boss campaign info!");
        // A short link, another alliance and an unknown state all end in a null key. The length is
        // tested first, which keeps the later indexes within range.
        var key = parms.Length < 5 || !IsOwnHouse(parms[2]) ? null : parms[3] switch
        {
            TRIGGER => "MINIEVENT/MESSAGE_ALLIANCE_MINIBOSS_TRIGGER_TEXT",
            SUCCESS => "MINIEVENT/MESSAGE_ALLIANCE_MINIBOSS_SUCCESS",
            TIMEOUT => "MINIEVENT/MESSAGE_ALLIANCE_MINIBOSS_TIMEOUT",
            _ => null,
        };
        decorator = key is null ? RemoveRowOf(msg) : null;
        return key is null ? null : YELLOW + UIUtility.GetLocal(key);
    }

    static string? ConstructTournamentLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        // Removal is set first, so each early return below drops the row; an invitation that is
        // meant for the player clears it again at the end.
        decorator = RemoveRowOf(msg);
        if (parms.Length < 8)
        {
            Log.Warn("Invalid Tournament info!");
            return null;
        }
        if (TournamentNews.Read(parms) is not { } news)
        {
            Log.Warn($"ConstructTournamentLinkText convert error! {string.Join(':', parms)}");
            return null;
        }
        // Readable news that is no invitation, or not for this player, goes without a warning.
        if (!TournamentNews.IsForPlayer || !news.IsInvitation) return null;
        decorator = null;
        return YELLOW + UIUtility.GetLocal("TOURNAMENT/MESSAGE_BEGIN");
    }
}
