namespace Quarnel;

public sealed partial class Player
{
    bool m_isPurseOld;

    /// <summary>Whether purse or bag have changed since the last time.</summary>
    public bool TakePurseNews()
    {
        var isOld = m_isPurseOld;
        m_isPurseOld = false;
        return isOld;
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
