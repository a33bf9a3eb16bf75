namespace Quarnel;

/// <summary>The hero whom a loading screen presents. The rates are keys of texts.</summary>
public sealed class UILoadingHeroInfo
{
    public string model = "", name = "", profession = "", story = "";
    public UnitClass unitClass;
    public string attackPowerRate = "", attackSpeedRate = "", healthRate = "", defenseRate = "", commmandRate = "", energyGenRate = "";
    public string? attackPowerRateIcon, attackSpeedRateIcon, healthRateIcon, defenseRateIcon, commmandRateIcon, energyGenRateIcon;
}
