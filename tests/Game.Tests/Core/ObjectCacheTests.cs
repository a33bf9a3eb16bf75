/*
 * Checks which entries an ObjectCache drops when it is over its size, locked, shrunk or kept from
 * discarding. Fill requests one-letter paths in order, and the unload callback records what
 * leaves, so m_unloaded gives the order of eviction.
 */
namespace Quarnel.Tests;

public sealed class ObjectCacheTests : WorldTest
{
    readonly List<string> m_unloaded = [];

    ObjectCache Make(int size, ObjectCache.ObjectCanDiscardChecker? checker = null) => new("Test", size, 1, 0.5f, 10, (path, _) => m_unloaded.Add(path), checker);

    static void Fill(ObjectCache cache, string paths)
    {
        foreach (var path in paths) cache.Get(path.ToString(), name => new TextAsset(name));
    }

    [Fact]
    public void What_was_not_used_for_longest_goes_first()
    {
        var cache = Make(2);
        // The second "a" renews its use, so "b" is the oldest when "c" needs room. The null loader
        // below works because "a" is still cached.
        Fill(cache, "ab" + "a" + "c");
        Assert.Equal(["b"], m_unloaded);
        Assert.Equal("a", (cache.Get("a", null) as TextAsset)?.Text);
    }

    [Fact]
    public void A_locked_cache_grows_and_fits_its_size_again_afterwards()
    {
        var cache = Make(2);
        cache.Locked = true;
        Fill(cache, "abcd");
        Assert.Empty(m_unloaded);
        // Unlocking trims at once, oldest first, back to two entries.
        cache.Locked = false;
        Assert.Equal(["a", "b"], m_unloaded);
    }

    [Fact]
    public void Shrinking_halves_the_size_down_to_its_least()
    {
        var cache = Make(4);
        Fill(cache, "abcd");
        // The size goes from 4 to 2, dropping a and b, then to 1, dropping c. At the least size
        // Shrink returns false.
        Assert.Equal([true, true, false], [cache.Shrink(), cache.Shrink(), cache.Shrink()]);
        Assert.Equal(["a", "b", "c"], m_unloaded);
    }

    [Fact]
    public void Who_is_needed_may_stay_even_if_nobody_then_can_go()
    {
        // Only "b" may go. When "d" arrives nobody else can leave, so the cache holds three
        // entries despite its size of two.
        var cache = Make(2, (path, _) => path == "b");
        Fill(cache, "abcd");
        Assert.Equal(["b"], m_unloaded);
    }

    [Fact]
    public void A_fault_in_unloading_keeps_nothing_in_the_cache()
    {
        var cache = new ObjectCache("Test", 1, unloadFunc: (_, _) => throw new InvalidOperationException("stuck"));
        Fill(cache, "ab");
        Expect("stuck");
        // The entry is gone although its unloading threw, so a broken object is not handed out
        // again.
        Assert.False(cache.Has("a"));
    }
}
