namespace Quarnel;

/// <summary>Gives a node a voice of its own.</summary>
public abstract class SoundObject : Component
{
    public SoundSource? source;
    public bool preAllocate;

    bool m_sourceCreated;

    /// <summary>The kind of source, as the sheet calls it.</summary>
    protected abstract string sourceType { get; }

    /// <summary>Made when it is first needed.</summary>
    public SoundSource GetSource()
    {
        if (source != null) return source!;
        m_sourceCreated = true;
        source = Node.Add<SoundSource>();
        SoundMgr.SetupAudioSource(source, sourceType);
        return source;
    }

    public bool Play(string sound, bool loop) => SoundMgr.Play(sound, GetSource(), loop);

    public bool PlayRandom(string variationType, bool loop) => SoundMgr.PlayRandom(variationType, GetSource(), loop);

    public void Stop()
    {
        if (source == null) return;
        source!.Stop();
        source.Clip = null;
    }

    /// <summary>Scenes that are started on their own have no sound manager yet.</summary>
    protected override void OnCreated()
    {
        ResourceMgr.StandAloneInitialize();
        SoundMgr.Initialize();
    }

    protected override void OnFirstFrame()
    {
        if (preAllocate) GetSource();
    }

    protected override void OnDestroyed()
    {
        if (m_sourceCreated) Node.Destroy(source);
    }
}

/// <summary>The voice of an ability's bot.</summary>
public sealed class AbilityBotSoundObject : SoundObject
{
    protected override string sourceType => "Magic";
}

/// <summary>The voice of the battle's interface.</summary>
public sealed class UICombatSoundObject : SoundObject
{
    protected override string sourceType => "UICombat";
}
