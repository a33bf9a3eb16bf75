using Stateless;

namespace Quarnel;

/// <summary>Leads the client from its start over login and data into the game, and there from mode to mode.</summary>
public sealed partial class ClientControl : Component, ITask
{
    sealed class Shared
    {
        public ClientControl? s_instance;
        public bool s_skipLogin;
        public GameMode s_forceGameMode;
        public string? s_customTag;
        public Action? s_onChangedCallback;
    }

    /// <summary>For whoever looks at the running object.</summary>
    public State showState;

    readonly StateMachine<State, Trigger> m_sm = new(State.Init, FiringMode.Immediate);
    IClientState? m_currentState;
    bool m_ready;

    static Shared S => World.State<Shared>();

    /// <summary>Null before the core scene is there.</summary>
    public static ClientControl? Instance => S.s_instance.OrNone();

    /// <summary>The player's data is loaded.</summary>
    public bool IsReady => m_ready;

    public State CurrentState => m_sm.State;

    public bool IsLogin => CurrentState is State.SelectGroup or >= State.Postload;

    /// <summary>Starts a development scene without a server.</summary>
    public static bool SkipLogin { get => S.s_skipLogin; set => S.s_skipLogin = value; }

    /// <summary>Entered right after the login instead of the city.</summary>
    public static GameMode ForceGameMode { get => S.s_forceGameMode; set => S.s_forceGameMode = value; }

    /// <summary>Handed to the city and the campaign when they are entered.</summary>
    public static string? CustomTag { get => S.s_customTag; set => S.s_customTag = value; }

    public bool TaskHasProgress => false;
    public float TaskProgress => 0;

    public string TaskDescription => m_sm.State switch
    {
        State.Starting => Locale.Text("STARTUP/START_CLIENT") ?? "",
        State.Login => Locale.Text("STARTUP/LOGIN") ?? "",
        State.LoginRetryWaiting => UIUtility.Format(Locale.Text("STARTUP/LOGIN_FAILED") ?? "", m_loginErrorMsg),
        State.LoadingData => Locale.Text("STARTUP/LOAD_PLAYER_DATA") ?? "",
        _ => "",
    };

    public void HideCurrentScreen(object request) { }
    public void ShowCurrentScreen(object request) { }

    protected override void OnCreated()
    {
        S.s_instance = this;
        Node.Keep();
        InitStateMachine();
    }

    protected override void OnFirstFrame() => m_sm.Fire(Trigger.StartClient);

    protected override void OnFrame()
    {
        showState = m_sm.State;
        if (!m_ready) return;
        QUtility.UpdateTime();
        TutorialMgr.Instance.UpdateTutorial();
        ChooseSoundSnapshot();
    }
}
