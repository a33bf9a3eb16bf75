namespace Quarnel;

/// <summary>Moves a field's props and lays out its decor as the objective says, without either knowing the other.</summary>
public sealed class RealmPropMgr : Component
{
    sealed class Shared { public RealmPropMgr? s_instance; }
    static Shared S => World.State<Shared>();

    sealed class DecorInfo(RealmPropDecor decor)
    {
        public readonly RealmPropDecor m_decor = decor;
        public bool m_relocated;
        public int m_id;
    }

    readonly record struct DecorPos(Vector3 m_position, int m_id);

    readonly List<RealmProp> myProps = [];
    readonly List<DecorInfo> m_realmDecor = [];
    readonly List<DecorPos> m_decorPositions = [];

    public static RealmPropMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = new Node("RealmPropMgr", CombatMgr.Root).Add<RealmPropMgr>());
    public static bool InstanceValid => S.s_instance.OrNone() is not null;

    public void AddRealmProp(RealmProp prop)
    {
        if (!myProps.Contains(prop)) myProps.Add(prop);
    }

    public void AddRealmDecor(RealmPropDecor decor)
    {
        if (!m_realmDecor.Exists(entry => entry.m_decor == decor)) m_realmDecor.Add(new(decor));
    }

    public void OnPropAdvance()
    {
        foreach (var prop in myProps) prop.OrNone()?.AdvanceProp();
    }

    public void OnPropReset()
    {
        foreach (var prop in myProps) prop.OrNone()?.Reset();
    }

    public void OnPropContinuous(bool isContinuous)
    {
        foreach (var prop in myProps) prop.OrNone()?.ContinousProp(isContinuous);
    }

    public Vector3 GetPropLocation() => myProps.Count > 0 ? myProps[0].Node.Position : Vector3.Zero;

    /// <summary>The pieces keep their ids until they are laid out anew.</summary>
    public void ClearDecorPositions()
    {
        m_decorPositions.Clear();
        foreach (var entry in m_realmDecor) entry.m_relocated = false;
    }

    /// <summary>The next free piece goes there, now or when one appears.</summary>
    public void AddDecorPosition(Vector3 position, int id) => m_decorPositions.Add(new(position, id));

    public RealmPropDecor? GetRealmPropDecor(int id) => m_realmDecor.Find(entry => entry.m_id == id)?.m_decor.OrNone();

    public List<RealmPropDecor> FindRealmDecors(string gameTag) =>
        [.. m_realmDecor.Select(static entry => entry.m_decor).Where(decor => decor != null && decor.gameTag == gameTag)];

    protected override void OnFrame()
    {
        if (m_decorPositions.Count == 0 || m_realmDecor.Count == 0) return;
        m_decorPositions.RemoveAll(TryRelocate);
    }

    bool TryRelocate(DecorPos place)
    {
        if (m_realmDecor.Find(static entry => !entry.m_relocated) is not { } entry) return false;
        entry.m_relocated = true;
        if (entry.m_decor == null) return true;
        entry.m_decor.Node.Position = place.m_position;
        entry.m_id = place.m_id;
        return true;
    }
}

/// <summary>A piece of the field that an objective may lay somewhere else.</summary>
public sealed class RealmPropDecor : Component
{
    /// <summary>By which objectives find the pieces of one role.</summary>
    public string gameTag = "";

    protected override void OnEnabled() => RealmPropMgr.Instance.AddRealmDecor(this);
}
