namespace Quarnel;

/// <summary>Shows others a battle.</summary>
public sealed partial class GamePanelChat
{
    const string MODE_PREFIX = "BATTLE_MODE_", SHARE_CONTEXT = "dialog_chat_share";

    long m_sharingReplayBattleId;       // 0 while nothing is being shared
    string m_sharingReplayMsg = "";

    /// <summary>One from the player's own list of battles.</summary>
    public static void ShareReplay(string userId, long battleId, string battleName) => GameUI.Common?.panelChat.OrNone()?._ShareReplay(userId, battleId, battleName);

    public void _ShareReplay(string userId, long battleId, string battleName) =>
        AskWhere(battleId, battleName, ReplayMode.RM_HistoryReplay, $"<replay:{userId}:{battleId}>{battleName}");

    /// <summary>The one that has just been fought.</summary>
    public void _ShareInstantReplay(long battleId, BattleMode mode, string? modeKey)
    {
        var title = UIUtility.Format(UIUtility.GetLocal("HISTORY/INSTANT_SHARE"), GetStrFromInstantReplayKey(mode, modeKey));
        AskWhere(battleId, title, ReplayMode.RM_InstantReplay, ChatMgr.ContructData(UIChatMessage.TYPE_INSTANT_REPLAY, [$"{battleId}", $"{(int)mode}", modeKey]));
    }

    /// <summary>Where a battle was fought, in the player's language.</summary>
    /// <param name="modeKey">Names the place within its mode.</param>
    public static string GetStrFromInstantReplayKey(BattleMode mode, string? modeKey)
    {
        var key = string.IsNullOrEmpty(modeKey) ? null : mode switch
        {
            BattleMode.BATTLE_MODE_CAMPAIGN or BattleMode.BATTLE_MODE_TUTORIAL => CampaignMgr.GetResCampaignInfo(modeKey)?.DisplayName,
            BattleMode.BATTLE_MODE_RANDOM_DUNGEON => RandomDungeonKey(modeKey.Split(';')),
            BattleMode.BATTLE_MODE_DAILY_CHALLENGE => MgrResDailyChallenge.GetResDailyChallenge(modeKey)?.nameKey,
            BattleMode.BATTLE_MODE_SPECIAL_CHALLENGE => MgrResSpecialChallenge.GetChallenge(modeKey)?.GetNameKey(0),
            BattleMode.BATTLE_MODE_AWAKENING => MgrResAwakeningTrial.GetAwakeningTrial(modeKey)?.nameKey,
            BattleMode.BATTLE_MODE_WORLDBOSS => MgrResWorldBossCampaign.GetWorldBossCampaign(modeKey)?.nameKey,
            BattleMode.BATTLE_MODE_ALLIANCE_CAMPAIGN => AllianceCampaignMgr.GetAllianceCampaignInfo(modeKey)?.displayName,
            BattleMode.BATTLE_MODE_ALLIANCE_WAR => "ALLIANCE/ALLIANCE_WAR",
            _ => null,
        };
        if (!string.IsNullOrEmpty(key)) return UIUtility.GetLocal(key);
        if (!string.IsNullOrEmpty(modeKey) && mode == BattleMode.BATTLE_MODE_TOURNAMENT) return modeKey;
        if (!string.IsNullOrEmpty(modeKey) && mode == BattleMode.BATTLE_MODE_DUNGEON && DungeonName(modeKey.Split(';')) is { } dungeon) return dungeon;
        return mode.ToString().Replace(MODE_PREFIX, "");
    }

    public void HandleReplayShareConfirm(ChatWindowType chatType)
    {
        var link = m_sharingReplayMsg;
        ClearSharingReplay();
        if (chatType == ChatWindowType.None) return;
        GameUI.Common?.SetChatPanel(true);
        windowTab?.SwitchToTab(chatType.ToString(), sendMessage: true);
        if (link == "" || !HandleInputSubmit(link, chatType)) return;
        Trace();
        GameUI.Warn("REPLAY_SHARED_MSG");
    }

    public void ClearSharingReplay()
    {
        m_sharingReplayBattleId = 0;
        m_sharingReplayMsg = "";
    }

    void AskWhere(long battleId, string battleName, ReplayMode mode, string link)
    {
        m_sharingReplayBattleId = battleId;
        m_sharingReplayMsg = link;
        GameUI.OpenDialog("ReplayShare", new UIReplayShare
        {
            battleId = battleId, battleName = battleName, replayMode = mode, confirmCallback = HandleReplayShareConfirm,
            shareAllianceable = PlayerMgr.GetLocalPlayer() is { allianceId: not 0 },
        }, SHARE_CONTEXT);
    }

    static string? RandomDungeonKey(string[] parts) =>
        parts.Length == 2 && int.TryParse(parts[1], out var tier) ? RandomDungeonMgr.GetDef(parts[0])?.GetTier(tier)?.nameLocKey : null;

    static string? DungeonName(string[] parts)
    {
        if (DungeonMgr.GetDungeonDef(parts[0]) is not { locTagName: { Length: > 0 } key }) return null;
        return parts.Length > 1 ? $"{UIUtility.GetLocal(key)} {parts[1]}" : UIUtility.GetLocal(key);
    }
}
