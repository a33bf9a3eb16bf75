/*
 * Finds a cut scene by name and plays it. The component registers itself as the shared instance
 * and fills its table when it is created; the static Play goes through that instance to Begin,
 * which rewinds and starts the sequence. When the sequence finishes, the caller's callback gets
 * its name.
 */
namespace Quarnel;

/// <summary>Plays its scene's cut scenes by name, one at a time.</summary>
public sealed class SequenceMgr : Component
{
    public delegate void PlaybackFinishedDelegate(string? name);

    sealed class Shared { public SequenceMgr? s_instance; }

    public SequenceCfg[] sequences = [];

    readonly Dictionary<string, SequenceCfg> m_sequenceTable = [];
    PlaybackFinishedDelegate? m_finishedCallback;
    SequenceCfg? m_current;

    /// <summary>
    /// False means that there is no scene, no such name or no sequencer. The callback is then not
    /// called, so the caller has to go on by itself.
    /// </summary>
    public static bool Play(string name, PlaybackFinishedDelegate? callback) =>
        World.State<Shared>().s_instance.OrNone() is { } scene && scene.Begin(name, callback);

    public void InitTable()
    {
        m_sequenceTable.Clear();
        foreach (var sequence in sequences)
        {
            if (m_sequenceTable.TryAdd(sequence.name, sequence)) continue;
            Log.Error($"Two cut scenes are called \"{sequence.name}\".");
            return;
        }
    }

    public SequenceCfg? Get(string name) => m_sequenceTable.GetValueOrDefault(name);

    protected override void OnCreated()
    {
        World.State<Shared>().s_instance = this;
        InitTable();
    }

    bool Begin(string name, PlaybackFinishedDelegate? callback)
    {
        if (Get(name) is not { sequencer: { } sequence } found) return false;
        m_finishedCallback = callback;
        m_current = found;
        sequence.RunningTime = 0;
        sequence.Finished = HandleSequencePlaybackFinished;
        sequence.Play();
        return true;
    }

    void HandleSequencePlaybackFinished(CutScene sequence)
    {
        var ended = m_current?.name;
        // Cleared before the callback, which may begin another scene and set m_current anew.
        m_current = null;
        m_finishedCallback?.Invoke(ended);
    }

    public sealed class SequenceCfg
    {
        public string name = "";
        public CutScene? sequencer;
    }
}
