namespace Quarnel;

/// <summary>What falls out of an enemy each time that a stage has been earned.</summary>
static class RealmDrops
{
    /// <param name="count">The effect is played so often, the sound once.</param>
    public static void Play(string effect, string sound, Army speaker, Vector3 position, int count = 1, bool isLoud = true)
    {
        if (sound != "" && isLoud) speaker.ICO_PlaySoundHighPriority(sound);
        else if (sound != "") speaker.ICO_PlaySoundLowPriority(sound);
        if (effect == "") return;
        for (var i = 0; i < count; i++) FXMgr.PlayFX(effect, position, default);
    }
}
