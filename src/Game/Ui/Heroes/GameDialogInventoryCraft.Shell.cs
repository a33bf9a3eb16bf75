/*
 * Answers false to both crafting questions, leaves a note when opened, and ignores the two button
 * calls.
 */
namespace Quarnel;

public sealed partial class GameDialogInventoryCraft : Component
{
    public bool IsCraftable => false;
    public bool IsLastLinkShard => false;

    public void OnOpen(object? passby) => Unbuilt.Note("GameDialogInventoryCraft.OnOpen");
    public void SetButtonInfoClick(bool recovery) { }
    public void SetButtonShardInfoClick(bool recovery) { }
}
