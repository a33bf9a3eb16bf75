/*
 * Fills the screen for each of its three kinds and runs the wait between two calls for help.
 * SetContent picks one of the three content methods, which shows its own nodes, then the offer,
 * the cost and the title. For the visitor, StartHelpTime sets m_requestGameTimer, UpdateHelpTime
 * watches it each frame, and RefreshButtons paints the buttons by it.
 */
namespace Quarnel;

/// <summary>What each kind shows beside the common part.</summary>
public sealed partial class GameScreenBattleDailyChallengeSetup
{
    public Button? btnRequestHelp;
    public Picture? iconCost;
    public Label? labelCost;

    public Button? btnMiniBossBattle, btnClear;
    public TabManager? minBossTabMgr;
    public Node? clearObj;
    public Label? labelCostMiniBoss;
    public Picture? iconCostMiniBoss;

    public Button? specialChallengeShop, btnSpecialChanllengeBattle, rankingEntrance;
    public Label? labelCostSpecialChallenge;
    public Picture? iconCostSpecialChallenge;

    void SetDailyChallengeContent(IBattleDailyChallengeSetupProvider visitor)
    {
        ShowView(dailyChallengeRoot);
        ShowOffer("DAILYCHALLENGE/DESC", visitor.GetGuarteedRewards(), visitor.GetActiveTime());
        ShowCost(labelCost, iconCost, visitor.CostType, visitor.CostNum);
        btnRequestHelp.Show(visitor.IsOwnChallenge());
        title.Write(UIUtility.GetLocal("DAILYCHALLENGE/TITLE"));
        // Must run before SetContent ends with RefreshButtons, which reads the timer.
        StartHelpTime();
    }

    void SetMiniBossContent(IBattleMiniBossSetupInfoProvider stray)
    {
        ShowView(miniBossRoot);
        ShowOffer("DAILYCHALLENGE/DESC", stray.GetGuarteedRewards(), stray.GetActiveTime());
        ShowCost(labelCostMiniBoss, iconCostMiniBoss, stray.CostType, stray.CostNum);
        title.Write(UIUtility.GetLocal("MINIBOSS/TITLE"));
        btnMiniBossBattle.Show(!stray.IsBossDefeated());
        clearObj.Show(stray.IsBossDefeated());
    }

    void SetSpecialChallengeContent(IBattleSpecialChallengeSetupProvider stair)
    {
        ShowView(specialChallengeRoot);
        ShowOffer("SPECIAL_CHALLENGE_DESC", stair.GetGuarteedRewards(), SpecialChallengeMgr.RemainTime);
        // Has to follow ShowOffer, which has just written the remaining time to the same label;
        // without a challenge of the player's own the hint replaces it.
        if (SpecialChallengeMgr.GetMySpecialChallenge() is null) activeTime.Write(UIUtility.GetLocal(stair.HintLocalKey));
        ShowCost(labelCostSpecialChallenge, iconCostSpecialChallenge, GameThing.GameFoodCurrency, stair.food);
        title.Write(UIUtility.GetLocal("SPECIALCHALLENGE/TITLE"));
        // The name counts from 1: after 4 normal fights it carries 5.
        if (SpecialChallengeMgr.challenge is { } challenge && stair.GetCampaignInfo() is { } info)
            labelCampainName.Write(UIUtility.Format(UIUtility.GetLocal("SPECIAL_CHALLENGE_CAMPAIGN_NAME_FORMAT"),
                UIUtility.GetLocal(info.campaignName), challenge.normalFightCount + 1));
    }

    void RequestHelp()
    {
        if (m_infoProviderDailyChallenge is not { } visitor) return;
        // Set before the request, so that the callback is in place when help has been asked for;
        // it reads the new wait and repaints the buttons.
        visitor.SetHelpCallback(() =>
        {
            StartHelpTime();
            RefreshButtons();
        });
        visitor.RequestHelp();
    }

    void StartHelpTime()
    {
        var seconds = m_infoProviderDailyChallenge?.GetButtonDisableTime() ?? 0;
        // 0 or less leaves no timer, and RefreshButtons takes that as not waiting.
        m_requestGameTimer = seconds > 0 ? new(seconds) : null;
    }

    void UpdateHelpTime()
    {
        if (m_requestGameTimer?.Update() != true || QUtility.InRealtimeUpdateProgress || m_requestGameTimer.Remaining > 0) return;
        // Cleared before RefreshButtons, so that the buttons get their colours back.
        m_requestGameTimer = null;
        Settings.Delete(DailyChallengeProvider.KEY_RQUESTHELP_TIME + PlayerMgr.GetLocalPlayer()?.m_userId);
        RefreshButtons();
    }
}
