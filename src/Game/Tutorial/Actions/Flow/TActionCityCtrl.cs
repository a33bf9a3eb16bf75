namespace Quarnel;

public enum TA_CityCtrlType { ResetCamera, ClearCitySelection, FocusToHeroList, LinkCityToWorldMap, FocusChestToSliver, FocusChestToGold, ContextToCity }

public sealed class TActionCityCtrl(TA_CityCtrlType type) : TutorialAction
{
    sealed class Shared { public TActionCityCtrl? s_ctrl; }

    const int FIRST_CHAPTER = 0, FIRST_TIER = 1;

    bool m_waitsForScreen;

    static Shared S => World.State<Shared>();

    /// <summary>The player goes from the city to the world's map: a lesson that waits for it shows him the first chapter.</summary>
    public static void OnTapCityToMap()
    {
        if (S.s_ctrl is not { } waiting) return;
        CampaignMgr.SetupChapter(FIRST_CHAPTER, FIRST_TIER);
        S.s_ctrl = null;
        waiting.ActionComplete();
    }

    public override void Execute()
    {
        switch (type)
        {
            case TA_CityCtrlType.ResetCamera: GameCore.CityCamera?.ResetCamera(); break;
            case TA_CityCtrlType.ClearCitySelection:
                BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_NONE, true, "tap_building");
                ManorMgr.Instance.ResetSelection();
                break;
            case TA_CityCtrlType.FocusToHeroList when GameUI.Common?.PlayerInfoProvider is PlayerSnapshot snapshot: snapshot.TurnToList = false; break;
            case TA_CityCtrlType.LinkCityToWorldMap:
                S.s_ctrl = this;
                return;
            case TA_CityCtrlType.ContextToCity:
                m_waitsForScreen = true;
                return;
        }
        ActionComplete();
    }

    /// <summary>A lesson may begin while its screen is still coming in, and then there is no way to another.</summary>
    public override void UpdateAction()
    {
        if (!m_waitsForScreen || !GameUI.IsIdle || GameUI.IsAnyDialogOpened) return;
        m_waitsForScreen = false;
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor);
        ActionComplete();
    }

    public override void Abort() => m_waitsForScreen = false;
}
