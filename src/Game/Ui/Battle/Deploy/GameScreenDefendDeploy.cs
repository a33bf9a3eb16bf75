/*
 * Adds a countdown, a trial battle and the team's power to the deploy screen. SetContent starts
 * the timer from the provider's remaining seconds, and OnFrame then redraws the label as the timer
 * reports updates. When it runs out, the provider is told to leave.
 */
namespace Quarnel;

/// <summary>The deploy of a defence: with its own power, a trial battle, and the time that is left for it.</summary>
public sealed class GameScreenDefendDeploy : GameScreenDeployNew
{
    public Button? buttonTest;
    public Label? labelTime;

    GameTimer? m_timer;

    protected override void InitButtons()
    {
        base.InitButtons();
        buttonTest?.OnClick.Add(HandleButtonTestClick);
    }

    protected override void SetContent(ICombatDeployInfoProvider provider)
    {
        base.SetContent(provider);
        var seconds = provider.DeployRemainTime;
        // Less than one second left means no timer: the label is hidden and TimeOutExit is not
        // called.
        m_timer = seconds >= 1 ? new(seconds, updateInterval: 1) : null;
        ShowCountdown(provider);
        buttonTest.Show(provider.showTest);
        if (provider is not ICombatDefendDeployInfoProvider)
        {
            Log.Error("Passby of screen \"CombatDefendDeploy\" should implement ICombatDefendDeployInfoProvider ");
            return;
        }
        var team = provider.editTeamInfoProvider;
        // A fortress team that asks for it opens the editor straight away, as if its button had
        // been pressed.
        if (team is FortressEditTeamSnapshot { showEditTeam: true }) HandleOnButtonEditTeamClick();
        // Passes -1 when there is no team.
        ShowPower(team?.Power ?? -1);
    }

    /// <summary>Nobody fights here: the choice would be the road's.</summary>
    protected override void ShowOptions(bool haveRoom) => base.ShowOptions(haveRoom: false);

    protected override void OnFrame()
    {
        if (m_timer is null || !m_timer.Update() || m_deployInfoProvoider is not { } provider) return;
        // Clearing the timer before the redraw hides the label, and lets TimeOutExit run only
        // once.
        if (m_timer.Remaining == 0) m_timer = null;
        ShowCountdown(provider);
        if (m_timer is null) provider.TimeOutExit();
    }

    void ShowCountdown(ICombatDeployInfoProvider provider)
    {
        labelTime.Show(m_timer is not null);
        labelTime.Write(m_timer is null ? "" : UIUtility.Format("{0} : {1}",
            UIUtility.GetLocal(provider.DeployRemainTimeLocTag), QUtility.GetFriendlyTimeString(m_timer.Remaining, false)));
    }

    void HandleButtonTestClick()
    {
        if (ButtonMgr.Instance.NotifyButtonActivate("CombatTest")) m_deployInfoProvoider?.TestDefenderBattle();
    }
}
