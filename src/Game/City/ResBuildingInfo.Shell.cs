/*
 * Holds a building's item as text, empty until set.
 */
namespace Quarnel;

public sealed partial class ResBuildingInfo
{
    public string item = "";
}
