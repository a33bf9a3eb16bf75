namespace Quarnel;

/// <summary>The way to a place's dialog, past the question for a name.</summary>
public sealed partial class PvpMgr
{
    int m_curChapter, m_curOpponentIndex;

    /// <param name="force">Without a name too.</param>
    public void OpenNodeDialog(int chapter, int index, bool force)
    {
        if (!CanPVP)
        {
            GameUI.Warn($"ERROR/{ErrorCode.PVP_LEVEL_TOO_LOW}");
            return;
        }
        m_curChapter = chapter;
        m_curOpponentIndex = index;
        var player = PlayerMgr.GetLocalPlayer()!;
        if (!player.hasSetName && !force) GameDialogPlayerName.AskBefore(() => OpenNodeDialog(chapter, index, force: true));
        else if (GetNodeOpponentName(chapter, index) is { Length: > 0 } holder)
            GameUI.OpenDialog("PVPNode", new PVPNodeSnapShot(chapter, index, isAttack: holder != player.m_userId));
    }

    /// <summary>Whoever stands on the place whose dialog was asked for last.</summary>
    public string GetCurChangePlayerID() => m_curChapter > 0 ? GetNodeOpponentInfo(m_curChapter, m_curOpponentIndex)?.userId ?? "" : "";
}
