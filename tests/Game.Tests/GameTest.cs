// Each test has a World of its own, so those of one class need not wait for each other either.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All)]

namespace Quarnel.Tests;

/// <summary>A test with the whole game in its World, which stands still until the test moves it.</summary>
public abstract class GameTest : WorldTest
{
    protected GameTest() => Game = new(World, hasCommands: HasCommands, isBeginner: IsBeginner);

    /// <summary>The realm obeys developers.</summary>
    protected virtual bool HasCommands => false;

    /// <summary>The tutorial leads the player.</summary>
    protected virtual bool IsBeginner => false;

    protected Game Game { get; }

    public override void Dispose()
    {
        Game.Realm.Dispose();
        base.Dispose();
    }
}
