namespace Quarnel;

/// <summary>Tells a finger that rests on an item from one that taps it.</summary>
public sealed class LongPress : Component
{
    const float HOLD_TIME = 0.5f;

    Action? m_held;

    /// <summary>Stays true until the frame after the release, so that the click which comes with it can be ignored.</summary>
    public bool InPress { get; private set; }

    public void Begin(Action held)
    {
        if (InPress) return;
        Cancel();
        m_held = held;
        Call(nameof(Fire), HOLD_TIME);
    }

    public void Cancel() => CancelCalls(nameof(Fire));

    public void End()
    {
        Cancel();
        Call(nameof(EndPress));
    }

    protected override void OnDisabled()
    {
        CancelCalls();
        EndPress();
    }

    void Fire()
    {
        InPress = true;
        m_held?.Invoke();
    }

    void EndPress() => InPress = false;
}
