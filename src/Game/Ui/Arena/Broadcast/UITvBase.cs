namespace Quarnel;

/// <summary>Something that lies over a broadcast, and comes and goes when the screen asks for it.</summary>
public abstract class UITvBase : Component
{
    protected const string k_stateHide = "Hide", k_stateTransIn = "Trans In", k_stateShown = "Shown", k_stateTransOut = "Trans Out";

    /// <summary>All that is seen of it.</summary>
    public Node? m_core;
    /// <summary>How it comes in. The later ones wait for the others.</summary>
    public WidgetTween[] tweens = [], laterTweens = [];

    protected UITvCurtain curtain = null!;
    /// <summary>What the screen has asked for.</summary>
    protected bool m_show;
    protected SimpleStateMachine? m_sm;

    public bool IsHidden => m_sm is null || m_sm.IsState(k_stateHide);
    public bool IsShown => m_sm is null || m_sm.IsState(k_stateShown);

    public virtual void Show(bool show) => m_show = show;

    /// <summary>Gone at once.</summary>
    public virtual void Reset()
    {
        m_show = false;
        m_sm?.Transition(k_stateHide);
    }

    protected override void OnCreated()
    {
        curtain = new(tweens, laterTweens);
        m_sm = SimpleStateMachine.CreateSSM(Node, "TV Intro");
        m_sm.AddState(new(k_stateHide, _ => Hide(), OnUpdateHide));
        AddStatesIn(m_sm);
        m_sm.AddState(new(k_stateShown, update: OnUpdateShown));
        m_sm.AddState(new(k_stateTransOut, _ => curtain.Play(false), OnUpdateTransOut));
        m_sm.Transition(k_stateHide);
    }

    protected override void OnFrame() => curtain.Update();

    /// <summary>The way from hidden to shown.</summary>
    protected virtual void AddStatesIn(SimpleStateMachine machine) => machine.AddState(new(k_stateTransIn, _ => Enter(), OnUpdateTransIn));

    protected virtual void OnUpdateHide()
    {
        if (m_show) m_sm!.Transition(k_stateTransIn);
    }

    protected void Enter()
    {
        m_core.Show(true);
        curtain.Play(true);
    }

    protected void OnUpdateTransIn()
    {
        if (curtain.IsIn) m_sm!.Transition(k_stateShown);
    }

    protected static void Write(Label? label, string text)
    {
        label.Write(text);
        label.Show(text != "");
    }

    void Hide()
    {
        curtain.Rest();
        m_core.Show(false);
    }

    void OnUpdateShown()
    {
        if (!m_show) m_sm!.Transition(k_stateTransOut);
    }

    void OnUpdateTransOut()
    {
        if (curtain.IsOut) m_sm!.Transition(k_stateHide);
    }
}
