/*
 * Draws a buff by setting its picture from the info's icon.
 */
namespace Quarnel;

public sealed partial class UIPVPRealmBuffItem : Component
{
    public Picture? icon;

    public void SetContent(UIPVPRealmBuffInfo info) => UIUtility.SetImage(icon, info.icon);
}
