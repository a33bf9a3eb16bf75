namespace Quarnel;

/// <summary>Knows whether the present screen itself shows that it waits, so that nothing else need say it.</summary>
public sealed class ScreenUpdatingState : Component
{
    sealed class Shared { public ScreenUpdatingState? m_instance; }

    public Node? update;

    public static ScreenUpdatingState instance
    {
        get => World.State<Shared>().m_instance.OrNone() ?? new();
        set => World.State<Shared>().m_instance = value;
    }

    public bool Connecting() => update is { ActiveInScene: true };

    protected override void OnEnabled() => update = Node.GetDown<UISpriteRotate>()?.Node ?? update;
}
