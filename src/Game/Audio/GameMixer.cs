/*
 * Builds the mixer: a Master group, five groups below it, and three snapshots with levels.
 * Snapshots refer to groups by name, so renaming a group means changing its key in each snapshot
 * too.
 */
namespace Quarnel;

/// <summary>The mixer's groups, and their levels in each part of the game.</summary>
static class GameMixer
{
    [Template("Mixer")]
    static MixerAsset Build()
    {
        var master = new MixerGroup("Master");
        MixerGroup[] groups = [master, .. new[] { "Music", "Ambience", "Voice", "UI", "Battle" }.Select(name => new MixerGroup(name, master))];
        return new(groups,
            new MixerSnapshot("City", new() { ["Battle"] = 0.6f, ["Ambience"] = 0.9f }),
            new MixerSnapshot("Combat_Normal", new() { ["Music"] = 0.57f, ["Ambience"] = 0.6f, ["Battle"] = 0.72f }),
            new MixerSnapshot("Combat_Realm", new() { ["Music"] = 0.65f, ["Ambience"] = 0.45f, ["Battle"] = 0.7f }));
    }
}
