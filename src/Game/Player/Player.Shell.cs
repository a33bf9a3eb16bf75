namespace Quarnel;

public sealed partial class Player
{
    public string? abTestId;

    public List<string> AbTestIds { get; set; } = [];

    public string m_userId = "", allianceName = "";

    public int gemCurrency, exp, level;

    public TimeGrade grade;

    public DailyChallengeMgr? dailyChallengeMgr;
}
