/*
 * Gives access to the shared chest viewer; PlayChest raises ChestOpenEnd before it returns, so
 * listeners must subscribe before calling it.
 */
namespace Quarnel;

public sealed partial class ChestOpenViewer
{
    public event Action? ChestOpenEnd;

    public static ChestOpenViewer Instance => World.State<ChestOpenViewer>();

    public static bool InstanceValid => true;

    public void PlayChest(Picture? displayViewer, Vector3 chestRotate, string? fxName)
    {
        Unbuilt.Note("ChestOpenViewer.PlayChest");
        ChestOpenEnd?.Invoke();
    }
}
