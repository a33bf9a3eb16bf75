/*
 * Points the resource manager at a loader of its own and then starts the sound manager, so that
 * derived tests can ask which sounds were loaded and which sources are playing.
 */
using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>The game's own sound sheets, with silent recordings as long as real ones.</summary>
public abstract class SoundTest : WorldTest
{
    readonly Dictionary<string, Sound> m_sounds = [];

    protected SoundTest()
    {
        ResourceMgr.ExternalLoader = Find;
        SoundMgr.Initialize();
    }

    /// <summary>What was loaded, in its order.</summary>
    protected IEnumerable<string> Loaded => m_sounds.Keys;

    protected static SoundSource[] Playing => [.. World.Current.Root.GetAllDown<SoundSource>().Where(source => source.IsPlaying)];

    protected static string Describe(SoundSource source) => $"{source.Clip?.Name} {source.Volume:0.00}";

    bool Find(string bundle, string name, Type type, out EngineObject? asset)
    {
        asset = null;
        // The request carries one character more than the sheet's name, so the last one is cut off
        // for the lookup.
        if (bundle == "design" && DesignSheets.Names.Contains(name[..^1])) asset = new TextAsset(DesignSheets.Get(name[..^1]).ToBytes()) { Name = name };
        if (type == typeof(Sound) && bundle == SoundMgr.GetSoundBundleName(SoundMgr.GetSoundNameHash(name)) && !name.Contains("missing"))
            asset = m_sounds[name] = new Sound(30) { Name = name };
        // Claims the request even when nothing was found, so a name containing "missing" ends as a
        // null asset.
        return true;
    }
}
