/*
 * Gives fixed answers about a unit, with a new HeroDef at each read.
 */
namespace Quarnel;

public sealed partial class Hero
{
    public MemHero? info;

    public HeroDef Def => new();

    public int SkinSlot => 0;

    public string? AwakeningDisplay => null;
}
