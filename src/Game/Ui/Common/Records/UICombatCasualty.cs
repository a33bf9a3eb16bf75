namespace Quarnel;

/// <summary>A hero who fell, in a battle's report.</summary>
public sealed class UICombatCasualty
{
    public string heroIcon = "";
}
