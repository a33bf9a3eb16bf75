/*
 * Runs the tutorial's input mask and the screen fade with clicks and passing time on a screen of
 * 1920 by 1080. Handlers write to m_heard, so its order shows who was called and when, and
 * UiInput.IsOverUi tells whether the middle of the screen is blocked.
 */
using System.Numerics;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

public sealed class TutorialPanelTests : WorldTest
{
    static readonly Vector2 MIDDLE = new(960, 540), BESIDE = new(100, 100);

    readonly List<string> m_heard = [];
    readonly UiHost m_ui;

    public TutorialPanelTests()
    {
        TestFonts.Add();
        Layouts.Use(typeof(GameUI).Assembly);
        Screen.Resize(1920, 1080);
        Scene.Load("UI", add: true, slowly: false);
        m_ui = new(World.Root);
    }

    [Fact]
    public void Every_handler_hears_taps_beside_the_hole_until_the_mask_goes()
    {
        GameUI.FullScreenOpMask(() => m_heard.Add("first"));
        GameUI.BasicEnableOpMask(default, new(200, 100), maskTapHandler: () => m_heard.Add("second"));
        // A tap in the hole calls no handler; the one beside it calls both, in the order in which
        // they were added.
        m_ui.Click(MIDDLE);
        m_ui.Click(BESIDE);
        GameUI.DisableOpMask();
        m_ui.Click(BESIDE);

        Assert.Equal(["first", "second"], m_heard);
    }

    [Theory]
    [InlineData(true, false, 0.1f, true)]
    [InlineData(true, false, 0.3f, false)]
    [InlineData(false, false, 0.9f, true)]
    [InlineData(false, false, 1.1f, false)]
    [InlineData(true, true, 2, true)]           // the next step of the lesson keeps it
    public void A_mask_that_goes_blocks_the_screen_a_moment_longer(bool immediately, bool comesAgain, float seconds, bool isMasked)
    {
        GameUI.BasicEnableOpMask(default, new(200, 100));
        // While the mask goes, the middle is blocked too, where the hole was. It is gone between
        // 0.1 and 0.3 seconds later if immediate, else between 0.9 and 1.1.
        GameUI.DisableOpMask(immediately);
        if (comesAgain) GameUI.FullScreenOpMask(null);

        m_ui.Run(seconds);

        Assert.Equal((isMasked, isMasked), (GameUI.IsOpMasked, UiInput.IsOverUi(MIDDLE)));
    }

    [Fact]
    public void The_screen_fades_in_and_out_in_turn_and_a_stopped_fade_calls_nobody()
    {
        Assert.False(GameUI.ScreenFadeOut(0.2f));
        // The callback runs at the end of the fade in and starts the fade out itself; "dark True"
        // records that this was accepted.
        Assert.True(GameUI.ScreenFadeIn(0.2f, default, () => m_heard.Add($"dark {GameUI.ScreenFadeOut(0.2f, () => m_heard.Add("clear"))}")));
        Assert.False(GameUI.ScreenFadeIn(0.2f));
        m_ui.Run(1);

        Assert.True(GameUI.ScreenFadeIn(0.2f, default, () => m_heard.Add("stopped")));
        GameUI.StopScreenFade();
        m_ui.Run(1);

        Assert.Equal(["dark True", "clear"], m_heard);
        Assert.False(UiInput.IsOverUi(MIDDLE));
    }
}
