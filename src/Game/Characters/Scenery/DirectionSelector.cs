namespace Quarnel;

public sealed class DirectionIndicator : Component
{
    public int direction;
}

/// <summary>Shows the directions that are left: the indicators among its children, but for that of the chosen one.</summary>
public sealed class DirectionSelector : Component
{
    int m_currentDirection = -1;

    public int CurrentDirection
    {
        get => m_currentDirection;
        set
        {
            if (value == m_currentDirection) return;
            foreach (var child in Node.Children)
                if (child.Get<DirectionIndicator>() is { } indicator) child.Active = indicator.direction != value;
            m_currentDirection = value;
        }
    }
}
