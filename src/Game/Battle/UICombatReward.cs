namespace Quarnel;

public class UICombatReward : UIGameThingInfo
{
    public bool notice;      // the tile shows that it is new
}
