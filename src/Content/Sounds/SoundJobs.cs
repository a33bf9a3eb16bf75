using Quarnel.Engine;

namespace Quarnel.Content.Sounds;

/// <summary>Every sound and piece of music, in the bundles where the game looks for them.</summary>
static class SoundJobs
{
    const string CODE = "Sounds";
    const int BUNDLES = 10;

    public static IEnumerable<ContentJob> All()
    {
        var sounds = new SoundBook();
        var (soundTable, musicTable) = (ContentFiles.Text("Sounds/sounds.txt"), ContentFiles.Text("Sounds/music.txt"));
        foreach (var line in sounds.All)
            foreach (var (name, version) in line.Files)
                yield return new(BundleOf(name), name, _ => Sound(sounds.Record(line, version), line.Room.IsMono)) { Code = CODE, Inputs = soundTable, Cost = .08f };
        foreach (var score in new ScoreBook().All)
            yield return new(BundleOf(score.Name), score.Name, _ => Sound(Orchestra.Play(score), isMono: false)) { Code = CODE, Inputs = musicTable, Cost = 1.5f };
    }

    /// <summary>The game finds a sound's bundle by the sum of its letters.</summary>
    static string BundleOf(string name) => $"sounds_{name.Sum(letter => letter) % BUNDLES}";

    static Sound Sound(Recording recording, bool isMono) => new(Studio.Samples(recording, isMono), isMono ? 1 : 2);
}
