namespace Quarnel;

/// <summary>What can be done with another player, beside his name.</summary>
public abstract class RemotePlayerMenu : UIPopBasePanel, IGameDialog
{
    public Label? labelUserName, labelUserInfo;
    public Button? buttonChat, buttonMail, buttonInspect, buttonClose;

    protected RemoteUserMenuInfo? m_info;

    static bool IsAtLeisure =>
        ClientControl.Instance?.CurrentState is ClientControl.State.Idle or ClientControl.State.StateManor or ClientControl.State.StateCampaign;

    public bool OnOpen(object? passby)
    {
        m_info = passby as RemoteUserMenuInfo;
        if (m_info is not { } info)
        {
            Node.Active = false;
            return false;
        }
        labelUserName.Write(info.UserName);
        labelUserInfo.Write(info.UserInfo);
        buttonChat?.Enabled = !info.IsChatting;
        buttonMail?.Enabled = IsAtLeisure;
        buttonInspect?.Enabled = IsAtLeisure;
        Fill(info);
        return true;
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
