/*
 * Holds the game paused from the moment the component is enabled until it is disabled, so the
 * handlers that close the dialog need no resume call of their own. OnOpen takes the battle and
 * picks the texts. The retreat button then leads through a question, and a retreat closes the
 * dialog only if the battle accepts it.
 */
namespace Quarnel;

/// <summary>The whole game stands still while it shows. The player fights on, or retreats.</summary>
public sealed class GameDialogCombatPause : Component, IGameDialog<ICombatInfoProvider>
{
    public const string DIALOG_NAME = "CombatPause";

    public Button? buttonResume, buttonRetreat, buttonConfirm, buttonContinue;
    public Label? title, content;
    public Node panelConfirm = null!;

    /// <summary>What the question takes the place of.</summary>
    public Node? panelPause;

    ICombatInfoProvider? m_info;

    public void OnOpen(ICombatInfoProvider info)
    {
        m_info = info;
        buttonRetreat?.Enabled = m_info.CanRetreat;
        UIUtility.SetLocal(title, m_info.IsPvP ? "PVP/RETREAT_TITLE" : "BATTLE_PAUSE_RETREAT_DLG_TITLE");
        UIUtility.SetLocal(content, m_info.IsPvP ? "PVP/RETREAT_MESSAGE" : "BATTLE_PAUSE_RETREAT_DLG_MESSAGE");
        ShowQuestion(false);
    }

    protected override void OnCreated()
    {
        UIScreenBlur.Init(Node);
        buttonResume?.OnClick.Add(HandleOnButtonResumeClick);
        buttonRetreat?.OnClick.Add(HandleOnButtonRetreatClick);
        buttonConfirm?.OnClick.Add(HandleOnButtonConfirmClick);
        buttonContinue?.OnClick.Add(HandleOnButtonContinueClick);
    }

    protected override void OnEnabled() => GameCore.Pause();

    protected override void OnDisabled() => GameCore.Resume();

    static void HandleOnButtonResumeClick() => GameUI.CloseDialog(DIALOG_NAME);

    void HandleOnButtonRetreatClick()
    {
        // A battle that sets NotRetreatConfirm skips the question and goes straight to the
        // retreat.
        if (m_info is { NotRetreatConfirm: true }) HandleOnButtonConfirmClick();
        else ShowQuestion(true);
    }

    void HandleOnButtonConfirmClick()
    {
        // Retreat can refuse by returning false; the dialog then stays open and the game paused.
        if (m_info is not null && m_info.Retreat()) HandleOnButtonContinueClick();
    }

    void HandleOnButtonContinueClick()
    {
        panelConfirm.Active = false;
        GameUI.CloseDialog(DIALOG_NAME);
    }

    /// <summary>
    /// The question and the pause panel trade places, so one is hidden whenever the other shows.
    /// </summary>
    void ShowQuestion(bool show)
    {
        panelConfirm.Active = show;
        panelPause.Show(!show);
    }
}
