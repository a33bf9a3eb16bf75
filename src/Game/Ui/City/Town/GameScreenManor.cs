/*
 * Binds the home screen to a city provider for as long as it is open. OnOpen takes the provider,
 * subscribes to it and fills the menu and the resource panel; OnDisabled unsubscribes and lets it
 * go. While m_infoProvider is null, the methods that need it do nothing.
 */
namespace Quarnel;

/// <summary>Lies over the city while the player is at home.</summary>
public sealed class GameScreenManor : Component, IGameScreen<ICityInfoProvider>, IGameResourceUpdate
{
    const float TUTORIAL_DELAY = 1;

    public UIGameResourcePanel? resPanel;
    public UICityContextMenu? contextMenu;

    ICityInfoProvider? m_infoProvider;

    public string Context { get; set; } = "";

    public void OnOpen(ICityInfoProvider provider)
    {
        // Lets go of an earlier provider first, so that opening twice without being disabled in
        // between does not leave a handler behind on it.
        UnregisterEvents();
        m_infoProvider = provider;
        provider.ResetSelection();
        provider.onBuildingSelectionChanged += HandleOnBuildingSelectionChanged;
        SetContent();
        TutorialMgr.Instance.SetEventCondition(TutorialEventCondition.In_Manor);
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.ManorUIOpened);
    }

    public void HandleResourceUpdate() => SetResource(false);

    public void SetContent()
    {
        if (m_infoProvider is null) return;
        if (contextMenu is { } menu) menu.InfoProvider = m_infoProvider;
        SetResource(true);
    }

    public void SetResource(bool isInit) => resPanel?.SetResource(isInit);

    protected override void OnEnabled()
    {
        GameUI.Common.OrNone()?.EnableQuestionnaire(true);
        GameUI.Common.OrNone()?.SetTopRightMenu(true);       // the board takes it away
        // If the screen is enabled before OnOpen, there is no provider yet and this is skipped.
        m_infoProvider?.ForceUpdateHUD();
        Call(nameof(CheckTutorialCampaign), TUTORIAL_DELAY);
    }

    protected override void OnDisabled()
    {
        // Returning here keeps the provider and the subscription, so a screen disabled while the
        // interface is hidden still has them when it is enabled again.
        if (GameCore.IsQuiting || !GameUI.IsVisible) return;
        GameUI.Common.OrNone()?.EnableQuestionnaire(false);
        if (m_infoProvider is { } provider)
        {
            // Must come before the field is cleared, because UnregisterEvents reads the provider
            // from it.
            UnregisterEvents();
            provider.ToggleBuildingGuides(false, false);
            m_infoProvider = null;
        }
    }

    void UnregisterEvents()
    {
        if (m_infoProvider is { } provider) provider.onBuildingSelectionChanged -= HandleOnBuildingSelectionChanged;
    }

    void HandleOnBuildingSelectionChanged(BuildingType building, bool selected, string context) { }

    void CheckTutorialCampaign()
    {
        Log.Info("CheckTutorialCampaign!");
        // The campaign tutorial shows only between two lessons: the first must be completed and
        // the second not yet.
        if (TutorialMgr.Instance.IsLessonCompleted("UpgradeAbilityC") && !TutorialMgr.Instance.IsLessonCompleted("CombatLessons2B")) QuestMgr.Instance.ShowCampaignTutorial();
    }
}
