/*
 * Plays the opening story inside the running game, from the start to the city. The constructor
 * removes the stored mark, so that each test begins like a first start; BuiltinConfig.Decide,
 * where used, must come before Game.Start, which leads to the story. The tests then poll for
 * buttons by name and read the visible lines. The helpers at the end look only at widgets that are
 * almost fully opaque, so a page still fading does not count as shown.
 */
namespace Quarnel.Tests;

/// <summary>The story of the first start, in the whole game.</summary>
public sealed class IntroTests : GameTest
{
    const string PLAYED = "SlideShowPlayed";

    public IntroTests() => Settings.Delete(PLAYED);

    static bool IsInCity => GameUI.CurrentScreen == "Manor" && GameUI.IsIdle;
    static bool IsWaiting => ClientControl.Instance?.CurrentState == ClientControl.State.Starting;

    [Fact]
    public void The_game_waits_for_the_story_and_the_lantern_and_tells_it_only_once()
    {
        Game.Start();
        UntilShown("btnSkip");
        Assert.False(IsShown("btnReady") || UILoadingSlideCutScene.CanSocialLogin);
        // The position is remembered while the button can be seen, for a tap on the same place
        // after the story has ended and the button is gone.
        var skip = Ui.Testing.UiHost.CentreOf(Shown<Sprite>().First(static sprite => sprite.Node.Name == "btnSkip").Node);

        Answer("btnSkip", "buttonNo");
        UntilShown("btnReady");
        Game.Hand.Click(skip);              // too late
        Game.Step(60);
        Assert.True(IsWaiting && UILoadingSlideCutScene.CanSocialLogin && IsShown("btnReplay") && !IsShown("btnSkip"));
        Assert.Equal(["Somebody has to bring the pieces home."], Lines());

        Game.Click("btnReady");
        Game.Until(() => IsInCity);
        Assert.False(UILoadingSlideCutScene.s_started);
        Game.Restart();
    }

    [Theory]
    [InlineData("LoadingSlide", "btnSkip")]
    [InlineData("LoadingSlideBook", "skipBtn")]
    public void Skipping_asks_first(string layout, string skip)
    {
        BuiltinConfig.Decide("LoadingSlide", layout);
        Game.Start();
        UntilShown(skip);

        // Refusing leaves the game waiting and stores nothing; only confirming, below, writes the
        // mark and leads on to the city.
        Answer(skip, "buttonNo");
        Assert.True(IsWaiting && !Settings.Has(PLAYED));

        Game.Step(30);
        // The back key asks the same question as the skip button.
        Game.Hand.Back();
        Game.Until(() => GameUI.IsDialogOpened("PettyPrompt"), 5);
        Game.Step(10);
        Game.Click("buttonConfirm");
        Assert.Equal(1, Settings.Int(PLAYED));
        Game.Until(() => IsInCity, frames: 400);
    }

    [Fact]
    public void A_story_told_once_more_begins_at_its_first_page_and_ends_as_the_first()
    {
        Game.Start();
        UntilShown("btnReplay");
        Game.Click("btnReplay");
        Game.Step(60);
        // A single line that begins like the first page shows that the ending of the previous
        // telling has been cleared away.
        Assert.StartsWith("Everybody in Quarnel", Assert.Single(Lines()));
        Assert.True(IsShown("btnSkip") && !IsShown("btnReady"));

        UntilShown("btnReady");
        Game.Click("btnReady");
        Game.Until(() => IsInCity);
    }

    [Fact]
    public void The_pages_of_the_book_turn_both_ways()
    {
        BuiltinConfig.Decide("LoadingSlide", "LoadingSlideBook");
        Game.Start();
        UntilShown("next");

        // Two forward, two back and one forward leave the book one page past its first. Turn waits
        // only 3 steps, so the turns follow each other quickly.
        foreach (var button in (string[])["next", "next", "previous", "previous", "next"]) Turn(button);
        Game.Step(60);
        Assert.Equal(["One night it broke in five."], Lines());

        for (var i = 0; i < 3; i++) Turn("next");
        Game.Step(30);
        Game.Click("btnReady");
        Game.Until(() => IsInCity);
    }

    [Fact]
    public void A_missing_story_keeps_nobody_from_the_city()
    {
        // No layout has this name; the start must get past the story all the same.
        BuiltinConfig.Decide("LoadingSlide", "Nowhere");
        Game.ToCity();
    }

    /// <summary>
    /// Presses skip, checks that the story stands still while the question is open, then gives the
    /// answer. The 60 steps let the page and the question settle before the lines are noted.
    /// </summary>
    void Answer(string skip, string button)
    {
        Game.Click(skip);
        Game.Step(60);
        // ToList is needed: Lines is lazy and would otherwise be read again after the wait and
        // compared with itself.
        var heard = Lines().ToList();
        Game.Step(300);
        Assert.Equal(heard, Lines());       // the story waits for the answer
        Game.Click(button);
        Game.Step(20);
    }

    void Turn(string button)
    {
        Game.Hand.Click(Ui.Testing.UiHost.CentreOf(Shown<Sprite>().Last(sprite => sprite.Node.Name == button).Node));
        Game.Step(3);
    }

    void UntilShown(string button) => Game.Until(() => IsShown(button));

    static bool IsShown(string button) => Shown<Sprite>().Any(sprite => sprite.Node.Name == button);

    /// <summary>
    /// Story lines are the labels whose own node also carries a UILoadingSlideItem; this leaves out
    /// button and dialog texts.
    /// </summary>
    static IEnumerable<string> Lines() => Shown<Label>().Where(label => label.Node.Get<UILoadingSlideItem>() is not null).Select(label => label.Text);

    /// <summary>
    /// Gives nothing while there is no interface yet, so UntilShown can poll from the first frame.
    /// </summary>
    static IEnumerable<T> Shown<T>() where T : Widget => GameUI.Objects?.Node.GetAllDown<T>().Where(widget => widget.Alpha > .9f) ?? [];
}
