/*
 * Loads characters straight from the resource manager and keeps none for later: Load hands out a
 * new copy each time and Unload destroys it. With no cache behind it, the two cache questions
 * answer false.
 */
namespace Quarnel;

public static partial class CharacterDef
{
    public enum LoadType { Invalid, Combat, Viewer, City, TOC, Summoned, Statue, CampaignStatue, Icon, Preview, Count }

    public static Node? Load(string rigName, LoadType loadType, string? awakeningType, bool giaFallback, bool forCombat)
    {
        Unbuilt.Note("CharacterDef.Load");
        // A rig without a bundle name is looked for in "default", and whatever does not load as a
        // Node gives null.
        return (ResourceMgr.Load(QUtility.GetCharacterAssetBundleName(rigName) ?? "default", rigName, typeof(Node)) as Node)?.Copy();
    }

    public static void Unload(Node? character) => Node.Destroy(character);

    public static bool IsBundleCached(string abName) => false;

    public static bool IsPrefabCached(string prefabName) => false;

    public static void Init() => Unbuilt.Note("CharacterDef.Init");

    public static void RemoveCachedContains(string part) { }

    public static void TryUnload() { }

    public static void ShrinkCache() { }

    public static void Reset() { }

    public static bool UseGiaFallback => false;
}
