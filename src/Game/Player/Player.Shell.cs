/*
 * Holds the player's plain values, such as names, level, gems, buffs and production times. GetItem
 * finds nothing and GetResource answers 0, whatever is asked.
 */
namespace Quarnel;

public sealed partial class Player
{
    public string? abTestId;

    public List<string> AbTestIds { get; set; } = [];

    public int foodProductTime, pvpTicketProductTime, warTokenProductTime, tournamentTokenProductTime;
    public PlayerBuffs? buffs;

    public PropertyItem? GetItem(string id) => null;

    public int GetResource(ResourceType resType) => 0;

    public string m_userId = "", allianceName = "";

    public int gemCurrency, exp, level;

    public TimeGrade grade;

    public DailyChallengeMgr? dailyChallengeMgr;
}
