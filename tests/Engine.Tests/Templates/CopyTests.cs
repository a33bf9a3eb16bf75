/*
 * Checks how templates become live nodes and how built-in resources are loaded. MakeTemplate
 * builds a soldier with a hand, a weapon and a diary; Copy then clones the tree and its component
 * data, turning references within the tree to the copy and sharing those that lead out of it.
 * Soldier carries a member for each kind of data that needs a rule of its own. Army and Words are
 * registered by their attribute and reached through BuiltIn by path.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class Row { public string name = ""; public List<int> numbers = []; public Node? node; }
/// <summary>
/// Unlike Row this has no parameterless constructor, and the copy keeps the very same instance.
/// </summary>
public sealed class Guarded(int secret) { public int Secret => secret; public int Open; }

public sealed class Soldier : Component
{
    public Node? weapon, enemy;
    public Diary? diary;
    public List<Row> rows = [];
    public Dictionary<string, Node> byName = [];
    public (Node? Node, int Count) pair;
    public Guarded? manager;
    public Action? called;
    public int Health { get; set; }
    /// <summary>
    /// The attribute makes this private field part of what is copied; m_fights beside it has none
    /// and starts at 0 in the copy.
    /// </summary>
    [Authored] int m_rank;
    int m_fights;

    /// <summary>
    /// Sets both fields to the same value, so that a copy shows which of them was carried over:
    /// rank 3, fights 0.
    /// </summary>
    public int Rank { get => m_rank; set => (m_rank, m_fights) = (value, value); }
    public int Fights => m_fights;
    public string Children { get; private set; } = "";

    /// <summary>
    /// Records the first letters of the components that exist at this moment, which shows whether
    /// the tree was complete when the first callback ran.
    /// </summary>
    protected override void OnCreated() => Children = string.Concat(Node.GetAllDown<Component>(inactiveToo: true).Select(c => c.GetType().Name[0]));
}

public sealed class Shy : Component
{
    /// <summary>
    /// The node goes while Copy is still at work, so Copy has nothing left to hand out.
    /// </summary>
    protected override void OnCreated() => Node.DestroyNow(Node);
}

public sealed class CopyTests : WorldTest
{
    [Template("Test/Army")]
    static void Army(Node army)
    {
        army.Tag = "Reusable";
        army.Add<Soldier>().weapon = new Node("weapon", army);
    }

    [Template("Test/Words")] static TextAsset Words() => new("words") { Name = "Words" };

    static Soldier MakeTemplate()
    {
        var template = Node.Template("T");
        template.LocalPosition = new(1, 2, 3);
        var soldier = template.Add<Soldier>();
        var hand = Node.Template("hand", template);
        soldier.weapon = Node.Template("weapon", hand);
        soldier.diary = soldier.weapon.Add<Diary>();
        return soldier;
    }

    [Fact]
    public void What_points_into_the_tree_points_into_the_copy_and_all_else_is_shared()
    {
        var from = MakeTemplate();
        var enemy = new Node("enemy");
        (from.enemy, from.Health, from.Rank, from.manager) = (enemy, 7, 3, new(1));
        // A Row is copied deeply: the row and its list of numbers are new objects, and its node is
        // turned to the copied weapon.
        from.rows = [new() { name = "r", numbers = [1, 2], node = from.weapon }];
        from.byName = new() { ["w"] = from.weapon!, ["e"] = enemy };
        from.pair = (from.weapon, 2);
        // Delegates are not carried over, so a copy starts without subscribers.
        from.called += () => { };

        var copy = from.Node.Copy().Get<Soldier>()!;
        var weapon = copy.Node.Child("hand/weapon");
        Assert.Equal("T(Clone)", copy.Node.Name);
        Assert.Equal(new Vector3(1, 2, 3), copy.Node.Position);
        Assert.NotSame(from.weapon, weapon);
        Assert.Same(weapon, copy.weapon);
        Assert.Same(weapon!.Get<Diary>(), copy.diary);
        Assert.Same(enemy, copy.enemy);
        Assert.Equal((7, 3, 0), (copy.Health, copy.Rank, copy.Fights));
        Assert.NotSame(from.rows[0], copy.rows[0]);
        Assert.Equal([1, 2], copy.rows[0].numbers);
        Assert.NotSame(from.rows[0].numbers, copy.rows[0].numbers);
        Assert.Same(weapon, copy.rows[0].node);
        Assert.Equal([weapon, enemy], copy.byName.Values);
        Assert.Equal((weapon, 2), copy.pair);
        Assert.Same(from.manager, copy.manager);
        Assert.Null(copy.called);
    }

    [Fact]
    public void All_of_the_copy_exists_before_its_first_operation_and_the_template_never_runs()
    {
        var from = MakeTemplate();
        Step();
        Assert.Equal("", from.diary!.Take());
        var copy = from.Node.Copy();
        // S for Soldier and D for the weapon's Diary: the child was there before the parent's
        // OnCreated.
        Assert.Equal("SD", copy.Get<Soldier>()!.Children);
        Assert.Equal("created enabled", copy.GetDown<Diary>()!.Take());
        Assert.Equal("", from.diary.Take());
    }

    [Fact]
    public void An_inactive_copy_waits_and_one_that_destroys_itself_is_none()
    {
        var from = MakeTemplate();
        from.Node.Active = false;
        var copy = from.Node.Copy();
        // In an inactive copy no callback runs until it is switched on.
        Assert.Equal("", copy.GetDown<Diary>(inactiveToo: true)!.Take());
        copy.Active = true;
        Assert.Equal("created enabled", copy.GetDown<Diary>()!.Take());

        var shy = Node.Template("shy");
        shy.Add<Shy>();
        Assert.True(shy.Copy() == null);
    }

    [Fact]
    public void Built_in_resources_are_the_same_object_each_time()
    {
        var army = BuiltIn.Load<Node>("Test/Army")!;
        Assert.Equal(("Army", "Reusable"), (army.Name, army.Tag));
        Assert.Same(army, BuiltIn.Load<Node>("Test/Army"));
        // Asking for a component type gives the component on the shared node. A type that does not
        // fit, or an unknown path, gives null.
        Assert.Same(army.Get<Soldier>(), BuiltIn.Load<Soldier>("Test/Army"));
        Assert.Equal("words", BuiltIn.Load<TextAsset>("Test/Words")!.Text);
        Assert.Null(BuiltIn.Load<TextAsset>("Test/Army"));
        Assert.Null(BuiltIn.Load<Node>("Test/Nothing"));
        var load = BuiltIn.LoadSlowly("Test/Army");
        // The load is finished by the next step and not within the call, even though the asset is
        // already there.
        Assert.False(load.Done);
        Step();
        Assert.Same(army, load.Asset);
    }
}
