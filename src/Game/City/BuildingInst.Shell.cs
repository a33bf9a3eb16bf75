/*
 * Carries one lock flag, false until some holder sets it.
 */
namespace Quarnel;

public sealed partial class BuildingInst
{
    public bool isLock;
}
