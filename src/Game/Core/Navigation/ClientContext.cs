namespace Quarnel;

/// <summary>Remembers where the player is and how he got there, and leads him on and back.</summary>
public sealed class ClientContext : Component
{
    const int LOG_LIMIT = 15;

    sealed class Shared { public ClientContext? s_instance; }

    Dictionary<ContextNodeType, IClientContextNode> m_nodes = [];
    List<ContextNodeType> m_modeStack = [];
    List<ContextParams> m_modeStatkParam = [];
    Queue<string> m_logQue = [];

    public static ClientContext Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("ClientContext").Add<ClientContext>());

    public event Action<ContextNodeType>? onContextInto;

    public bool CanSwitchOut => m_modeStack.Count >= 1;
    public bool CanSwitchOutOther => m_modeStack.Count >= 2;

    /// <summary>Screens or dialogs are moving, or another level is on its way while the old screen still stands.</summary>
    static bool IsBusy => !GameUI.IsIdle || ClientControl.Instance is { IsChangingMode: true };

    /// <summary>Begins with an empty way back. Needed before the first switch.</summary>
    public void Init()
    {
        m_modeStack = [];
        m_modeStatkParam = [];
        m_logQue = [];
        m_nodes = Place.MakeNodes();
    }

    /// <summary>Goes to a place from here. Nothing happens while the game is busy, unless that is to be ignored.</summary>
    public void SwitchIn(ContextNodeType trigger, ContextParams? param = null)
    {
        if (!m_nodes.TryGetValue(trigger, out var node))
        {
            Log.Error($"Context Trigger :{trigger} still not setup.");
            return;
        }
        param ??= new();
        if (!param.IgnoreIdle && IsBusy) return;
        if (IsReport(GetStackTopType()) && Place.Of(trigger) is { IsStore: false }) LeaveBattleBehind(trigger);
        if (trigger == ContextNodeType.Battle) ForgetReports();
        if (trigger == ContextNodeType.RegionSelect && GetStackTopType() == trigger) StackPop();        // the map only turns to another page
        if (param.IsThread) StackPush(ContextNodeType.ThreadHeader, param);
        StackPush(trigger, param);
        node.SwitchIn(param);
        onContextInto?.Invoke(trigger);
        AddLog($"SI:{trigger}");
    }

    /// <summary>
    /// The same for what an answer opens: the dialog that waited for it is still fading. A player who has gone elsewhere since he asked stays there,
    /// and so does one whom another answer has led to the same place.
    /// </summary>
    public void SwitchInWhenIdle(ContextNodeType trigger, ContextParams? param = null)
    {
        if (!QNetworkClient.IsAskerGone) WhenIdle(() =>
        {
            if (!LooksAt(trigger, param?.Snapshot)) SwitchIn(trigger, param);
        });
    }

    /// <summary>For an answer that ends the place where the player is, and opens another one instead. One step could not wait for the other.</summary>
    public void SwitchOver(ContextNodeType trigger, ContextParams param)
    {
        var isAskerGone = QNetworkClient.IsAskerGone;
        WhenIdle(() =>
        {
            SwitchOut(ContextNodeType.None);
            if (!isAskerGone) SwitchInWhenIdle(trigger, param);
        });
    }

    /// <summary>Goes to a place from which no way leads back.</summary>
    public void SwitchTo(ContextNodeType trigger, ContextParams? param = null)
    {
        param ??= new();
        WhenPossible(param, () =>
        {
            StackClear();
            SwitchIn(trigger, param);
            AddLog($"ST:{trigger}");
        });
    }

    /// <summary>Goes one step back, or as far back as the place named.</summary>
    public void SwitchOut(ContextNodeType trigger) => WhenIdle(() =>
    {
        InnerSwithOut(trigger, null);
        LogSwitchOut(trigger);
    });

    /// <summary>Goes back, to <see cref="ContextParams.Trigger"/> if it is given, and enters that place with these values instead of its own.</summary>
    public void SwitchOutParam(ContextParams replaceParam) => WhenPossible(replaceParam, () =>
    {
        InnerSwithOut(replaceParam.Trigger, replaceParam);
        LogSwitchOut(replaceParam.Trigger);
    });

    /// <summary>Goes back to the choice of regions. Who came straight from the town, by a notice there, comes home.</summary>
    public void SwitchOutToRegions(string analytics)
    {
        if (LeadsOver(ContextNodeType.RegionSelect)) SwitchOutParam(new()
        {
            Trigger = ContextNodeType.RegionSelect, UseCache = true, BI = analytics,
        });
        else SwitchTo(ContextNodeType.Manor, new() { BI = analytics });
    }

    /// <summary>Goes back to the team's editor. Who had left it when the late answer opened his battle comes home.</summary>
    public void SwitchOutToEditor()
    {
        if (LeadsOver(ContextNodeType.CampaignEditTeam)) SwitchOut(ContextNodeType.CampaignEditTeam);
        else SwitchTo(ContextNodeType.Manor);
    }

    public ContextNodeType GetStackTopType() => m_modeStack.Count > 0 ? m_modeStack[^1] : ContextNodeType.None;

    public bool HasNodeInStack(ContextNodeType nodeType) => m_modeStack.Contains(nodeType);

    public bool IsNodeAbove(ContextNodeType type) => HasNodeInStack(type);

    /// <summary>After the tutorial's first battle the way back leads over the choice of regions.</summary>
    public void TutorialCampaignFix()
    {
        var header = -1;
        for (var i = 0; i + 1 < m_modeStack.Count && header < 0; i++)
            if (m_modeStack[i] == ContextNodeType.ThreadHeader && m_modeStack[i + 1] == ContextNodeType.BattleSetupScreen) header = i;
        if (header < 0) return;
        m_modeStack.RemoveRange(1, header);
        m_modeStatkParam.RemoveRange(1, header);
        m_modeStack.Insert(1, ContextNodeType.RegionSelect);
        m_modeStatkParam.Insert(1, new());
        if (GameUI.Common.OrNone()?.PlayerInfoProvider is PlayerSnapshot snapshot) snapshot.States.Clear();
    }

    /// <summary>Whoever passes the place by goes on to another in the same breath, which is refused while the game is busy: so is the first half.</summary>
    void WhenPossible(ContextParams param, Action go)
    {
        if (param.IgnoreIdle || param.IgnoreOnce && !IsBusy) go();
        else if (!param.IgnoreOnce) WhenIdle(go);
    }

    /// <summary>Now, or as soon as the game can. Whoever is on another screen by then stays there: it was this one that he wanted to leave.</summary>
    void WhenIdle(Action go)
    {
        if (IsBusy) Run(Later(GameUI.CurrentScreen));
        else go();

        IEnumerator<Wait> Later(string? screen)
        {
            while (IsBusy) yield return Wait.Frame;
            if (GameUI.CurrentScreen == screen) go();
        }
    }

    /// <summary>
    /// Nobody goes back into a battle that is over: only a store leads back to its report. Whoever goes on from there to a place that he came by
    /// is back in it, and any other lies where the battle was begun.
    /// </summary>
    void LeaveBattleBehind(ContextNodeType next)
    {
        if (HasNodeInStack(next))
        {
            while (StackPop() != next) { }
            return;
        }
        ForgetReports();
    }

    bool LooksAt(ContextNodeType place, object? shown) => shown is not null && GetStackTopType() == place && m_modeStatkParam[^1].Snapshot == shown;

    /// <summary>With the battles that they tell of. A report shows what was fought last, so the next battle leaves none of them true.</summary>
    void ForgetReports()
    {
        for (var last = m_modeStack.FindLastIndex(IsReport); last >= 0; last = m_modeStack.FindLastIndex(IsReport))
        {
            var first = last;
            while (first > 0 && Place.Of(m_modeStack[first - 1]) is { IsBeforeBattle: true }) first--;
            m_modeStack.RemoveRange(first, last - first + 1);
            m_modeStatkParam.RemoveRange(first, last - first + 1);
        }
    }

    static bool IsReport(ContextNodeType place) => Place.Of(place) is { IsReport: true };

    bool LeadsOver(ContextNodeType place) => HasNodeInStack(place) || HasNodeInStack(ContextNodeType.ThreadHeader);

    void InnerSwithOut(ContextNodeType trigger, ContextParams? param)
    {
        if (!CanSwitchOut)
        {
            GoHome("Context Stack empty, use out pop error.", isWarning: false);
            return;
        }
        if (trigger != ContextNodeType.None)
        {
            PopTo(trigger);
            if (!CanSwitchOut)
            {
                GoHome("Context Stack empty, use out goto in error.", isWarning: false);
                return;
            }
        }
        else
        {
            StackPop();
            if (GetStackTopType() == ContextNodeType.ThreadHeader) StackPop();
        }
        if (!CanSwitchOut)
        {
            GoHome("Context Stack empty, in last progress error.", isWarning: true);
            return;
        }
        var top = GetStackTopType();
        var isMeant = trigger == ContextNodeType.None || trigger == top;        // what another place shows means nothing to this one
        if (m_nodes.TryGetValue(top, out var node)) node.SwitchIn(isMeant && param is not null ? param : m_modeStatkParam[^1]);
        onContextInto?.Invoke(top);
    }

    void PopTo(ContextNodeType trigger)
    {
        while (CanSwitchOut && GetStackTopType() != trigger)
            if (StackPop() == ContextNodeType.ThreadHeader) return;
    }

    void GoHome(string msg, bool isWarning)
    {
        PrintEmptySwitchOutError(msg, isWarning);
        SwitchTo(ContextNodeType.Manor);
    }

    void StackPush(ContextNodeType trigger, ContextParams param)
    {
        m_modeStack.Add(trigger);
        m_modeStatkParam.Add(param);
        Log.Info($"Context Push:{trigger}");
    }

    ContextNodeType StackPop()
    {
        var top = m_modeStack[^1];
        m_modeStack.RemoveAt(m_modeStack.Count - 1);
        m_modeStatkParam.RemoveAt(m_modeStatkParam.Count - 1);
        Log.Info($"Context Pop:{top}");
        return top;
    }

    void StackClear()
    {
        m_modeStack.Clear();
        m_modeStatkParam.Clear();
    }

    void AddLog(string log)
    {
        m_logQue.Enqueue(log);
        if (m_logQue.Count > LOG_LIMIT) m_logQue.Dequeue();
    }

    void LogSwitchOut(ContextNodeType trigger) => AddLog(trigger != ContextNodeType.None ? $"SOT:{trigger}" : $"SO:{GetStackTopType()}");

    void PrintEmptySwitchOutError(string msg, bool warning)
    {
        var text = $"{msg} @Log:{string.Concat(m_logQue.Select(entry => entry + "#"))}";
        m_logQue.Clear();
        if (warning) Log.Warn(text);
        else Log.Error(text);
    }
}
