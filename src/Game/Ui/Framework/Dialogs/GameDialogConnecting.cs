namespace Quarnel;

/// <summary>Shows that the realm takes its time. Whoever waits closes it.</summary>
public sealed class GameDialogConnecting : Component, IGameDialog<UIConnectingInfo>
{
    public Label? labelInfo;

    string m_originalInfo = "";

    public void OnOpen(UIConnectingInfo info) => labelInfo.Write(info.text ?? m_originalInfo);

    protected override void OnCreated()
    {
        m_originalInfo = UIUtility.GetLocal("CONNECTING");
        labelInfo.Write(m_originalInfo);
    }
}
