/*
 * Carries an icon name and a banner id, both empty until written.
 */
namespace Quarnel;

public sealed partial class AllianceLogoInfo
{
    public string icon = "", bannerId = "";
}
