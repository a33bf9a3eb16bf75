namespace Quarnel;

/// <summary>What the groups and the toggles of a <see cref="MgrEditTeamToggle"/> share: a look for on, one for off, a lock and a notice.</summary>
public abstract class UIEditTeamSwitch : Component
{
    /// <summary>One that takes no part is never seen.</summary>
    public bool active = true;
    public Button? buttonOn, buttonOff, buttonMask;
    public Node? notificationTrns;

    /// <summary>How the names of its buttons begin, by which lessons find them.</summary>
    protected abstract string ButtonName { get; }

    public void Switch(bool isOn)
    {
        buttonOn.Show(isOn);
        buttonOff.Show(!isOn);
    }

    public void SetLock(bool isLock) => buttonMask.Show(isLock);

    public void SetNotice(bool notice) => notificationTrns.Show(notice);

    public void SetActive(bool isActive)
    {
        if (active) Node.Active = isActive;
    }

    protected override void OnCreated()
    {
        if (!active)
        {
            Node.Active = false;
            return;
        }
        Wire(buttonOn, "_on", SendOnClick);
        Wire(buttonOff, "_off", SendOffClick);
        Wire(buttonMask, "_lock", SendLockClick);
    }

    protected override void OnEnabled()
    {
        if (buttonOn != null) GameButton.ScriptSetup(buttonOn.Node, ButtonName + "_on");
        if (buttonOff != null) GameButton.ScriptSetup(buttonOff.Node, ButtonName + "_off");
        if (buttonMask != null) GameButton.ScriptSetup(buttonMask.Node, ButtonName + "_lock");
    }

    protected abstract void SendOnClick();

    protected abstract void SendOffClick();

    protected abstract void SendLockClick();

    /// <summary>A lesson that hears of the tap may take the whole screen away.</summary>
    void Wire(Button? button, string ending, Action send) => button?.OnClick.Add(() =>
    {
        if (ButtonMgr.Instance.NotifyButtonActivate(ButtonName + ending) && Node != null) send();
    });
}
