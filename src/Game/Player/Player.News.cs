namespace Quarnel;

/// <summary>Whoever changes the player tells nobody: the setters note it, and once a frame the screens hear of it.</summary>
public sealed partial class Player
{
    bool m_isPurseOld;

    /// <summary>At a frame's end, when all that belongs together has been booked.</summary>
    public void TellScreens()
    {
        if (!m_isPurseOld) return;
        m_isPurseOld = false;
        GameUI.HandleResourceUpdate();
    }

    void TellChanged()
    {
        m_isPurseOld = true;
        OnPlayerDataChanged?.Invoke(this);
    }

    void Change<T>(ref T field, T value)
    {
        field = value;
        TellChanged();
    }
}
