/*
 * Tests tweens by running a number of frames with Step and reading the node's place. The expected
 * values rest on a frame of a tenth of a second and on a first frame that merely starts the tween,
 * so n steps give n - 1 tenths. Most tests use the helper's tween, which runs from 0 to 100 along
 * X.
 */
namespace Quarnel.Tests;

public sealed class TweenTests : WidgetTest
{
    TweenPosition Tween(float duration = 1)
    {
        var tween = Make<Widget>().Node.Add<TweenPosition>();
        (tween.To, tween.Duration) = (new(100, 0, 0), duration);
        return tween;
    }

    [Fact]
    public void A_finished_tween_is_off_and_can_be_played_again_from_its_handler()
    {
        var tween = Tween();
        var ends = 0;
        // Playing from within the handler must win over the switching off that comes with the end,
        // so the tween is still enabled after the first run. The counter keeps the second end from
        // starting a third run.
        tween.OnFinished.Add(() => { if (++ends == 1) tween.Play(forward: false); });
        Step(11);
        Assert.Equal((100f, 1, true), (tween.Node.LocalPosition.X, ends, tween.Enabled));
        Step(11);
        Assert.Equal((0f, 2, false), (tween.Node.LocalPosition.X, ends, tween.Enabled));
    }

    [Fact]
    public void Reset_goes_to_the_start_of_the_present_direction()
    {
        var tween = Tween();
        Step(6);
        Assert.Equal(50, tween.Node.LocalPosition.X, 1f);
        tween.Reset();
        Assert.Equal(0, tween.Node.LocalPosition.X);
        // At the very start a toggle plays forward and does not turn round. The second one, under
        // way, does turn, so the present direction is backward and its start is 100.
        tween.Toggle();
        Step(4);
        tween.Toggle();
        tween.Reset();
        Assert.Equal(100, tween.Node.LocalPosition.X);
    }

    [Fact]
    public void The_delay_holds_the_start_and_comes_again_after_a_pause()
    {
        var tween = Tween(duration: 0.2f);
        tween.Delay = 0.5f;
        Step(5);
        Assert.Equal(0, tween.Node.LocalPosition.X);
        // Nine steps make 0.8 seconds, more than the 0.5 of delay and 0.2 of movement together.
        Step(4);
        Assert.False(tween.Enabled);
        tween.Reset();
        tween.Play();
        // Without a new delay the tween would have reached 100 by now, as it needs just 0.2
        // seconds.
        Step(5);
        Assert.Equal(0, tween.Node.LocalPosition.X);
    }

    [Theory]
    [InlineData(TweenStyle.Loop, 20)]
    [InlineData(TweenStyle.PingPong, 80)]
    public void Endless_ones_begin_again_or_turn_round(TweenStyle style, float at)
    {
        var tween = Tween();
        tween.Style = style;
        // Thirteen steps are 1.2 runs: a loop is at 20 of its second run, a ping-pong has come
        // back from 100 to 80.
        Step(13);
        Assert.Equal(at, tween.Node.LocalPosition.X, 1f);
        Assert.True(tween.Enabled);
    }

    [Fact]
    public void Game_time_stops_a_tween_unless_it_runs_in_real_time()
    {
        var (game, real) = (Tween(), Tween());
        real.RealTime = true;
        Clock.Scale = 0;
        Step(12);
        Assert.Equal((0f, 100f), (game.Node.LocalPosition.X, real.Node.LocalPosition.X));
    }

    [Fact]
    public void Fading_a_plain_node_fades_what_hangs_below()
    {
        var node = new Node("Group", Root.Node);
        var picture = Paint(Vector4.One, parent: node);
        TweenAlpha.Begin(node, 1, 0);
        Step(6);
        Assert.Equal(0.5f, UiRasteriser.Draw().At(240, 135).W, 0.05f);
        // The fade belongs to the node above, so the picture's own alpha keeps its value while the
        // drawn pixel is half gone.
        Assert.Equal(1, picture.Alpha);
        Step(6);
        Assert.False(picture.IsVisible);
    }

    [Fact]
    public void Between_two_nodes_it_keeps_up_with_both()
    {
        var (from, to, moved) = (Make<Widget>(100), Make<Widget>(200), Make<Widget>());
        var tween = moved.Node.Add<TweenBetween>();
        (tween.From, tween.To) = (from.Node, to.Node);
        Step(5);
        // The goal moves halfway through, and the tween must end at its new place, not at the 200
        // it had at the start.
        to.Node.LocalPosition = new(0, 400, 0);
        Step(6);
        Assert.Equal(new Vector3(0, 400, 0), moved.Node.LocalPosition, static (a, b) => Vector3.Distance(a, b) < 0.01f);
    }
}
