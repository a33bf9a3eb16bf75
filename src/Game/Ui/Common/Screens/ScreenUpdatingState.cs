namespace Quarnel;

/// <summary>A sign by which a screen or a part of it shows that it waits.</summary>
public sealed class WaitingSign : Component;

/// <summary>Knows whether the present screen itself shows that it waits, so that nothing else need say it.</summary>
public sealed class ScreenUpdatingState : Component
{
    sealed class Shared { public ScreenUpdatingState? m_instance; }

    public static ScreenUpdatingState? instance { get => World.State<Shared>().m_instance.OrNone(); set => World.State<Shared>().m_instance = value; }

    public bool Connecting() => Node.ActiveInScene && Node.GetDown<WaitingSign>() is not null;
}
