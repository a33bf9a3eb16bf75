/*
 * Builds the default figure's bundles, loads the figure from them and lets it strike once. The
 * world is stepped by hand, and an added Ear component notes which animation events arrive, so the
 * test covers bundle, skeleton, animator and events together.
 */
using Quarnel.Content;

namespace Quarnel.Tests;

public sealed class BuiltFigureTests : WorldTest
{
    /// <summary>
    /// Nothing here calls these two methods; they bear the names of the clip's events, and renaming
    /// them would leave Heard empty.
    /// </summary>
    sealed class Ear : Component
    {
        public readonly List<string> Heard = [];
        void DEF_ExecuteEvent() => Heard.Add("blow");
        void ANM_DefaultAbilityExit() => Heard.Add("over");
    }

    [Fact]
    public void A_figure_out_of_its_bundle_strikes_and_carries_its_points()
    {
        var folder = Directory.CreateTempSubdirectory("quarnel").FullName;
        try
        {
            new ContentBuilder(folder, FigureJobs.All().Where(job => job.Bundle is "default" or "char_shared")).Build();
            foreach (var name in new[] { "char_shared", "default" }) Offer(new(name, File.ReadAllBytes(Path.Combine(ContentBuilder.BundlesIn(folder), name + ".ab"))));

            var figure = BuiltIn.Load<Node>("RIG_DEFAULT")!.Copy();
            var ear = figure.Add<Ear>();
            var hand = figure.Find("ACH_Cast01")!;
            // One step first, so that the hand's place is taken from a figure already in motion.
            Step();
            var before = hand.Position;
            figure.Get<Animator>()!.SetTrigger("AttackDefault");
            Step(4);
            Assert.True((hand.Position - before).Length() > .1f);
            // With the four before, 24 steps must be enough for the blow, its end and the return
            // to CombatReady.
            Step(20);

            Assert.Equal(["blow", "over"], ear.Heard);
            Assert.True(figure.Get<Animator>()!.IsState("CombatReady", 0));
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    static void Offer(Bundle bundle) => BuiltIn.AddSource(bundle.Load);
}
