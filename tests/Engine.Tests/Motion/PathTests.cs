using System.Numerics;

namespace Quarnel.Tests;

public sealed class PathTests : WorldTest
{
    readonly CameraPath m_path;
    readonly PathPlayer m_player;
    readonly List<string> m_heard = [];

    public PathTests()
    {
        m_path = new Node("Path").Add<CameraPath>();
        // The points cut the line into 1 and 9 units. A share counted by points instead of by
        // length would give 1 at 0.5 where 5 is expected.
        foreach (var x in new[] { 0f, 1, 10 }) m_path.Points.Add(new() { Place = new(x, 0, 0), FieldOfView = 30 + x });
        m_player = m_path.Node.Add<PathPlayer>();
        m_player.Target = new Node("Flyer");
        m_player.Passed += m_heard.Add;
        m_player.Finished += () => m_heard.Add("finished");
    }

    [Fact]
    public void Equal_shares_are_equally_long_however_its_points_lie()
    {
        // 0.125 has an exact float value, so the sum hits 1 exactly and the end of the path is
        // checked too.
        for (var share = 0f; share <= 1; share += 0.125f) Assert.Equal(share * 10, m_path.Position(share).X, 0.01f);
    }

    [Fact]
    public void It_flies_at_its_speed_passes_its_events_in_both_directions_and_tells_its_end()
    {
        m_player.Speed = 10;
        // Listed against the order of their shares; the one at 0 has to be passed on setting off.
        m_player.Events = [new(0.5f, "half"), new(0, "start")];
        m_player.Play();
        Step(5);
        Assert.Equal(5, m_player.Target!.Position.X, 1);
        Step(10);
        // Sorted backwards by name the three read start, half, finished, so this compares which
        // names came and how often. The flight back below compares their order as well.
        Assert.Equal(["start", "half", "finished"], m_heard.Order().Reverse());
        Assert.Equal(new Vector3(10, 0, 0), m_player.Target.Position);
        m_heard.Clear();
        m_player.IsReversed = true;
        m_player.Facing = PathFacing.Ahead;
        m_player.Play();
        Step(20);
        Assert.Equal(["half", "start", "finished"], m_heard);
        Assert.Equal(0, m_player.Share);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_landing_flight_slows_down_and_still_ends_in_time(bool isReversed)
    {
        m_player.Speed = 10;
        m_player.Lands = true;
        m_player.IsReversed = isReversed;
        m_player.Seek(isReversed ? 1 : 0);
        m_player.Play();
        Step(5);
        // Landing covers three quarters of the way in half the time, yet the whole flight still
        // takes 10 units / 10 per second = 1 s: no end after nine steps, the end by eleven.
        Assert.Equal(isReversed ? 0.25f : 0.75f, m_player.Share, 0.01f);
        Step(4);
        Assert.Empty(m_heard);
        Step(2);
        Assert.Equal(isReversed ? 0 : 1, m_player.Share);
        Assert.Equal(["finished"], m_heard);
    }

    [Fact]
    public void A_moved_end_point_moves_the_flight()
    {
        m_path.Node.Position = new(0, 5, 0);
        m_path.MovePoint(m_path.Points.Count, new(10, 5, 20));      // past the end: the last one
        // The node stands off the origin, so this holds only if MovePoint and Position use the
        // same space.
        Assert.Equal(new Vector3(10, 5, 20), m_path.Position(1));
    }

    [Fact]
    public void Turns_take_the_short_way()
    {
        // From 350 to 10 degrees the short way is 20 degrees through 0, not 340 back. Shares below
        // 0.1 lie on this first leg, and the test on yaw needs two ranges because the angle wraps.
        m_path.Points[0].Turn = Turn.By(0, 350, 0);
        m_path.Points[1].Turn = Turn.By(0, 10, 0);
        m_path.Points[2].Turn = Turn.By(0, 20, 0);
        for (var share = 0f; share < 0.1f; share += 0.02f)
        {
            var yaw = Turn.Degrees(m_path.Rotation(share)).Y;
            Assert.True(yaw is >= 349 or <= 11, $"{yaw} at {share}");
        }
    }
}

public sealed class CutSceneTests : WorldTest
{
    sealed class Note(List<string> log, string name) : CutSceneEvent
    {
        public override void OnFire() => log.Add("+" + name);
        public override void OnEnd() => log.Add("-" + name);
        public override void OnUndo() => log.Add("undo " + name);
    }

    readonly List<string> m_log = [];
    readonly CutScene m_scene;

    public CutSceneTests()
    {
        m_scene = new Node("Scene").Add<CutScene>();
        m_scene.Length = 1;
        // "late" is added first but fires second. "fog" runs from 0.1 to 0.4 s; "late" has no
        // length, so no "-late" is ever expected.
        m_scene.Events.AddRange([new Note(m_log, "late") { Time = 0.55f }, new Note(m_log, "fog") { Time = 0.1f, Length = 0.3f }]);
        m_scene.Finished = _ => m_log.Add("finished");
    }

    [Theory]
    [InlineData(1f, 3, "+fog")]
    [InlineData(4f, 1, "+fog -fog")]
    [InlineData(4f, 3, "+fog -fog +late undo late undo fog finished")]
    public void Events_fire_in_the_order_of_their_times_at_any_rate(float rate, int frames, string heard)
    {
        // Scene time is rate * frames * 0.101: 0.303 is inside the fog, 0.404 starts and ends it
        // within one frame, and 1.212 goes past the length of 1, where the events are undone last
        // one first before the end is told.
        m_scene.Rate = rate;
        m_scene.Play();
        Step(frames, 0.101f);
        Assert.Equal(heard, string.Join(' ', m_log));
    }

    sealed class Faulty : CutSceneEvent
    {
        public override void OnFire() => throw new InvalidOperationException("no fire");
        public override void OnRun(float elapsed) => throw new InvalidOperationException("no run");
        public override void OnEnd() => throw new InvalidOperationException("no end");
        public override void OnUndo() => throw new InvalidOperationException("no undo");
    }

    [Fact]
    public void An_event_that_fails_does_not_hold_up_the_others_or_the_end()
    {
        // With no time given it comes first and throws in each of its callbacks, yet the log must
        // read as it does without it.
        m_scene.Events.Add(new Faulty { Length = 0.1f });
        m_scene.Play();
        Step(20);
        Assert.Equal("+fog -fog +late undo late undo fog finished", string.Join(' ', m_log));
        ForgetErrors("InvalidOperationException");
    }

    [Fact]
    public void A_stop_ends_what_runs_tells_nobody_and_can_keep_the_last_picture()
    {
        // Stopped at 0.3 s, in the middle of the fog: the fog gets its end, but with this flag no
        // undo follows, and Finished is not called.
        m_scene.KeepsLastPicture = true;
        m_scene.Play();
        Step(3);
        m_scene.Stop();
        Step(20);
        Assert.Equal("+fog -fog", string.Join(' ', m_log));
        Assert.False(m_scene.IsComplete);
    }
}
