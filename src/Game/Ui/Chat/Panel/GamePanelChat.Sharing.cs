/*
 * Shares a battle as a link in a chat window. Both ways in, one for an old battle and one for an
 * instant replay, build the link and hand it to AskWhere, which keeps it and opens a dialog. The
 * dialog's answer reaches HandleReplayShareConfirm, which sends the link through
 * HandleInputSubmit. While m_sharingReplayBattleId is not 0, OnInputSubmit sends nothing, and a
 * change of the input drops the sharing.
 */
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
        AskWhere(battleId, title, ReplayMode.RM_InstantReplay, ChatMgr.ContructData(ChatLink.TYPE_INSTANT_REPLAY, [$"{battleId}", $"{(int)mode}", modeKey]));
    }

    /// <summary>Where a battle was fought, in the player's language.</summary>
    /// <param name="modeKey">Names the place among those of its mode.</param>
    public static string GetStrFromInstantReplayKey(BattleMode mode, string? modeKey)
    {
        // Without a key, or if the mode or the key is unknown, the name of the mode without its
        // prefix has to do.
        var name = string.IsNullOrEmpty(modeKey) ? null : BattleMgr.Find(mode)?.NameOf(modeKey);
        return name ?? mode.ToString().Replace(MODE_PREFIX, "");
    }

    public void HandleReplayShareConfirm(ChatWindowType chatType)
    {
        // Copied first, because clearing empties it. Clearing comes before the tests, so that a
        // cancelled choice (None) ends the sharing too.
        var link = m_sharingReplayMsg;
        ClearSharingReplay();
        if (chatType == ChatWindowType.None) return;
        GameUI.Common?.SetChatPanel(true);
        windowTab?.SwitchToTab(chatType.ToString(), sendMessage: true);
        // A message that was refused is neither traced nor announced as shared.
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
}
