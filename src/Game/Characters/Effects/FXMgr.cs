/*
 * Starts, tracks and stops effects. PlayFX gets a placed instance from CreateFX and passes it to
 * Start, which plays it and enters it in s_fxInstances under its id. StopFX takes it out again and
 * either stores it for reuse or disposes of it. While it is entered there, the instance is told
 * when the battle's clock pauses and resumes. All state is in Shared, and the first use of root
 * also subscribes to that clock.
 */
namespace Quarnel;

/// <summary>
/// Plays effects by name or from a template, and keeps those that stopped for the next time. Places and rotations are those
/// within the parent; a rotation of all zeros is none. Effects stand still while the battle's clock does.
/// </summary>
public static partial class FXMgr
{
    const string FXROOT_NAME = "FX Root", TAG_REUSABLE = "Reusable";

    sealed class Shared
    {
        /// <summary>
        /// The last id given out.
        /// </summary>
        public int s_sid;
        /// <summary>
        /// Those that play, by id; waiting ones are not in here.
        /// </summary>
        public readonly Dictionary<int, IFXInstance> s_fxInstances = [];
        public readonly Dictionary<string, FXConfig> s_fxConfigs = [];
        /// <summary>
        /// Waiting nodes by the number of their template; effects played by name wait with their
        /// configuration instead.
        /// </summary>
        public readonly Dictionary<int, List<Node>> s_fxPool = [];
        public readonly Dictionary<Node, int> s_preAllocation = [];
        public Node? s_root;
        public bool m_initialized;
    }

    static Shared S => World.State<Shared>();

    /// <summary>What has no other parent hangs here.</summary>
    public static Node root
    {
        get
        {
            if (S.s_root.OrNone() is { } known) return known;
            // Copying a template needs root, so the pause handlers are in place before the first
            // effect plays.
            Initialize();
            // A node of that name in the scene is preferred to a new one. If it is destroyed
            // later, the next call finds or makes another.
            S.s_root = Scene.Find(FXROOT_NAME) ?? Node.Kept(FXROOT_NAME);
            return S.s_root;
        }
    }

    public static IFXInstance? PlayFX(string? name, Vector3 position, Quaternion rotation) => PlayFX(name, null, position, rotation);

    public static IFXInstance? PlayFX(string? name, Node? parent, Vector3 position, Quaternion rotation) =>
        LoadFX(name) is { } config ? Start(CreateFX(config, parent, position, rotation, reuse: true)) : null;

    public static IFXInstance? PlayFX(Node? template, Vector3 position, Quaternion rotation) => PlayFX(template, null, position, rotation);

    public static IFXInstance? PlayFX(Node? template, Node? parent, Vector3 position, Quaternion rotation) =>
        Start(CreateFX(template, parent, position, rotation, reuse: true));

    public static void StopFX(IFXInstance? instance)
    {
        if (instance is not null) StopFX(instance.Id);
    }

    /// <summary>Nothing happens for one that has stopped already.</summary>
    public static void StopFX(int id)
    {
        // The entry goes first, so a second stop with the same id finds nothing and can't put the
        // instance into a pool twice.
        if (!S.s_fxInstances.Remove(id, out var instance) || !Live.Exists(instance)) return;
        // The template's pool is tried first, then the configuration's. An instance that Recycle
        // refuses is disposed of.
        if (instance.Reusable && instance.Recycle()) PoolOf(instance.Tid).Add(instance.Node);
        else if (instance.Config is { reusable: true } config && instance.Recycle())
        {
            // It leaves its parent, so that it doesn't go when the parent is destroyed.
            if (instance.Node.Parent != root) instance.Node.SetParent(root, keepWorld: false);
            config.AddReusableInstance(instance);
        }
        else instance.Dispose();
    }

    /// <summary>
    /// Only forgets the instance; it goes into no pool.
    /// </summary>
    public static void OnFXDestroyed(IFXInstance instance) => S.s_fxInstances.Remove(instance.Id);

    public static FXConfig? LoadFX(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (S.s_fxConfigs.GetValueOrDefault(name).OrNone() is { } known) return known;
        var isPlaceholder = false;
        // Names without asset information are looked for in the common effects bundle.
        var bundle = ResourceMgr.GetAssetInfo(name, typeof(FXConfig))?.bundle ?? CommonDef.AB_FXS;
        if (ResourceMgr.Load(bundle, name, typeof(FXConfig), ref isPlaceholder, report: true) is not FXConfig config) return null;
        // The template's tag decides, whatever the asset itself says.
        config.reusable = IsReusable(config.template);
        // A placeholder is not remembered, so the next call tries for the real configuration
        // again.
        if (!isPlaceholder) S.s_fxConfigs[name] = config;
        return config;
    }

    /// <summary>Drops all that waits; what plays goes on.</summary>
    public static void ClearCache()
    {
        // Configurations drop their own waiting instances before they are forgotten, since
        // s_fxPool doesn't know of those.
        ForgetConfigs();
        foreach (var waiting in S.s_fxPool.Values) foreach (var effect in waiting) Node.Destroy(effect);
        S.s_fxPool.Clear();
        LevelMgr.SetNeedUnloadUnusedAssets();
        Log.Info("FX cache cleared.");
    }

    static void ForgetConfigs()
    {
        foreach (var config in S.s_fxConfigs.Values) config.ClearReusableInstance();
        S.s_fxConfigs.Clear();
    }

    /// <summary>
    /// Passes null on, so the PlayFX methods need no check of their own.
    /// </summary>
    static FXInstance? Start(FXInstance? instance)
    {
        if (instance is null) return null;
        instance.Play();
        S.s_fxInstances[instance.Id] = instance;
        return instance;
    }

    static void Initialize()
    {
        // Runs once even if root is made anew; a second subscription would pause each effect
        // twice.
        if (S.m_initialized) return;
        S.m_initialized = true;
        CombatTimebase.Instance.OnPause += OnPause;
        CombatTimebase.Instance.OnUnpause += OnUnpause;
    }

    static void OnPause()
    {
        // Goes through a copy, so that a handler may start or stop effects while the loop runs.
        foreach (var instance in S.s_fxInstances.Values.ToArray()) instance.OnPause();
    }

    static void OnUnpause()
    {
        foreach (var instance in S.s_fxInstances.Values.ToArray()) instance.OnUnpause();
    }
}
