using static net.quarnel.proto.TournamentFieldPhase;

namespace Quarnel;

/// <summary>What the player is told of his way through the rounds, each thing once; and the end of a battle whose round is over.</summary>
public sealed partial class TournamentMgr
{
    const string NOTICES = "tournament";

    public void NotificationForPromotion()
    {
        if (!GameCore.Configuration.GetBool("TournamentCenterMessageEnable", false) || GetLastSquad() is not { fieldPhase: var round }) return;
        var rank = RankFor(round);
        var news = $"{m_tournamentStartTime}:{round}{rank}";
        if (!Told.IsNew(NOTICES, news)) return;
        var text = round switch
        {
            TFP_QUARTER => "TOURNAMENT/ROUND_1",
            TFP_SEMI => "TOURNAMENT/ROUND_3",
            TFP_FINAL => "TOURNAMENT/ROUND_4",
            _ => null,
        };
        if (text is null) return;
        GameUI.CenterMessage(rank == 1 ? UIUtility.GetLocal(text) : GetFarewell(), UIUtility.GetLocal("TOURNAMENT/TITLE"),
            GameCore.Configuration.Get("TournamentApplyNotificationIcon", ""), duration: 3, useLoc: false);
        Told.Note(NOTICES, news);
    }

    /// <summary>What has decided the player's last round against him.</summary>
    public string GetFarewell()
    {
        var own = GetLastOwnInfo()?.score ?? 0;
        var theirs = GetLastSquad()?.participants.Find(static person => person.userId != LocalUser)?.score ?? 0;
        return UIUtility.Format(UIUtility.GetLocal(own == theirs ? "TOURNAMENT/ELIMINATED_SLOWER" : "TOURNAMENT/ELIMINATED"), own, theirs);
    }

    public void CheckTournamentSate()
    {
        if (GetLastSquad()?.squadPhase == TournamentSquadPhase.TSP_BAN) DoTournamentCombatRetreat();
    }

    /// <summary>The next round has begun while the player still fights in the last one.</summary>
    public void DoTournamentCombatRetreat()
    {
        if (BattleMgr.CallOff(BattleMode.BATTLE_MODE_TOURNAMENT)) Log.Info("Tournament force to retreat!");
    }

    /// <summary>Until a round is decided, the one before it counts.</summary>
    int RankFor(TournamentFieldPhase round)
    {
        var entry = GetOwnParticipantByFieldPhase(round);
        if (entry is not { rank: not 0 } && round is TFP_SEMI or TFP_FINAL) entry = GetOwnParticipantByFieldPhase(round - 1);
        return Math.Max(1, entry?.rank ?? 1);
    }
}
