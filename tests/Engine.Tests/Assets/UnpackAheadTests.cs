/*
 * Checks that a bundle can unpack assets on another thread before they are asked for, without
 * changing which object Load gives. Who did the work is told by the bytes allocated on the calling
 * thread: little if the asset was ready, at least MUCH if it was unpacked there. Each test waits
 * for UnpackAhead before it looks at the result.
 */
using System.Runtime.CompilerServices;

namespace Quarnel.Tests;

public sealed class UnpackAheadTests
{
    /// <summary>
    /// A lower bound for the corners of one mesh: 20,000 at 40 bytes are 800,000 bytes.
    /// </summary>
    const int CORNERS = 20_000, MUCH = CORNERS * 40;

    [Fact]
    public void Another_thread_unpacks_what_a_template_uses_and_nothing_else()
    {
        using var visit = new Visit(new World(TimeProvider.System));
        var (wall, plain, other) = (MeshOf("wall"), MeshOf("plain wall"), MeshOf("other"));
        wall.Lighter = plain;
        var house = Node.Template("House");
        house.Add<MeshRenderer>().Mesh = wall;
        var bundle = Pack(house, wall, plain, other);

        WaitFor(bundle.UnpackAhead("House"));

        // The chain runs from the template over its renderer to the wall and on to the lighter
        // mesh; all must be ready.
        Assert.InRange(Allocated(() => Assert.Equal(CORNERS, bundle.Load<Node>("House")!.Get<MeshRenderer>()!.Mesh!.Lighter!.Corners.Length)), 0, MUCH);
        Assert.Same(bundle.Load<Mesh>("plain wall"), bundle.Load<Mesh>("wall")!.Lighter);
        Assert.InRange(Allocated(() => bundle.Load<Mesh>("other")), MUCH, long.MaxValue);
    }

    [Fact]
    public void What_names_an_asset_from_elsewhere_is_still_whole()
    {
        using var visit = new Visit(new World(TimeProvider.System));
        var (wall, plain) = (MeshOf("wall"), MeshOf("plain wall"));
        wall.Lighter = plain;
        // The plain wall is not packed, so the reference must be resolved by name through this
        // source.
        BuiltIn.AddSource((name, _) => name == plain.Name ? plain : null);
        var bundle = Pack(wall);

        WaitFor(bundle.UnpackAhead());

        Assert.Same(plain, bundle.Load<Mesh>("wall")!.Lighter);
    }

    [Fact]
    public void An_asset_in_use_is_not_unpacked_again_while_the_unused_are_dropped()
    {
        using var visit = new Visit(new World(TimeProvider.System));
        var bundle = Pack(MeshOf("wall"));
        var wall = bundle.Load<Mesh>("wall");

        Hold(bundle, firmly: false);
        // The bundle holds its assets only loosely here, but the local variable keeps the wall
        // alive, so it must not be replaced.
        WaitFor(bundle.UnpackAhead());
        Hold(bundle, firmly: true);

        Assert.Same(wall, bundle.Load<Mesh>("wall"));
    }

    /// <summary>The two halves of <see cref="Assets.DropUnused"/>, between which another thread may come.</summary>
    [UnsafeAccessor(UnsafeAccessorKind.Method)]
    static extern void Hold(Bundle bundle, bool firmly);

    static Mesh MeshOf(string name) => new(new Corner[CORNERS], [0, 0, 0]) { Name = name };

    static Bundle Pack(params EngineObject[] assets) => new("town", BundleWriter.Pack(assets.Select(AssetFormat.Pack)));

    static void WaitFor(IPending work) => Assert.True(SpinWait.SpinUntil(() => work.Done, TimeSpan.FromMinutes(1)));

    static long Allocated(Action call)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        call();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
