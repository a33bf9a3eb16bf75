/*
 * Turns the kinds of the AudioSource sheet into settings on real sources. SetupAudioSource looks a
 * kind up and copies its priority, rolloff, reach and mixer group to the source it is given.
 * CreateCommonAudioSource does this for the sources that Initialize makes to be shared, which
 * GetAudioSource hands out by name.
 */
namespace Quarnel;

public sealed partial class SoundMgr
{
    const string MIXER_GROUP_DEFAULT = "Master";
    const float DEFAULT_MAX_DISTANCE = 500;

    public static AudioSourceInfo? GetAudioSourceInfo(string? audioSourceName)
    {
        if (string.IsNullOrEmpty(audioSourceName)) return null;
        if (S.s_audioSources.TryGetValue(audioSourceName, out var info)) return info;
        Log.Warn($"AudioSourceInfo not found: {audioSourceName}");
        return null;
    }

    /// <summary>Makes a source one of a kind.</summary>
    public static bool SetupAudioSource(SoundSource? source, string audioSourceName)
    {
        if (source == null) return false;
        // An unknown kind leaves the source untouched.
        if (GetAudioSourceInfo(audioSourceName) is not { } info)
        {
            Log.Error($"AudioSourceInfo \"{audioSourceName}\" not found for \"{source!.Node.Name}\".");
            return false;
        }
        var group = GetGroup(info.group);
        if (group is null && info.group != "") Log.Warn($"AudioMixerGroup \"{info.group}\" not found, use default instead.");
        source!.Priority = info.priority;
        source.Rolloff = info.rolloff;
        // An empty or zero distance in the sheet means the default: 0 gives 500, while 80 stays
        // 80.
        source.MaxDistance = info.maxDistance > 0 ? info.maxDistance : DEFAULT_MAX_DISTANCE;
        // A kind without a group, or with one the mixer lacks, goes to the default group.
        source.Output = group ?? GetGroup(MIXER_GROUP_DEFAULT);
        return true;
    }

    public static MixerGroup? GetGroup(string group)
    {
        if (group == "") return null;
        if (S.s_mixerGroups.TryGetValue(group, out var known)) return known;
        var found = S.s_mixer?.FindGroups(group) ?? [];
        if (found.Length > 1) Log.Warn($"Found more than one matching AudioMixerGroup \"{group}\", possible bad configuration.");
        // A name without a match is kept as null, so the mixer is searched once for each name. Of
        // several matches the first is taken.
        return S.s_mixerGroups[group] = found.FirstOrDefault();
    }

    /// <summary>One of the sources that everybody shares.</summary>
    public static SoundSource? GetAudioSource(string category) => S.s_commonAudioSources.GetValueOrDefault(category).OrNone();

    static void CreateCommonAudioSource(string name, string kind)
    {
        if (S.s_commonAudioSources.ContainsKey(name)) return;
        var source = new Node("AudioSource: " + name, S.SoundMgrObj).Add<SoundSource>();
        SetupAudioSource(source, kind);
        S.s_commonAudioSources.Add(name, source);
    }
}
