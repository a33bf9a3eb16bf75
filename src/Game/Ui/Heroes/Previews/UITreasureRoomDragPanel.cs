namespace Quarnel;

/// <summary>Keeps drags from whatever lies behind a model that nobody may turn.</summary>
public sealed class UITreasureRoomDragPanel : UIDragPanel
{
    protected override void DoDragLogic(float deltaDegree) { }
}
