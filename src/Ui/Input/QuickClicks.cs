namespace Quarnel.Ui;

/// <summary>Tells the clicks that the player means from those that a quick hand adds to them.</summary>
sealed class QuickClicks
{
    /// <summary>Real seconds until something new has been seen.</summary>
    const double TIME_TO_SEE = 0.9;

    Vector2 m_place;            // of the first one
    Node? m_found;              // what lay there at the last one
    double m_seenAt;

    /// <summary>Takes the next one, and answers whether it counts.</summary>
    public bool Take(Touch touch)
    {
        if (touch.Clicks < 2)
        {
            m_place = touch.Place;
            m_found = touch.Pressed;
            m_seenAt = 0;
            return true;
        }
        var now = World.Current.Time.RealNow;
        var found = UiInput.Top(m_place);
        if (found != m_found) m_seenAt = now + TIME_TO_SEE;
        m_found = found;
        var isMeant = now >= m_seenAt || touch.Clicks > 2 && touch.Pressed?.Get<Button>() is { LeadsBack: true };
        return isMeant && (touch.Pressed != found || !TakesOne(found));
    }

    /// <summary>The same thing lies there, but it shows something else.</summary>
    public void Renew(Node node)
    {
        if (m_found == node || m_found.OrNone()?.IsBelow(node) == true) m_seenAt = World.Current.Time.RealNow + TIME_TO_SEE;
    }

    static bool TakesOne(Node? node)
    {
        foreach (var component in node?.Components ?? []) if (component is TouchTarget { Quick: false }) return true;
        return false;
    }
}
