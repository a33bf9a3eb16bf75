namespace Quarnel;

/// <summary>The story's music and sounds. It begins before any sound is loaded, and is silent until then.</summary>
public sealed class UIIntroSound : Component
{
    public string music = "";

    public void Play(string sound)
    {
        if (GameScreenLoading.IsCoreReady) SoundMgr.Play(sound, null, loop: false);
    }

    protected override void OnFirstFrame() => Run(BeginMusic());

    IEnumerator<Wait> BeginMusic()
    {
        while (!GameScreenLoading.IsCoreReady) yield return Wait.Frame;
        BackgroundMusicMgr.Crossfade(music);
    }
}
