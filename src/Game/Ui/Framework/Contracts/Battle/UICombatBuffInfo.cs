namespace Quarnel;

/// <summary>A buff as the row of icons above a unit hears of it.</summary>
public sealed class UICombatBuffInfo
{
    public ICombatObject? owner;
    public AbilityBuffStat buffStat;
    public string icon = "";
    public int id;
    public bool isDebuff;
    public float time;  // seconds
}
