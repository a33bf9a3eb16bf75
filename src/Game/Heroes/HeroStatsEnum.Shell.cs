namespace Quarnel;

public sealed partial class HeroStatsEnum
{
    public static readonly HeroStatsEnum Health = new("Health"), Defense = new("Defense"), BasicAttackDamage = new("BasicAttackDamage"),
        Command = new("Command"), Penetration = new("Penetration"), EnergyGenerationRate = new("EnergyGenerationRate"),
        BasicAttackSpeed = new("BasicAttackSpeed"), CooldownReduction = new("CooldownReduction"), CriticalResistance = new("CriticalResistance"),
        CriticalChance = new("CriticalChance"), CriticalBonus = new("CriticalBonus"), LifeSteal = new("LifeSteal");

    readonly string m_name;

    HeroStatsEnum(string name) => m_name = name;

    public bool uiForcePercentage => false;
    public float uiForceScale => 1;

    public string Key() => m_name;

    public static void Reset() { }
}
