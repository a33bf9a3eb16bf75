/*
 * Holds the name of a sort method, empty until one is set.
 */
namespace Quarnel;

public sealed partial class UIHeroCouncilSorter : Component
{
    public string sortMethod = "";
}
