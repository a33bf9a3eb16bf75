/*
 * Init sets nothing up and just passes its own name to Unbuilt.Note.
 */
namespace Quarnel;

public static partial class SceneInfo
{
    public static void Init() => Unbuilt.Note("SceneInfo.Init");
}
