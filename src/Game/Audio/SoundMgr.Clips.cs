namespace Quarnel;

public sealed partial class SoundMgr
{
    const int BUNDLES = 10;

    /// <summary>A sound's row, with its recording if that is wanted; null when there is none to be had.</summary>
    public static SoundInfo? Get(string? sound, bool load)
    {
        if (string.IsNullOrEmpty(sound)) return null;
        if (!S.s_sounds.TryGetValue(sound, out var info))
        {
            if (load) WarnOnce(sound, "SoundInfo not found: ");
            if (load && S.s_initialized) Lack.Note("sound", sound);
            return null;
        }
        if (!info.exist) return null;
        return !load || info.clip != null && !info.isPlaceholder || LoadClip(info) ? info : null;
    }

    /// <summary>For a long recording that is soon to be heard.</summary>
    public static void UnpackAhead(string sound) =>
        ResourceMgr.GetLoadedAssetBundle(ResourceMgr.GetAssetInfo(sound, typeof(Sound))?.bundle ?? GetSoundBundleName(GetSoundNameHash(sound)))?.UnpackAhead(sound);

    /// <summary>Lets all recordings go; they are loaded again when they are heard.</summary>
    public static void ClearCache()
    {
        foreach (var info in S.s_sounds.Values) (info.clip, info.isPlaceholder) = (null, false);
        LevelMgr.SetNeedUnloadUnusedAssets();
        Log.Info("Sound cache cleared.");
    }

    public static int GetSoundNameHash(string name) => name.Sum(letter => letter) % BUNDLES;

    public static string GetSoundBundleName(int hash) => $"{CommonDef.AB_SOUNDS}_{hash}";

    static bool LoadClip(SoundInfo info)
    {
        if (ResourceMgr.GetAssetInfo(info.name, typeof(Sound)) is { } asset)
        {
            var isPlaceholder = false;
            if (ResourceMgr.Load(asset.bundle, info.name, typeof(Sound), ref isPlaceholder, report: true) is not Sound listed) return false;
            (info.clip, info.isPlaceholder) = (listed, isPlaceholder);
            return true;
        }
        info.clip = ResourceMgr.Load(GetSoundBundleName(GetSoundNameHash(info.name)), info.name, typeof(Sound), report: false) as Sound;
        info.exist = info.clip is not null;
        if (!info.exist) Lack.Note("recording", info.name);
        return info.exist;
    }
}
