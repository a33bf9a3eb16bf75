/*
 * Keeps a prototype of each tutorial action under its name and hands out copies of it. LoadActions
 * empties the table, enters the actions that need no sheet, then goes through ActionSheets and
 * turns each named row into a further action. BuildLessonList runs this before it reads the
 * lessons. CreateAction never gives out the prototype itself, so what a running lesson does to its
 * action leaves the table as it was.
 */
namespace Quarnel;

public sealed partial class TutorialMgr
{
    /// <summary>
    /// One set of names for all kinds: two sheets cannot both define the same name.
    /// </summary>
    readonly Dictionary<string, TutorialAction> m_actions = [];

    public bool IsActionExist(string name) => m_actions.ContainsKey(name);

    /// <summary>A fresh copy of the action that the sheets call so.</summary>
    public TutorialAction? CreateAction(string name)
    {
        if (m_actions.TryGetValue(name, out var action)) return action.MakeCopy();
        Log.Error($"Tutorial Action is missing: {name}");
        // An unknown name is logged and gives null, which the caller has to handle.
        return null;
    }

    public void LoadActions()
    {
        // Without this a second load would report each sheet row as a duplicate and keep the old
        // action.
        m_actions.Clear();
        // Goes before the sheets, so a built-in name wins: a row called "HideUI" is refused and
        // logged. In the other order the assignments would silently replace the row.
        LoadDefaultActions();
        foreach (var (sheet, tab, prototype) in ActionSheets()) LoadActions(sheet, tab, prototype);
    }

    /// <summary>Every row becomes an action of that kind. The first of a name wins.</summary>
    public void LoadActions(string sheetName, string tabName, TutorialAction actionPrototype)
    {
        var sheet = new Spreadsheet(sheetName);
        // A sheet without the tab adds no actions and is not reported.
        if (!sheet.Categories.Contains(tabName)) return;
        foreach (var row in sheet.RowsIn(tabName))
        {
            var name = sheet.GetString(tabName, "Name", row, "");
            // Rows without a name are passed over, as nothing could ask for them.
            if (name == "") continue;
            // The copy is made before the row is read. Loading into the prototype would carry the
            // values of one row over to the next and make all names share one object.
            var action = actionPrototype.MakeCopy();
            action.LoadFrom(sheet, tabName, row);
            if (!m_actions.TryAdd(name, action)) Log.Error($"LoadActions() actionName = {name}");
        }
    }

    public void LoadDefaultActions()
    {
        // Assigned by index, so unlike the sheet rows a repeated name here replaces the earlier
        // one without a word.
        m_actions["LoadManor"] = new TActionLoadManor();
        // One class serves several names, and the argument selects what the action does. A new
        // name for existing behaviour needs just a line here.
        m_actions["CombatPause"] = new TActionCombatCtrl(TA_CombatCtrlType.Pause);
        m_actions["CombatUnpause"] = new TActionCombatCtrl(TA_CombatCtrlType.Unpause);
        m_actions["ClearCombat"] = new TActionCombatCtrl(TA_CombatCtrlType.Clear);
        m_actions["ResetCityCamera"] = new TActionCityCtrl(TA_CityCtrlType.ResetCamera);
        m_actions["CityFocusHeroToView"] = new TActionCityCtrl(TA_CityCtrlType.FocusToHeroList);
        // Ending a lesson does not undo this: TutorialLesson.Finish clears its after-effects
        // without aborting them. A lesson that forbids taps has to enable them again in a later
        // step, and the same goes for gestures.
        m_actions["ForbidTap"] = new TActionUtility(TA_UtilityType.ForbidTap);
        m_actions["EnableTap"] = new TActionUtility(TA_UtilityType.EnableTap);
        m_actions["ForbidGesture"] = new TActionUtility(TA_UtilityType.ForbidGesture);
        m_actions["EnableGesture"] = new TActionUtility(TA_UtilityType.EnableGesture);
        m_actions["SkipCombatDeploy"] = new TActionCombatCtrl(TA_CombatCtrlType.SkipDeploy);
        m_actions["ClearCitySelection"] = new TActionCityCtrl(TA_CityCtrlType.ClearCitySelection);
        m_actions["RequireUnlockAccessHero"] = new TActionUnlockAccessHero();
        m_actions["HideUI"] = new TActionSetUIVisable(false);
        m_actions["ShowUI"] = new TActionSetUIVisable(true);
        m_actions["WaitCityContext"] = new TActionWaitCityContext();
        m_actions["WaitPvpContext"] = new TActionWaitPvpContext();
        // Both names set the one switch "PveShopDisable", whose sense is negative: true turns the
        // shop off, false turns it on.
        m_actions["DisablePveShop"] = new TActionSwitchCtrl("PveShopDisable", true);
        m_actions["EnablePveShop"] = new TActionSwitchCtrl("PveShopDisable", false);
        m_actions["WaitPlayerSetName"] = new TActionWaitPlayerNameSet();
        m_actions["LinkCityToWorldMap"] = new TActionCityCtrl(TA_CityCtrlType.LinkCityToWorldMap);
        m_actions["CityChestBeginInSilver"] = new TActionCityCtrl(TA_CityCtrlType.FocusChestToSliver);
        m_actions["CityChestBeginInGold"] = new TActionCityCtrl(TA_CityCtrlType.FocusChestToGold);
        m_actions["ContextToCity"] = new TActionCityCtrl(TA_CityCtrlType.ContextToCity);
        m_actions["UserNotificationCheck"] = new TActionUserNotifications();
        m_actions["TutorialComplete"] = new TActionTutorialComplete();
    }

    /// <summary>
    /// Sheet, tab and prototype belong together. The names must match the data letter for letter,
    /// "TutorialWaitSwicth" included, and the tab often differs from the sheet, as
    /// "WaitHeroEnergyPercent" does. The order matters where two sheets use the same action name,
    /// because the earlier one keeps it. Each call makes new prototypes.
    /// </summary>
    static IEnumerable<(string Sheet, string Tab, TutorialAction Prototype)> ActionSheets() =>
    [
        ("TutorialActionLoadBattle", "LoadBattle", new TActionLoadBattle()),
        ("TutorialActionCutScene", "CutScene", new TActionCutScene()),
        ("TutorialActionCinematics", "Cinematics", new TActionCinematic()),
        ("TutorialActionText", "Text", new TActionText()),
        ("TutorialRequireButton", "RequireButton", new TActionRequireButton()),
        ("TutorialRequireBuildingTap", "RequireBuildingTap", new TActionRequiredBuildingTap()),
        ("TutorialSlideShow", "SlideShow", new TActionSlideShow()),
        ("TutorialAlignCamera", "AlignCamera", new TActionAlignCamera()),
        ("TutorialSounds", "Sounds", new TActionPlaySound()),
        ("TutorialDelay", "Delay", new TActionDelay()),
        ("TutorialWaitEventTrigger", "WaitEventTrigger", new TActionWaitEventTrigger()),
        ("TutorialRemindUI", "RemindUI", new TActionRemindUI()),
        ("TutorialSetButtonEnable", "SetButtonEnable", new TActionSetButtonEnable()),
        ("TutorialWaitHeroAbility", "WaitAnyHeroAbilityReady", new TActionWaitForHeroAbility()),
        ("TutorialWaitPveComplete", "WaitPveComplete", new TActionWaitPveComplete()),
        ("TutorialDeployDragTo", "DeployDragTo", new TActionDeployDrag()),
        ("TutorialSpellDrag", "SpellDrag", new TActionSpellDrag()),
        ("TutorialWaitEnterPveCombat", "WaitEnterPveCombat", new TActionWaitPveCombat()),
        ("TutorialClearClientTeam", "ClearClientBattleTeam", new TActionClearClientTeam()),
        ("TutorialWaitCombatEnergy", "WaitCombatEnergy", new TActionWaitCombatEnergy()),
        ("TutorialSetDeploySetting", "SetDeploySetting", new TActionSetDeploySetting()),
        ("TutorialWaitHeroEnergy", "WaitHeroEnergyPercent", new TActionWaitHeroEnergy()),
        ("TutorialWaitHeroAbilityReady", "WaitHeroAbilityReady", new TActionWaitHeroAbilityReady()),
        ("TutorialSetBattleTeam", "SetBattleTeam", new TActionSetBattleTeam()),
        ("TutorialFadeScreen", "FadeScreen", new TActionFadeInColor()),
        ("TutorialHeroListFocus", "HeroListFocus", new TActionHeroListFocus()),
        ("TutorialPropExecute", "PropExecute", new TActionPropExecute()),
        ("TutorialUiVisable", "UIVisable", new TActionUiVisable()),
        ("TutorialWaitCombatAbilityEnd", "WaitCombatAbilityEnd", new TActionWaitCombatAbilityEnd()),
        ("TutorialThread", "Thread", new TActionThreadCtrl()),
        ("TutorialWaitButtonFire", "WaitButtonFire", new TActionWaitButtonFire()),
        ("TutorialWaitFlag", "WaitTutorialFlag", new TActionWaitFlag()),
        ("TutorialRateGame", "RateGame", new TActionRateGame()),
        ("TutorialWaitSwicth", "WaitSwitch", new TActionWaitSwitch()),
        ("TutorialWaitPveEditTeam", "WaitPveEditTeam", new TActionWaitPveEditTeam()),
        ("TutorialActionHeroSummon", "HeroSummon", new TActionHeroSummon()),
        ("TutorialStartWithBuilding", "StartWithBuilding", new TActionStartWithBuilding()),
    ];
}
