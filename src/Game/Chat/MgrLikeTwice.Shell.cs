/*
 * Passes Init and SaveLikeUser to Unbuilt.Note by name without storing the user; Reset does
 * nothing.
 */
namespace Quarnel;

public static partial class MgrLikeTwice
{
    public static void Init(string puid) => Unbuilt.Note("MgrLikeTwice.Init");

    public static void Reset() { }

    public static void SaveLikeUser(string user) => Unbuilt.Note("MgrLikeTwice.SaveLikeUser");
}
