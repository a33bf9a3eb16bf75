/*
 * Runs an A* search over one NavGrid for one PathRequest at a time. Run settles the grid, the end
 * cells and the obstacles, Search spreads out from the start and fills m_reached, Trace reads the
 * way back out of it, and Smooth drops points that a straight line makes needless. The fields hold
 * the state of the running search and are overwritten by the next Run, so an instance must not
 * serve two requests at once.
 */
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Finds the shortest way from cell to cell, always going on from the most promising one.</summary>
sealed class PathSearch
{
    readonly record struct Cell(int Column, int Row);
    /// <summary>
    /// From is the cell before on the best way known so far; the start names itself. Length is the
    /// distance walked to get here.
    /// </summary>
    readonly record struct Arrival(Cell From, float Length);
    readonly record struct Disc(Vector3 Centre, float Radius);

    readonly Dictionary<Cell, Arrival> m_reached = [];
    readonly PriorityQueue<Cell, float> m_open = new();
    readonly List<Disc> m_obstacles = [];
    NavGrid m_grid = null!;
    PathRequest m_request = null!;
    Cell m_start, m_end;

    public PathResult Run(PathRequest request)
    {
        if (Paths.GridAt(request.From) is not { } grid) return new(PathOutcome.StartOutsideGrid, null, request);
        m_grid = grid;
        m_request = request;
        // The answer may be ignored: GridAt chose this grid because it holds the same position.
        // m_start has to be set before any IsWalkable call, which lets the start cell pass.
        Find(request.From, out m_start);
        if (!Find(request.To, out m_end)) return new(PathOutcome.EndOutsideGrid, null, request);

        CollectObstacles();
        // With both ends alike, IsFree tests a single point: whether the destination lies inside a
        // disc.
        if (!IsWalkable(m_end) || !IsFree(request.To, request.To)) return new(PathOutcome.DestinationBlocked, null, request);
        if (!Search()) return new(PathOutcome.NoRoute, null, request);

        var points = Trace();
        // Missing options count as a wish for smoothing; only an explicit false keeps a point for
        // each cell.
        if (request.Options is not { Smooths: false }) Smooth(points);
        return new(PathOutcome.Complete, new(points), request);
    }

    /// <summary>Whoever stands inside an obstacle may leave it: for that search it shrinks to where he stands.</summary>
    void CollectObstacles()
    {
        m_obstacles.Clear();
        foreach (var obstacle in World.State<Paths.Ground>().Obstacles)
        {
            if ((obstacle.Exceptions & m_request.Attributes) != 0) continue;
            var centre = obstacle.Node.Position.Flat();
            var toStart = Vector3.Distance(centre, m_request.From.Flat());
            // A walker 1 away from the centre of a disc of radius 2 gets it shrunk to 0.99 and so
            // stands just outside. From 5 away, 4.95 is more than 2 and the radius stays.
            m_obstacles.Add(new(centre, MathF.Min(obstacle.Radius, toStart * 0.99f)));
        }
    }

    bool Search()
    {
        m_reached.Clear();
        m_open.Clear();
        m_reached[m_start] = new(m_start, 0);
        m_open.Enqueue(m_start, 0);
        // A cell is queued again when a shorter way to it turns up. The older entry stays in the
        // queue but does no harm: TryStep reads the length from m_reached and turns down whatever
        // is no shorter.
        while (m_open.TryDequeue(out var cell, out _))
        {
            if (cell == m_end) return true;
            for (var row = cell.Row - 1; row <= cell.Row + 1; row++)
                for (var column = cell.Column - 1; column <= cell.Column + 1; column++)
                    TryStep(cell, new(column, row));
        }
        return false;
    }

    void TryStep(Cell from, Cell to)
    {
        // A slanting step needs both cells beside it: nobody squeezes through between two corners.
        if (!IsWalkable(to) || !IsWalkable(new(from.Column, to.Row)) || !IsWalkable(new(to.Column, from.Row))) return;
        var here = PointOf(from);
        var there = PointOf(to);
        var length = m_reached[from].Length + Vector3.Distance(here, there);
        if (m_reached.TryGetValue(to, out var known) && known.Length <= length) return;
        if (!IsFree(here, there)) return;
        m_reached[to] = new(from, length);
        // The order is the length walked plus the straight line still to go, which no real way can
        // undercut.
        m_open.Enqueue(to, length + Vector3.Distance(there, m_request.To));
    }

    List<Vector3> Trace()
    {
        List<Vector3> points = [m_request.To];
        // Follows From backwards, hence the Reverse. If start and end share a cell the loop adds
        // nothing and the path is just the two positions.
        for (var cell = m_reached[m_end].From; cell != m_start; cell = m_reached[cell].From) points.Add(PointOf(cell));
        points.Add(m_request.From);
        points.Reverse();
        return points;
    }

    void Smooth(List<Vector3> points)
    {
        // Looks from each kept point for the farthest one in a straight line and removes those
        // between. Of five points, if 3 is the farthest seen from 0, RemoveRange(1, 2) leaves 0, 3
        // and 4. A direct neighbour is accepted untested, as Search has already allowed that step.
        for (var from = 0; from < points.Count - 2; from++)
        {
            var to = points.Count - 1;
            while (to > from + 1 && !IsStraightWay(points[from], points[to])) to--;
            points.RemoveRange(from + 1, to - from - 1);
        }
    }

    bool IsStraightWay(Vector3 from, Vector3 to)
    {
        if (!IsFree(from, to)) return false;
        // Eight samples for each cell's length: a line of 3 cells gives 25, tested from 1 to 24,
        // since both ends are known points.
        var samples = (int)(Vector3.Distance(from, to) / m_grid.CellSize * 8) + 1;
        for (var i = 1; i < samples; i++)
            if (!Find(Vector3.Lerp(from, to, (float)i / samples), out var cell) || !IsWalkable(cell)) return false;
        return true;
    }

    bool IsFree(Vector3 from, Vector3 to)
    {
        var start = from.Flat();
        var way = to.Flat() - start;
        foreach (var (centre, radius) in m_obstacles)
        {
            // The share of the way at which it passes nearest to the centre, held between its
            // ends. A way of no length would divide by zero, so it counts as its start.
            var along = way == default ? 0 : Math.Clamp(Vector3.Dot(centre - start, way) / way.LengthSquared(), 0, 1);
            if (Vector3.DistanceSquared(start + way * along, centre) < radius * radius) return false;
        }
        return true;
    }

    bool IsWalkable(Cell cell)
    {
        // As uint, -1 becomes a huge number, so one comparison catches both sides of the grid.
        if ((uint)cell.Column >= (uint)m_grid.Columns || (uint)cell.Row >= (uint)m_grid.Rows) return false;
        var walkers = m_grid[cell.Column, cell.Row];
        // The start cell passes whatever its mask, so that a walker on forbidden ground can leave
        // it.
        return cell == m_start || walkers == NavGrid.ALL || (walkers & m_request.Attributes) != 0;
    }

    Vector3 PointOf(Cell cell)
    {
        // The two end cells stand for the exact positions asked for, so lengths and obstacle tests
        // fit the final path.
        if (cell == m_start) return m_request.From;
        return cell == m_end ? m_request.To : m_grid.CentreOf(cell.Column, cell.Row) with { Y = m_request.From.Y };
    }

    bool Find(Vector3 position, out Cell cell)
    {
        var isInside = m_grid.Find(position, out var column, out var row);
        cell = new(column, row);
        return isInside;
    }
}
