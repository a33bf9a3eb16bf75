namespace Quarnel;

/// <summary>The battle scene's camera paths by name, in whatever case it is written.</summary>
public sealed class CameraPathMgr : Component
{
    sealed class Shared { public CameraPathMgr? s_instance; }

    readonly Dictionary<string, PathPlayer> m_pathMap = new(StringComparer.OrdinalIgnoreCase);

    static Shared S => World.State<Shared>();

    public static CameraPathMgr Instance =>
        S.s_instance.OrNone() ?? (S.s_instance = new Node("CameraPathMgr", CombatMgr.Root).Add<CameraPathMgr>());

    public void AddCameraPath(string inName, PathPlayer path) => m_pathMap[inName] = path;

    public PathPlayer? GetAnimPath(string inName) => m_pathMap.GetValueOrDefault(inName).OrNone();
}

/// <summary>Makes the path on its node known by the node's name.</summary>
public sealed class CameraPathLocator : Component
{
    protected override void OnEnabled()
    {
        if (Node.Get<PathPlayer>() is { } path) CameraPathMgr.Instance.AddCameraPath(Node.Name, path);
    }
}
