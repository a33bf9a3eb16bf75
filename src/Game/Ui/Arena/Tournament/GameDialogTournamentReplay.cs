/*
 * Lists the battles of a tournament with one UITournamentReplaySession row for each round. A click
 * on a battle comes back from UITournamentReplayItem to OnReplayButtonClick, which closes the
 * dialog and asks for the replay.
 */
namespace Quarnel;

/// <summary>The battles of the player's tournament, round by round, to be watched again.</summary>
public sealed class GameDialogTournamentReplay : Component, IGameDialog<List<TournamentBattle>>
{
    /// <summary>
    /// Must equal the name under which GameScreenTournament opens the dialog, or closing would miss
    /// it.
    /// </summary>
    const string m_dialogName = "TournamentReplay";

    public Label? titleLabel;
    public Button? closeBtn;
    public ScrollView? scrollView;
    public Grid? gridRoot;
    public Template? replaySession;

    public void OnOpen(List<TournamentBattle> battles) => SetInfo(battles);

    /// <summary>The rounds in the order in which their first battles come.</summary>
    public void SetInfo(List<TournamentBattle>? battles)
    {
        // The last squad decides which rounds are complete: if it has ended in the semi-final, the
        // quarter and semi rounds count as complete and a final would not.
        var last = TournamentMgr.Instance.GetLastSquad();
        RowList.Fill(gridRoot, replaySession, battles?.GroupBy(static battle => battle.phase),
            (UITournamentReplaySession row, IGrouping<TournamentFieldPhase, TournamentBattle> round) => row.SetInfo(new()
            {
                battleInfo = [.. round], phase = round.Key, isComplete = last is { squadPhase: TournamentSquadPhase.TSP_END } && last.fieldPhase >= round.Key,
            }), scrollView);
    }

    protected override void OnCreated()
    {
        titleLabel.Write(UIUtility.GetLocal("CITY_MENU_HISTORY"));
        closeBtn?.OnClick.Add(static () => GameUI.CloseDialog(m_dialogName));
    }

    public void OnReplayButtonClick(long battleId)
    {
        GameUI.CloseDialog(m_dialogName);
        CombatMessage.SendCombatReplayReq(ReplayMode.RM_InstantReplay, battleId);
    }
}
