/*
 * Reads challenge links: calls for help, the battles that answer them, instant replays and special
 * challenges. A reader returns the sentence for its row and a decorator, which is run against
 * other rows to hide, remove or change them. A call and its answer can arrive in either order: the
 * call's decorator, LookForHelp, seeks a replay row, and the replay's, LookForRequest, seeks the
 * call's row. Both end in ShowReplay on the row of the call. They match by challenge id and by the
 * id of the player who asked.
 */
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>Calls for help in a challenge, and the battles that answered them.</summary>
public sealed partial class UIChatMessage
{
    const string PREFIX_SENTENCE = "DAILYCHALLENGE/SHARE_CONTEXT_PREFEX_", CHALLENGE = "COMBAT/DAILY_CHALLENGE";

    /// <summary>Used while the game has no text of its own for it.</summary>
    const string SPECIAL_CHALLENGE_FORMAT = "{0} [CCCCCC]{1}({2}) [FFFF00]has completed Tier {3} {4} [FFFFFF] (Power {5})[FFFF00]!";

    sealed partial class Shared
    {
        public ChatMessageDecorator? s_instantReplayDecorator;
    }

    static string? ConstructDailyChallengeLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        // A call without a readable level counts as coming from the lowest level at which
        // challenges open.
        var ownerLevel = parms.Length > 3 && int.TryParse(parms[3], out var level) ? level : ChallengeLevel;
        // Set before the checks below, so a call that yields no sentence still acts on the other
        // rows.
        decorator = other => LookForHelp(other, msg, parms, ownerLevel, row);
        if (parms.Length < 3 || MgrResDailyChallenge.GetResDailyChallenge(parms[1]) is not { } challenge) return null;
        var name = UIUtility.GetLocal(challenge.nameKey);
        // A player outside the level range gets the grey text, which takes no fifth value.
        if (!CanHelp(ownerLevel)) return UIUtility.Format(UIUtility.GetLocal("COMBAT/DAILY_CHALLENGE_REQUEST_HELP_CONTENT_GREY"), name);
        return UIUtility.Format(UIUtility.GetLocal("COMBAT/DAILY_CHALLENGE_REQUEST_HELP_CONTENT"), name, parms.Length > 4 ? parms[4] : "");
    }

    static int ChallengeLevel => GameCore.Configuration.GetInt("DailyChallengeEnableLevel", 0);

    /// <summary>
    /// The player must have reached the challenge level and lie within both distances. With an
    /// upper limit of 5 and a lower one of 10, a call from level 30 may be answered by levels 20 to
    /// 35.
    /// </summary>
    static bool CanHelp(int ownerLevel)
    {
        var own = PlayerMgr.LocalPlayerLevel;
        return own - ownerLevel <= DailyChallengeMgr.GetHelpLevelUpLimit()
            && own >= ChallengeLevel
            && ownerLevel - own <= DailyChallengeMgr.GetHelpLevelLowLimit();
    }

    /// <summary>A new call for help replaces an older one that nobody may answer, and gives way to the battle that has answered it.</summary>
    static ChatMessageDecoratorAction LookForHelp(UIChatMessage other, ChatMsg request, string[] parms, int ownerLevel, UIChatMessage? row)
    {
        if (other.MsgType is not (ChatMessageType.DailyChallenge or ChatMessageType.DailyChallengeReplay)) return ChatMessageDecoratorAction.DoNothing;
        // Compares the first three values. The kind is one of them, so a replay row does not match
        // here, just another call for the same challenge.
        if (DailyChallengeDisappearByLevel(ownerLevel) && other.m_parameters is { Length: >= 3 } same && parms.Length >= 3 && same.AsSpan(0, 3).SequenceEqual(parms.AsSpan(0, 3)))
            return ChatMessageDecoratorAction.Remove;
        // In a replay, value 5 is the challenge, 8 the player who asked, 3 and 6 the helper's name
        // and level. Nine values are needed to make the match. Without a row being filled there is
        // nothing to change.
        if (other is { MsgType: ChatMessageType.DailyChallengeReplay, m_parameters: { Length: >= 9 } help, Msg: { } helpMsg }
            && help[8] == request.sender && parms.Length > 1 && help[5] == parms[1])
            return row == null ? ChatMessageDecoratorAction.DoNothing : TurnIntoReplay(row, helpMsg, help);
        return ChatSetting.IsDailyChallengeEnabled() ? ChatMessageDecoratorAction.DoNothing : ChatMessageDecoratorAction.InVisible;
    }

    static ChatMessageDecoratorAction TurnIntoReplay(UIChatMessage row, ChatMsg helpMsg, string[] help)
    {
        // Value 9, the number of the praise, is needed for both the lifetime and the sentence.
        if (help.Length < 10) return ChatMessageDecoratorAction.DoNothing;
        // Each praise number has its own setting: number 2 reads
        // "DailyChallengeCompleteDisappearTime2". Zero, the default, means that the row does not
        // expire.
        var life = Seconds("DailyChallengeCompleteDisappearTime" + help[9], 0);
        // Counted from the battle's message, not from now: with a life of 60 and a message 45
        // seconds old, 15 remain. At zero or less the row ends itself instead of turning into a
        // replay.
        var left = life - (QUtility.realtimeSinceStartup - helpMsg.time);
        if (life > 0 && left <= 0) return ChatMessageDecoratorAction.KillMySelf;
        row.ShowReplay(helpMsg, help[9], WithLevel(help[3], help[6]), help.Length > 10 ? help[10] : "");
        if (life > 0 && !GameCore.Configuration.GetBool("DisableDailyChallengeMsgFadeout", false)) row.FadeOut(left, ChallengeFadeTime);
        return ChatMessageDecoratorAction.DoNothing;
    }

    /// <summary>A call for help now tells who has helped, and plays his battle.</summary>
    void ShowReplay(ChatMsg replay, string praise, string helper, string power)
    {
        if (labelMsg != null) labelMsg.Text = PrefixSentence(praise) + UIUtility.Format(UIUtility.GetLocal("DAILYCHALLENGE/REPLAY_NEW"), helper, power);
        // Kept so that the row has the battle's message at hand besides the call that it was
        // filled with.
        innerMsg = replay;
        rootReplay.Show(true);
    }

    /// <summary>
    /// Longer links tell more: six values give names and challenge, eight add both levels, nine the
    /// id of the player who asked, ten the praise. With seven values the names appear without
    /// levels and no call is sought.
    /// </summary>
    static string? ConstructDailyChallengeReplayLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length < 6)
        {
            Log.Warn("Invalid Daily Challenge replay info!");
            return null;
        }
        var hasLevels = parms.Length >= 8;
        var sharer = hasLevels ? WithLevel(parms[3], parms[6]) : parms[3];
        var requester = hasLevels ? WithLevel(parms[4], parms[7]) : parms[4];
        // Missing, unreadable, zero and negative numbers all mean no praise.
        var praise = parms.Length >= 10 && int.TryParse(parms[9], out var number) && number > 0 ? parms[9] : "";
        if (parms.Length >= 9) decorator = other => LookForRequest(other, msg, parms, sharer);
        // A challenge that is not in the tables gets the general name.
        var name = UIUtility.GetLocal(MgrResDailyChallenge.GetResDailyChallenge(parms[5])?.nameKey ?? CHALLENGE);
        return (praise == "" ? "" : PrefixSentence(praise)) + UIUtility.Format(UIUtility.GetLocal("DAILYCHALLENGE/SHARE_CONTEXT"), sharer, requester, name);
    }

    /// <summary>The battle shows in the row of the call that it answers.</summary>
    static ChatMessageDecoratorAction LookForRequest(UIChatMessage other, ChatMsg replay, string[] parms, string sharer)
    {
        if (other.MsgType is not (ChatMessageType.DailyChallenge or ChatMessageType.DailyChallengeReplay)) return ChatMessageDecoratorAction.DoNothing;
        // The level is parsed after a match, so unrelated rows do not log errors about it. Without
        // a match, or when the level hides the call, the other row is not turned into a replay.
        if (!other.IsDailyChallengeMatch(parms[5], parms[8]) || DailyChallengeDisappearByLevel(parms[7]))
        {
            // Hides other replay rows by default; calls for help are hidden when the player has
            // switched challenges off.
            var isHidden = other.MsgType == ChatMessageType.DailyChallengeReplay && GameCore.Configuration.GetBool("InvisibleDailyChallengeReplay", true);
            return isHidden || !ChatSetting.IsDailyChallengeEnabled() ? ChatMessageDecoratorAction.InVisible : ChatMessageDecoratorAction.DoNothing;
        }
        // A link with nine values has no praise; "0" then picks the lifetime setting.
        var praise = parms.Length >= 10 ? parms[9] : "0";
        var life = Seconds("DailyChallengeCompleteDisappearTime" + praise, 0);
        var left = life - (QUtility.realtimeSinceStartup - replay.time);
        // The battle outlived its time, so the call that it answered goes too.
        if (life > 0 && left <= 0) return ChatMessageDecoratorAction.Remove;
        // The power comes from the call's fifth value here, whereas TurnIntoReplay takes it from
        // the replay.
        other.ShowReplay(replay, praise, sharer, other.m_parameters is { Length: > 4 } request ? request[4] : "");
        if (life > 0) other.FadeOut(left, ChallengeFadeTime);
        return ChatMessageDecoratorAction.Reposition;
    }

    static string? ConstructInstantReplayLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        // Captures nothing, so one instance serves all instant replays and is kept in the shared
        // state. It asks the setting about each row's own text.
        decorator = S.s_instantReplayDecorator ??= static other => other.MsgType == ChatMessageType.InstantReplay && !ChatSetting.IsVictoryMessageEnabled(other.Msg?.msg)
            ? ChatMessageDecoratorAction.InVisible
            : ChatMessageDecoratorAction.DoNothing;
        if (parms.Length < 4)
        {
            Log.Warn("Invalid instant replay info!");
            return null;
        }
        string? sentence = null;
        if (int.TryParse(parms[2], out var mode))
        {
            // For an alliance war the fourth value already is the finished sentence.
            if ((BattleMode)mode == BattleMode.BATTLE_MODE_ALLIANCE_WAR) return parms[3];
            var battle = GamePanelChat.GetStrFromInstantReplayKey((BattleMode)mode, parms[3]);
            sentence = UIUtility.Format(UIUtility.GetLocal("HISTORY/INSTANT_SHARE"), battle);
            if (parms.Length < 7) return sentence;
            // Praise above zero gives the longer sentence with the player's name, level and power;
            // otherwise the plain one stays.
            if (parms.Length >= 8 && int.TryParse(parms[6], out var praise) && float.TryParse(parms[7], out var power))
                return praise <= 0 ? sentence : PrefixSentence(parms[6])
                    + UIUtility.Format(UIUtility.GetLocal("DAILYCHALLENGE/SHARE_CONTEXT_OWN"), WithLevel(parms[4], parms[5]), battle, UIUtility.StatsFormat(power));
        }
        // Reached when the mode is no number, which returns null, or when praise and power are
        // missing or unreadable, which still returns the plain sentence. Seven values, for
        // example, end here.
        Log.Warn("ConstructInstantReplayLinkText convert error!");
        return sentence;
    }

    static string? ConstructSpecialChallengeLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = LiveAndObey(msg, ChatMessageType.SpecialChallenge, Seconds("SpecialChallengeReplayDisappearTime", 60), ChallengeFadeTime);
        if (parms.Length < 9)
        {
            Log.Warn("Invalid Special Challenge Replay info!");
            // Empty, not null as in the other readers, and the decorator with its lifetime, 60
            // seconds by default, is already set.
            return "";
        }
        // An unreadable difficulty becomes 0. If no tier is found for it, the general event name
        // is used below.
        _ = int.TryParse(parms[7], out var difficulty);
        var tier = MgrResSpecialChallenge.GetChallengeTier(parms[8], difficulty);
        var format = UIUtility.HasLocal("SPECIALCHALLENGE/SHARE_CONTENT") ? UIUtility.GetLocal("SPECIALCHALLENGE/SHARE_CONTENT") : SPECIAL_CHALLENGE_FORMAT;
        // The order of arguments must suit the constant format too: praise, then values 3 and 4 as
        // name and bracketed detail, 5 as tier, the challenge's name, and 6 as power.
        return UIUtility.Format(format, PrefixSentence("1"), parms[3], parms[4], parms[5], UIUtility.GetLocal(tier?.nameKey ?? "EVENT/SC_NAME"), parms[6]);
    }

    /// <summary>Praise for a battle against the odds; most numbers have none.</summary>
    static string PrefixSentence(string number) => UIUtility.HasLocal(PREFIX_SENTENCE + number) ? UIUtility.GetLocal(PREFIX_SENTENCE + number) : "";

    /// <summary>Whether this row asks for help in that challenge of that player.</summary>
    public bool IsDailyChallengeMatch(string challengeId, string ownerId) =>
        MsgType == ChatMessageType.DailyChallenge && m_parameters is { Length: >= 2 } request && Msg?.sender == ownerId && request[1] == challengeId;

    /// <summary>Whether the player need not see that player's calls for help.</summary>
    public static bool DailyChallengeDisappearByLevel(int ownerLevel)
    {
        // With this setting off, no call disappears because of its level, not even one with an
        // unreadable level.
        if (!GameCore.Configuration.GetBool("DailyChallengeHelpLevelShowLimit", false)) return false;
        return ownerLevel <= 0 || !CanHelp(ownerLevel);
    }

    public static bool DailyChallengeDisappearByLevel(string ownerLevel)
    {
        if (int.TryParse(ownerLevel, out var level)) return DailyChallengeDisappearByLevel(level);
        Log.Error("owner level parse fail. " + ownerLevel);
        // Passing -1 makes an unreadable level count as outside the range, so the call disappears
        // if the limit is switched on.
        return DailyChallengeDisappearByLevel(-1);
    }
}
