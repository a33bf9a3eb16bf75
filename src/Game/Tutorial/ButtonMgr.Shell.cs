/*
 * Lets each press through, and its Reset changes nothing.
 */
namespace Quarnel;

public sealed partial class ButtonMgr
{
    public static ButtonMgr Instance => World.State<ButtonMgr>();

    public bool NotifyButtonActivate(string button) => true;

    public static void Reset() { }
}
