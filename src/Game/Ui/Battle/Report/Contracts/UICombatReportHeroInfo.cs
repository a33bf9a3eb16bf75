namespace Quarnel;

/// <summary>A hero in a battle report; experience is a share of its level.</summary>
public sealed class UICombatReportHeroInfo : UIBattleHeroInfo
{
    public string id = "";
    public float expCurrent, expLast;
    public int addExp;
    public bool capped, isDead, noExp;
    public int orgLevel;

    public bool levelUped => orgLevel < level;
}
