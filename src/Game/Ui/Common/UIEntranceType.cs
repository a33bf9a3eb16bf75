namespace Quarnel;

/// <summary>The ways into the battle modes.</summary>
public enum UIEntranceType
{
    WorldBoss, AllianceMiniBoss, Tournament, RandomDungeon, HiddenTreasure, MiniEventEncounter, PvpOpponent1, PvpOpponent2, PvpOpponent3, All,
}
