/*
 * Finds no gather info for any realm id; durations read 0.
 */
namespace Quarnel;

public sealed partial class RealmRandomGather
{
    public RealmRandomGatherInfo? GetRealmInfo(string? realmId) => null;
}

public sealed partial class RealmRandomGatherInfo
{
    public float Duration => 0;
}
