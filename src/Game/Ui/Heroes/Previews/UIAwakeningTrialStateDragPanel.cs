namespace Quarnel;

/// <summary>Leafs through the pages of a hero's awakenings.</summary>
public sealed class UIAwakeningTrialStateDragPanel : UIDragPanel
{
    public UIHeroAwakening? owner;

    protected override void DoDragLogic(float deltaDegree) => owner?.DragFocus(deltaDegree);
}
