namespace Quarnel;

/// <summary>A time zone to choose.</summary>
public sealed class UITimeZoneItem : Component
{
    public Label? labelName;
    public Button? btnTarget;

    UITimeZoneIteminfo? m_info;

    public void SetInfo(UITimeZoneIteminfo info)
    {
        m_info = info;
        if (labelName is { } label) label.Text = UIUtility.GetLocal(info.locTagName);
    }

    protected override void OnCreated() => btnTarget?.OnClick.Add(() => Node.SendUp("HandleTimeZoneSelect", m_info));
}
