/*
 * Opens a small menu for one alliance member and turns its buttons into a chat, a look at his
 * profile or a test fight. The open instance and both events live in the shared state S, so the
 * static methods and the listeners need no reference to the menu. A challenge first closes the
 * menu, then sends the request and raises OnClickChallenge with true; an error raises it with
 * false. A reply passed to HandleOnReceiveUserInfo is turned into a team and goes out through
 * OnAllianceMemberChallengeDataReady.
 */
namespace Quarnel;

/// <summary>What can be done with a member of the player's own alliance, beside his line in its list.</summary>
public sealed class GameDialogRemoteAllianceUserMenu : RemotePlayerMenu
{
    public const string dialogName = "RemoteAllianceUserMenu";

    sealed class Shared
    {
        public GameDialogRemoteAllianceUserMenu? myInstance;
        public Action<UIPVPPlayerTeamInfo>? OnAllianceMemberChallengeDataReady;
        public Action<bool>? OnClickChallenge;
    }

    public Button? buttonChallenge;
    public Vector3 remoteAllianceUserMenuPosition = new(-295, 230, 0);

    static Shared S => World.State<Shared>();

    /// <summary>Brings the defence of whom the player wants to fight.</summary>
    public static event Action<UIPVPPlayerTeamInfo>? OnAllianceMemberChallengeDataReady
    {
        add => S.OnAllianceMemberChallengeDataReady += value;
        remove => S.OnAllianceMemberChallengeDataReady -= value;
    }

    /// <summary>It has been asked for.</summary>
    public static event Action<bool>? OnClickChallenge { add => S.OnClickChallenge += value; remove => S.OnClickChallenge -= value; }

    public static void Open(RemoteUserMenuInfo rInfo)
    {
        Close();
        GameUI.OpenDialog(dialogName, rInfo);
    }

    public static void Close()
    {
        // Does nothing unless the kept instance is visible in the scene, which lets Open call this
        // every time before it shows the next member.
        if (S.myInstance.OrNone() is { Node.ActiveInScene: true }) GameUI.CloseDialog(dialogName);
    }

    public static void HandleOnReceiveUserInfo(MsgCombatPvpTestRsp? rsp)
    {
        // A reply that is null or has no defender raises no event.
        if (rsp?.defender is { } member) S.OnAllianceMemberChallengeDataReady?.Invoke(RingSnapshot.Describe(member));
    }

    protected override void OnCreated() => S.myInstance = this;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        buttonChallenge?.OnClick.Add(OnBtnChallenge);
    }

    protected override void OnDestroyed()
    {
        // Another menu may have taken the place in OnCreated meanwhile, so only the instance still
        // kept there clears it.
        if (S.myInstance == this) S.myInstance = null;
    }

    protected override void Fill(RemoteUserMenuInfo info) => SetPopPosition(remoteAllianceUserMenuPosition);

    protected override void Leave() => Close();

    protected override void OnBtnChat()
    {
        Close();
        if (m_info is { } info) GameUI.Common?.ChatToSomeone(info.UserId, info.UserName, 0, null, null);
    }

    protected override void OnBtnInspect()
    {
        if (m_info is { } info) PeekMgr.Peek(info.UserId, info.UserName, info.UserInfo, info.UserPortrait, info.UserFrame, info.UserLevel);
    }

    void OnBtnChallenge()
    {
        Close();
        // Without info or with an empty id nothing is sent and no event is raised, so listeners
        // see no challenge begin.
        if (m_info is not { UserId: not "" } info) return;
        CombatMessage.SendCombatPvpTestAllReq(info.UserId, error =>
        {
            if (error != ErrorCode.NONE) S.OnClickChallenge?.Invoke(false);
        });
        S.OnClickChallenge?.Invoke(true);
    }
}
