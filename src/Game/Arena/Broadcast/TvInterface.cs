namespace Quarnel;

/// <summary>A screen on which a broadcast is watched.</summary>
public interface TvInterface
{
    void TVI_Stop();

    /// <param name="timeToNextMatch">Seconds; 0 if nobody knows.</param>
    void TVI_NoMatchAvailable(float timeToNextMatch);
    void TVI_SetMatchInfo(TVUIData data);

    /// <param name="timeToMatch">Seconds to count down; 0 for no countdown.</param>
    void TVI_ShowIntro(float timeToMatch);
    void TVI_ShowResults(float timeRemaining);
    void TVI_CombatLoading();
    void TVI_CombatLoaded();
    void TVI_CombatStart();

    /// <summary>A late viewer is led to where the others are.</summary>
    void TVI_CombatSyncing(bool syncing);
    void TVI_HandleHeartStreamerRsp(string toUser, int hearts);
    void TVI_HandleHeartStreamerChatMessage(int requestCount);
    void TVI_TVChannelChanged(TVChannelRes channel);

    /// <summary>Something covers the field, so that it may be exchanged.</summary>
    bool TVI_IsReadyForLoading();
}
