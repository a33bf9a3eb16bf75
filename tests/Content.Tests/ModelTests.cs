/*
 * Tests the making of models, from raw clay to the lighter versions of finished figures. It checks
 * that a carved surface is closed, that the number of threads does not alter the result, that
 * lighter models keep to budget and height, and that figures named in the sheets have a job that
 * makes them.
 */
using System.Runtime.InteropServices;
using Quarnel.Content;

namespace Quarnel.Tests;

public sealed class ModelTests : WorldTest
{
    [Fact]
    public void Clay_has_no_holes_after_the_knife()
    {
        var pear = new Clay(Rig.Still, "#888888", .02f).Carve(.003f, 0)
            .Ball("root", new(0, .2f, 0), new(.2f, .2f, .2f)).Cone("root", new(0, .3f, 0), new(.1f, .6f, 0), .1f, .04f)
            .Box("root", new(.2f, .2f, 0), new(.08f, .08f, .3f), .01f, op: Op.Cut).Build();
        // Lists each triangle's sides with their direction. The third corner goes back to the
        // first: corners 3, 4, 5 give 3 to 4, 4 to 5 and 5 to 3.
        var edges = Enumerable.Range(0, pear.Indices.Count).Select(i => (From: pear.Indices[i], To: pear.Indices[i % 3 == 2 ? i - 2 : i + 1])).ToList();
        Assert.InRange(pear.Triangles, 50, 2000);
        // On a closed surface neighbouring triangles walk their common side in opposite
        // directions, so turning all sides round gives the same list. A hole leaves a side without
        // its partner.
        Assert.Equal(edges.Order(), edges.Select(e => (e.To, e.From)).Order());
    }

    [Fact]
    public void One_thread_makes_the_same_figure_as_many()
    {
        static byte[] Make()
        {
            var figure = Cast.Blank();
            var light = Lighter.Cut(figure, Role.SOLDIER_BUDGET);
            // Compares the bytes of the corners, of the full figure and the light one, so even the
            // smallest difference in rounding or order counts.
            return [.. new[] { figure.Model, light }.SelectMany(m => MemoryMarshal.AsBytes(new Mesh([.. Bench.ToGame(m, "").Corners], []).Corners.AsSpan()).ToArray())];
        }
        // The exclusive scheduler runs its tasks one at a time.
        var alone = new TaskFactory(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);
        var world = World;
        // The task need not run on the test's thread, so it enters the test's world itself before
        // it makes anything.
        var one = alone.StartNew(() => { World.Enter(world); return Make(); }, TestContext.Current.CancellationToken).Result;
        Assert.Equal(Make(), one);
    }

    [Theory]
    [InlineData("Vesper"), InlineData("HedgeArcher"), InlineData("Thornback")]
    public void Lighter_models_keep_their_budgets_and_their_height(string name)
    {
        var role = Roster.Find(name);
        var figure = role.Make();
        Assert.InRange(figure.Rig.Count, 1, Rig.MOST_BONES);
        var tall = figure.Model.Vertices.Max(v => v.Place.Y);
        Check(Lighter.Cut(figure, role.Budget), role.Budget);
        // Soldiers are not tested for a far model.
        if (!role.IsSoldier) Check(Lighter.Far(figure, Role.FAR_BUDGET), Role.FAR_BUDGET);

        void Check(Model light, int budget)
        {
            // Too few triangles are a failure as well: a budget of 400 asks for 200 to 400.
            Assert.InRange(light.Triangles, budget / 2, budget);
            Assert.InRange(light.Vertices.Max(v => v.Place.Y), tall * .92f, tall * 1.04f);
        }
    }

    [Fact]
    public void Whoever_the_tables_name_can_be_built()
    {
        // Subtracts what the jobs make from what the sheets name; empty cells name nobody.
        var made = FigureJobs.All().Select(job => job.Name).ToHashSet();
        var named = DesignSheets.Get("HeroDef").Rows.SelectMany(row => new[] { row["Commander Prefab 1"], row["Soldier Prefab"], row["Bust Prefab"], row["Portrait"] })
            .Concat(DesignSheets.Get("StoreInfo").Rows.Select(row => row["Merchant Prefab"])).Concat(DesignSheets.Get("city_figures").Rows.Select(row => row["Special Model"]));
        Assert.Empty(named.Where(name => name.Length > 0).Distinct().Except(made));
    }
}
