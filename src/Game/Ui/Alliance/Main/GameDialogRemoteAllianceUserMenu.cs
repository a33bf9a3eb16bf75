namespace Quarnel;

/// <summary>What can be done with a member of the player's own alliance, beside his line in its list.</summary>
public sealed class GameDialogRemoteAllianceUserMenu : UIPopBasePanel, IGameDialog
{
    public const string dialogName = "RemoteAllianceUserMenu";

    sealed class Shared
    {
        public GameDialogRemoteAllianceUserMenu? myInstance;
        public Action<UIPVPPlayerTeamInfo>? OnAllianceMemberChallengeDataReady;
        public Action<bool>? OnClickChallenge;
    }

    public Label? labelUserName, labelUserInfo;
    public Button? buttonChat, buttonMail, buttonInspect, buttonClose, buttonChallenge;
    public Vector3 remoteAllianceUserMenuPosition = new(-295, 230, 0);

    RemoteUserMenuInfo? m_info;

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
        if (S.myInstance.OrNone() is { Node.ActiveInScene: true }) GameUI.CloseDialog(dialogName);
    }

    public static void Reset()
    {
        S.OnAllianceMemberChallengeDataReady = null;
        S.OnClickChallenge = null;
    }

    public static void HandleOnReceiveUserInfo(MsgCombatPvpTestRsp? rsp)
    {
        if (rsp?.defender is { } member) S.OnAllianceMemberChallengeDataReady?.Invoke(RingSnapshot.Describe(member));
    }

    public bool OnOpen(object? passby)
    {
        m_info = passby as RemoteUserMenuInfo;
        if (m_info is not { } info)
        {
            Node.Active = false;
            return false;
        }
        SetPopPosition(remoteAllianceUserMenuPosition);
        labelUserName.Write(info.UserName);
        labelUserInfo.Write(info.UserInfo);
        var isAtLeisure = ClientControl.Instance?.CurrentState is ClientControl.State.Idle or ClientControl.State.StateManor or ClientControl.State.StateCampaign;
        buttonChat?.Enabled = !info.IsChatting;
        buttonMail?.Enabled = isAtLeisure;
        buttonInspect?.Enabled = isAtLeisure;
        return true;
    }

    /// <summary>Goes at once, so that it can open for another member in the same moment.</summary>
    public bool OnClose()
    {
        Node.Active = false;
        return true;
    }

    protected override void OnCreated() => S.myInstance = this;

    protected override void OnFirstFrame()
    {
        buttonChat?.OnClick.Add(OnBtnChat);
        buttonMail?.OnClick.Add(OnBtnMail);
        buttonInspect?.OnClick.Add(OnBtnInspect);
        buttonClose?.OnClick.Add(Close);
        buttonChallenge?.OnClick.Add(OnBtnChallenge);
    }

    protected override void OnDestroyed()
    {
        if (S.myInstance == this) S.myInstance = null;
    }

    void OnBtnChat()
    {
        Close();
        if (m_info is { } info) GameUI.Common?.ChatToSomeone(info.UserId, info.UserName, 0, null, null);
    }

    void OnBtnMail()
    {
        Close();
        if (m_info is { } info) GameUI.OpenMailEdit(info.UserId, info.UserName, toGroup: false, info.MailPanel);
    }

    void OnBtnInspect()
    {
        if (m_info is { } info) PeekMgr.Peek(info.UserId, info.UserName, info.UserInfo, info.UserPortrait, info.UserFrame, info.UserLevel);
    }

    void OnBtnChallenge()
    {
        Close();
        if (m_info is not { UserId: not "" } info) return;
        CombatMessage.SendCombatPvpTestAllReq(info.UserId);
        S.OnClickChallenge?.Invoke(true);
    }
}
