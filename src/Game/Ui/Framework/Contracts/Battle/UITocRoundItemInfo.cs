/*
 * Describes a tournament round for the map and lets a list of rounds sort by number.
 */
namespace Quarnel;

public enum UITocRoundItemStatus { Locked, UnLocked, Finished }

/// <summary>One round of the tournament map.</summary>
public sealed class UITocRoundItemInfo : IComparable
{
    public int round;
    public string name = "";
    public int level;
    public UITocRoundItemStatus status;
    public bool isChestEpic;
    public List<UIBattlePlayerHeroInfo> heros = [];

    /// <summary>
    /// Round 2 comes before round 5, and null or an object of another type sorts before any round.
    /// </summary>
    public int CompareTo(object? obj) => obj is UITocRoundItemInfo other ? round.CompareTo(other.round) : 1;
}
