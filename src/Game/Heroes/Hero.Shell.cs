namespace Quarnel;

public sealed partial class Hero
{
    public MemHero info = new();

    public HeroDef Def => HeroMgr.GetDef(info.id) ?? new();

    public HeroStatsState Stats => new();

    public HeroRaceInfo? RaceInfo => null;

    public string? AwakeningSelected => null;

    public string? BestAwakeningType => null;
}
