/*
 * Passes the name of each DragFocus call to Unbuilt.Note and ignores the angle.
 */
namespace Quarnel;

public sealed partial class UIHeroAwakening : Component
{
    public void DragFocus(float degree) => Unbuilt.Note("UIHeroAwakening.DragFocus");
}
