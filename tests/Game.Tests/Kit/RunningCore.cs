namespace Quarnel.Tests;

static class RunningCore
{
    /// <summary>
    /// A core without its start-up, for plain tests. Without one the game takes itself to be quitting,
    /// and skips what it does when things are hidden or destroyed.
    /// </summary>
    public static GameCore Start() => new Node("GameCore").Add<GameCore>();
}
