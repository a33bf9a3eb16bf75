using Quarnel.Realm;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>Plays the game as a player would, frame by frame. docs/testing.md shows how.</summary>
public sealed partial class Game
{
    const float FRAME = 1 / 30f;
    const int FRAMES_A_BEAT = 8, FRAMES_TO_COUNT = 70;

    readonly World m_world;
    readonly string m_player;

    /// <param name="realm">One that several players share; without it this player has his own.</param>
    /// <param name="hasCommands">His own realm obeys developers.</param>
    /// <param name="isBeginner">The tutorial leads him; others have learnt everything.</param>
    public Game(World world, RealmService? realm = null, string player = "anna", bool hasCommands = false, bool isBeginner = false)
    {
        m_world = world;
        m_player = player;
        m_world.HasNeighbours = true;
        m_party = [this];
        Layouts.Use(typeof(GameCore).Assembly);
        GameContent.Install(world);
        Strictness.Begin(RealmService.Knows);
        foreach (var (key, value) in RealmService.SettingsFor("http://realm/")) BuiltinConfig.Decide(key, value);
        BuiltinConfig.Decide("TutorialEnabled", isBeginner ? "true" : "false");
        BuiltinConfig.Decide("PromoEventEnable", "false");      // whoever comes home hears no news that he has not come for
        GameScreenLoading.EndSlideShow();
        NotificationMgr.DoNotAsk();
        Realm = realm ?? new(assets: world.Package, time: new PartyTime(m_party), seed: 1, hasCommands: hasCommands);
        var admission = Realm.Admit(player, isBeginner: isBeginner);
        LocalAccount.Write(admission.Account, admission.Key);
        Line = new(Realm);
        Line.Arriving += HandOverGifts;
        world.Http = Line;
        world.Lines = new FunctionLines(Realm.Chat.Answer);
        world.Frame.On(Phase.HandOver, BringChat);
        SecondLook.Accompany(world);
    }

    public RealmService Realm { get; }

    public Line Line { get; }

    public static UiHost Hand => new(GameUI.Objects!.Node);

    void BringChat()
    {
        if (m_world.Time.Frame % FRAMES_A_BEAT == 0) Realm.Chat.Beat();
    }

    /// <summary>Starts the program.</summary>
    public void Start() => Scene.Load("Launcher", add: false, slowly: true);

    /// <summary>Start-up, login, player data, and the city on the screen.</summary>
    public void ToCity()
    {
        Start();
        UntilCity();
    }

    /// <summary>The game's own restart, and to the city again.</summary>
    public void Restart()
    {
        GameCore.Restart();
        Until(() => GameCore.Instance is null);
        UntilCity();
    }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++) m_world.Step(FRAME);
    }

    /// <summary>Goes on until it is so; fails when that takes too long.</summary>
    public void Until(Func<bool> isSo, int frames = 3000)
    {
        for (var i = 0; i < frames && !isSo(); i++) Step();
        Assert.True(isSo(), $"Not so after {frames} frames: the client is in {ClientControl.Instance?.CurrentState}, the screen is {GameUI.CurrentScreen}, "
            + $"the dialog is {GameUI.GetCurDialogName()}, the start says \"{GameCore.Instance?.TaskDescription}\".");
    }

    public void UntilCity() =>
        Until(() => ClientControl.Instance is { CurrentState: ClientControl.State.StateManor } && GameUI.CurrentScreen == "Manor" && GameUI.IsIdle);

    /// <summary>Until all that was asked is answered, and what the answers made the client ask.</summary>
    public void UntilAnswered() => Until(() => QNetworkClient.Instance is not { IsBusy: true });

    /// <summary>Touches a control by the name of its field or node, or something in the scene by its node's name.</summary>
    public void Click(string name)
    {
        if (Hand.Has(name)) Hand.Click(name);
        else if (Scene.Find(name) is { } thing && Camera.Main is { } camera && camera.ToScreen(thing.Position) is { Z: > 0 } at) Hand.Click(new System.Numerics.Vector2(at.X, at.Y));
        else Assert.Fail($"There is no \"{name}\" to touch.");
    }

    public string Text(string label) => Hand.Text(label);
}
