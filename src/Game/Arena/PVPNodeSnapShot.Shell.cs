/*
 * Gives fixed answers: no instance, chapter 0, index 0, no attack.
 */
namespace Quarnel;

public sealed partial class PVPNodeSnapShot
{
    public static PVPNodeSnapShot? Instance => null;

    public int Chapter => 0;

    public int Index => 0;

    public bool IsAttack => false;
}
