/*
 * Brings up the game's core and resource manager in a coroutine that starts with the component's
 * first frame. The manager goes through start, update and preload, the latter two with nothing to
 * fetch, then the shared bundles are loaded and the definition tables filled. Users poll IsReady
 * each frame and load figures only once it is true.
 */
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>As much of the game as it takes to load figures and play effects, without a realm or a player.</summary>
sealed class Backstage : Component
{
    const string REASON = "Backstage";

    static readonly string[] BUNDLES =
    [
        CommonDef.AB_DESIGN, CommonDef.AB_CHAR_SHARED, CommonDef.AB_SCENE_SHARED, CommonDef.AB_FX_SHARED, CommonDef.AB_FXS,
        .. Enumerable.Range(0, CommonDef.SOUND_HASH_GROUP_NUM).Select(SoundMgr.GetSoundBundleName),
    ];

    public bool IsReady { get; private set; }

    protected override void OnFirstFrame() => Run(Open());

    IEnumerator<Wait> Open()
    {
        // The node is made outside this component's own, so it is not a child of it.
        new Node("GameCore").Add<GameCore>();
        ResourceMgr.Create().UseBuiltinRes = true;
        ResourceMgr.Instance!.Init(15, 1, 5, 2, false, true, []);
        while (ResourceMgr.Instance.IsStarting) yield return Wait.Frame;
        ResourceMgr.Instance.BeginUpdate(null, null);
        while (ResourceMgr.Instance.IsUpdating) yield return Wait.Frame;
        ResourceMgr.Instance.BeginPreload([]);
        while (!ResourceMgr.Instance.IsDone) yield return Wait.Frame;
        ResourceMgr.Instance.BeginAddUpdate();      // until then it knows only the figures of the first download
        // Waits for each bundle before asking for the next, so all have been gone through when the
        // tables below are filled.
        foreach (var bundle in BUNDLES) yield return Wait.For(Run(ResourceMgr.LoadAssetBundle(bundle, REASON, ResourceMgr.GenerateRequesterId())));
        SoundMgr.Initialize();
        CharacterDef.Init();
        AbilityDataGrowthMod.Init();
        AbilityDataStatMod.Init();
        AbilityDataBehaviorFXPack.Init();
        AbilityDataBehavior.Init();
        AbilityDataPayload.Init();
        AbilityData.Init();
        EmoteFXPack.Init();
        // Stays last: whoever polls it begins to load figures at once.
        IsReady = true;
    }
}
