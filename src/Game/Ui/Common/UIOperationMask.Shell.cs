/*
 * Accepts a position, size and arrow without acting on them or touching root.
 */
namespace Quarnel;

public sealed partial class UIOperationMask : Component
{
    public Node? root;

    public void SetPosition(Vector3 pos) { }
    public void SetSize(Vector2 size) { }
    public void SetArrow(UITutorialArrow.ArrowType arrow) { }
}
