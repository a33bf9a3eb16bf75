using ArrowType = Quarnel.UITutorialArrow.ArrowType;

namespace Quarnel;

/// <summary>
/// Lights one thing, keeps the player's taps from all others, and waits until he has chosen it.
/// It may not be there yet. If he is somewhere else he may move freely until he is back with it.
/// </summary>
public abstract class TActionSpotlight : TActionBasicText
{
    enum Stage { Waiting, Lit, Free, Over }

    protected ArrowType m_arrowType;
    protected bool m_hideBlackMask, m_showTapEffect = true;

    readonly Patience m_patience = new();
    Stage m_stage;
    Vector3 m_size;
    Node? m_tapEffect;

    public override bool HasLetGo => m_stage == Stage.Free;

    /// <summary>The player is where the thing is.</summary>
    protected abstract bool IsInReach { get; }

    public override void Execute() => Block();

    public sealed override void UpdateAction()
    {
        if (Complete || m_stage == Stage.Over) return;
        if (!IsInReach)
        {
            if (!HasLetGo && !m_patience.Wait()) GiveUp();
            return;
        }
        m_patience.Renew();
        if (m_stage == Stage.Free) Block();
        if (Aim() is not { } light) return;
        if (m_stage == Stage.Waiting) TurnOn(light);
        Follow(light);
        SendText();
    }

    public override void Abort()
    {
        TurnOff();
        m_stage = Stage.Over;
    }

    /// <summary>Turns to the thing. Answers its place on the canvas, or none while that can't be told.</summary>
    protected abstract Bounds? Aim();

    /// <summary>It is lit from now on.</summary>
    protected abstract void Listen();

    /// <summary>Undoes what <see cref="Aim"/> and <see cref="Listen"/> have done. It may not have been lit.</summary>
    protected abstract void StopListening();

    protected virtual void LetGo()
    {
        TurnOff();
        sent = false;
        m_stage = Stage.Free;
    }

    protected void End()
    {
        Abort();
        ActionComplete();
    }

    void Block()
    {
        m_stage = Stage.Waiting;
        GameUI.FullScreenOpMask(CheckForBlockedButton);
    }

    /// <summary>From a lesson's fight he could go nowhere.</summary>
    void GiveUp()
    {
        if (BattleMgrTutorial.IsFought) End();
        else LetGo();
    }

    void TurnOn(Bounds light)
    {
        m_stage = Stage.Lit;
        m_size = default;
        if (m_showTapEffect) m_tapEffect = TutorialUtility.CreateLoopTapEffect(light.Centre);
        Listen();
    }

    /// <summary>The thing may move, and the window may get another size.</summary>
    void Follow(Bounds light)
    {
        if (Vector3.Distance(light.Size, m_size) > 1)
        {
            m_size = light.Size;
            GameUI.EnableOpMask(light, m_arrowType, m_hideBlackMask);
        }
        m_tapEffect.OrNone()?.LocalPosition = light.Centre;
        GameUI.BasicUpdateOpMaskPos(light.Centre);
    }

    void TurnOff()
    {
        StopListening();
        TutorialUtility.EndTapEffect(m_tapEffect);
        GameUI.DisableOpMask();
        CloseText();
    }
}
