namespace Quarnel;

public sealed partial class UILoadingSlideMgr
{
    public sealed class GroupBgMusic
    {
        public SoundSource? music;
        public float startDelayMillisecond, fadeinMillisecond, stopDelayMillisecond, fadeoutMillisecond;
        public Ease fadeInEaseType, fadeOutEaseType;
        internal float m_volume;

        public float StartDelayTime => startDelayMillisecond / 1000;
        public float FadeInTime => fadeinMillisecond / 1000;
        public float StopDelayTime => stopDelayMillisecond / 1000;
        public float FadeOutTime => fadeoutMillisecond / 1000;
        public float InitialVolume => m_volume;
    }

    /// <summary>One for each group, as far as they go.</summary>
    public GroupBgMusic?[] groupMusics = [];

    GroupBgMusic? m_currentFadeInMusic, m_currentFadeOutMusic;
    bool m_muteByExternalMusic;

    public void GroupMusicFadeInUpdate(float volume) => SetVolume(m_currentFadeInMusic, volume);

    public void OnFadeInComplete() => m_currentFadeInMusic = null;

    public void GroupMusicFadeOutUpdate(float volume) => SetVolume(m_currentFadeOutMusic, volume);

    public void OnFadeOutComplete()
    {
        m_currentFadeOutMusic?.music.OrNone()?.Stop();
        m_currentFadeOutMusic = null;
    }

    void Prepare(GroupBgMusic? entry)
    {
        if (entry?.music.OrNone() is not { } source) return;
        entry.m_volume = source.Volume;
        CheckForExternalMusic(source);
    }

    void CheckForExternalMusic(SoundSource source)
    {
        source.Mute = QPlatform.ShouldSecondaryAudioBeSilenced();
        if (source.Mute == m_muteByExternalMusic) return;
        m_muteByExternalMusic = source.Mute;
        Log.Info($"FullStoryAudioSource \"{Node.Name}\" MuteByExternalMusic={m_muteByExternalMusic}");
    }

    void OnSwitchGroup(int fromIndex, int toIndex)
    {
        var (going, coming) = (groupMusics.ElementAtOrDefault(fromIndex), groupMusics.ElementAtOrDefault(toIndex));
        if (going is not null && coming is not null && going.music == coming.music) return;
        Tween.Stop(Node);
        m_currentFadeInMusic?.music.OrNone()?.Stop();
        OnFadeInComplete();
        OnFadeOutComplete();
        GroupMusicStart(coming);
        GroupMusicStop(going);
    }

    void GroupMusicStart(GroupBgMusic? entry)
    {
        if (entry?.music.OrNone() is not { Clip: not null } source) return;
        source.Volume = 0;
        source.Play();
        m_currentFadeInMusic = entry;
        Tween.Value(Node, 0, entry.InitialVolume, entry.FadeInTime, GroupMusicFadeInUpdate).After(entry.StartDelayTime).Eased(entry.fadeInEaseType).Then(OnFadeInComplete);
    }

    void GroupMusicStop(GroupBgMusic? entry)
    {
        if (entry?.music.OrNone() is not { Clip: not null } source) return;
        m_currentFadeOutMusic = entry;
        Tween.Value(Node, source.Volume, 0, entry.FadeOutTime, GroupMusicFadeOutUpdate).After(entry.StopDelayTime).Eased(entry.fadeOutEaseType).Then(OnFadeOutComplete);
    }

    static void SetVolume(GroupBgMusic? entry, float volume)
    {
        if (entry?.music.OrNone() is { } source) source.Volume = volume;
    }
}
