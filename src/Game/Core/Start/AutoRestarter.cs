namespace Quarnel;

/// <summary>Starts the game anew for a player who was away for long: too much has changed meanwhile.</summary>
public sealed class AutoRestarter : Component
{
    DateTimeOffset m_pauseTime = Clock.Date;
    double m_intervalTime = 900;

    public static void Init(Node obj)
    {
        obj.GetOrAdd<AutoRestarter>();
    }

    protected override void OnCreated() => m_intervalTime = GameCore.Configuration.GetInt("AutoRestartTime", 900);

    protected override void OnAppPaused(bool paused)
    {
        if (paused) m_pauseTime = Clock.Date;
        else if ((Clock.Date - m_pauseTime).TotalSeconds > m_intervalTime) GameCore.Restart();
    }
}
