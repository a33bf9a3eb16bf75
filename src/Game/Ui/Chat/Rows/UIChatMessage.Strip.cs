/*
 * Decides whether a message also appears in the strip at the bottom. ShowInBottom first asks
 * whether the screen allows a strip and whether the player's settings refuse this kind of message.
 * Only then does it judge by type whether the content concerns him, reading MsgType and
 * m_parameters, so SetMessage must have run before.
 */
using static Quarnel.ChatLink;
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>Whether a new line is worth announcing on every screen.</summary>
public sealed partial class UIChatMessage
{
    /// <param name="histroyMsgs">The challenges for which others have lately asked for help.</param>
    public bool ShowInBottom(Queue<ChatMsg> histroyMsgs)
    {
        if (Msg is not { } msg) return false;
        var config = GameCore.Configuration;
        if (IsStripAway() || IsUnwanted(msg)) return false;
        // With this filter off, everything that passed the screen and the player's own settings is
        // shown.
        if (!config.GetBool("EnableChatBottomFilter", true)) return true;
        // Most cases check the number of fields before reading them, and a message that is too
        // short falls through to the last case and is shown: a Tournament with 4 fields appears. A
        // WorldBossCampaign with 3 is refused instead. A DailyChallenge whose level is not a
        // number is shown.
        return (MsgType, m_parameters) switch
        {
            (ChatMessageType.DailyChallengeReplay, { } help) => IsHelpKnown(help, histroyMsgs),
            (ChatMessageType.WorldBossCampaign, { } boss) => boss.Length >= 4 && IsWorldBossForPlayer(boss[2]),
            (ChatMessageType.Tournament, { Length: >= 5 } tournament) => IsTournamentNews(tournament),
            (ChatMessageType.AllianceMiniBossCampaign, { Length: >= 5 } boss) => IsOwnHouse(boss[2]),
            (ChatMessageType.ChatDomain or ChatMessageType.TVLike, _) => false,
            (ChatMessageType.DailyChallenge, { Length: >= 5 } challenge) => !int.TryParse(challenge[3], out var level) || !DailyChallengeDisappearByLevel(level),
            (ChatMessageType.AllianceWar, { Length: >= 5 } war) => IsOwnHouse(war[2]) || IsOwnHouse(war[4]),
            (ChatMessageType.AllianceWarNode, { Length: >= 18 } node) => IsOwnHouse(node[1]) || IsOwnHouse(node[17]),
            _ => true,
        };
    }

    /// <summary>Whether the screen or a battle wants no strip.</summary>
    static bool IsStripAway()
    {
        var screen = GameUI.CurrentScreen ?? "";
        // On such a phone only these two screens keep the strip, unless the configuration lifts
        // the ban.
        if (UIIphoneXReplaceHelper.UseIphonex() && GameCore.Configuration.GetBool("DisableChatBarForIPhonex", true) && screen is not ("Manor" or "AllianceWarMap")) return true;
        return !ChatSetting.IsChatBarEnabledInBattle() && UIChatMessageBottom.IsInBattle(screen);
    }

    bool IsUnwanted(ChatMsg msg)
    {
        var config = GameCore.Configuration;
        // Challenges and recruiting follow the player's setting directly. For victories and heroes
        // his setting counts only while the matching configuration switch is on, as it is by
        // default.
        return MsgType switch
        {
            ChatMessageType.DailyChallenge or ChatMessageType.DailyChallengeReplay => !ChatSetting.IsDailyChallengeEnabled(),
            ChatMessageType.Recruit => !ChatSetting.IsAllianceRecruitEnabled(),
            ChatMessageType.InstantReplay or ChatMessageType.SpecialChallenge =>
                config.GetBool("EnableVicotryMsgFilter", true) && !ChatSetting.IsVictoryMessageEnabled(msg.msg),
            ChatMessageType.Hero => config.GetBool("EnableUnlockHeroMsgFilter", true) && !ChatSetting.IsUnlockHeroMessageEnabled(),
            _ => false,
        };
    }

    /// <summary>A battle is news if the player has seen that somebody asked for it.</summary>
    static bool IsHelpKnown(string[] help, Queue<ChatMsg> requests)
    {
        // Nine fields are needed because index 8 is read below.
        if (help.Length < 9 || help[3] == help[4]) return false;
        // A request matches if its sender is field 8 of the replay and its own field 1 equals the
        // replay's field 5. Requests with fewer than 3 fields are passed over.
        foreach (var request in requests)
            if (request.sender == help[8] && ParseMsgParameters(request.msg, out _) is { Length: >= 3 } asked && asked[1] == help[5]) return true;
        return false;
    }

    /// <summary>
    /// Only a TRIGGER message has to be read further, and it counts only as an invitation. The
    /// caller has already checked that there are at least 5 fields.
    /// </summary>
    static bool IsTournamentNews(string[] parms) => TournamentNews.IsForPlayer && (parms[1] != TRIGGER || TournamentNews.Read(parms) is { IsInvitation: true });
}
