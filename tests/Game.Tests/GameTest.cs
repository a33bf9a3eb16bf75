namespace Quarnel.Tests;

/// <summary>A test with the whole game in its World, which stands still until the test moves it.</summary>
public abstract class GameTest : WorldTest
{
    protected GameTest(bool isBeginner = false) => Game = new(World, isBeginner: isBeginner);

    protected Game Game { get; }

    public override void Dispose()
    {
        Game.Realm.Dispose();
        base.Dispose();
    }
}
