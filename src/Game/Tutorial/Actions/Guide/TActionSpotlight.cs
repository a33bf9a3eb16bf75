using ArrowType = Quarnel.UITutorialArrow.ArrowType;

namespace Quarnel;

/// <summary>
/// Lights one thing, keeps the player's taps from all others, and waits until he has chosen it.
/// It may not be there yet. If he is somewhere else he may move freely until he is back with it.
/// </summary>
public abstract class TActionSpotlight : TActionBasicText
{
    enum Stage { Waiting, Lit, Free, Over }

    /// <summary>In canvas units: how far a speech with its speaker reaches down from the edge and sideways from the middle, and an arrow up.</summary>
    const float SPEECH_DEPTH = 400, SPEECH_LEFT = -770, SPEECH_RIGHT = 480, ARROW_REACH = 210;

    protected ArrowType m_arrowType;
    protected bool m_hideBlackMask, m_showTapEffect = true;

    Patience m_patience;
    Stage m_stage;
    Bounds m_light;
    Vector3 m_size;
    Node? m_tapEffect;

    public override bool HasLetGo => m_stage == Stage.Free;

    /// <summary>At the top the words would hide what lies there, or the arrow above it.</summary>
    protected override UITutorialText.Position Place =>
        m_position == UITutorialText.Position.Top
        && m_light.High.Y + (m_arrowType == ArrowType.Down ? ARROW_REACH : 0) > GameUI.GetFullScreenBounds().High.Y - SPEECH_DEPTH
        && m_light.High.X > SPEECH_LEFT && m_light.Low.X < SPEECH_RIGHT
            ? UITutorialText.Position.Bottom
            : m_position;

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
        if (m_stage == Stage.Waiting && !IsStageSet || Aim() is not { } light) return;
        m_light = light;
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
