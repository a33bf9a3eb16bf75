namespace Quarnel;

/// <summary>What the player changed on his heroes for one battle only. It is undone when that ends or is called off.</summary>
public sealed class BattleLoans
{
    /// <summary>By hero id.</summary>
    public readonly Dictionary<string, string?> awakenSelectBeforeBattle = [];
    /// <summary>By hero id.</summary>
    public readonly Dictionary<string, Artifact?> artifactBeforeBattle = [];
    /// <summary>Put among the free artifacts, and taken from them.</summary>
    public readonly List<Artifact> addedArtifacts = [], removedArtifacts = [];

    public void Return(BattleMode mode)
    {
        var isTournament = mode == BattleMode.BATTLE_MODE_TOURNAMENT;
        if (awakenSelectBeforeBattle.Count > 0) Guard.Call(() => ReverseBattleAwaken(isTournament));
        awakenSelectBeforeBattle.Clear();
        if (artifactBeforeBattle.Count == 0) return;
        Guard.Call(() => ReverseBattleArtifact(isTournament));
        artifactBeforeBattle.Clear();
        addedArtifacts.Clear();
        removedArtifacts.Clear();
    }

    void ReverseBattleAwaken(bool isTournament)
    {
        foreach (var (heroId, selected) in awakenSelectBeforeBattle)
        {
            if (isTournament) TournamentMgr.Instance.GetTournamentMemHero(heroId)?.awakening?.selected = selected;
            else HeroMgr.GetUnit(heroId, false)?.AwakeningSelected = selected;
        }
        if (isTournament) TournamentMgr.Instance.ResetManualPerson();
    }

    void ReverseBattleArtifact(bool isTournament)
    {
        foreach (var (heroId, artifact) in artifactBeforeBattle)
        {
            if (isTournament) TournamentMgr.Instance.GetTournamentMemHero(heroId)?.artifact = artifact;
            else if (HeroMgr.GetMemHero(heroId) is { } record)
            {
                var unit = new Hero(record);
                unit.info.artifact = artifact;
                PlayerMgr.GetLocalPlayer()?.HeroMgr.UpdateUnit(unit);
            }
        }
        if (isTournament) TournamentMgr.Instance.ResetManualPerson();

        // One that went both ways is where it was.
        List<Artifact> toPutBack = [.. removedArtifacts], toTakeOut = [];
        foreach (var added in addedArtifacts)
        {
            var at = toPutBack.FindIndex(removed => removed.id == added.id);
            if (at >= 0) toPutBack.RemoveAt(at);
            else toTakeOut.Add(added);
        }
        toPutBack.ForEach(ArtifactMgr.AddArtifact);
        toTakeOut.ForEach(ArtifactMgr.RemoveArtifact);
    }
}
