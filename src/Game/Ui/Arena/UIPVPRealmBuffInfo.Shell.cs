/*
 * Holds a buff's values, of which UIPVPRealmBuffItem.SetContent reads the icon.
 */
namespace Quarnel;

public sealed partial class UIPVPRealmBuffInfo
{
    public string icon = "";

    public AbilityData? abilityData;

    public Vector3 offset;

    public bool canTip;

    public int level;
}
