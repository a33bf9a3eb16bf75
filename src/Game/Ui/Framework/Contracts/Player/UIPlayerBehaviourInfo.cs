namespace Quarnel;

/// <summary>What a player has done so far.</summary>
public sealed class UIPlayerBehaviourInfo
{
    public int bestPvPRankAttained, bestPvPRatingAttained, totalKills, chestsOpened, totalEncounter, encounterVictory;
    public int totalPvpAttack, pvpAttackVictory, totalPvpDefend, pvpDefendVictory;
}
