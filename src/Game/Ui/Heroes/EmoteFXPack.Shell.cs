/*
 * Init does no more than leave a note with Unbuilt.
 */
namespace Quarnel;

public static partial class EmoteFXPack
{
    public static void Init() => Unbuilt.Note("EmoteFXPack.Init");
}
