/*
 * Answers for player buffs without holding any: GetInfo returns null for every id, and Init only
 * leaves a note.
 */
namespace Quarnel;

public static partial class PlayerBuffMgr
{
    public sealed class Info
    {
        public string id = "", icon = "", locTag = "", type = "";
        public int amount;
    }

    public static Info? GetInfo(string id) => null;

    public static void Init() => Unbuilt.Note("PlayerBuffMgr.Init");

    public static void Reset() { }
}
