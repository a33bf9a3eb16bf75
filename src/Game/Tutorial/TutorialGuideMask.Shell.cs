/*
 * Accepts a position and size for the mask and ignores both.
 */
namespace Quarnel;

public sealed partial class TutorialGuideMask : Component
{
    public void SetPos(Vector3 pos) { }
    public void SetTutorialMask(Vector3 pos, Vector2 size) { }
}
