/*
 * Steers the course of lessons: sets and awaits named switches, awaits finished lessons or game
 * events, starts and aborts side lessons, and leads a returning player through a building. The
 * switches lie in a dictionary in the World's shared state, which TActionWaitSwitch polls through
 * TutorialWait. TActionWaitEventTrigger is instead ended by OnEventTrigger. The control steps
 * complete within Execute, while TActionStartWithBuilding stays until the map opens or its
 * patience runs out.
 */
namespace Quarnel;

/// <summary>Named switches by which lessons speak to the rest of the game and to each other.</summary>
public sealed class TActionSwitchCtrl(string tag, bool enable) : TutorialAction
{
    sealed class Shared { public readonly Dictionary<string, bool> Ctrls = []; }

    static Dictionary<string, bool> s_ctrls => World.State<Shared>().Ctrls;

    /// <summary>
    /// A switch that was never set reads as off, so a wait for "Off" on it passes at the first
    /// update.
    /// </summary>
    public static bool Get(string tag) => s_ctrls.GetValueOrDefault(tag);

    public static void Set(string tag, bool on) => s_ctrls[tag] = on;

    public override void Execute()
    {
        Set(tag, enable);
        ActionComplete();
    }
}

public sealed class TActionWaitSwitch : TutorialWait
{
    string swicth = "";
    bool state;

    protected override bool HasCome => TActionSwitchCtrl.Get(swicth) == state;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        swicth = sheet.GetString(tabName, "Switch", row, "");
        // Looks for "on" anywhere in the word, in upper or lower case: "ON" gives true, "Off"
        // gives false.
        state = sheet.GetString(tabName, "State", row, "On").Contains("on", StringComparison.OrdinalIgnoreCase);
    }
}

/// <summary>Until another lesson is done.</summary>
public sealed class TActionWaitFlag : TutorialWait
{
    string m_flag = "";

    /// <summary>
    /// A lesson that is already done ends the step within Execute instead of a frame later.
    /// </summary>
    protected override bool IsEmpty => m_flag == "" || HasCome;
    protected override bool HasCome => TutorialMgr.Instance.IsLessonCompleted(m_flag);

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) => m_flag = sheet.GetString(tabName, "Flag", row, "");
}

public sealed class TActionWaitEventTrigger : TutorialWait
{
    TutorialEventTrigger m_trigger;

    protected override bool IsEmpty => m_trigger == TutorialEventTrigger.None;

    /// <summary>It is told.</summary>
    protected override bool HasCome => false;

    /// <summary>
    /// A wait for a cast is also given up when the chosen hero has fallen, since nobody is left to
    /// do it.
    /// </summary>
    protected override bool CanCome => base.CanCome && (m_trigger != TutorialEventTrigger.HeroAbilityCast || TActionWaitHeroEnergy.IsChosenStanding);

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_trigger = sheet.GetEnum(tabName, "EventTrigger", row, TutorialEventTrigger.None);
        if (m_trigger == TutorialEventTrigger.None) Log.Warn("Tutorial Action:  Wait For Event Trigger was set to None");
    }

    public override void OnEventTrigger(TutorialEventTrigger trigger)
    {
        // End ignores an event that arrives after the step is over or aborted.
        if (trigger == m_trigger) End();
    }
}

/// <summary>Begins or ends a lesson that runs beside this one.</summary>
public sealed class TActionThreadCtrl : TutorialAction
{
    bool m_on;
    string m_id = "";

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_id = sheet.GetString(tabName, "Lesson Id", row, "");
        m_on = SaysYes(sheet, tabName, "On", row);
    }

    public override void Execute()
    {
        // The other lesson is only started or stopped here; a step that needs its end can use
        // TActionWaitFlag.
        if (m_on) TutorialMgr.Instance.OpenThread(m_id);
        else TutorialMgr.Instance.AbortThread(m_id);
        ActionComplete();
    }
}

/// <summary>Tells everybody outside that the player has learnt the game.</summary>
public sealed class TActionTutorialComplete : TutorialAction
{
    public override void Execute()
    {
        GameCore.Instance?.AppServices.TutorialCompleted();
        Guard.Call(QBi.TutorialComplete);
        ActionComplete();
    }
}

/// <summary>Goes on where the player has left: through a building, behind a dark screen, until the region's map is open.</summary>
public sealed class TActionStartWithBuilding : TutorialAction
{
    const float WAIT = 0.1f;

    Patience m_patience;
    BuildingType buildingType;
    /// <summary>
    /// Time until the next try at the door. It stays 0 until ManorUIOpened comes, and until then
    /// UpdateAction does nothing.
    /// </summary>
    float m_delayTime;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row) =>
        buildingType = sheet.GetEnum(tabName, "Building Type", row, BuildingType.BUILDING_NONE);

    /// <summary>
    /// The mask comes off in Abort, which End calls too, so finishing and aborting both uncover the
    /// screen.
    /// </summary>
    public override void Execute() => GameUI.SetBlackMask(true);

    public override void OnEventTrigger(TutorialEventTrigger trigger)
    {
        if (Complete) return;
        if (trigger == TutorialEventTrigger.ManorUIOpened) m_delayTime = WAIT;
        else if (trigger == TutorialEventTrigger.RegionMapOpened) End();
    }

    /// <summary>A dialog may have come first, which keeps the door shut until it has gone.</summary>
    public override void UpdateAction()
    {
        if (Complete || m_delayTime <= 0) return;
        // Patience is spent only once the manor has opened, because the check above returns before
        // that.
        if (!m_patience.Wait())
        {
            End();
            return;
        }
        m_delayTime -= Clock.Delta;
        if (m_delayTime > 0) return;
        // Wound up again before the try, so that the door is tried every 0.1 seconds until
        // RegionMapOpened ends the step.
        m_delayTime = WAIT;
        if (GameUI.CurrentScreen == GameUI.MANOR && GameUI.IsIdle && !GameUI.IsAnyDialogOpened)
            BuildingBehavior.Instance.OpenBuildingScreen(buildingType, "TActionStartWithBuilding", buildingEnter: true, force: false, 0);
    }

    public override void Abort() => GameUI.SetBlackMask(false);

    void End()
    {
        // The mask is taken off first, so the next step doesn't begin behind a dark screen.
        Abort();
        ActionComplete();
    }
}
