namespace Quarnel;

/// <summary>Lets the events of animation clips sound.</summary>
public sealed class AnimEventSoundEvent : Component
{
    public void PlaySoundEvent(string evenName)
    {
        if (evenName != "") SoundMgr.PlayUISound(evenName);
    }
}

/// <summary>Sounds when an animator enters its state.</summary>
public sealed class AnimSoundEvent : StateHook
{
    public string m_soundEvent = "";

    public override void OnEnter(Animator on, StateInfo state)
    {
        if (m_soundEvent != "") SoundMgr.PlayUISound(m_soundEvent);
    }
}

/// <summary>Plays one sound when its node comes to life, and is gone.</summary>
public sealed class QPlaySound : Component
{
    public string sound = "", variation = "";
    public SoundSource? source;

    protected override void OnFirstFrame()
    {
        SoundMgr.Play(sound, variation, source.OrNone() ?? Node.Add<SoundSource>(), loop: false);
        Node.Destroy(this);
    }
}
