namespace Quarnel;

/// <summary>What the view models of runes and tactics share: they follow the player for as long as a screen follows them.</summary>
/// <param name="above">Knows which unit is looked at; null where there is none, as in the inventory.</param>
/// <param name="all">Stands for all pieces at once.</param>
public abstract class GearSnapshot(PlayerSnapshot? above, int all)
{
    protected readonly PlayerSnapshot? upperSnapshot = above;
    Action<int>? m_listeners;

    /// <summary>With the piece that has changed.</summary>
    protected event Action<int>? Changed
    {
        add
        {
            // A view model that is made for one sale can just be dropped.
            if (m_listeners is null && value is not null) Follow();
            m_listeners += value;
        }
        remove
        {
            m_listeners -= value;
            if (m_listeners is null) Leave();
        }
    }

    protected virtual void Follow() => PlayerMessage.PlayerDataChanged += HandleReloaded;

    protected virtual void Leave() => PlayerMessage.PlayerDataChanged -= HandleReloaded;

    protected void NotifyUpdate(int id) => m_listeners?.Invoke(id);

    /// <summary>What the server refuses is undone by loading everything anew.</summary>
    void HandleReloaded(Player player) => NotifyUpdate(all);
}
