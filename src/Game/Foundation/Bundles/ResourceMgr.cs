namespace Quarnel;

/// <summary>Brings the asset bundles up to date when the game starts, and then hands out what lies in them.</summary>
public sealed partial class ResourceMgr : Component, ITaskDownload
{
    sealed class Shared
    {
        public ResourceMgr? s_instance;
        public Action<string?>? OnProgressChanged;
        public int s_requesterSid;
        public AssetSource? ExternalLoader;
        public AllAssetsSource? ExternalLoaderAll;
        public readonly Dictionary<string, HttpCall> s_wwws = [];
        public readonly Dictionary<(string Bundle, string Name, Type Type), AssetInfo> s_assetFullDict = [];
        public readonly Dictionary<(string Name, Type Type), AssetInfo> s_assetNameTypeDict = [];
        public readonly Dictionary<string, BundleInfo> s_bundleInfos = [];
    }

    string m_error = "";

    static Shared S => World.State<Shared>();

    /// <summary>Null before the game's start has made it.</summary>
    public static ResourceMgr? Instance => S.s_instance.OrNone();

    /// <summary>Raised with a bundle's name when that has come, and with null when a list of downloads begins.</summary>
    public static event Action<string?>? OnProgressChanged { add => S.OnProgressChanged += value; remove => S.OnProgressChanged -= value; }

    public static ResourceMgr Create() => new Node("ResourceMgr").Add<ResourceMgr>();

    void ReportError(string error)
    {
        m_error = error;
        Log.Error(error);
    }

    protected override void OnCreated()
    {
        S.s_instance = this;
        RefeshUrlVersion();
        ConfigureStates();
        Node.Keep();
    }
}
