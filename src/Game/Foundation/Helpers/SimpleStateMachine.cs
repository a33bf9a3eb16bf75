namespace Quarnel;

public sealed class SimpleState(string stateId, Action<string>? entry = null, Action? update = null, Action<string>? exit = null)
{
    public string StateId => stateId;
    /// <summary>Hears the state before.</summary>
    public Action<string>? onEntry = entry;
    public Action? onUpdate = update;
    /// <summary>Hears the state to come.</summary>
    public Action<string>? onExit = exit;
}

/// <summary>States by name, on the node of whoever behaves by them.</summary>
public sealed class SimpleStateMachine : Component
{
    static readonly Vector4 CAPTION = new(0.35f, 0.6f, 1, 1);

    sealed class Shared { public bool m_globalDebug; }

    readonly Dictionary<string, SimpleState> m_stateMap = [];
    SimpleState? m_currentState;

    /// <summary>For a developer: writes the state of every machine where it stands.</summary>
    public static bool m_globalDebug
    {
        get => World.State<Shared>().m_globalDebug;
        set => World.State<Shared>().m_globalDebug = value;
    }

    public string Name { get; private set; } = "";
    /// <summary>It has a node of its own, which ends with it.</summary>
    public bool DedicatedObj { get; private set; }
    /// <summary>No other state is taken while it is set.</summary>
    public bool Lock { get; set; }
    /// <summary>Seconds until the state is updated again.</summary>
    public float WaitTime { get; set; }
    public bool AutoUpdate { get; set; } = true;
    public string? State => m_currentState?.StateId;

    public static SimpleStateMachine CreateSSM(Node? go, string name)
    {
        var machine = (go.OrNone() ?? new Node("SimpleStateMachine: " + name)).Add<SimpleStateMachine>();
        machine.Name = name;
        machine.DedicatedObj = go == null;
        return machine;
    }

    public static void RemoveSSM(ref SimpleStateMachine? ssm)
    {
        if (ssm.OrNone() is { DedicatedObj: true } dedicated) dedicated.Node.SetParent(null, keepWorld: true);
        ssm.OrNone()?.UnloadSelf();
        ssm = null;
    }

    public void UnloadSelf() => Node.Destroy(DedicatedObj ? Node : this);

    public void AddState(SimpleState state)
    {
        if (state.StateId == "") Log.Error($"SSM {Name} state ID is empty");
        else if (!m_stateMap.TryAdd(state.StateId, state)) Log.Error($"SSM {Name}- Already contains state: {state.StateId}");
    }

    public bool IsState(string stateId) => m_currentState?.StateId == stateId;

    public SimpleState? GetState(string stateId) => m_stateMap.GetValueOrDefault(stateId);

    /// <summary>Leaves the present state and enters another, or the same anew. An unknown one leaves the machine without a state.</summary>
    public void Transition(string stateId)
    {
        if (Lock)
        {
            Log.Warn($"SSM {Name} requested transition when state is locked: {stateId}");
            return;
        }
        WaitTime = 0;
        var previous = State ?? "";
        Leave(stateId);
        m_currentState = GetState(stateId);
        m_currentState?.onEntry?.Invoke(previous);
    }

    public void ManualUpdate()
    {
        if (AutoUpdate) Log.Warn("SimpleStateMachine: Manual Update called while AutoUpate is still enabled.");
        else Advance();
    }

    public string GetDisplayText() => m_currentState is null ? "No Current State" : State + (WaitTime > 0 ? ":Waiting" : "") + (Lock ? ":Locked" : "");

    protected override void OnFrame()
    {
        if (AutoUpdate) Advance();
        if (m_globalDebug) DebugText.Instance.SetText(GetDisplayText(), Node.Position, 0, CAPTION);
    }

    void Leave(string next)
    {
        if (m_currentState?.onExit is { } onExit) Guard.Call((onExit, next), static exit => exit.onExit(exit.next));
        m_currentState = null;
    }

    void Advance()
    {
        if (WaitTime > 0)
        {
            WaitTime -= Clock.Delta;
            if (WaitTime > 0) return;
            WaitTime = 0;
        }
        m_currentState?.onUpdate?.Invoke();
    }
}
