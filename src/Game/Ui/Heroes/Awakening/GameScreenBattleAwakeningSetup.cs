/*
 * Prepares a try of an awakening trial and closes itself when the trial lapses. InitInfoProvider
 * keeps the provider in its trial form, and SetContent reads it to fill the widgets and start the
 * timer. OnFrame then counts down and calls the provider's Back at zero.
 */
namespace Quarnel;

/// <summary>Before each try of a trial: its boss, his wounds so far, and the time that is left.</summary>
public sealed class GameScreenBattleAwakeningSetup : GameScreenCombatSetupBase
{
    public Label? labelResetTime, costFree, costFood;
    public Button? btnPrompt;
    public Slider? battleProgress;
    public Node? objCost, scrollIcon;

    IBattleAwakeningTrialSetupProvider? m_infoProvider;
    /// <summary>
    /// Null means that no countdown runs, either because SetContent has not started one or because
    /// it has ended.
    /// </summary>
    GameTimer? m_resetTimer;

    protected override void OnFrame()
    {
        // The label is rewritten only in frames where Update returns true.
        if (m_resetTimer is null || !m_resetTimer.Update()) return;
        labelResetTime.Write(QUtility.GetFriendlyTimeString(m_resetTimer.Remaining));
        if (m_resetTimer.Remaining > 0) return;
        // Dropped before leaving, so that later frames cannot call Back a second time.
        m_resetTimer = null;
        DoBlur(false);
        m_infoProvider?.Back();
    }

    protected override void InitButtons()
    {
        base.InitButtons();
        btnPrompt?.OnClick.Add(OpenRules);
    }

    protected override void InitInfoProvider(IBattleBaseSetupInfoProvider provider)
    {
        base.InitInfoProvider(provider);
        // A provider of another kind becomes null, and SetContent then stops after the base
        // class's part.
        m_infoProvider = provider as IBattleAwakeningTrialSetupProvider;
    }

    protected override void SetContent()
    {
        base.SetContent();
        if (m_infoProvider is not { } provider || provider.GetCampaignInfo() is not { } info) return;
        if (MgrResAwakening.GetAwakeningRes(provider.awakeningTrial?.awakeningId) is { } row)
        {
            UIUtility.SetImage(scrollIcon, MgrResAwakeningInfo.GetAwakeningScrollIcon(row.awakeningType), "missing_texture");
            // The campaign description is a format text that takes the hero's name, so it is
            // written only when the hero is known.
            if (HeroMgr.GetDef(row.heroId) is { } hero)
                labelDescription.Write(UIUtility.Format(UIUtility.GetLocal(info.campaignDescription), UIUtility.GetLocal(hero.DisplayName)));
        }
        m_resetTimer = new(provider.GetResetTime());
        labelResetTime.Write(QUtility.GetFriendlyTimeString(m_resetTimer.Remaining));
        battleProgress?.Value = provider.GetProgressValue();
        costFood.Write(provider.food.ToString());
        // A negative price hides the cost and the free label, 0 shows both, and a price such as 5
        // shows the cost alone.
        objCost.Show(provider.food >= 0);
        costFree.Show(provider.food == 0);
        InitButtons();
    }

    static void OpenRules() => GameUI.OpenDialog("Rule",
        new UIRuleInfo { title = "AWAKENING/INTRODUCT_TITLE", content = "AWAKENING/INTRODUCT_CONTENT" }, "screen_awakening_trial_btn_rule");
}
