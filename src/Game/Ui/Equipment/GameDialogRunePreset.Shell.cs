/*
 * Holds two callbacks in a Shared object obtained from World.State, not in static fields of its
 * own; both properties look that object up at every access.
 */
namespace Quarnel;

public static partial class GameDialogRunePreset
{
    sealed class Shared { public Action<int, string>? HandleOnNameReceive; public Action<RunePreset>? onLoadRunePresetReceive; }

    public static Action<RunePreset>? onLoadRunePresetReceive { get => World.State<Shared>().onLoadRunePresetReceive; set => World.State<Shared>().onLoadRunePresetReceive = value; }

    public static Action<int, string>? HandleOnNameReceive { get => World.State<Shared>().HandleOnNameReceive; set => World.State<Shared>().HandleOnNameReceive = value; }
}
