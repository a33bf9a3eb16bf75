/*
 * Reports that no previewer exists; TryUnload leaves a note and unloads nothing.
 */
namespace Quarnel;

public sealed partial class HeroPreviewerMgr
{
    public static bool IsExist => false;

    public static HeroPreviewerMgr Instance => World.State<HeroPreviewerMgr>();

    public void TryUnload() => Unbuilt.Note("HeroPreviewerMgr.TryUnload");
}
