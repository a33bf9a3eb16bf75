/*
 * Shows one category in a menu and passes a click, with the category's id, to the
 * GameDialogLoginServerSelect above it.
 */
namespace Quarnel;

/// <summary>A category of servers.</summary>
public sealed class UIServerMenuItem : Component
{
    public Button? btnTarget;
    public Label? labelName;
    public Node? mark;

    UIServerMenuItemInfo? m_info;

    public void SetInfo(UIServerMenuItemInfo info)
    {
        m_info = info;
        labelName?.Text = info.displayName;
    }

    /// <summary>
    /// Before SetInfo there is no id to match, so the mark is off.
    /// </summary>
    public void MarkIfIt(string menuId) => mark?.Active = m_info?.menuId == menuId;

    protected override void OnCreated() => btnTarget?.OnClick.Add(Choose);

    void Choose()
    {
        if (m_info is not null) Node.GetUp<GameDialogLoginServerSelect>()?.ServerMenuItemSelect(m_info.menuId);
    }
}
