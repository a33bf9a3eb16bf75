/*
 * Turns the hero viewer by the negated drag angle, if there is one.
 */
namespace Quarnel;

public sealed class UIHeroViewerDragPanel : UIDragPanel
{
    protected override void DoDragLogic(float deltaDegree) => HeroViewer.Instance?.Rotate(-deltaDegree);
}
