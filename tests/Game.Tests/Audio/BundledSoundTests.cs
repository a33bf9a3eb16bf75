/*
 * Loads the sheets and one sound from bundles of a local asset server, plays the sound by its
 * event and mixes it into a buffer, to show that the whole way yields something audible.
 */
using Quarnel.Content;

namespace Quarnel.Tests;

public sealed class BundledSoundTests : WorldTest
{
    [Fact]
    public void A_sound_of_the_interface_comes_out_of_its_bundle_and_is_heard()
    {
        using var server = new AssetServer();
        server.CarryJobs(World, ContentPlan.All.Where(job => job.Bundle == "design" || job.Name == "ui_level_up"));
        var manager = ResourceMgr.Create();
        manager.UseBuiltinRes = true;
        manager.Init(15, 1, 5, 2, false, true, []);
        Step(4);
        manager.BeginUpdate(null, null);
        manager.BeginPreload(["design", SoundMgr.GetSoundBundleName(SoundMgr.GetSoundNameHash("ui_level_up"))]);
        for (var i = 0; i < 100 && !manager.IsDone; i++) Step();

        SoundMgr.Initialize();
        Assert.True(SoundMgr.PlayUISound("hero_level_up"));
        var heard = new float[SoundMixer.RATE / 5 * 2];
        SoundMixer.Current.Mix(heard);
        // A peak under 0.02 would count as silence, one above 1 as too loud.
        Assert.InRange(heard.Max(), 0.02f, 1);
    }
}
