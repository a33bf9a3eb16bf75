namespace Quarnel.Tests;

/// <summary>A player at home, with his hand on the interface.</summary>
public abstract class TownTest : GameTest
{
    protected static UserMgr Options => GameCore.Instance!.UserMgr;
    protected static Player Player => PlayerMgr.GetLocalPlayer()!;

    protected static T The<T>() where T : Component => World.Current.Root.GetDown<T>()!;

    protected void Home()
    {
        Game.ToCity();
        UntilScreen("Manor");
    }

    protected void UntilScreen(string name)
    {
        Game.Until(() => GameUI.CurrentScreen == name && GameUI.IsIdle && !GameUI.IsAnyDialogOpened);
        Game.Step(10);
    }

    /// <summary>The back key says no at once to the question that this click brings. That must change nothing; then it is asked again.</summary>
    protected void SayNoFirst(Action ask)
    {
        ask();
        UntilDialog(GameUI.DIALOG_PROMPT);
        var before = new PlayerNumbers();
        Game.Hand.Back();
        Game.Until(() => !GameUI.IsDialogOpened(GameUI.DIALOG_PROMPT) && GameUI.IsIdle);
        Game.UntilAnswered();
        Game.Step(30);
        Assert.Empty(before.DifferencesTo(new()));
        ask();
    }

    protected void UntilDialog(string name)
    {
        Game.Until(() => GameUI.IsDialogOpened(name) && GameUI.IsIdle);
        Game.Step(10);
    }

    protected void ToPlayerCentre()
    {
        Game.Click("buttonSettings");
        UntilScreen("PlayerCenter");
    }

    private protected static void OpenLetterbox(Game game)
    {
        if (!Sees("buttonMail")) game.Click("buttonTopRightMenu");
        game.Step(30);
        game.Click("buttonMail");
        game.Until(() => GameUI.CurrentScreen == "Mail" && GameUI.IsIdle);
        game.UntilAnswered();
        game.Step(30);
    }

    /// <summary>Whether an element of this name is switched on, with all that is round it.</summary>
    protected static bool Sees(string name) => GameUI.Objects!.Node.Find(name) is { ActiveInScene: true };

    /// <summary>Whether the player can read it somewhere.</summary>
    protected static bool Shows(string text) => World.Current.Root.GetAllDown<Label>().Exists(label => label.Text == text);

    /// <summary>Ends the program, and looks at what a new one finds in the same files and realm.</summary>
    protected void NextEvening(Action look) => NextEvening(_ => look());

    protected void NextEvening(Action<Game> play)
    {
        Game.Step(60);
        var world = new World { Files = World.Files };
        World.Close();
        World.Enter(world);
        var errors = new List<string>();
        Log.Output = TextWriter.Null;
        Log.OnMessage += (text, _, kind) => { if (kind >= LogKind.Error) errors.Add(text); };
        var evening = new Game(world, Game.Realm);
        evening.ToCity();
        play(evening);
        Assert.Empty(errors);
    }
}
