namespace Quarnel;

/// <summary>What can be done with another player, beside his name.</summary>
public abstract class RemotePlayerMenu : UIPopBasePanel, IGameDialog<RemoteUserMenuInfo>
{
    public Label? labelUserName, labelUserInfo;
    public Button? buttonChat, buttonMail, buttonInspect, buttonClose;

    protected RemoteUserMenuInfo? m_info;

    static bool IsAtLeisure =>
        ClientControl.Instance?.CurrentState is ClientControl.State.Idle or ClientControl.State.StateManor or ClientControl.State.StateCampaign;

    public void OnOpen(RemoteUserMenuInfo info)
    {
        m_info = info;
        labelUserName.Write(info.UserName);
        labelUserInfo.Write(info.UserInfo);
        buttonChat?.Enabled = !info.IsChatting;
        buttonMail?.Enabled = IsAtLeisure;
        buttonInspect?.Enabled = IsAtLeisure;
        Fill(info);
    }

    /// <summary>Goes at once, so that it can open for another player in the same moment.</summary>
    public bool OnClose()
    {
        Node.Active = false;
        return true;
    }

    protected abstract void Fill(RemoteUserMenuInfo info);
    protected abstract void Leave();
    protected abstract void OnBtnChat();
    protected abstract void OnBtnInspect();

    protected override void OnFirstFrame()
    {
        buttonChat?.OnClick.Add(OnBtnChat);
        buttonMail?.OnClick.Add(OnBtnMail);
        buttonInspect?.OnClick.Add(Inspect);
        buttonClose?.OnClick.Add(Leave);
    }

    /// <summary>A battle may have begun since the menu opened.</summary>
    void Inspect()
    {
        if (IsAtLeisure) OnBtnInspect();
        else Leave();
    }

    void OnBtnMail()
    {
        Leave();
        if (m_info is { } info) GameUI.OpenMailEdit(info.UserId, info.UserName, toGroup: false, info.MailPanel);
    }
}
