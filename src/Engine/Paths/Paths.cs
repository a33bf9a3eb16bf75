using System.Numerics;

namespace Quarnel.Engine;

public enum PathOutcome { Complete, StartOutsideGrid, EndOutsideGrid, DestinationBlocked, NoRoute }

/// <param name="Attributes">The kinds of walkers that the asker counts as.</param>
public sealed record PathRequest(Vector3 From, Vector3 To, int Attributes, PathOptions? Options, IPathRequester Requester);

/// <param name="Path">Only a complete search has one.</param>
public sealed record PathResult(PathOutcome Outcome, NavPath? Path, PathRequest Request);

public interface IPathRequester
{
    void ConsumePathResult(PathResult result);
}

/// <summary>The ground that can be walked on, and the ways across it.</summary>
public static class Paths
{
    internal sealed class Ground
    {
        public readonly List<NavGrid> Grids = [];
        public readonly List<NavObstacle> Obstacles = [];
    }

    sealed class Service
    {
        public readonly Queue<PathRequest> Waiting = [];
        readonly PathSearch m_search = new();

        public Service() => World.Current.Frame.On(Phase.Tasks, Solve);

        void Solve()
        {
            for (var left = Waiting.Count; left > 0; left--)
            {
                var request = Waiting.Dequeue();
                request.Requester.ConsumePathResult(m_search.Run(request));
            }
        }
    }

    public static IReadOnlyList<NavGrid> Grids => World.State<Ground>().Grids;

    /// <summary>The live grid that holds a position, or null.</summary>
    public static NavGrid? GridAt(Vector3 position)
    {
        foreach (var grid in World.State<Ground>().Grids) if (grid.Find(position, out _, out _)) return grid;
        return null;
    }

    /// <summary>The answer comes after all components have had their frame, never inside this call.</summary>
    public static void Request(PathRequest request) => World.State<Service>().Waiting.Enqueue(request);
}
