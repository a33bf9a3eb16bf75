namespace Quarnel;

/// <summary>Shows that the realm takes its time. Whoever waits closes it.</summary>
public sealed class GameDialogConnecting : Component, IGameDialog
{
    public Label? labelInfo;

    string m_originalInfo = "";

    public bool OnOpen(object? passby)
    {
        if (passby is UIConnectingInfo info && labelInfo is not null) labelInfo.Text = info.text ?? m_originalInfo;
        return false;
    }

    protected override void OnCreated()
    {
        m_originalInfo = UIUtility.GetLocal("CONNECTING");
        labelInfo.Write(m_originalInfo);
    }
}
