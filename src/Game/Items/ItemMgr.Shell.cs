/*
 * Answers lookups of items and frames with null, takes only the empty id for a chest key, and
 * compares ticket ids with the configured ones.
 */
namespace Quarnel;

public static partial class ItemMgr
{
    public static ItemDef? GetInfo(string id) => null;
    public static ItemFrameRank? GetItemFrameInfo(int rank) => null;

    public static void Init() => Unbuilt.Note("ItemMgr.Init");

    public static void Reset() { }

    public static bool IsItemChestKey(string id) => id == "";

    public static bool IsItemRaidTicket(string id) => id == GameCore.Configuration.Get("Raid Ticket Item", "");

    public static bool IsItemChallengeTicket(string id) => id == GameCore.Configuration.Get("Challenge Ticket Item", "");
}
