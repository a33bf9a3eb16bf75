/*
 * Decides how a message's text is to be understood. Parse sets defaults and catches the errors of
 * malformed text; Read tries typed words, then game notices, then links, and hands a link to the
 * reader that FindLink names for its kind. The readers live with the other subjects of this
 * partial class and share the helpers here, such as WithLevel and RemoveRowOf. A decorator that
 * comes back is a rule for rows, to be run later by whoever shows them. Limits and switches sit in
 * Shared and keep their defaults until Init is called.
 */
using static Quarnel.ChatLink;
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>How a message's text is read: typed words, a link "&lt;kind:value:...&gt;", or a notice of the game with its values between "#".</summary>
public sealed partial class UIChatMessage
{
    const string LOCAL_KEY_PREFIX = "LOC_", COLOR_CODE_PREFIX = "[";
    const char DELIMETER = '#', DELIMETER_SECONDARY = '$';
    /// <summary>
    /// A colour code such as "[FFFF00]" takes eight characters.
    /// </summary>
    const int COLOR_CODE_SIZE = 8, MOST_ARGUMENTS = 4;

    /// <summary>Turns a link's values into the sentence that its row shows, if any.</summary>
    delegate string? LinkReader(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator);

    /// <summary>
    /// Null means an unknown kind. Replays and blessings are missing here because Read handles them
    /// before it asks. A new kind needs its constant, its message type and a reader with the
    /// LinkReader signature.
    /// </summary>
    static (ChatMessageType Type, LinkReader Read)? FindLink(string kind) => kind switch
    {
        TYPE_CHAT_DOMAIN => (ChatMessageType.ChatDomain, ConstructChatDomainLinkText),
        TYPE_HERO => (ChatMessageType.Hero, ConstructHeroLinkText),
        TYPE_RECRUIT => (ChatMessageType.Recruit, ConstructRecruitLinkText),
        TYPE_DAILYCHALLENGE => (ChatMessageType.DailyChallenge, ConstructDailyChallengeLinkText),
        TYPE_ALLIANCECAMPAIGN => (ChatMessageType.AllianceCampaign, ConstructAllianceCampaignLinkText),
        TYPE_DAILYCHALLENGE_REPLAY => (ChatMessageType.DailyChallengeReplay, ConstructDailyChallengeReplayLinkText),
        TYPE_INSTANT_REPLAY => (ChatMessageType.InstantReplay, ConstructInstantReplayLinkText),
        TYPE_AWAKEN_SUCCESS => (ChatMessageType.AwakenSuccess, ConstructAwakenSuccessLinkTest),
        TYPE_ALLIANCE_WAR => (ChatMessageType.AllianceWar, ConstructAllianceWarLinkText),
        TYPE_ALLIANCE_WAR_NODE => (ChatMessageType.AllianceWarNode, ConstructAllianceWarNodeLinkText),
        TYPE_WORLD_BOSS_CAMPAIGN => (ChatMessageType.WorldBossCampaign, ConstructWorldBossCampaignLinkText),
        TYPE_ALLIANCE_INVITE => (ChatMessageType.AllianceInvite, ConstructAllianceInviteLinkText),
        TYPE_ALLIANCE_MINI_BOSS_CAMPAIGN => (ChatMessageType.AllianceMiniBossCampaign, ConstructAllianceMiniBossCampaignLinkText),
        TYPE_GLOBAL_TOURNAMNET => (ChatMessageType.Tournament, ConstructTournamentLinkText),
        TYPE_SPECIAL_CHALLENGE => (ChatMessageType.SpecialChallenge, ConstructSpecialChallengeLinkText),
        TYPE_TV_LIKE => (ChatMessageType.TVLike, ConstructTVLikeText),
        TYPE_TV_GEM_CLAIM => (ChatMessageType.TVGem, ConstructTVGemText),
        TYPE_THANKSGIVING_CODE => (ChatMessageType.ThanksgivingCode, ConstructThanksgivingCodeLinkText),
        TYPE_RECEIVED_RARE_ITEM => (ChatMessageType.ReceivedRareItem, ConstructReceivedRareItemLinkText),
        _ => null,
    };

    sealed partial class Shared
    {
        public int s_totalInfoLenMax = 16, s_allianceNameLenMin = 6;
        public bool s_hideUnknownType = true;
    }

    static Shared S => World.State<Shared>();

    public static void Init(int totalInfoLenMax, int allianceNameLenMin, bool versionCheck, bool hideUnknownType)
    {
        S.s_totalInfoLenMax = totalInfoLenMax;
        S.s_allianceNameLenMin = allianceNameLenMin;
        S.s_hideUnknownType = hideUnknownType;
        ChatLink.Init(versionCheck);
    }

    /// <summary>Reads a message, as often as somebody shows it.</summary>
    /// <param name="row">The one that is being filled, if any.</param>
    /// <returns>A link's values, its kind first.</returns>
    public static string[]? Parse(ChatMsg msg, out ChatMessageType msgType, out string? msgText, out ChatMessageDecorator? decorator, UIChatMessage? row)
    {
        // Defaults for each way out. Read works on the same variables by reference, so what it set
        // before an exception stays, such as the link's type.
        msgType = ChatMessageType.Normal;
        msgText = "";
        decorator = null;
        try
        {
            return Read(msg, ref msgType, ref msgText, ref decorator, row);
        }
        catch (Exception e) when (e is FormatException or ArgumentException or OverflowException or IndexOutOfRangeException or NullReferenceException)
        {
            Log.Error($"Exception parsing chat message \"{msg.msg}\": {e.Message}");
            return null;
        }
    }

    static string[]? Read(ChatMsg msg, ref ChatMessageType type, ref string? text, ref ChatMessageDecorator? decorator, UIChatMessage? row)
    {
        var content = msg.msg;
        // Must come first: words that a player typed may contain "#" or look like a link, and are
        // shown as they stand.
        if (content.StartsWith(PlayerText.TYPED, StringComparison.Ordinal))
        {
            text = content[PlayerText.TYPED.Length..];
            return null;
        }
        // A special message with text but no "#" is not a notice and goes on to be read as a link.
        if (msg.special && (content == "" || content.Contains(DELIMETER)))
        {
            text = ParseSpecialMsg(content);
            return null;
        }
        var parameters = ParseMsgParameters(content, out var trailing);
        // The text behind the link is the fallback, shown when no reader replaces it.
        text = trailing;
        if (parameters is null) return null;
        if (!IsForThisVersion(parameters))
        {
            decorator = RemoveRowOf(msg);
            return null;
        }
        // These two have no reader: the row gets their values and the trailing text.
        if (parameters[0] is TYPE_REPLAY or TYPE_BLESSING)
        {
            type = parameters[0] == TYPE_REPLAY ? ChatMessageType.Replay : ChatMessageType.BlessingDonate;
            return parameters;
        }
        if (FindLink(parameters[0]) is not { } link)
        {
            // If unknown kinds are not hidden, the row stays as a normal message with the trailing
            // text.
            if (S.s_hideUnknownType) decorator = RemoveRowOf(msg);
            return null;
        }
        type = link.Type;
        text = link.Read(msg, parameters, row, out decorator);
        return parameters;
    }

    /// <summary>A notice of the game. Its first field is a word for programs, the second the sentence, the others fill it.</summary>
    public static string ParseSpecialMsg(string? content)
    {
        if (string.IsNullOrEmpty(content)) return "";
        var fields = content.Split(DELIMETER);
        if (fields.Length == 1) return content;
        var sentence = GetText(fields[1]);
        // Plain words in the second field are the whole sentence, and further fields are dropped.
        // They are not used as a format, so braces in them do no harm to the formatting.
        if (fields.Length == 2 || !IsLocalKey(fields[1])) return sentence;
        // For "x#LOC_A#Wenna$34" the sentence is the text of key A and its first argument is Wenna
        // with level 34. Fields after the sixth are ignored.
        object[] arguments = [.. fields.Skip(2).Take(MOST_ARGUMENTS).Select(GetText)];
        return UIUtility.Format(sentence, arguments);
    }

    /// <summary>One field of a notice: a text's key, a name with its level behind "$", or plain words.</summary>
    public static string GetText(string? text)
    {
        if (string.IsNullOrEmpty(text)) return "";
        // Tested before "$", so a field that starts with the prefix is looked up whole.
        if (IsLocalKey(text)) return UIUtility.GetLocal(text[LOCAL_KEY_PREFIX.Length..]);
        if (!text.Contains(DELIMETER_SECONDARY)) return text;
        // Empty parts vanish, so "$34" leaves one part and is returned unchanged, "$" included.
        var parts = text.Split(DELIMETER_SECONDARY, StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length < 2) return text;
        if (parts.Length == 2) return WithLevel(GetText(parts[0]), parts[1]);
        // With three parts, the second may be a key whose text takes the third: "Wenna$LOC_B$5"
        // gives Wenna followed by text B filled with 5. If it is no key, it is appended as it
        // stands and the third is ignored.
        return GetText(parts[0]) + (IsLocalKey(parts[1]) ? UIUtility.Format(GetText(parts[1]), parts[2]) : parts[1]);
    }

    public static bool IsLocalKey(string? text) => text is not null && text.StartsWith(LOCAL_KEY_PREFIX, StringComparison.Ordinal);

    /// <summary>How much of a sender's and his alliance's name fits where both stand together.</summary>
    public static void GetProperLen(string senderName, string allianceName, out int senderNameLen, out int allianceNameLen)
    {
        // The colour code is invisible, so it is left out of the count and added back at the end.
        var colour = senderName.StartsWith(COLOR_CODE_PREFIX) ? COLOR_CODE_SIZE : 0;
        senderNameLen = senderName.Length - colour;
        allianceNameLen = allianceName.Length;
        var (most, least) = (S.s_totalInfoLenMax, S.s_allianceNameLenMin);
        if (senderNameLen + allianceNameLen >= most)
        {
            // With the defaults 16 and 6, names of 12 and 8 become 10 and 6, since the alliance
            // keeps its minimum. Names of 7 and 12 become 7 and 9: a short sender stays whole and
            // the alliance takes the rest.
            if (senderNameLen > most - least)
            {
                allianceNameLen = least;
                senderNameLen = most - least;
            }
            else allianceNameLen = most - senderNameLen;
        }
        senderNameLen += colour;
    }

    static string WithLevel(string name, string level) => UIUtility.Format("{0}{1}", name, UIUtility.Format(UIUtility.GetLocal("MSG_SYSTEM_LV"), level));

    /// <summary>
    /// Compares by reference, so another message with the same text keeps its row.
    /// </summary>
    static ChatMessageDecorator RemoveRowOf(ChatMsg msg) =>
        row => ReferenceEquals(row.Msg, msg) ? ChatMessageDecoratorAction.Remove : ChatMessageDecoratorAction.DoNothing;
}
