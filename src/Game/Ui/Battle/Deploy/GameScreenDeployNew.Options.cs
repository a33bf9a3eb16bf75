/*
 * Lets the player switch automatic battle and double speed on the deploy screen. Each click
 * changes the mode in CombatMgr, copies it to the saved mode and repaints the button. The buttons
 * are painted from the saved modes, so the copy must come before the repaint.
 */
namespace Quarnel;

/// <summary>Automatic battle and double speed, chosen before the fight.</summary>
public partial class GameScreenDeployNew
{
    public Button? timeScaleControl, buttonAutoBattle;

    /// <summary>The speed's two faces.</summary>
    public Label? baseTimeScale, secondTimeScale;
    public Widget? autoIcon, autoLabel;
    public Vector4 autoWorkColor = Vector4.One, notWorkColor = Vector4.One;

    /// <summary>
    /// Both the setting and the present battle must allow it; the same test guards the button and
    /// its repaint.
    /// </summary>
    public static bool ShowAutoInDeploy => S.showAuto && CombatMgr.Instance.CanAutoBattleMode;
    public static bool Show2XBattleInDeploy => S.show2X && CombatMgr.Instance.Can2XBattle;

    /// <summary>
    /// haveRoom can only hide the buttons: true still leaves the decision to the two properties.
    /// </summary>
    protected virtual void ShowOptions(bool haveRoom)
    {
        timeScaleControl.Show(haveRoom && Show2XBattleInDeploy);
        buttonAutoBattle.Show(haveRoom && ShowAutoInDeploy);
    }

    void HandleOnButtonAutoBattleClick()
    {
        if (m_deployInfoProvoider is null) return;
        var combat = CombatMgr.Instance;
        combat.SwitchAuto();
        // Saves what SwitchAuto arrived at, so it must follow the switch.
        combat.SavedAutoBattleMode = combat.AutoBattleMode;
        UpdateAutoBtn();
    }

    void UpdateAutoBtn()
    {
        if (!ShowAutoInDeploy) return;
        var tint = CombatMgr.Instance.SavedAutoBattleMode ? autoWorkColor : notWorkColor;
        autoIcon?.Color = tint;
        autoLabel?.Color = tint;
    }

    void HandleOnTimeScaleBtnClick()
    {
        var combat = CombatMgr.Instance;
        combat.Use2XBattleMode = !combat.Use2XBattleMode;
        combat.Saved2XBattleMode = combat.Use2XBattleMode;
        // The first click clears the notice and saves the settings; later clicks skip this.
        if (GameCore.Instance.OrNone()?.UserMgr is { FirstTimeScaleNotice: true } user)
        {
            user.FirstTimeScaleNotice = false;
            user.SaveUserSettings();
        }
        Update2XBtn();
    }

    void Update2XBtn()
    {
        if (!Show2XBattleInDeploy) return;
        baseTimeScale.Show(!CombatMgr.Instance.Saved2XBattleMode);
        secondTimeScale.Show(CombatMgr.Instance.Saved2XBattleMode);
    }
}
