/*
 * Offers a reset call whose empty body changes nothing.
 */
namespace Quarnel;

public static partial class DeployAbilityIndicator
{
    public static void Reset() { }
}
