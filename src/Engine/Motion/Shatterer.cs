/*
 * Cuts the meshes below a node into splinter nodes, hides the node and flies the splinters until
 * Seconds are over. Shatter builds a Burst, and the mover phase then drives it each frame through
 * its start, flight and end. A burst owns its splinters and the hidden node, and destroys both in
 * Clear.
 */
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Bursts things into flying splinters. Without anything to draw it keeps the same time.</summary>
public sealed class Shatterer : Component, IMover
{
    public int Splinters = 30;              // of each mesh
    public float Seconds = 1.4f;
    public float Speed = 3;
    public float Fall = 9.81f;

    readonly List<Burst> m_bursts = [];

    static Phase IMover.Phase => Phase.Tweens;

    /// <summary>Hides the thing at once, tells in this or the next frame that it bursts, and destroys it once the last splinter is gone.</summary>
    public void Shatter(Node what, Action? started = null, Action? ended = null)
    {
        var burst = new Burst(what, started, ended);
        foreach (var renderer in what.GetAllDown<Renderer>()) Break(renderer, burst);
        what.Active = false;
        m_bursts.Add(burst);
    }

    protected internal override void OnCreated() => Movers<Shatterer>.Add(this);

    protected internal override void OnDisabled()
    {
        // Clear destroys the things too, but calls no callback.
        foreach (var burst in m_bursts) burst.Clear();
        m_bursts.Clear();
    }

    void IMover.Move(float delta)
    {
        if (m_bursts.Count == 0) return;
        foreach (var burst in m_bursts.ToArray())       // who is told may start another or switch this off
        {
            // Leaves the list before its end is told, so a callback that throws is not called
            // again next frame.
            if (burst.Time >= Seconds) m_bursts.Remove(burst);
            burst.Move(this);
            burst.Time += delta;
        }
    }

    void Break(Renderer renderer, Burst burst)
    {
        var (mesh, pose) = renderer switch
        {
            SkinRenderer skin => (skin.Mesh, skin.Pose),
            MeshRenderer plain => (plain.Mesh, []),
            _ => (null, []),
        };
        // Other renderers give no mesh and so no splinters.
        if (mesh.OrNone() is not { } whole) return;
        var middle = renderer.Bounds.Centre;
        foreach (var (place, splinter) in Splinter.Cut(whole, pose, renderer.Node.ToWorld, Splinters))
        {
            // Cut has already put turn and scale into the corners, so the node must add none of
            // its own.
            var node = new Node("Splinter", Node)
            {
                Layer = renderer.Node.Layer,
                Position = place,
                Rotation = Quaternion.Identity,
                WorldScale = Vector3.One,
            };
            var drawn = node.Add<SkinRenderer>();
            drawn.Mesh = splinter;
            drawn.Pose = Splinter.Unbent;
            drawn.Shared = [.. renderer.Shared];
            if (renderer.Block is { } look) drawn.Write(look);
            burst.Add(node, place - middle);
        }
    }

    sealed class Burst(Node what, Action? started, Action? ended)
    {
        readonly List<(Node Node, Vector3 From, Vector3 Way)> m_flying = [];
        bool m_hasStarted;

        public float Time { get; set; }

        /// <summary>
        /// Leans each way upwards; the 0.01 gives a splinter right at the centre a direction, where
        /// normalising zero would give NaN.
        /// </summary>
        public void Add(Node splinter, Vector3 way) =>
            m_flying.Add((splinter, splinter.Position, Vector3.Normalize(way + new Vector3(0, 0.4f * way.Length() + 0.01f, 0))));

        public void Move(Shatterer by)
        {
            if (!m_hasStarted)
            {
                // Set before the call, so a throwing callback is not repeated.
                m_hasStarted = true;
                started?.Invoke();
            }
            if (Time >= by.Seconds)
            {
                Clear();
                ended?.Invoke();
                return;
            }
            // Seconds is above 0 here, or the branch before would have returned.
            var share = Time / by.Seconds;
            for (var i = 0; i < m_flying.Count; i++)
            {
                var (node, from, way) = m_flying[i];
                // Reckoned from the start place and whole time, so frame length does not bend the
                // path. The index spreads speeds from 0.6 to 1.4 of Speed: 1.8 to 4.2 at 3.
                node.Position = from + way * (by.Speed * (0.6f + i % 5 * 0.2f) * Time) - new Vector3(0, by.Fall / 2 * Time * Time, 0);
                // Tumbles about an axis across its way, at 4, 6 or 8 radians a second; the 0.3
                // keeps the axis from being zero when the way is straight up.
                node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.Normalize(new(way.Z, 0.3f, -way.X)), (4 + i % 3 * 2) * Time);
                // Shrinks late: at half time the scale is still 0.75.
                node.WorldScale = new(1 - share * share);
            }
        }

        public void Clear()
        {
            foreach (var (node, _, _) in m_flying) Node.Destroy(node);
            m_flying.Clear();
            Node.Destroy(what);
        }
    }
}
