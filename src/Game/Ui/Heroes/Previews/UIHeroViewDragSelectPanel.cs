/*
 * Passes one scaled and negated drag angle to the viewer behind each flag that is set, so several
 * may turn together.
 */
namespace Quarnel;

/// <summary>Turns those viewers of the hero screen that its flags name.</summary>
public sealed class UIHeroViewDragSelectPanel : UIDragPanel
{
    public bool IsHeroView = true;
    public bool IsTowerView, IsTroopView, IsUnitView;
    public float dragRotateScale = 4;

    protected override void DoDragLogic(float deltaDegree)
    {
        // With the default scale of 4, a drag worth 90 degrees becomes -360, a full turn.
        var angle = -dragRotateScale * deltaDegree;
        if (IsHeroView) HeroViewer.Instance?.Rotate(angle);
        if (IsTowerView) TowerViewer.Instance?.Rotate(angle);
        if (IsTroopView) TroopOverrideViewer.Instance?.Rotate(angle);
        if (IsUnitView) UnitsViewer.Instance?.Rotate(angle);
    }
}
