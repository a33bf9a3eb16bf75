namespace Quarnel;

/// <summary>How long a lesson waits for what should be there any moment. Whatever is on its way may take as long as it needs.</summary>
struct Patience
{
    /// <summary>In seconds. To a lesson's fight nothing comes.</summary>
    const float LONGEST = 4, LONGEST_IN_FIGHT = 0.5f;

    float m_waited;

    public void Renew() => m_waited = 0;

    /// <summary>One more frame without it. Answers whether it can still come.</summary>
    public bool Wait()
    {
        var isOnItsWay = !GameUI.IsIdle || GameUI.IsAnyDialogOpened || GameUI.CurrentScreen == "Loading" || QNetworkClient.Instance is { IsBusy: true };
        if (!isOnItsWay) m_waited += Clock.RealDelta;
        return m_waited < (BattleMgrTutorial.IsFought ? LONGEST_IN_FIGHT : LONGEST);
    }
}
