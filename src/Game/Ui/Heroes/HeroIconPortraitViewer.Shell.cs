/*
 * IsExist is constantly false, and TryUnload on the World.State instance only leaves a note.
 */
namespace Quarnel;

public sealed partial class HeroIconPortraitViewer
{
    public static bool IsExist => false;

    public static HeroIconPortraitViewer Instance => World.State<HeroIconPortraitViewer>();

    public void TryUnload() => Unbuilt.Note("HeroIconPortraitViewer.TryUnload");
}
