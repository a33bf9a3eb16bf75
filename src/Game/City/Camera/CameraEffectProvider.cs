namespace Quarnel;

/// <summary>The camera flights that a scene has, by name.</summary>
public sealed class CameraEffectProvider : Component
{
    const string loadPrefix = "Auto_CM_";

    sealed class Shared { public CameraEffectProvider? s_instance; }

    public Node?[] CameraMovementList = [];

    readonly Dictionary<string, Node> dictOfCM = [];

    public static CameraEffectProvider? Instance => World.State<Shared>().s_instance.OrNone();

    /// <summary>A new copy each time; null for an unknown name.</summary>
    public PathPlayer? GetPath(string pathName) => dictOfCM.GetValueOrDefault(loadPrefix + pathName)?.Copy().Get<PathPlayer>();

    protected override void OnCreated()
    {
        World.State<Shared>().s_instance = this;
        foreach (var flight in CameraMovementList)
            if (flight is not null) dictOfCM.Add(flight.Name, flight);
    }
}
