/*
 * Checks the cache that keeps nodes by path, and the handing back of materials. GameObjectCache
 * holds what is returned until Get asks for its path, and what it lets go reaches m_unloaded as
 * path/name through the callback set in Cache. The material test lays two Painted modifiers over
 * one renderer and removes them in both orders.
 */
namespace Quarnel.Tests;

public sealed class PoolTests : WorldTest
{
    readonly List<string> m_unloaded = [];

    GameObjectCache Cache(int paths, int instances) =>
        new("Test", paths, 1, 0.5f, instances, 100, (path, node) => m_unloaded.Add($"{path}/{node.Name}"));

    [Fact]
    public void The_path_used_longest_ago_makes_room()
    {
        var cache = Cache(paths: 2, instances: 2);
        foreach (var (path, name) in new[] { ("a", "1"), ("a", "2"), ("a", "3"), ("b", "1") }) cache.Return(path, new(name));
        Assert.Equal(["a/3"], m_unloaded);                      // a third one has no place
        Assert.Equal("1", cache.Get("a", null)!.Name);          // the first to come is the first to go
        // Get has just used a, which makes b the path used longest ago, although b was returned
        // later. The third path c therefore drives out b. By the same rule Shrink then takes a,
        // where 2 still waits, and leaves c.
        cache.Return("c", new("1"));
        Assert.Equal(["a/3", "b/1"], m_unloaded);
        Assert.True(cache.Shrink());
        Assert.Equal((0, 1), (cache.Has("a"), cache.Has("c")));
    }

    [Fact]
    public void What_was_destroyed_while_it_waited_is_made_anew()
    {
        var cache = Cache(paths: 0, instances: 0);
        var waiting = new Node("old");
        cache.Return("a", waiting);
        Node.DestroyNow(waiting);
        Assert.Equal("new", cache.Get("a", _ => new("new"))!.Name);
        Assert.False(cache.Shrink());
    }

    sealed class Painted(string name) : MaterialModifier
    {
        public Painted() : this("") { }

        public string Paint { get; set; } = name;

        public override void ApplyMaterial(IReadOnlyList<Renderer> renderers)
        {
            foreach (var renderer in renderers) renderer.Shared = [new Material(new Shader(Paint))];
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_object_gets_its_own_material_back_in_whatever_order_its_modifiers_go(bool firstGoesFirst)
    {
        var node = new Node("House");
        var renderer = node.Add<MeshRenderer>();
        var own = new Material(new Shader("own"));
        renderer.Shared = [own];
        var (scaffold, snow) = (node.Add<Painted>(), node.Add<Painted>());
        (scaffold.Paint, snow.Paint) = ("scaffold", "snow");
        Step();
        // The one that remains has to show, whether it was laid on first or last. Own has to be
        // remembered from before both: had the second modifier taken what it found for the
        // original, the scaffold could come back in its place.
        Node.DestroyNow(firstGoesFirst ? scaffold : snow);
        Assert.Equal(firstGoesFirst ? "snow" : "scaffold", renderer.Shared[0]!.Shader.Label);
        Node.DestroyNow(firstGoesFirst ? snow : scaffold);
        Assert.Same(own, renderer.Shared[0]);
    }
}
