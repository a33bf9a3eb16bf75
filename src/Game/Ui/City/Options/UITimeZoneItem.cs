/*
 * Shows a time zone by its localized name and hands it to the GameDialogOptions above when
 * clicked; until SetInfo has run, a click does nothing.
 */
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

    protected override void OnCreated() => btnTarget?.OnClick.Add(() =>
    {
        if (m_info is not null) Node.GetUp<GameDialogOptions>()?.HandleTimeZoneSelect(m_info);
    });
}
