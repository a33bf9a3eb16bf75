/*
 * Notes each SetContent call under the panel's name and ignores the tactic.
 */
namespace Quarnel;

public partial class UITacticsPopInfoPanel : UIPopBasePanel
{
    public void SetContent(UITacticsItemInfo? info) => Unbuilt.Note(nameof(UITacticsPopInfoPanel));
}
