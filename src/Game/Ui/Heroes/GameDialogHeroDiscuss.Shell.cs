/*
 * Keeps the callback in an object fetched from World.State at each access, not in a static field;
 * Reset leaves it untouched.
 */
namespace Quarnel;

public static partial class GameDialogHeroDiscuss
{
    sealed class Shared { public Action<HeroDiscussInfo>? HandleRspReceive; }

    public static Action<HeroDiscussInfo>? HandleRspReceive { get => World.State<Shared>().HandleRspReceive; set => World.State<Shared>().HandleRspReceive = value; }

    public static void Reset() { }
}
