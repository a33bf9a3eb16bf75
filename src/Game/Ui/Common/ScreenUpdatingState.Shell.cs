/*
 * Gives callers an instance that is never null, making an unstored one if need be; its Connecting
 * answers false.
 */
namespace Quarnel;

public sealed partial class ScreenUpdatingState : Component
{
    sealed class Shared { public ScreenUpdatingState? m_instance; }

    public static ScreenUpdatingState instance
    {
        get => World.State<Shared>().m_instance.OrNone() ?? new();
        set => World.State<Shared>().m_instance = value;
    }

    public bool Connecting() => false;
}
