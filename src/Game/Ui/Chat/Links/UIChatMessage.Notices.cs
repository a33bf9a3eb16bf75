/*
 * Turns the parameters of a chat message into the text of a notice, and hands out with it a
 * decorator that decides what becomes of a row: left alone, hidden or removed. The Construct
 * methods check the number of parameters before they index them, and give null when no text can be
 * made. The data starts at parms[1]; parms[0] is not read here. Decorators for heroes and gifts
 * ask ChatSetting and the clock when they are called, through Live, so the same decorator can
 * answer differently later. Those that depend on no single message are made once and kept in
 * Shared.
 */
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>Notices of other players: their heroes, gifts and cheers, and their calls for members.</summary>
public sealed partial class UIChatMessage
{
    const string YELLOW = "[FFFF00]";

    sealed partial class Shared
    {
        /// <summary>
        /// Both are filled on first use and then serve every message, which works only because
        /// their lambdas capture nothing. A decorator that needs its own message must be made anew
        /// each time.
        /// </summary>
        public ChatMessageDecorator? s_recruitDecorator, s_killDecorator;
    }

    /// <summary>
    /// This kind never yields a text: its whole effect is the decorator from RemoveRowOf, which is
    /// set even when the parameters are too few and a warning is logged.
    /// </summary>
    static string? ConstructChatDomainLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = RemoveRowOf(msg);
        if (parms.Length < 2) Log.Warn("Invalid chat domain info!");
        return null;
    }

    static string? ConstructHeroLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        // The decorator is set before the parameters are checked, so it is handed out even when
        // the text is null. The player's setting hides a row of type Hero whichever message it
        // shows, but only the row of this very message ages and fades. A hidden row returns before
        // Live and starts no fade.
        decorator = other =>
        {
            if (other.MsgType == ChatMessageType.Hero && !ChatSetting.IsUnlockHeroMessageEnabled()) return ChatMessageDecoratorAction.InVisible;
            return ReferenceEquals(other.Msg, msg) ? Live(other, msg, Seconds("SSRBoardCastTimeNew", 300), ChallengeFadeTime) : ChatMessageDecoratorAction.DoNothing;
        };
        if (parms.Length < 5 || !ReadStars(parms[2], out var star) || HeroMgr.GetDef(parms[1]) is not { } hero) return null;
        // The level came as a tenth parameter, so parms[9] is read only when there are ten or
        // more; with five to nine the bare name is shown.
        var name = parms.Length >= 10 ? WithLevel(parms[3], parms[9]) : parms[3];
        return Sentence(parms[4], name, UIUtility.GetLocal(hero.DisplayName), QUtility.GetStarString(star));
    }

    /// <summary>No more than a hero can have, whatever somebody has written.</summary>
    static bool ReadStars(string text, out int stars)
    {
        // A failed parse leaves 0 in stars and returns false, which makes the hero notice null. A
        // number that parses is forced into range: "-3" becomes 0, and one above UnitMaxStar
        // becomes UnitMaxStar.
        var isNumber = int.TryParse(text, out stars);
        stars = Math.Clamp(stars, 0, HeroMgr.UnitMaxStar);
        return isNumber;
    }

    static string? ConstructRecruitLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        // The answer depends only on the other row's type and the setting at that moment, so one
        // static delegate is enough for all recruit messages.
        decorator = S.s_recruitDecorator ??= static other => other.MsgType == ChatMessageType.Recruit && !ChatSetting.IsAllianceRecruitEnabled()
            ? ChatMessageDecoratorAction.InVisible
            : ChatMessageDecoratorAction.DoNothing;
        return ConstructRecruitLinkText(parms, null);
    }

    /// <param name="forceContext">Says the same in another language.</param>
    public static string? ConstructRecruitLinkText(string[] parms, string? forceContext)
    {
        // Four is the least that leaves one part of words between parms[0] and the last two
        // parameters.
        if (parms.Length < 4) return null;
        // The words may hold colons themselves and then arrive in several parts, so everything
        // from index 1 up to the last two is joined again. From [type, "Come", " now", "A", "7"]
        // the words are "Come: now" and parms[^2] is the flag "A". A forceContext that is not
        // empty replaces the words, but the flag is still needed.
        var words = string.IsNullOrEmpty(forceContext) ? string.Join(':', parms[1..^2]) : forceContext;
        if (HowToJoin(parms[^2]) is { } key) return UIUtility.GetLocal("ALLIANCE/MESSAGETYPE") + UIUtility.Format(UIUtility.GetLocal(key), words);
        Log.Warn("Parse recruit message error!");
        return null;
    }

    /// <summary>Whether one asks first or just comes; null for a house that takes nobody.</summary>
    static string? HowToJoin(string flag) => flag.Contains('A') ? "ALLIANCE/APPLY" : flag.Contains('J') ? "ALLIANCE/JOINUS" : null;

    static string? ConstructAwakenSuccessLinkTest(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length < 5)
        {
            Log.Warn("Invalid awaken success info!");
            return null;
        }
        if (HeroMgr.GetDef(parms[1]) is not { } hero)
        {
            Log.Warn($"Nobody knows the hero {parms[1]} that has awakened.");
            return null;
        }
        return UIUtility.Format(UIUtility.GetLocal("AWAKENING/AWAKEN_SUCCESS_BOARDCAST"),
            WithLevel(parms[3], parms[4]), UIUtility.GetLocal(hero.DisplayName), MgrResAwakeningInfo.GetAwakeningNameLocalized(parms[2]));
    }

    static string? ConstructThanksgivingCodeLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length < 6) return null;
        decorator = LiveAndObey(msg, ChatMessageType.ThanksgivingCode, Seconds("ThanksgivingCodeDisappearTime", 300), Seconds("ThanksgivingCodeDisappearAnimTime", 1));
        var (config, item) = (GameCore.Configuration, parms[5]);
        // The tag is looked for anywhere in the item's name, the normal one first, so a name with
        // both tags gets GET_GIFTBOX_1. With neither tag the text is empty, not null, and the
        // decorator stays set.
        if (item.Contains(config.Get("ThanksgivingCodeNormalTag", "_Normal"))) return UIUtility.Format(UIUtility.GetLocal("GET_GIFTBOX_1"), parms[4]);
        if (item.Contains(config.Get("ThanksgivingCodeRareTag", "_Rare"))) return UIUtility.Format(UIUtility.GetLocal("GET_GIFTBOX_2"), parms[4]);
        return "";
    }

    static string? ConstructReceivedRareItemLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length < 4) return null;
        decorator = LiveAndObey(msg, ChatMessageType.ReceivedRareItem, Seconds("ReceivedRareItemDisappearTime", 300), Seconds("ReceivedRareItemDisappearAnimTime", 1));
        // Only parms[2] is taken as a text key; parms[1] and parms[3] go into the sentence as they
        // came.
        return UIUtility.Format(UIUtility.GetLocal("GIFTBOX_RECEIVED"), parms[1], Translated(parms[2]), parms[3]);
    }

    /// <summary>Hearts from the crowd are seen in the broadcast, not read.</summary>
    static string? ConstructTVLikeText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length != 4)
        {
            Log.Warn("Parse tv like message info failed!");
            return null;
        }
        // The count must match exactly. The empty text goes with a decorator that answers
        // KillMySelf for whatever row it is given, whereas a wrong count gives null and no
        // decorator.
        decorator = KillNewRow;
        return "";
    }

    static string? ConstructTVGemText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length != 2)
        {
            Log.Warn("Parse tv gem message info failed!");
            return null;
        }
        decorator = KillNewRow;
        return "";
    }

    static ChatMessageDecorator KillNewRow => S.s_killDecorator ??= static _ => ChatMessageDecoratorAction.KillMySelf;

    static float ChallengeFadeTime => Seconds("DailyChallengeCompleteDisappearAnimTime", 1);

    static float Seconds(string setting, float usual) => GameCore.Configuration.GetFloat(setting, usual);

    /// <summary>A notice goes some time after it was sent.</summary>
    /// <param name="life">Seconds; zero is for ever.</param>
    static ChatMessageDecoratorAction Live(UIChatMessage row, ChatMsg msg, float life, float fadeTime)
    {
        if (life <= 0) return ChatMessageDecoratorAction.DoNothing;
        // The age counts from msg.time, not from when the row was made. With a life of 300 and a
        // message 100 seconds old, 200 are left and the fade is set for then; at 300 or more the
        // row is to be removed. A negative life counts as for ever, like zero.
        var left = life - (QUtility.realtimeSinceStartup - msg.time);
        if (left <= 0) return ChatMessageDecoratorAction.Remove;
        row.FadeOut(left, fadeTime);
        return ChatMessageDecoratorAction.DoNothing;
    }

    /// <summary>For notices that also go by the player's wish for news of victories.</summary>
    static ChatMessageDecorator LiveAndObey(ChatMsg msg, ChatMessageType type, float life, float fadeTime) => row =>
    {
        // Rows of other types are left alone. Age is tested before the setting, so an outdated row
        // is removed even if the player has hidden such notices; otherwise the fade is already set
        // when the row is hidden.
        if (row.MsgType != type) return ChatMessageDecoratorAction.DoNothing;
        if (Live(row, msg, life, fadeTime) == ChatMessageDecoratorAction.Remove) return ChatMessageDecoratorAction.Remove;
        return ChatSetting.IsVictoryMessageEnabled(row.Msg?.msg) ? ChatMessageDecoratorAction.DoNothing : ChatMessageDecoratorAction.InVisible;
    };

    /// <summary>A sentence that a message names. Only the game's own texts have gaps to fill.</summary>
    static string Sentence(string key, params object?[] arguments) => UIUtility.HasLocal(key) ? UIUtility.Format(UIUtility.GetLocal(key), arguments) : Translated(key);

    /// <summary>A text whose key comes with a message, so it may be wrong.</summary>
    static string Translated(string key) => UIUtility.HasLocal(key) ? UIUtility.GetLocal(key) : $"<{key}>";
}
