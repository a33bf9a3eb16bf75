using static net.quarnel.proto.TournamentFieldPhase;

namespace Quarnel;

/// <summary>Where the player stands in his field. A squad is one pairing of a round; it counts once both players are known.</summary>
public sealed partial class TournamentMgr
{
    /// <summary>The player's newest pairing.</summary>
    public TournamentSquad? GetLastSquad()
    {
        if (m_field is null || LocalUser is not { } user) return null;
        var round = TFP_QUARTER;
        TournamentSquad? own = null;
        foreach (var squad in m_field.squads)
        {
            if (squad.fieldPhase < round) continue;
            round = squad.fieldPhase;
            if (squad.participants.Count > 0 && IsComplete(squad) && Has(squad, user)) own = squad;
        }
        return own;
    }

    /// <summary>The newest round of the whole field.</summary>
    public TournamentFieldPhase GetLastSquadFieldPhase()
    {
        var round = TFP_QUARTER;
        foreach (var squad in m_field?.squads ?? [])
            if (squad.fieldPhase > round && IsComplete(squad)) round = squad.fieldPhase;
        return round;
    }

    public TournamentParticipant? GetLastOwnInfo() =>
        GetLastSquad() is { participants.Count: 2 } squad ? squad.participants.Find(static person => person.userId == LocalUser) : null;

    public TournamentSquad? GetSquadByFieldPhase(TournamentFieldPhase fieldPhase) =>
        LocalUser is { } user ? m_field?.squads.Find(squad => squad.fieldPhase == fieldPhase && Has(squad, user)) : null;

    public TournamentParticipant? GetOwnParticipantByFieldPhase(TournamentFieldPhase fieldPhase)
    {
        if (LocalUser is not { } user) return null;
        var ofRound = m_field?.squads.Where(squad => squad.fieldPhase == fieldPhase) ?? [];
        return ofRound.SelectMany(static squad => squad.participants).LastOrDefault(person => person.userId == user);
    }

    /// <summary>How far somebody has come: the highest round that he played in, or the one after it if he has won that.</summary>
    public TournamentFieldPhase GetLastPhaseByUserId(string userId)
    {
        var reached = TFP_NONE;
        foreach (var squad in m_field?.squads ?? [])
            foreach (var person in squad.participants)
                if (person.userId == userId && squad.fieldPhase > reached) reached = squad.fieldPhase + (person.rank == 1 ? 1 : 0);
        return reached;
    }

    static bool IsComplete(TournamentSquad squad) => squad.participants.TrueForAll(static person => person.userId != "");

    static bool Has(TournamentSquad squad, string user) => squad.participants.Exists(person => person.userId == user);
}
