/*
 * Handles the buttons of a running battle. BindControls wires the clicks once, when the screen is
 * created, and the handlers look up the current battle at the time of the click, so the same
 * wiring serves later battles. ButtonMgr is asked before pause, camera and automatic battle act,
 * and can refuse them. The camera button and the tint for automatic battle follow the battle frame
 * by frame, while the speed is applied when a battle is ready, when a replay is set up and when
 * the button is tapped.
 */
namespace Quarnel;

/// <summary>Pause, the camera, automatic battle and speed.</summary>
public sealed partial class GameScreenCombatNew
{
    /// <summary>
    /// Unknown equals neither wanted state, so the first update after the screen is enabled writes
    /// the button whatever the battle says.
    /// </summary>
    enum ButtonState { Unknown, Shown, Hidden }

    const float DOUBLE_SPEED = 2;

    public Button? buttonPause, buttonAutoCamera, buttonAutoBattle, timeScaleControl;
    public Widget? autoIcon, autoLabel;
    public Vector4 autoWorkColor = Vector4.One, notWorkColor = Vector4.One;
    public Grid? topRightBtnRoot;

    /// <summary>The speed's two faces.</summary>
    public Label baseTimeScale = null!, secondTimeScale = null!;
    public Node? timeScaleNoticeFx;

    ButtonState m_autoCameraButtonState;

    static UserMgr? User => GameCore.Instance.OrNone()?.UserMgr;

    public void MarketingTurnOffNonBattleElements()
    {
        buttonPause.Show(false);
        buttonAutoCamera.Show(false);
        buttonAutoBattle.Show(false);
        timeScaleControl.Show(false);
    }

    void BindControls()
    {
        buttonPause?.OnClick.Add(HandleOnButtonPauseClick);
        buttonAutoCamera?.OnClick.Add(HandleOnButtonAutoCameraClick);
        buttonAutoBattle?.OnClick.Add(HandleOnButtonAutoBattleClick);
        timeScaleControl?.OnClick.Add(HandleOnTimeScaleBtnClick);
    }

    void RepositionTopRight() => topRightBtnRoot?.Reposition();

    /// <summary>
    /// Also runs when the battle raises onCombatPause and at a replay's end, not only on a tap.
    /// </summary>
    void HandleOnButtonPauseClick()
    {
        if (m_armyInfoProvoider is not { } battle) return;
        replayBtnsRoot?.Reposition();
        if (!ButtonMgr.Instance.NotifyButtonActivate("CombatPause")) return;
        // A replay pauses in a panel of this screen; a live battle gets the dialog, which pauses
        // the game itself.
        if (battle.isReplay) PauseReplay();
        // The window may be minimised while it shows, which would queue a second one.
        else if (!GameUI.IsDialogOpened(GameDialogCombatPause.DIALOG_NAME))
            GameUI.OpenDialog(GameDialogCombatPause.DIALOG_NAME, battle, "screen_combat_btn_pause");
    }

    void HandleOnButtonAutoCameraClick()
    {
        if (m_armyInfoProvoider is { } battle && ButtonMgr.Instance.NotifyButtonActivate("CombatCamera")) battle.ResumeAutoCamera();
    }

    void UpdateAutoCameraButton(ICombatInfoProvider battle)
    {
        var wanted = battle.AutoCameraSuspended ? ButtonState.Shown : ButtonState.Hidden;
        // Stopping here when nothing has changed spares the grid a new layout in each frame.
        if (buttonAutoCamera is null || wanted == m_autoCameraButtonState) return;
        buttonAutoCamera.Show(wanted == ButtonState.Shown);
        m_autoCameraButtonState = wanted;
        RepositionTopRight();
    }

    void HandleOnButtonAutoBattleClick()
    {
        if (m_armyInfoProvoider is null) return;
        if (ButtonMgr.Instance.NotifyButtonActivate("CombatAuto")) CombatMgr.Instance.SwitchAuto();
    }

    void UpdateAutoBattleIndicator(ICombatInfoProvider battle)
    {
        var tint = battle.AutoBattleMode ? autoWorkColor : notWorkColor;
        autoIcon?.Color = tint;
        autoLabel?.Color = tint;
    }

    void InitTimeScaleControl()
    {
        if (timeScaleControl is null) return;
        // Both the configured switch and the battle manager must allow double speed; if either is
        // false, the button and its notice are hidden.
        var isOffered = S.s_2XBattleEnabled && CombatMgr.Instance.Can2XBattle;
        timeScaleControl.Show(isOffered);
        timeScaleNoticeFx.Show(isOffered && User is { FirstTimeScaleNotice: true });
    }

    void ApplyTimeScale(ICombatInfoProvider battle)
    {
        var isDouble = battle.Use2XBattleMode;
        baseTimeScale.Show(!isDouble);
        secondTimeScale.Show(isDouble);
        if (isDouble) CombatTimebase.Instance.RequestSpeedup(DOUBLE_SPEED, use2XInBattle: true);
        else CombatTimebase.Instance.SpeedupFinish(finish2XInBattle: true);
    }

    void HandleOnTimeScaleBtnClick()
    {
        if (m_armyInfoProvoider is not { } battle) return;
        battle.Use2XBattleMode = !battle.Use2XBattleMode;
        ApplyTimeScale(battle);
        timeScaleNoticeFx.Show(false);
        // The flag is cleared and saved on the first use, and later taps stop here without saving.
        if (User is not { FirstTimeScaleNotice: true } user) return;
        user.FirstTimeScaleNotice = false;
        user.SaveUserSettings();
    }
}
