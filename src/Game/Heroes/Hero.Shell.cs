namespace Quarnel;

public sealed partial class Hero
{
    public MemHero? info;

    public HeroDef Def => new();
}
