/*
 * Turns the summon viewer by the negated drag angle, after switching off its automatic rotation.
 */
namespace Quarnel;

public sealed class UIHeroSummonViewerDragPanel : UIDragPanel
{
    protected override void DoDragLogic(float deltaDegree)
    {
        if (!HeroSummonedViewer.InstanceValid) return;
        var viewer = HeroSummonedViewer.Instance!;
        viewer.AutoRotation = false;
        viewer.Rotate(-deltaDegree);
    }
}
