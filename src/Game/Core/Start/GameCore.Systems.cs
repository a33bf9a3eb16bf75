/*
 * Two start-up steps of the core: a coroutine that swaps the built-in texts for those of an asset
 * bundle, and a loop that copies each template named in coreSystems under the core's own node.
 * Either one stops at the first thing it can't load, and what was done before that stays.
 */
namespace Quarnel;

public sealed partial class GameCore
{
    const string LOCALS = CommonDef.AB_LOCALS, INIT_LOCALIZATION = "InitLocalization";

    /// <summary>Puts the downloaded texts in the place of those that came with the program.</summary>
    IEnumerator<Wait> UpdateLocalization()
    {
        yield return Wait.For(Run(ResourceMgr.LoadAssetBundle(LOCALS, INIT_LOCALIZATION, 0)));
        if (ResourceMgr.Load(LOCALS, GameLauncher.LOCALIZATION, typeof(Node)) is not Node template)
        {
            Log.Warn($"Failed to load \"{GameLauncher.LOCALIZATION}\" from AssetBundle \"{LOCALS}\".");
            yield break;
        }
        // The old texts go only now that the template is in hand, so a failed load above leaves
        // them in use.
        GameLauncher.DestroyBuiltinLocalization();
        Locale.ClearSources();
        var texts = template.Copy();
        texts.Name = template.Name;
        texts.Keep();
        ResourceMgr.UnloadAssetBundle(LOCALS, INIT_LOCALIZATION);
        Locale.SelectAtStart();
        Log.Info($"UpdateLocalization.CurrentLanguage: \"{Locale.Language}\"");
    }

    bool CreateCoreSystems()
    {
        foreach (var name in coreSystems)
        {
            if (BuiltIn.Load<Node>(name) is not { } template)
            {
                Log.Error($"GameCore - Failed to load core system: {name}");
                return false;
            }
            var system = template.Copy();
            system.Name = name;
            system.SetParent(Node, keepWorld: false);
        }
        return true;
    }
}
