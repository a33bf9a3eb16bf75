namespace Quarnel;

public sealed partial class MiniBossMgr
{
    public static MiniBossMgr Instance => World.State<MiniBossMgr>();

    public MiniBoss? currentMiniBoss;
}
