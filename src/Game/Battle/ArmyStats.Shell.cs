namespace Quarnel;

public sealed partial class ArmyStats(Hero hero)
{
    public Hero Hero => hero;

    public float MaxHealth, CurrentHealth;
}
