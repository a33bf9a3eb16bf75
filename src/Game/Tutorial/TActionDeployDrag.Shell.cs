/*
 * Answers as if no deploy drag were running: no instance, no indicator, every grid position
 * allowed.
 */
namespace Quarnel;

public sealed partial class TActionDeployDrag
{
    public static bool IsWorking => false;
    public static TActionDeployDrag? Ins => null;

    public bool IndVisable => false;

    public void SetIndicatorVisable(bool on) { }

    public static bool IsFilterAccess(DeployGridPosition pos) => true;
}
