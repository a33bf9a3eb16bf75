/*
 * Plays sounds by name and holds the state that the whole class shares. Initialize comes first: it
 * makes the node, loads the sheets and creates the common sources. Play gets the row and its
 * recording through Get and sends it to the given source or to the listener; PlayRandom draws from
 * a SoundVariation and PlayUISound translates an event, and both end in Play. The tables live in
 * Shared, and OnDestroyed empties them.
 */
namespace Quarnel;

/// <summary>Makes sounds out of their names.</summary>
public sealed partial class SoundMgr : Component
{
    const string MGR_NAME = "SoundMgr";
    /// <summary>
    /// How many draws PlayRandom makes before it gives up.
    /// </summary>
    const int VARIATION_RETRY_NUM = 5;

    public const float DEFAULT_FADE_TIME = 0.075f;
    public const string k_tutorialDialogue = "TutorialDialogue", k_commonMagic = "CommonMagic";

    sealed class Shared
    {
        public bool s_initialized, StopPlay;
        public Node? SoundMgrObj;
        public MixerAsset? s_mixer;
        public List<SnapShotInfo> s_snapShotInfos = [];
        public SnapShotInfo? s_currentSnapShot;
        public readonly Dictionary<string, SoundInfo> s_sounds = [];
        public readonly Dictionary<string, SoundVariation> s_variations = [];
        public readonly Dictionary<string, AudioSourceInfo> s_audioSources = [];
        public readonly Dictionary<string, string> s_uiSounds = [];
        public readonly Dictionary<string, MixerGroup?> s_mixerGroups = [];
        public readonly Dictionary<string, SoundSource> s_commonAudioSources = [];
        public readonly HashSet<string> s_spamFilter = [];
    }

    static Shared S => World.State<Shared>();

    /// <summary>While it is set, sounds are only asked for: a replay that catches up would play them all at once.</summary>
    public static bool StopPlay { get => S.StopPlay; set => S.StopPlay = value; }

    public static Node? SoundMgrObj => S.SoundMgrObj.OrNone();

    /// <summary>
    /// With no GameCore or no UserMgr yet, the pattern fails on null and sounds are heard.
    /// </summary>
    static bool IsSilenced => S.StopPlay || GameCore.Instance.OrNone()?.UserMgr is { SoundsEffect: false };

    public static void Initialize()
    {
        var s = S;
        // Further calls do nothing, so each SoundObject may call this when it is created.
        if (s.s_initialized || Scene.Find(MGR_NAME) is not null) return;
        s.SoundMgrObj = Node.Kept(MGR_NAME);
        s.SoundMgrObj.Add<SoundMgr>();
        if (GameCore.Instance.OrNone() is { } core) s.SoundMgrObj.SetParent(core.Node, keepWorld: false);
        LoadSheets();
        // The kinds come from the AudioSource sheet and their groups from the mixer, so this has
        // to follow LoadSheets.
        CreateCommonAudioSource(k_tutorialDialogue, "Dialogue");
        CreateCommonAudioSource(k_commonMagic, "Magic");
        AudioListenerAligner.Create();
        s.StopPlay = false;
        // Set last: until then Get and PlayUISound don't note missing entries as lacking.
        s.s_initialized = true;
    }

    /// <summary>Plays a sound, on a source or right at the ear. A volume below 0 is the one of the sound's row.</summary>
    public static bool Play(string? sound, SoundSource? source, bool loop, float volume = -1, float pitch = 1, float startTime = 0)
    {
        // Silence counts as success, so PlayRandom neither draws again nor warns, and callers
        // don't look for another sound.
        if (IsSilenced) return true;
        if (Get(sound, load: true) is not { clip: { } clip } info) return false;
        if (volume < 0) volume = info.volume;
        if (source == null) SoundListener.PlayOnce(clip, volume, pitch);
        else if (!loop) source!.PlayOnce(clip, volume);
        else
        {
            // A loop takes over the clip, pitch and volume of the source itself, so its owner can
            // go on changing them, as TroopSound does to fade. The startTime matters only here.
            source!.Pitch = pitch;
            source.Loop = true;
            source.Clip = clip;
            source.Time = startTime;
            source.Volume = volume;
            source.Play();
        }
        return true;
    }

    /// <summary>One of a sound's variations, if it names some.</summary>
    public static bool Play(string soundPrefix, string? variationType, SoundSource? source, bool loop) =>
        string.IsNullOrEmpty(variationType) ? Play(soundPrefix, source, loop) : PlayRandom(variationType, source, loop);

    public static bool PlayRandom(string variationType, SoundSource? source, bool loop)
    {
        // A type without variations may still be the name of a plain sound, so that is tried
        // before the warning.
        if (GetVariations(variationType) is not { count: > 0 } variations)
        {
            if (Play(variationType, source, loop)) return true;
            WarnOnce(variationType, "Sound not found: ");
            return false;
        }
        // A drawn recording can still fail to load, since the hand is built from rows without
        // loading them. Each failure moves on to the next card.
        for (var i = 0; i < VARIATION_RETRY_NUM; i++)
            if (variations.Draw() is { } drawn && Play(variations.NameOf(drawn.index), source, loop, -1, drawn.pitch)) return true;
        WarnOnce(variationType, "Sound - unable to play variation: ");
        return false;
    }

    /// <summary>The sound of something that happens in the interface, such as "hero_level_up".</summary>
    public static bool PlayUISound(string uiEvent)
    {
        if (GetUISound(uiEvent) is { } sound) return Play(sound, null, loop: false);
        if (S.s_initialized) Lack.Note("row in the sheet UISound", uiEvent);
        return false;
    }

    public static string? GetUISound(string? uiEvent) => string.IsNullOrEmpty(uiEvent) ? null : S.s_uiSounds.GetValueOrDefault(uiEvent);

    public static SoundVariation? GetVariations(string variationType) => S.s_variations.GetValueOrDefault(variationType);

    public static bool IsExist(string sound) => S.s_sounds.ContainsKey(sound);

    public static bool IsExistVariations(string variationType) => S.s_variations.ContainsKey(variationType);

    /// <summary>
    /// The index has at least two digits: type "step" with index 3 gives "step_03", with 12
    /// "step_12".
    /// </summary>
    public static string GetVariationSound(string variationType, int index) => $"{variationType}_{index:d2}";

    /// <summary>
    /// The tables must be empty before Initialize loads the sheets again, as most readers use Add,
    /// which throws on a key that is still there.
    /// </summary>
    protected override void OnDestroyed()
    {
        var s = S;
        s.s_initialized = false;
        s.s_mixer = null;
        s.s_sounds.Clear();
        s.s_variations.Clear();
        s.s_audioSources.Clear();
        s.s_uiSounds.Clear();
        s.s_mixerGroups.Clear();
        s.s_commonAudioSources.Clear();
        s.s_spamFilter.Clear();
    }

    static void WarnOnce(string name, string what)
    {
        // Add returns false for a name that is already in the set. The set is shared by all
        // messages, so a name is warned about once, whatever the message.
        if (S.s_spamFilter.Add(name)) Log.Warn(what + name);
    }
}
