/*
 * Notes each SetContent call by name; subclasses can override it.
 */
namespace Quarnel;

public partial class UIHeroRelicFromPanel : Component
{
    public virtual void SetContent(UIInventoryItemDetail? detail) => Unbuilt.Note("UIHeroRelicFromPanel.SetContent");
}
