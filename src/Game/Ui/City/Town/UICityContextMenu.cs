/*
 * Turns the words of the menu's buttons into changes of context. OnMenuButtonClick holds "battle"
 * and "siege" back for a moment, and the delayed methods then pass the same word to
 * HandleMenuButtonClick, which does the switching. The provider set from outside supplies the
 * number of battles and toggles the building guides; without one the number is 0 and the guides
 * stay as they are.
 */
namespace Quarnel;

/// <summary>The city's menu: the way to battle, and the names of the buildings.</summary>
public sealed class UICityContextMenu : Component
{
    const string GUIDE_BUTTON = "CityGuide", BATTLE_BUTTON = "ManorEnterCampaign";

    public UICityContextMenuButtonBattle? buttonBattle;
    public Button? buttonGuideBuildings;
    public Node? resourceRoot;

    ICityInfoProvider? m_infoProvider;

    public ICityInfoProvider? InfoProvider { set => m_infoProvider = value; }

    public void GuideBuildings()
    {
        // The button manager is told first and can refuse by answering false.
        if (ButtonMgr.Instance.NotifyButtonActivate(GUIDE_BUTTON)) m_infoProvider?.ToggleBuildingGuides(change: true, show: false);
    }

    public void EnableButtonBattle()
    {
        if (buttonBattle is not { } button) return;
        // A count of 0 hides the badge, but the button itself shows either way.
        button.SetBattleNum(m_infoProvider?.BattleNum ?? 0);
        button.Node.Active = true;
    }

    /// <summary>A button of the menu was pressed. The two that lead away let their effect play first.</summary>
    public void OnMenuButtonClick(string message)
    {
        // The method's name serves both to schedule the call and to ask whether it is pending.
        var delayed = message switch { "battle" => nameof(DelayEnterBattle), "siege" => nameof(DelayEnterSiege), _ => null };
        // Other words are handled at once. A second press while the call is pending is ignored, so
        // a double tap enters only once.
        if (delayed is null) HandleMenuButtonClick(message, "");
        else if (!IsPending(delayed)) Call(delayed, GameCore.Configuration.GetFloat("ButtonFxDelay", 0));
    }

    public void HandleMenuButtonClick(string? message, string context)
    {
        Log.Info($"CityContextMenu.HandleMenuButtonClick() message ={message}");
        // The button manager can hold back the way to battle; the way to the siege depends on the
        // version instead.
        if (message == "battle" && ButtonMgr.Instance.NotifyButtonActivate(BATTLE_BUTTON)) ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
        if (message == "siege") EnterSiege();
    }

    protected override void OnCreated()
    {
        if (buttonGuideBuildings is not { } button) return;
        button.OnClick.Add(GuideBuildings);
        // Must be the same name that GuideBuildings reports to the button manager.
        GameButton.ScriptSetup(button.Node, GUIDE_BUTTON);
    }

    protected override void OnEnabled()
    {
        if (buttonGuideBuildings is { } guide) guide.Enabled = true;
        // The resources show only on the Manor screen, and not while operations are masked.
        if (resourceRoot.OrNone() is { } resources) resources.Active = !GameUI.IsOpMasked && GameUI.CurrentScreen == "Manor";
        EnableButtonBattle();
    }

    void DelayEnterBattle() => HandleMenuButtonClick("battle", "");
    void DelayEnterSiege() => HandleMenuButtonClick("siege", "");

    static void EnterSiege()
    {
        // A negative result means the running version ranks below the configured one; the player
        // then gets the update error instead of the siege setup.
        if (QUtility.CompareVersion(GameCore.BundleVersion, GameCore.Configuration["SiegeUnlockVersion"]) < 0) QNetworkClient.DefaultError(ErrorCode.REQUIRE_UPDATE);
        else ClientContext.Instance.SwitchIn(ContextNodeType.SiegeSetup);
    }
}
