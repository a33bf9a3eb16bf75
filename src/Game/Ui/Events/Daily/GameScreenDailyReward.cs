namespace Quarnel;

/// <summary>The gifts for coming back, as a screen of their own.</summary>
public sealed class GameScreenDailyReward : DailyRewardView, IGameScreen
{
    public string Context { get; set; } = "";

    public object? PassbyObject
    {
        set
        {
            Init();
            m_infoProvider = value as IDailyRewardInfoProvider;
            if (m_infoProvider is not null) SetContent();
        }
    }

    public void OnVisibleWithoutTransition() => StampSoon();

    protected override void HandleOnReturn() => m_infoProvider?.TurnBack();
}
