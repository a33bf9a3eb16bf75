namespace Quarnel;

public sealed partial class Player
{
    public string m_userId = "", allianceName = "";
    public int gemCurrency, exp, level;
    public TimeGrade grade;
}
