/*
 * Covers small widgets that have little to do with one another: numbers over units, parts that fly
 * in, the screen cover, waiting dots, stars and the tutorial mask. Those that run on time are
 * stepped to moments just before and just after something is due, and their callbacks are noted in
 * a list, so that order and number are checked together.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class SmallWidgetTests : WidgetTest
{
    /// <summary>
    /// Six numbers wait in two printers, yet the sum grows by one a step after an empty first step.
    /// The printers therefore take turns instead of each printing at its own pace.
    /// </summary>
    [Fact]
    public void Numbers_over_units_come_one_after_the_other()
    {
        var (first, second) = (Printer(), Printer());
        for (var i = 0; i < 3; i++)
        {
            first.Enqueue(i, Vector4.One, 5, null, null, false);
            second.Enqueue(i, Vector4.One, 5, null, null, false);
        }
        var counts = new List<int>();
        for (var i = 0; i < 4; i++)
        {
            Step();
            counts.Add(Printed(first) + Printed(second));
        }
        Assert.Equal([0, 1, 2, 3], counts);

        static int Printed(QHUDText printer) => printer.Node.Children.Count(static child => child.Get<Label>() is not null);
    }

    [Fact]
    public void Parts_fly_in_and_out_and_the_screen_closes_once()
    {
        var heard = new List<string>();
        var screen = Box("screen", 900, 900);
        // Inactive while it is put together, so that the list and the handlers are in place when
        // the screen appears.
        screen.Active = false;
        var helper = screen.Add<UIFlyItemHelper>();
        helper.btnExitScreen = Button("exit", screen);
        helper.flyItemList = [Fading(0.3f), null, Fading(0.5f), Fading(0.8f)];
        // Neither the empty place nor this hidden part may be waited for: with its 0.8 s, "in"
        // would come too late for the exit click at 0.65 s.
        helper.flyItemList[3]!.Node.Active = false;
        helper.OnTweenComplete += isIn => heard.Add(isIn ? "in" : "out");
        helper.OnExitScreen += () => heard.Add("exit");
        screen.Active = true;

        Ui.Run(0.4f);
        // At 0.4 s the part of 0.3 s is done but that of 0.5 s is not, and the slowest visible
        // part decides.
        Assert.Empty(heard);
        Ui.Run(0.25f);
        Ui.Click("exit");
        Ui.Click("exit");
        Ui.Run(0.7f);

        Assert.Equal(["in", "out", "exit"], heard);

        UIFlyItemBase Fading(float seconds)
        {
            var part = Box("part", parent: screen);
            // The parts lie over the exit button and are made after it, so they would catch its
            // clicks.
            part.Get<Widget>()!.Touchable = false;
            var item = part.Add<UIFlyItemAlpha>();
            item.tweenAlpha = part.Add<TweenAlpha>();
            (item.tweenAlpha.Duration, item.tweenAlpha.Enabled) = (seconds, false);
            return item;
        }
    }

    [Fact]
    public void The_screen_is_covered_held_and_uncovered()
    {
        var block = Ui.Show<ScreenBlock>();
        var heard = new List<string>();
        Assert.False(block.Node.Active);

        block.Block(0.2f, () => heard.Add("covered"));
        Ui.Run(0.3f);
        // After 0.25 s "free" must still be missing; after 0.75 s both times, 0.3 + 0.2, are over
        // and the cover has put itself away.
        block.UnBlock(0.3f, 0.2f, () => heard.Add("free"));
        Ui.Run(0.25f);
        Assert.Equal(["covered"], heard);
        Ui.Run(0.5f);

        Assert.Equal(["covered", "free"], heard);
        Assert.False(block.Node.Active);
    }

    [Fact]
    public void Dots_come_and_begin_anew()
    {
        var dots = new UIDotDotDot(0.5f, 2, ' ', '.');
        var seen = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            // Five steps of 0.11 s make 0.55 s, just over the 0.5 s of one change. The text keeps
            // three characters, with blanks for the dots not shown.
            Step(5, 0.11f);
            seen.Add(dots.GetDots());
        }
        Assert.Equal([".  ", ".. ", "   ", ".  "], seen);
        Step(40);
        Assert.Equal("   ", dots.GetDots());
    }

    /// <summary>
    /// Nine is more than the five stars there are, so all five shine. The selection marks must
    /// match the shining stars in number.
    /// </summary>
    [Theory]
    [InlineData(2, "0 1")]
    [InlineData(0, "")]
    [InlineData(9, "0 1 2 3 4")]
    public void As_many_stars_shine_as_there_are(int count, string shining)
    {
        var stars = Layouts.Make("MarkedStars", Ui.Root.Node).Get<StarRating>()!;
        stars.SetStars(count);
        stars.SetSelected(true);
        Assert.Equal(shining, string.Join(" ", stars.stars.Index().Where(static star => star.Item!.Active).Select(static star => star.Index)));
        Assert.Equal(stars.stars.Count(static star => star!.Active), stars.starsSelected.Count(static mark => mark!.Active));
    }

    /// <summary>
    /// The hole is centred on (100, 50) and measures 200 x 100, so it reaches from 0 to 200 across
    /// and from 0 to 100 up. The point (195, 95) is just inside; four of the others lie 5 beyond
    /// one edge each.
    /// </summary>
    [Fact]
    public void The_mask_leaves_one_hole()
    {
        var mask = Ui.Show<UIOperationMask>();
        mask.SetPosition(new(100, 50, 7));
        mask.SetSize(new(200, 100));
        Ui.Run(0.1f);

        Assert.False(UiInput.IsOverUi(Root.ToPixels(new(195, 95))));
        foreach (var beside in (Vector2[])[new(205, 50), new(-5, 50), new(100, 105), new(100, -5), new(1150, 600)]) Assert.True(UiInput.IsOverUi(Root.ToPixels(beside)));
    }

    QHUDText Printer() => new Node("printer", Ui.Root.Node).Add<QHUDText>();
}
