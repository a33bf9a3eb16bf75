namespace Quarnel;

/// <summary>The gifts for coming back, as a screen of their own.</summary>
public sealed class GameScreenDailyReward : DailyRewardView, IGameScreen<IDailyRewardInfoProvider>
{
    public string Context { get; set; } = "";

    public void OnOpen(IDailyRewardInfoProvider provider)
    {
        Init();
        m_infoProvider = provider;
        SetContent();
    }

    public void OnVisibleWithoutTransition() => StampSoon();

    protected override void HandleOnReturn() => m_infoProvider?.TurnBack();
}
