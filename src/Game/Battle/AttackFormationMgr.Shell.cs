/*
 * Accepts a call to Reset and changes no state by it.
 */
namespace Quarnel;

public static partial class AttackFormationMgr
{
    public static void Reset() { }
}
