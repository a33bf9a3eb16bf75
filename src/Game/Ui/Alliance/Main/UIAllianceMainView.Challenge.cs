/*
 * Opens the menu of a clicked member and leads from there to a test fight against his defence.
 * ShowMemberMenu subscribes to the menu's static events; a click on challenge puts the update mask
 * up, and the arriving team takes it down and fills challengeTeam. The fight button then uses the
 * id kept in m_challengePlayerId. EndChallenge closes all this when the view is disabled.
 */
namespace Quarnel;

/// <summary>The menu of a member, and a friendly fight against his defence.</summary>
public sealed partial class UIAllianceMainView
{
    public UIPvpTeamPanel? challengeTeam;
    public Button? challengeTeamClose, btnPvpTestChallenge;

    string m_challengePlayerId = "";

    /// <summary>From a member's line. The player's own closes it.</summary>
    public void ShowMemberMenu(UIAllianceMemberItem? memberItem)
    {
        if (memberItem?.memberInfo is not { } member || member.playerId == QNetworkClient.Instance!.UserId)
        {
            GameDialogRemoteAllianceUserMenu.Close();
            return;
        }
        // The events are static and this runs for each clicked line, so each handler is removed
        // before it is added; otherwise one reply would be handled several times.
        GameDialogRemoteAllianceUserMenu.OnAllianceMemberChallengeDataReady -= OnAllianceUserInfoReceived;
        GameDialogRemoteAllianceUserMenu.OnAllianceMemberChallengeDataReady += OnAllianceUserInfoReceived;
        GameDialogRemoteAllianceUserMenu.OnClickChallenge -= HandleShowUpdateMask;
        GameDialogRemoteAllianceUserMenu.OnClickChallenge += HandleShowUpdateMask;
        GameDialogRemoteAllianceUserMenu.Open(new()
        {
            UserId = member.playerId, MailPanel = GameScreenAlliance.k_mailPanel, UserPortrait = member.icon, UserFrame = member.frameIcon,
            UserLevel = member.level, UserName = memberItem.playerNameValue?.Text ?? member.name, UserInfo = memberItem.levelValue?.Text ?? "",
            MenuPosition = Node.PointToLocal(memberItem.Node.Position),
        });
    }

    void BindChallenge()
    {
        challengeTeamClose?.OnClick.Add(CloseAllianceUserChallenge);
        btnPvpTestChallenge?.OnClick.Add(HandleOnChallengeClick);
    }

    /// <summary>
    /// The static events would keep this view alive and calling, so both handlers are removed here,
    /// one of them through CloseAllianceUserChallenge.
    /// </summary>
    void EndChallenge()
    {
        GameDialogRemoteAllianceUserMenu.Close();
        CloseAllianceUserChallenge();
        GameDialogRemoteAllianceUserMenu.OnAllianceMemberChallengeDataReady -= OnAllianceUserInfoReceived;
    }

    void OnAllianceUserInfoReceived(UIPVPPlayerTeamInfo? info)
    {
        // The answer is here, so the mask follows no further clicks until ShowMemberMenu
        // subscribes again.
        GameDialogRemoteAllianceUserMenu.OnClickChallenge -= HandleShowUpdateMask;
        EndWait();
        // The mask is already down at this point, so an empty answer ends the wait too.
        if (info is null || challengeTeam == null) return;
        // The fight button needs the id later, when the reply is gone.
        m_challengePlayerId = info.playerID;
        challengeTeam.Show(true);
        challengeTeam.towerInfo = info.towerInfo;
        challengeTeam.troopInfo = info.troopInfo;
        challengeTeam.SetContent(info);
    }

    void CloseAllianceUserChallenge()
    {
        challengeTeam.Show(false);
        GameDialogRemoteAllianceUserMenu.OnClickChallenge -= HandleShowUpdateMask;
    }

    void HandleOnChallengeClick() => ClientContext.Instance.SwitchIn(ContextNodeType.BattlePvpTestAllEditTeam, new()
    {
        Snapshot = new MgrAlliancePvpChallengeTest(m_challengePlayerId, 0), DoTrans = false,
    });
}
