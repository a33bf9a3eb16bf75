/*
 * Checks that shattering hides a node at once, tells its start and end in later frames, and
 * finally destroys the node and the splinters. Splinters hang below the shatterer's node, one for
 * each triangle of the mesh; without a mesh there are none, but both calls still come.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class ShatterTests : WorldTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_statue_bursts_and_tells_its_start_and_end_with_or_without_a_mesh(bool hasMesh)
    {
        var shatterer = new Node("Exploder") { LocalScale = new(3) }.Add<Shatterer>();
        var statue = new Node("Statue") { Position = new(0, 1, 5) };
        if (hasMesh) statue.Add<MeshRenderer>().Mesh = Row(12);
        var told = new List<string>();
        shatterer.Shatter(statue, () => told.Add("started"), () => told.Add("ended"));
        Assert.False(statue.Active);
        Step();
        Assert.Equal(["started"], told);
        Assert.Equal(hasMesh ? 12 : 0, shatterer.Node.Children.Count);
        // Row(12) reaches from 0 to 11.6 along x, so 13 leaves little room: the shatterer's own
        // scale of 3 must not spread the splinters.
        foreach (var splinter in shatterer.Node.Children) Assert.InRange(Vector3.Distance(statue.Position, splinter.Position), 0, 13);
        Step(20);
        Assert.Equal(["started", "ended"], told);
        Assert.True(statue == null && shatterer.Node.Children.Count == 0);
    }

    /// <summary>Triangles side by side.</summary>
    static Mesh Row(int count) => new(
        [.. Enumerable.Range(0, count * 3).Select(i => new Corner { Place = new(i / 3 + i % 3 * 0.3f, i % 3 % 2, 0), Normal = Vector3.UnitZ })],
        [.. Enumerable.Range(0, count * 3).Select(i => (ushort)i)]);
}
