using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>On the road: which stop he takes, and with whom.</summary>
public sealed partial class JourneyTests
{
    string? m_restedBefore;
    bool m_isReported;

    protected override void TakeNextStep()
    {
        m_diary.Look();
        if (TActionDeployDrag.Ins is not null || Current == "PlacingB")
        {
            base.TakeNextStep();
            return;
        }
        if (GameUI.IsAnyDialogOpened)
        {
            Game.Hand.Back();
            return;
        }
        if (GameUI.CurrentScreen != "CombatReport") m_isReported = false;
        switch (GameUI.CurrentScreen)
        {
            case "Manor":
                if (m_restedBefore != NextStop) LookAfterTheTown();
                m_restedBefore = NextStop;
                Press("ManorEnterCampaign");
                break;
            case "RegionSelect" when m_restedBefore != NextStop: Press("RegionSelectBack"); break;
            case "RegionSelect": Press("RegionNode" + NextStop); break;
            case "BattlePveEditTeam":
                MakeUpTeam();
                Press("EditTeamConfirm");
                break;
            case "CombatNew" when !Current.StartsWith("Opening"): FightByItself(); break;
            case "CombatReport":
                NoteReport();
                Press("CombatReportConfirm");
                break;
            default: base.TakeNextStep(); break;
        }
    }

    void NoteReport()
    {
        if (m_isReported || CombatMgr.Instance.Report.Reply is not { } report) return;
        m_isReported = true;
        m_diary.NoteBattle(report.result == CombatResult.CombatResult_Victory);
        m_diary.Tell($"   {NextStop} {report.result} {report.score}");
        if (report.result != CombatResult.CombatResult_Victory) m_restedBefore = null;
    }

    void FightByItself()
    {
        if (!CombatMgr.Instance.AutoBattleMode) Press("CombatAuto");
        if (!CombatMgr.Instance.Use2XBattleMode) Tap("timeScaleControl", patience: 0);
        if (CombatMgr.Instance.AutoBattleMode) return;
        foreach (var hero in Wanted(UnitClass.HERO)) Press("CombatHero_" + hero);
    }
}
