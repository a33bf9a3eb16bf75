namespace Quarnel;

/// <summary>Takes what it needs from a model that has come: a building its doors, a place its light.</summary>
public interface IModelHost
{
    void OnModelLoaded(Node piece);
}

/// <summary>Brings a piece of the city's scenery when its place is switched on. One a frame, so that nothing stands still meanwhile.</summary>
public sealed class CityModel : Component
{
    sealed class Shared { public readonly List<CityModel> Waiting = []; public int Wanted, LastFrame; }

    static Shared S => World.State<Shared>();

    public string bundle = CommonDef.AB_SCENE_SHARED, model = "";

    /// <summary>What the piece is called; empty for its model's name.</summary>
    public string title = "";

    /// <summary>A row of the quality's table that may hide the piece.</summary>
    public string quality = "";

    IPending? m_unpacking;

    /// <summary>How much of what was asked for stands.</summary>
    public static float Progress => S.Waiting.Count == 0 ? 1 : 1 - S.Waiting.Count / (float)S.Wanted;

    protected override void OnEnabled()
    {
        m_unpacking = ResourceMgr.GetLoadedAssetBundle(bundle)?.UnpackAhead(model);
        var s = S;
        if (s.Waiting.Count == 0) s.Wanted = 0;
        s.Wanted++;
        s.Waiting.Add(this);
    }

    /// <summary>One that is switched off before its turn must not keep the others waiting.</summary>
    protected override void OnDisabled() => S.Waiting.Remove(this);

    protected override void OnFrame()
    {
        var s = S;
        if (RestartMgr.IsRestarting) return;        // the bundles are gone already
        if (!ReferenceEquals(s.Waiting[0], this) || m_unpacking is { Done: false } || s.LastFrame == Clock.Frame) return;
        s.LastFrame = Clock.Frame;
        Enabled = false;
        Build();
    }

    void Build()
    {
        if (ResourceMgr.Load(bundle, model, typeof(Node)) is not Node template) return;
        var piece = template.Copy(Node);
        piece.Name = title == "" ? model : title;
        if (quality != "") FollowQuality(piece);
        for (var at = Node; at is not null; at = at.Parent)
            foreach (var round in at.GetAll<IModelHost>()) round.OnModelLoaded(piece);
    }

    void FollowQuality(Node piece)
    {
        var node = new Node("Quality", piece) { Active = false };
        var follower = node.Add<GameQualitySwitch>();
        follower.configKey = quality;
        follower.targets.AddRange(piece.GetAllDown<Renderer>(inactiveToo: true));
        node.Active = true;
    }
}
