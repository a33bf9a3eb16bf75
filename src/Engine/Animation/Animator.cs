namespace Quarnel.Engine;

/// <summary>Whether bones rest while no camera sees the figure. States and events go on all the same.</summary>
public enum Culling : byte { None, Pose }

/// <summary>
/// Plays the states of its controller. Clips tell their events to the components of its own node, with or without a window.
/// Switched off it forgets its state and its parameters; switched on it begins anew.
/// </summary>
public sealed class Animator : Component, IMover
{
    StatePlayer[] m_layers = [];
    float[] m_values = [];
    bool[] m_isTrigger = [];
    AnimatorPlan? m_plan;
    int m_begunIn;
    [Authored] AnimatorAsset? m_controller;
    [Authored] Skeleton? m_skeleton;

    public float Speed = 1;
    public bool FireEvents = true;
    public Culling Culling;

    static Phase IMover.Phase => Phase.Animators;

    public AnimatorAsset? Controller
    {
        get => m_controller.OrNone();
        set
        {
            if (m_controller == value && Initialised) return;
            m_controller = value;
            Begin();
        }
    }

    /// <summary>The figure's bones, when it has any.</summary>
    public Skeleton? Skeleton { get => m_skeleton.OrNone(); set { m_skeleton = value; Rebind(); } }

    /// <summary>Until then it takes no parameters.</summary>
    public bool Initialised => m_layers.Length > 0;

    public bool IsStopped { get; private set; }

    internal Poser? Poser { get; private set; }

    /// <summary>The number under which a state or parameter can be named, the same everywhere.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261u;
        foreach (var c in name) hash = (hash ^ c) * 16777619;
        return (int)hash;
    }

    /// <summary>Stays set until a way uses it up.</summary>
    public void SetTrigger(string name) => Write(Hash(name), 1, isTrigger: true);
    public void ResetTrigger(string name) => Write(Hash(name), 0, isTrigger: true);
    public void Set(string name, bool value) => Write(Hash(name), value ? 1 : 0);
    public void Set(string name, float value) => Write(Hash(name), value);
    public void Set(int nameHash, float value) => Write(nameHash, value);

    /// <summary>0 for a parameter that no state asks for.</summary>
    public float Get(int nameHash) => m_plan?.Parameter(nameHash) is >= 0 and var at ? m_values[at] : 0;
    public float Get(string name) => Get(Hash(name));
    public bool IsSet(string name) => Get(name) != 0;

    public bool IsState(string name, int layer) => (uint)layer < (uint)m_layers.Length && m_layers[layer].IsIn(Hash(name));

    /// <summary>An empty one when there is no such layer.</summary>
    public StateInfo State(int layer) => (uint)layer < (uint)m_layers.Length ? m_layers[layer].Info : default;

    /// <summary>The hooks of a class on any of this animator's states.</summary>
    public List<T> Hooks<T>() where T : StateHook => [.. m_layers.SelectMany(layer => layer.Hooks).OfType<T>()];

    /// <summary>Puts a layer, or with -1 the first that has it, into a state. Without a moment the state goes on if it already plays.</summary>
    public void Play(int stateHash, int layer = -1, float? at = null, float fade = 0)
    {
        IsStopped = false;
        for (var i = 0; i < m_layers.Length; i++)
        {
            if (layer >= 0 && i != layer) continue;
            var state = m_layers[i].Find(stateHash);
            if (state < 0) continue;
            if (at is not null || !m_layers[i].IsIn(stateHash)) m_layers[i].Enter(state, at ?? 0, fade);
            return;
        }
    }

    public void Play(string state, int layer = -1, float? at = null, float fade = 0) => Play(Hash(state), layer, at, fade);

    /// <summary>Holds the figure still until a state is played.</summary>
    public void Stop() => IsStopped = true;

    /// <summary>Moves on by so many seconds, or with 0 takes the ways that are open now.</summary>
    public void Evaluate(float delta)
    {
        for (var i = 0; i < m_layers.Length; i++) m_layers[i].Advance(delta);
        if (Culling == Culling.None || Poser is { IsAwaited: true }) Poser?.Write(m_layers);
    }

    /// <summary>Looks for the figure's meshes again, after they were exchanged.</summary>
    public void Rebind() => Poser = Initialised && Skeleton is { } skeleton ? new(Node, skeleton, m_layers) : null;

    protected internal override void OnCreated() => Movers<Animator>.Add(this);

    protected internal override void OnEnabled() => Begin();

    protected internal override void OnDisabled() => Forget();

    internal float Parameter(int at) => m_values[at];

    internal bool Holds(in AnimatorPlan.Question question) => question.Test switch
    {
        AnimatorTest.Set => m_values[question.Parameter] != 0,
        AnimatorTest.NotSet => m_values[question.Parameter] == 0,
        AnimatorTest.Above => m_values[question.Parameter] > question.Value,
        _ => m_values[question.Parameter] < question.Value,
    };

    internal void UseUp(int parameter)
    {
        if (m_isTrigger[parameter]) m_values[parameter] = 0;
    }

    void IMover.Move(float delta)
    {
        if (IsStopped || !Initialised) return;
        Evaluate(m_begunIn == Clock.Frame ? 0 : delta * Speed);
    }

    void Forget()
    {
        var layers = m_layers;
        m_layers = [];
        Poser = null;
        IsStopped = false;
        foreach (var layer in layers) layer.End();
    }

    void Begin()
    {
        Forget();
        if (!IsLive || Controller is not { Layers.Length: > 0 } controller) return;
        m_begunIn = Clock.Frame;
        m_plan = controller.Plan;
        m_values = new float[m_plan.Parameters];
        m_isTrigger = new bool[m_plan.Parameters];
        m_layers = [.. m_plan.Layers.Select((layer, i) => new StatePlayer(this, layer, i))];
        foreach (var layer in m_layers) layer.Enter(0, 0, fade: 0);
        Rebind();
    }

    void Write(int hash, float value, bool isTrigger = false)
    {
        if (!Initialised) return;
        var at = m_plan!.Parameter(hash);
        if (at < 0) return;
        m_values[at] = value;
        m_isTrigger[at] = isTrigger;
    }
}
