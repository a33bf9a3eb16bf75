/*
 * Gets the manager from World.State; Init only leaves a note with Unbuilt.
 */
namespace Quarnel;

public sealed partial class LuckTreeMgr
{
    public static LuckTreeMgr Instance => World.State<LuckTreeMgr>();

    public void Init() => Unbuilt.Note("LuckTreeMgr.Init");

    public void UpdateMythicalSpirit() { }
}
