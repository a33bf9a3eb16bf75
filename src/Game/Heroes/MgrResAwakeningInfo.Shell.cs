/*
 * Returns null as the shard frame of any type.
 */
namespace Quarnel;

public static partial class MgrResAwakeningInfo
{
    public static string? GetShardFrame(string type) => null;
}
