namespace Quarnel;

/// <summary>
/// One unit. It has a record of its own: to change a unit, make a new one from the registered one's record, change that and hand
/// it to <see cref="HeroMgr.UpdateUnit"/>, which compares the two.
/// </summary>
public sealed partial class Hero(MemHero hero)
{
    public readonly MemHero info = Copy(hero);

    /// <summary>Lent for a tournament.</summary>
    public bool IsFree;

    public HeroDef? Def => HeroMgr.GetDef(info.id);
    public HeroStatsState Stats => HeroMgr.GetHeroStats(info.id, info.level, info.star, info.runes, info.artifact, info.tacticsData);
    public HeroRaceInfo? RaceInfo => Def is { } def ? HeroMgr.GetHeroRaceInfo(def.Race) : null;
    public TroopTacticsData? TacticsData => info.tacticsData;
    public string? CommandAbility => HeroMgr.GetAbilityInfo(info, (int)AbilitySlot.AS_Command)?.ability;
    public int SkinSlot => info.skinSlot;

    /// <summary>Summoned and able to fight.</summary>
    public bool IsReady => info.state == HeroState.HERO_STATE_READY;

    public List<string>? Awakenings => info.awakening?.awakenings;
    public string? BestAwakeningType => AwakeningMgr.GetBestAwakeningType(Awakenings);

    /// <summary>Only a type that the unit has reached can be selected.</summary>
    public string? AwakeningSelected
    {
        get => Awakenings is { Count: > 0 } reached ? info.awakening!.selectedSpecified ? info.awakening.selected : reached[0] : null;
        set
        {
            if (value is not null && Awakenings?.Contains(value) == true) info.awakening!.selected = value;
        }
    }

    /// <summary>Null while the player hides the awakened look.</summary>
    public string? AwakeningDisplay => Settings.Has(AwakeningMgr.AWAKEN_DESPLAY_HIDE_PREFIX + info.id) ? null : AwakeningSelected;

    public string? AwakeningAbilityName => AwakeningSelected is { } type ? AwakeningMgr.GetAwakeningAbilityName(info.id, type) : null;

    public void UpdatePower() => info.power = UnitPower.EvaluateHeroPower(info);

    /// <summary>Whether the unit wears a whole set; without a name, that of its first rune.</summary>
    public bool IsCompleteSet(string setStr)
    {
        if (info.runes.Count == 0) return false;
        var set = setStr == "" ? RuneMgr.GetSetDef(info.runes[0].setSerial) : RuneMgr.GetSetDef(setStr);
        return set.bonusRequire > 0 && info.runes.Count(rune => rune.setSerial == set.setSerialNo) >= set.bonusRequire;
    }

    public void RemoveRune(Rune r) => RemoveRune(r.id);

    public void RemoveRune(int id)
    {
        var at = info.runes.FindIndex(rune => rune.id == id);
        if (at >= 0) info.runes.RemoveAt(at);
    }

    public void RemoveTactic(Tactics t) => info.tacticsData?.tactics.RemoveAll(worn => worn.id == t.id);
}
