/*
 * Measures the engine's own machinery: stepping worlds of 0 or 5,000 small components, sending
 * messages, and copying and destroying a tree of nodes. StepOf fills a watched world and returns
 * the step to be timed; the private components at the end each stand for one kind of load. The
 * worlds are built while the arguments are put together, before Measure.Print begins.
 */
namespace Quarnel.Bench;

/// <summary>What the frame itself costs, apart from what components do in it.</summary>
static class FrameBench
{
    const int MANY = 5000;

    public static void Run()
    {
        Measure.Print(
            ("frame of an empty World", StepOf<Idle>(0)),
            ("frame, 5,000 components without OnFrame", StepOf<Idle>(MANY)),
            ("frame, 5,000 components with OnFrame", StepOf<Busy>(MANY)),
            ("frame, 5,000 components with a task", StepOf<Waiting>(MANY)),
            ("frame, 5,000 components with a delayed call", StepOf<Calling>(MANY)));
        Messages();
        Copies();
    }

    static Action StepOf<T>(int count) where T : Component, new()
    {
        var world = Faults.WatchedWorld();
        using (new Tests.Visit(world)) for (var i = 0; i < count; i++) new Node("N").Add<T>();
        // Ten steps keep the work of the first frames out of the measurement.
        for (var i = 0; i < 10; i++) world.Step(0.016f);
        return () => world.Step(0.016f);
    }

    static void Messages()
    {
        using var visit = new Tests.Visit(Faults.WatchedWorld());
        var node = new Node("N");
        node.Add<Idle>();
        // c hangs under b, b under a and a under N, which holds the one component, so a message
        // from c climbs past three nodes without a receiver.
        var deep = new Node("c", new Node("b", new Node("a", node)));
        Measure.Print(
            ("1,000 messages to one component", () => { for (var i = 0; i < 1000; i++) node.Send("OnTap"); }),
            ("1,000 messages up four nodes", () => { for (var i = 0; i < 1000; i++) deep.SendUp("OnTap"); }));
    }

    static void Copies()
    {
        using var visit = new Tests.Visit(Faults.WatchedWorld());
        var template = Node.Template("figure");
        // The new bone is created before the list is evaluated, so Children[0] exists even in the
        // first round.
        for (var i = 0; i < 20; i++) Node.Template("bone", template).Add<Idle>().parts = [template, template.Children[0]];
        Measure.Print(("copy and destroy 21 nodes with 20 components", () => Node.DestroyNow(template.Copy())));
    }

    sealed class Idle : Component
    {
        public List<Node> parts = [];
        void OnTap() { }
    }

    sealed class Busy : Component
    {
        int m_frames;
        protected internal override void OnFrame() => m_frames++;
    }

    sealed class Waiting : Component
    {
        protected internal override void OnCreated() => Run(Steps());
        /// <summary>
        /// The loop has no end, so the task is there to be resumed in each frame.
        /// </summary>
        static IEnumerator<Wait> Steps() { while (true) yield return Wait.Frame; }
    }

    sealed class Calling : Component
    {
        protected internal override void OnCreated() => Again();
        /// <summary>
        /// Each run books the next one by name, so there is a call pending whenever it returns.
        /// </summary>
        void Again() => Call(nameof(Again));
    }
}
