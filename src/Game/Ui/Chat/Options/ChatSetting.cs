/*
 * Keeps the player's five chat switches in Settings and ties them to the toggles of the options
 * panel. The static questions read Settings directly, so they need no instance of this component.
 * A change of any toggle writes all present toggles, saves, and then tells ChatMgr.
 */
namespace Quarnel;

/// <summary>Which of the chat's notices the player wants to see.</summary>
public sealed class ChatSetting : Component
{
    /// <summary>
    /// These strings are the keys under which choices are stored, so they must stay as spelled or
    /// saved choices are no longer found.
    /// </summary>
    const string
        DAILY_CHALLENGE_CHAT_NOTIFY = "DailyChallengeChatNotify",
        ALLIANCE_RECRUIT_CHAT_NOTIFY = "AllianceRecrtuiChatNofity",
        ENABLE_CHAT_BAR_IN_BATTLE = "ChatBarInBattleEnabled",
        VICTORY_MESSAGE_CHAT_NOTIFY = "VictoryMessageChatNotify",
        UNLOCK_MESSAGE_CHAT_NOTIFY = "UnlockHeroMessageChatNotify";

    public Toggle? dailyChallenge, allianceRecruit, chatBar, victoryMessage, unlockMessage;
    public Grid? grid;

    (Toggle? Toggle, string Key)[] All =>
    [
        (dailyChallenge, DAILY_CHALLENGE_CHAT_NOTIFY),
        (allianceRecruit, ALLIANCE_RECRUIT_CHAT_NOTIFY),
        (chatBar, ENABLE_CHAT_BAR_IN_BATTLE),
        (victoryMessage, VICTORY_MESSAGE_CHAT_NOTIFY),
        (unlockMessage, UNLOCK_MESSAGE_CHAT_NOTIFY),
    ];

    public static bool IsChatBarEnabledInBattle() => IsOn(ENABLE_CHAT_BAR_IN_BATTLE);
    public static bool IsDailyChallengeEnabled() => IsOn(DAILY_CHALLENGE_CHAT_NOTIFY);
    public static bool IsAllianceRecruitEnabled() => IsOn(ALLIANCE_RECRUIT_CHAT_NOTIFY);
    public static bool IsUnlockHeroMessageEnabled() => IsOn(UNLOCK_MESSAGE_CHAT_NOTIFY);

    /// <summary>Only battles that were won against the odds are news of victories; what somebody has shared by hand always shows.</summary>
    public static bool IsVictoryMessageEnabled(string? msg)
    {
        // A message that parses, is not of TYPE_SPECIAL_CHALLENGE and has another number of
        // parameters than this always shows. With the usual 8, one of 5 parameters shows, while
        // one of 8, or one that cannot be parsed, follows the switch.
        var ownVictory = GameCore.Configuration.GetInt("DailyChallengeInstantReplayParamsCount", 8);
        if (ChatLink.ParseMsgParameters(msg, out _) is { } parameters && parameters[0] != ChatLink.TYPE_SPECIAL_CHALLENGE && parameters.Length != ownVictory) return true;
        return IsOn(VICTORY_MESSAGE_CHAT_NOTIFY);
    }

    public void RefreshUI()
    {
        foreach (var (toggle, key) in All) toggle.OrNone()?.Value = IsOn(key);
    }

    public void OnToggleChange()
    {
        foreach (var (toggle, key) in All)
            if (toggle != null) Settings.Set(key, toggle.Value ? 1 : 0);
        // Saving comes before the notification, so that listeners who ask ChatSetting get the new
        // values.
        Settings.Save();
        ChatMgr.Instance.NotifyChatSettingChanged();
    }

    protected override void OnCreated()
    {
        // The first key stands for all: once it exists no defaults are written, and saved choices
        // survive. On a first run everything is on but the chat bar in battle.
        if (Settings.Has(DAILY_CHALLENGE_CHAT_NOTIFY)) return;
        foreach (var (_, key) in All) Settings.Set(key, key == ENABLE_CHAT_BAR_IN_BATTLE ? 0 : 1);
        Settings.Save();
    }

    protected override void OnFirstFrame()
    {
        foreach (var (toggle, _) in All) toggle.OrNone()?.OnChange.Add(OnToggleChange);
    }

    protected override void OnEnabled()
    {
        RefreshUI();
        grid.OrNone()?.Reposition();
    }

    /// <summary>
    /// A key that was never stored counts as on; a stored value other than 1 counts as off.
    /// </summary>
    static bool IsOn(string key) => !Settings.Has(key) || Settings.Int(key) == 1;
}
