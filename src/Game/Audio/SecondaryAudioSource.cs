namespace Quarnel;

/// <summary>A sound that goes on by itself and is silent while the player hears music of his own.</summary>
public abstract class SecondaryAudioSource : Component
{
    public SoundSource? source;

    protected bool m_muteByExternalMusic;

    protected override void OnCreated()
    {
        source = source.OrNone() ?? Node.Get<SoundSource>();
        CheckForExternalMusic();
    }

    protected override void OnAppPaused(bool paused)
    {
        if (!paused) CheckForExternalMusic();
    }

    protected virtual void CheckForExternalMusic()
    {
        if (!HasExternalMusicChanged()) return;
        if (source != null) source!.Mute = m_muteByExternalMusic;
        Log.Info($"SecondaryAudioSource \"{Node.Name}\" MuteByExternalMusic={m_muteByExternalMusic}");
    }

    protected bool HasExternalMusicChanged()
    {
        var before = m_muteByExternalMusic;
        m_muteByExternalMusic = QPlatform.ShouldSecondaryAudioBeSilenced();
        return m_muteByExternalMusic != before;
    }

    /// <summary>A looping source of a kind, on this node.</summary>
    protected SoundSource SetupSource(string kind)
    {
        var own = source.OrNone() ?? Node.GetOrAdd<SoundSource>();
        SoundMgr.SetupAudioSource(own, kind);
        own.Loop = true;
        source = own;
        return source;
    }

    /// <summary>A node for a player that lives as long as the core does.</summary>
    protected static T Create<T>(string name) where T : SecondaryAudioSource, new()
    {
        var player = Node.Kept(name).Add<T>();
        if (GameCore.Instance.OrNone() is { } core) player.Node.SetParent(core.Node, keepWorld: false);
        return player;
    }
}
