namespace Quarnel;

/// <summary>The way to a place's dialog, past the question for a name.</summary>
public sealed partial class PvpMgr
{
    int m_curChapter, m_curOpponentIndex;
    bool m_setNameForPvp;

    /// <param name="force">Without a name too.</param>
    public void OpenNodeDialog(int chapter, int index, bool force)
    {
        if (!CanPVP)
        {
            GameUI.Message(UIUtility.GetLocal($"ERROR/{ErrorCode.PVP_LEVEL_TOO_LOW}"), GameUI.MessageType.Warning);
            return;
        }
        m_curChapter = chapter;
        m_curOpponentIndex = index;
        var player = PlayerMgr.GetLocalPlayer()!;
        if (!player.hasSetName && !force)
        {
            PopupSetPlayerName();
            m_setNameForPvp = true;
        }
        else if (GetNodeOpponentName(chapter, index) is { Length: > 0 } holder)
            GameUI.OpenDialog("PVPNode", new PVPNodeSnapShot(chapter, index, isAttack: holder != player.m_userId));
    }

    public void PopupSetPlayerName() => GameUI.OpenDialog("SetPlayerName",
        new UISetPlayerNameInfo { cancelledCallback = OnSetPlayerNameCancelled, confirmedCallback = OnSetPlayerNameConfirmed }, "screen_manor_enter_pvp");

    public void OnSetPlayerNameCancelled()
    {
        m_setNameForPvp = true;
        OnPlayerNameSet();
    }

    public void OnSetPlayerNameConfirmed(string playerName)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        player.OnPlayerNameChanged -= HandleOnPlayerNameChanged;
        player.OnPlayerNameChanged += HandleOnPlayerNameChanged;
        PlayerMessage.SendPlayerSetNameReq(playerName);
    }

    public void HandleOnPlayerNameChanged(string oldName, string newName)
    {
        if (PlayerMgr.GetLocalPlayer() is { } player) player.OnPlayerNameChanged -= HandleOnPlayerNameChanged;
        OnPlayerNameSet();
    }

    public void OnPlayerNameSet()
    {
        GameUI.CloseDialog("SetPlayerName");
        if (!m_setNameForPvp) return;
        m_setNameForPvp = false;
        OpenNodeDialog(m_curChapter, m_curOpponentIndex, force: true);
    }

    /// <summary>Whoever stands on the place whose dialog was asked for last.</summary>
    public string GetCurChangePlayerID() => m_curChapter > 0 ? GetNodeOpponentInfo(m_curChapter, m_curOpponentIndex)?.userId ?? "" : "";
}
