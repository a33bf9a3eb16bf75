namespace Quarnel;

/// <summary>Catches drags over a scene that must not turn.</summary>
public sealed class UITreasureRoomDragPanel : UIDragPanel
{
    protected override void DoDragLogic(float deltaDegree) { }
}
