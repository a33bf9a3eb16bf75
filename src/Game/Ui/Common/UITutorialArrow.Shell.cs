/*
 * Puts its node at the given local position; the arrow type and offset have no influence.
 */
namespace Quarnel;

public sealed partial class UITutorialArrow : Component
{
    public enum ArrowType { None, Up, Down, Left, Right }

    public void SetInfo(Vector3 pos, ArrowType type, float offset) => Node.LocalPosition = pos;
}
