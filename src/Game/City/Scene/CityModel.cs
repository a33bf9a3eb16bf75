namespace Quarnel;

/// <summary>Brings a piece of the city's scenery when its place is switched on. One a frame, so that nothing stands still meanwhile.</summary>
public sealed class CityModel : Component
{
    sealed class Shared { public readonly Queue<CityModel> Waiting = []; public int Wanted, LastFrame; }

    static Shared S => World.State<Shared>();

    public string bundle = "scene_shared", model = "";

    /// <summary>What the piece is called; empty for its model's name.</summary>
    public string title = "";

    bool m_isAsked;
    IPending? m_unpacking;

    /// <summary>How much of what was asked for stands.</summary>
    public static float Progress => S.Waiting.Count == 0 ? 1 : 1 - S.Waiting.Count / (float)S.Wanted;

    protected override void OnEnabled()
    {
        if (m_isAsked) return;
        m_isAsked = true;
        m_unpacking = ResourceMgr.GetLoadedAssetBundle(bundle)?.UnpackAhead(model);
        var s = S;
        if (s.Waiting.Count == 0) s.Wanted = 0;
        s.Wanted++;
        s.Waiting.Enqueue(this);
    }

    protected override void OnFrame()
    {
        var waiting = S.Waiting;
        while (waiting.TryPeek(out var next) && next.OrNone() is null) waiting.Dequeue();
        if (!waiting.TryPeek(out var first) || !ReferenceEquals(first, this) || m_unpacking is { Done: false } || S.LastFrame == Clock.Frame) return;
        S.LastFrame = Clock.Frame;
        waiting.Dequeue();
        Build();
    }

    void Build()
    {
        if (ResourceMgr.Load(bundle, model, typeof(Node)) is not Node template) return;
        var piece = template.Copy(Node);
        piece.Name = title == "" ? model : title;
        Node.SendUp("OnModelLoaded", piece);
    }
}
