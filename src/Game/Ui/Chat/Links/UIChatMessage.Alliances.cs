/*
 * Turns alliance links into sentences: campaign news, invitations, wars and single war nodes. Each
 * reader gets the link's values with the kind at index 0, checks their number before it indexes
 * them, and returns null when there is nothing to show. News of a war between other alliances also
 * returns a decorator that removes the message's own row.
 */
using static Quarnel.ChatLink;
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>News of the player's alliance and of its contests.</summary>
public sealed partial class UIChatMessage
{
    static string? ConstructAllianceCampaignLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        return parms.Length < 3 ? null : Sentence(parms[1], Translated(parms[2]));
    }

    static string? ConstructAllianceInviteLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        // Exactly the kind and four values. The last says how one may join; HowToJoin turns it
        // into a text key or null.
        if (parms.Length != 5)
        {
            Log.Warn("Parse alliance message info failed!");
            return null;
        }
        // Formats twice: the invitation's own sentence becomes the argument of the text on how to
        // join.
        if (HowToJoin(parms[4]) is { } key) return UIUtility.Format(UIUtility.GetLocal(key), Sentence(parms[2], parms[1], parms[3]));
        Log.Warn("Parse invite message error!");
        return null;
    }

    static string? ConstructAllianceWarLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length < 9)
        {
            Log.Warn("Invalid alliance war info!");
            return null;
        }
        if (WarNews.Read(parms) is not { } war)
        {
            Log.Warn("ConstructAllianceWarLinkText convert error!");
            return null;
        }
        if (war.IsOwn) return war.Sentence;
        // The values were readable but concern another alliance, so the row goes; the unreadable
        // cases above warn and set no decorator.
        decorator = RemoveRowOf(msg);
        return null;
    }

    static string? ConstructAllianceWarNodeLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length < 20)
        {
            Log.Warn("Invalid alliance war node info!");
            return null;
        }
        // The two sides stand at 1 and 17, and one match is enough to keep the news.
        if (!IsOwnHouse(parms[1]) && !IsOwnHouse(parms[17]))
        {
            decorator = RemoveRowOf(msg);
            return null;
        }
        // An unknown node leaves the place empty rather than dropping the whole sentence.
        var place = AllianceWarMgr.GetAllianceWarNode(parms[7], parms[5]) is { } node ? UIUtility.GetLocal($"ALLIANCE/WAR_NODE_{node.tier}") : "";
        return parms[18] switch
        {
            "retreat" => UIUtility.Format(UIUtility.GetLocal("ALLIANCE/WAR_NODE_RETREAT_MSG"), parms[2], parms[4], place),
            "captured" => UIUtility.Format(UIUtility.GetLocal("ALLIANCE/WAR_NODE_MSG"), parms[2], parms[4], place),
            _ => null,
        };
    }
}
