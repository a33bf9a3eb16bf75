/*
 * Leads a building from Idle through TransitionActive to Active and then calls the callback given
 * to SetActive. The animator's end of opening arrives through BuildingActiveCB; if
 * needCheckCameraFocused is set, OnFrame holds the callback back until the city camera rests.
 */
namespace Quarnel;

/// <summary>Opens a building and tells when it stands open.</summary>
public sealed class BuildingAnimatorHelper : Component
{
    public enum State { Idle, TransitionActive, Active }

    public string TriggerName = "Active";

    /// <summary>Nobody is told before the camera has come to rest.</summary>
    public bool needCheckCameraFocused;

    public Animator? m_animator;
    public List<Vector3> optionOffsets = [];
    public OffsetObjectBase? optionOffsetCtrl;

    Action? m_activeCallback;
    State m_state;
    bool m_waitForCallback;

    public bool IsValid => m_animator.OrNone() is not null;
    public bool IsIdle => m_state == State.Idle;
    public bool IsActive => m_state == State.Active;

    public void SetActive(Action? activeCallback)
    {
        m_activeCallback = activeCallback;
        if (!IsValid)
        {
            // Without an animator nothing would report the end, so it is reported here;
            // BuildingActiveCB ignores any state but this one.
            m_state = State.TransitionActive;
            BuildingActiveCB();
            return;
        }
        m_waitForCallback = false;
        // While the opening runs, a second call only swaps the callback.
        if (m_state != State.Idle) return;
        m_state = State.TransitionActive;
        m_animator!.Set(TriggerName, true);
    }

    public void SetIdle()
    {
        // A camera wait that is still pending then finds nothing to call.
        m_activeCallback = null;
        m_state = State.Idle;
        m_animator.OrNone()?.Set(TriggerName, false);
    }

    /// <summary>The opening animation has ended.</summary>
    public void BuildingActiveCB()
    {
        // Drops an animation end that arrives after SetIdle.
        if (m_state != State.TransitionActive) return;
        m_state = State.Active;
        if (needCheckCameraFocused) m_waitForCallback = true;
        else DoCallBack();
    }

    public void DoCallBack()
    {
        // Cleared before the call, so a callback that throws is not repeated each frame.
        m_waitForCallback = false;
        m_activeCallback?.Invoke();
    }

    /// <summary>Moves what can stand in several places, counted from 1.</summary>
    public void SetOption(int option)
    {
        // Zero and numbers past the list give the default offset, which OnEnabled uses as a reset.
        if (optionOffsetCtrl.OrNone() is { } moved) moved.Offset = option > 0 && option < optionOffsets.Count ? optionOffsets[option] : default;
    }

    protected override void OnCreated()
    {
        m_animator ??= Node.Get<Animator>();
        optionOffsetCtrl ??= Node.Get<OffsetObjectBase>();
    }

    protected override void OnEnabled()
    {
        m_state = State.Idle;
        m_animator.OrNone()?.Set(TriggerName, false);
        SetOption(0);
    }

    protected override void OnFrame()
    {
        if (m_waitForCallback && needCheckCameraFocused && GameCore.CityCamera is { IsCameracIdleFocus: true }) DoCallBack();
    }
}
