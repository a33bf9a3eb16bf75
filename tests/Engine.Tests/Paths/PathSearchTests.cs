/*
 * Asks for paths over a navigation grid and checks the outcome, the points and the length of the
 * answer. The constructor lays a grid of 20 by 10 cells of 1 m, centred on the origin, and xUnit
 * makes a new instance for each test, so no obstacle or gate is carried over. Requests are
 * answered later: Ask files one with this class as requester, Step runs the search, and
 * ConsumePathResult stores the result in m_answer for Ask to return.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class PathSearchTests : WorldTest, IPathRequester
{
    static readonly Vector3 s_west = new(-8, 0, 0.3f), s_east = new(8, 0, 0.3f);

    readonly NavGrid m_grid;
    PathResult? m_answer;

    public PathSearchTests()
    {
        m_grid = new Node("Ground").Add<NavGrid>();
        m_grid.Columns = 20;
        m_grid.Rows = 10;
    }

    void IPathRequester.ConsumePathResult(PathResult result) => m_answer = result;

    /// <summary>
    /// The old answer is cleared first, so that a request without an answer yields null and not the
    /// result of the search before. The null check after Request proves that the answer does not
    /// come from within that call.
    /// </summary>
    PathResult Ask(Vector3 from, Vector3 to, int attributes = 1)
    {
        m_answer = null;
        Paths.Request(new(from, to, attributes, null, this));
        Assert.Null(m_answer);
        Step();
        return m_answer!;
    }

    static NavObstacle Obstacle(Vector3 place, float radius, int exceptions = 0)
    {
        var node = new Node("Obstacle") { Position = place };
        node.Add<SphereCollider>().Radius = radius;
        var obstacle = node.Add<NavObstacle>();
        obstacle.Exceptions = exceptions;
        return obstacle;
    }

    /// <summary>
    /// Fifty samples per leg, from its start to 98% of its length. The end of a leg is the start of
    /// the next one; the path's very last point is left out.
    /// </summary>
    static IEnumerable<Vector3> Footprints(NavPath path) =>
        path.Points.Zip(path.Points.Skip(1)).SelectMany(leg => Enumerable.Range(0, 50).Select(i => Vector3.Lerp(leg.First, leg.Second, i / 50f)));

    [Fact]
    public void A_path_goes_round_an_obstacle_for_as_long_as_that_stands_in_its_way()
    {
        var obstacle = Obstacle(default, 2.5f, exceptions: 2);

        var round = Ask(s_west, s_east).Path!;
        Assert.Equal([s_west, s_east], [round.Points[0], round.Points[^1]]);
        Assert.All(Footprints(round), step => Assert.True(step.Length() >= 2.49f));
        // The straight way is 16 m. The tightest way round a circle of 2.5 m has two tangents of
        // 7.6 m and an arc of 1.4 m, about 16.6 m, so the range leaves the search less than a
        // metre of detour.
        Assert.InRange(round.Length, 16.5f, 17.5f);

        // Attributes are bits: 3 shares bit 2 with the obstacle's exceptions and walks straight
        // through, while the default 1 does not.
        Assert.Equal([s_west, s_east], Ask(s_west, s_east, attributes: 3).Path!.Points);
        obstacle.Enabled = false;
        Assert.Equal([s_west, s_east], Ask(s_west, s_east).Path!.Points);
        obstacle.Enabled = true;
        // The obstacle now reaches down to z = 1.5 and leaves the line at z = 0.3 free.
        obstacle.Node.Position = new(0, 0, 4);
        Assert.Equal([s_west, s_east], Ask(s_west, s_east).Path!.Points);
    }

    [Fact]
    public void A_wall_is_passed_at_its_gate_and_only_by_those_whom_the_gate_knows()
    {
        // Column 10 covers x from 0 to 1, and row 0 covers z from -5 to -4. That row is the gate,
        // open to attribute 4, hence the check for z below -3.9 inside the wall.
        for (var row = 0; row < m_grid.Rows; row++) m_grid[10, row] = row == 0 ? 4 : NavGrid.NOBODY;

        Assert.Equal(PathOutcome.NoRoute, Ask(s_west, s_east).Outcome);
        var path = Ask(s_west, s_east, attributes: 4).Path!;
        Assert.All(Footprints(path).Where(step => step.X is > 0.1f and < 0.9f), step => Assert.True(step.Z < -3.9f));
    }

    [Theory]
    [InlineData(-30, 8, PathOutcome.StartOutsideGrid)]
    [InlineData(-8, 30, PathOutcome.EndOutsideGrid)]
    [InlineData(-8, 1, PathOutcome.DestinationBlocked)]
    [InlineData(1, -8, PathOutcome.Complete)]       // out of the obstacle
    [InlineData(6.1f, 6.2f, PathOutcome.Complete)]  // within one cell
    public void Each_search_is_answered(float from, float to, PathOutcome outcome)
    {
        Obstacle(default, 2.5f);

        var answer = Ask(new(from, 0, 0), new(to, 0, 0));

        Assert.Equal(outcome, answer.Outcome);
        Assert.Equal(outcome == PathOutcome.Complete, answer.Path is not null);
    }
}
