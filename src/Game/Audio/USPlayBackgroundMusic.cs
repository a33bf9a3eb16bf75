namespace Quarnel;

/// <summary>Changes the music within a cut-scene.</summary>
public sealed class USPlayBackgroundMusic : CutSceneEvent
{
    public string musicName = "";

    public override void OnFire()
    {
        if (musicName != "") BackgroundMusicMgr.Crossfade(musicName);
    }
}
