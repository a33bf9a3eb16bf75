/*
 * Answers a received mystery chest with a note to Unbuilt.
 */
namespace Quarnel;

public static partial class MysteryChestSnapshot
{
    public static void HandleMysteryChestReceived(List<GameThingInfo> rewards) => Unbuilt.Note("MysteryChestSnapshot.HandleMysteryChestReceived");
}
