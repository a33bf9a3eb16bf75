/*
 * PerformanceTestMgr gives each configured kind a root node and a first batch of copies, then
 * draws a row of buttons for each kind that adds or removes copies. The root's children are the
 * only record of what exists, so the counts shown come straight from them. SortHero stands apart
 * and arranges the children of its own node on demand.
 */
namespace Quarnel;

/// <summary>Fills a scene with as many things as the machine can bear, and takes them away again.</summary>
public sealed class PerformanceTestMgr : Component
{
    public sealed class TestObjectCfg
    {
        public string name = "";
        public List<Node?> templates = [];
        public int initialNum = 10, batchNum = 10;
        public Node? root;
    }

    static readonly GuiStyle STYLE = new(Colours.White);

    public List<TestObjectCfg> cfgs = [];

    /// <summary>Round each kind's root.</summary>
    public Bounds area;
    public int menuX = 20, menuY = 20, menuWidth = 150, menuHeight = 35, menuSpacing = 15, menuWidthSecondary = 50;
    public int targetFrameRate = 1000;

    public void RandomCreateOne(List<Node?>? templates, Node root)
    {
        // A missing list, an empty one or an empty entry that is drawn creates nothing, so a batch
        // can turn out smaller than asked.
        if (templates is not { Count: > 0 } || templates[Rand.Int(0, templates.Count)] is not { } template) return;
        var place = new Vector3(Rand.Float(-1, 1), Rand.Float(-1, 1), Rand.Float(-1, 1));
        // A point in the corners of the cube, outside the unit sphere, keeps its direction but
        // gets a new random distance. (1, 1, 0) becomes about (0.71, 0.71, 0) times Rand.Value.
        if (place.LengthSquared() > 1) place = Vector3.Normalize(place) * Rand.Value;
        // The offset is relative to half the size: in an area 10 wide, 1 means 5 from the centre.
        // The place is local to the root.
        template.Copy(root).LocalPosition = area.Centre + place * area.Size / 2;
    }

    public static void RandomDestroyOne(Node? root)
    {
        // A missing root or one without children is left alone, so a batch may ask for more than
        // there are.
        if (root is { Children: { Count: > 0 } children }) Node.Destroy(children[Rand.Int(0, children.Count)]);
    }

    public static void DestroyAll(Node? root) => QUtility.ClearChildren(root);

    public void RandomCreate(List<Node?>? templates, Node root, int count)
    {
        for (var i = 0; i < count; i++) RandomCreateOne(templates, root);
    }

    public static void RandomDestroy(Node? root, int count)
    {
        for (var i = 0; i < count; i++) RandomDestroyOne(root);
    }

    protected override void OnFirstFrame()
    {
        App.FrameRate = targetFrameRate;
        foreach (var kind in cfgs)
        {
            // A root that was set beforehand is kept. DrawRow counts on each kind having one from
            // here on.
            kind.root ??= new(kind.name, Node);
            RandomCreate(kind.templates, kind.root, kind.initialNum);
        }
    }

    protected override void OnLateFrame()
    {
        for (var i = 0; i < cfgs.Count; i++) DrawRow(cfgs[i], menuY + i * (menuHeight + menuSpacing));
    }

    void DrawRow(TestObjectCfg kind, int y)
    {
        var (x, root) = (menuX, kind.root!);
        if (Button(UIUtility.Format("{0} ({1}) +1", kind.name, root.Children.Count), menuWidth)) RandomCreateOne(kind.templates, root);
        if (Button("+" + kind.batchNum, menuWidthSecondary)) RandomCreate(kind.templates, root, kind.batchNum);
        // Counted after the adding buttons have acted. With no copies there is nothing to remove,
        // and those buttons are not drawn.
        if (root.Children.Count == 0) return;
        if (Button("-1", menuWidthSecondary)) RandomDestroyOne(root);
        if (Button("-" + kind.batchNum, menuWidthSecondary)) RandomDestroy(root, kind.batchNum);
        if (Button("--", menuWidthSecondary)) DestroyAll(root);

        // Moves x on with each call, so the order of the calls is the order on the screen: with
        // the default sizes at 20, 185, 250 and so on.
        bool Button(string text, int width)
        {
            var isClicked = DevGui.Button(DevGui.At(x, y, width, menuHeight), text, STYLE);
            x += width + menuSpacing;
            return isClicked;
        }
    }
}

/// <summary>Lays its children out in lines of five.</summary>
public sealed class SortHero : Component
{
    /// <summary>
    /// Serves both as the number in a line and as the distance between neighbours.
    /// </summary>
    const int num = 5;

    public void SortHeroStart()
    {
        // The child at index 7 goes to (5, 0, 10). These are world positions, so where the parent
        // stands does not matter.
        foreach (var (i, child) in Node.Children.Index()) child.Position = new(i / num * num, 0, i % num * num);
    }
}
