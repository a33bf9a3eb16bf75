/*
 * Draws one answer, an alliance type or a level, as a button and passes it to the
 * UIAllianceTermsView above when clicked.
 */
namespace Quarnel;

public enum AllianceCreateType { None, AllianceType, LevelLimit }

/// <summary>An answer that a list of the alliance's settings offers.</summary>
public sealed class UIAllianceCreateItemInfo
{
    public AllianceCreateType createType;
    public int value;
}

public sealed class UIAllianceCreateItemButton : Component
{
    public Label? labelItem;
    public Button? btnItem;

    UIAllianceCreateItemInfo? m_info;

    public bool SetContent(UIAllianceCreateItemInfo? info)
    {
        // A null answer is refused and leaves the former one in place.
        if (info is null) return false;
        m_info = info;
        labelItem.Write(info.createType switch
        {
            AllianceCreateType.AllianceType => UIUtility.GetAllianceTypeStr(UIAllianceSettingPanel.GetTypeByUIType(info.value)),
            AllianceCreateType.LevelLimit => info.value.ToString(),
            _ => "",
        });
        return true;
    }

    /// <summary>
    /// m_info is read at the click, so a button that was filled again reports its newest answer.
    /// </summary>
    protected override void OnCreated() => btnItem?.OnClick.Add(() => Node.GetUp<UIAllianceTermsView>()?.CreateItemClick(m_info));
}
