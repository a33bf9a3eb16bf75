/*
 * Carries a player's place and damage in a boss ranking, with the battle id that ReplayBattle
 * takes.
 */
namespace Quarnel;

/// <summary>A row of a boss ranking.</summary>
public sealed class UIWorldBossRankListItemInfo
{
    public string playerId = "", playerName = "", allianceName = "";
    public int level, rank;
    public float damage;
    public bool isOwn;
    public long battleId;
    public string icon = "", frameIcon = "";
    public bool canShowReplay;
}
