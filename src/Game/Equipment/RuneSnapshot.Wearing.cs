namespace Quarnel;

/// <summary>Runes move at once; the server is told afterwards.</summary>
public sealed partial class RuneSnapshot
{
    const string NO_ROOM = "ERROR/NOT_ENOUGH_SPACE";

    /// <param name="heroId">Empty for the hero that is looked at.</param>
    public bool EquipRune(int slot, string id, string heroId)
    {
        if (UnitOf(heroId) is not { } unit || InBag(id) is not { } rune) return false;
        var before = new Hero(unit.info);
        if (rune.soulBind != "" && rune.soulBind != unit.info.id) return GearRules.Refuse("RUNE/RUNE_BINDED_IN_OTHER_HERO");
        if (slot != (int)rune.slot) return false;

        var old = unit.info.runes.Find(worn => worn.slot == rune.slot);
        if (old is not null && !RemoveRune(slot, old.id.ToString(), unit.info.id, isReplace: true)) return false;
        EquipRuneIn(unit.info.id, rune, old is null ? null : before);
        return true;
    }

    /// <param name="isReplace">Another rune follows: the bag may be full, and the change of stats is told with that one.</param>
    public bool RemoveRune(int slot, string id, string heroId, bool isReplace)
    {
        if (upperSnapshot is null) return false;
        if (!isReplace && !HasRoomFor(1)) return GearRules.Refuse(NO_ROOM);
        return TakeOff(UnitOf(heroId), slot, id, isReplace);
    }

    public bool RemoveHeroRune(int slot, string id, string heroId) =>
        HasRoomFor(1) ? TakeOff(HeroMgr.GetUnit(heroId, false), slot, id, isReplace: false) : GearRules.Refuse(NO_ROOM);

    /// <summary>All of them or, if the bag has no room for all, none.</summary>
    /// <param name="heroId">Empty for the hero that is looked at.</param>
    public bool RemoveAll(string heroId)
    {
        if (upperSnapshot is null || UnitOf(heroId) is not { info.runes.Count: > 0 } hero) return false;
        if (!HasRoomFor(hero.info.runes.Count)) return GearRules.Refuse(NO_ROOM);

        var copy = new Hero(hero.info);
        var moved = new List<int>();
        foreach (var worn in hero.info.runes)
            if (MoveToBag(copy, (int)worn.slot, worn.id.ToString()) is { } rune) moved.Add(rune.id);
        if (moved.Count > 0) owner!.HeroMgr.UpdateUnit(copy, UnitChange.Rune);

        // Listeners fetch the hero's runes anew, so they hear of it only when he has given them up.
        foreach (var id in moved)
        {
            HeroMessage.SendChangeRune(copy.info.id, id, RuneSlot.RUNE_SLOT_NONE, false);
            NotifyUpdate(id);
        }
        return true;
    }

    /// <summary>In place of all that the hero wears, one by one, so that a full bag will do. What was sold since stays away.</summary>
    public void PutOn(RunePreset preset, string heroId)
    {
        var worn = WornRunes.Of(heroId);
        if (owner is null || preset.runeId.Count == 0 || HeroMgr.GetUnit(heroId, false) is null || worn.Are(preset.runeId)) return;
        var isComplete = true;
        foreach (var id in preset.runeId)
        {
            if (owner.FindRune(id) is { } rune) PutOn(rune, heroId);
            else isComplete = false;
        }
        foreach (var left in WornRunes.Of(heroId).Runes.Where(rune => !preset.runeId.Contains(rune.id))) LayDown(left, heroId);
        if (!isComplete) GameUI.Warn("RUNE/PRESET_CANNOT_GET_RUNE");
    }

    void PutOn(Rune rune, string heroId)
    {
        var wearer = owner?.HeroMgr.ReadyHeroes.Find(hero => hero.info.runes.Exists(worn => worn.id == rune.id))?.info.id;
        if (wearer == heroId) return;

        // A rune that would refuse this hero stays on the one it is bound to.
        var mayMove = rune.soulBind == "" || rune.soulBind == heroId;
        if (wearer is not null && mayMove) LayDown(rune, wearer);
        if (mayMove) EquipRune((int)rune.slot, rune.id.ToString(), heroId);
        else GameUI.Warn("RUNE/RUNE_BINDED_IN_OTHER_HERO");
    }

    /// <summary>As a part of a change for whose end the bag has room.</summary>
    void LayDown(Rune rune, string wearer) => TakeOff(HeroMgr.GetUnit(wearer, false), (int)rune.slot, rune.id.ToString(), isReplace: true);

    /// <param name="replaced">The hero as he was before the old rune came off; null if the slot was empty.</param>
    void EquipRuneIn(string heroId, Rune rune, Hero? replaced)
    {
        if (HeroMgr.GetUnit(heroId, false) is not { } unit) return;
        var copy = new Hero(unit.info);
        var set = RuneMgr.GetSetDef(rune.setSerial).set;
        copy.info.runes.Add(rune);
        owner!.RemoveRune(rune.id);
        Guard.Call(() => TraceEquipped(heroId, rune, set));
        owner.HeroMgr.UpdateUnit(copy, UnitChange.Rune, replaced);
        HeroMessage.SendChangeRune(heroId, rune.id, rune.slot, false);
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_EQUIPRUNE, new(set, rune.star, IsWhole: copy.IsCompleteSet("")));
        NotifyUpdate(rune.id);
    }

    bool TakeOff(Hero? unit, int slot, string id, bool isReplace)
    {
        if (unit is null) return false;
        var copy = new Hero(unit.info);
        if (MoveToBag(copy, slot, id) is not { } rune) return false;
        owner!.HeroMgr.UpdateUnit(copy, isReplace ? UnitChange.Quiet : UnitChange.Rune);
        HeroMessage.SendChangeRune(copy.info.id, rune.id, RuneSlot.RUNE_SLOT_NONE, isReplace);
        NotifyUpdate(rune.id);
        return true;
    }

    Rune? MoveToBag(Hero copy, int slot, string id)
    {
        if (owner is null || InBag(id) is not null) return null;
        if (WornBy(copy, id) is not { } rune || (int)rune.slot != slot) return null;
        copy.RemoveRune(rune);
        owner.AddRune(rune, false);
        return rune;
    }

    bool HasRoomFor(int runes) => runes <= owner?.GetRuneSpace();

    Hero? UnitOf(string? heroId) =>
        string.IsNullOrEmpty(heroId) || PlayerMgr.GetLocalPlayer() is null ? SelectedHero : HeroMgr.GetUnit(heroId, false);

    static void TraceEquipped(string heroId, Rune rune, string set)
    {
        var report = QBi.CreatBIEvent();
        report.AddValue("d_c1", "hero_id", heroId);
        report.AddValue("d_c2", "rune_type", set);
        report.AddValue("d_c3", "slot_index", rune.slot.ToString());
        report.AddValue("m1", "rune_color_rank", rune.colorRank.ToString());
        report.AddValue("m2", "rune_star_rank", rune.star.ToString());
        QBi.TraceEvent("hero_rune_equipped", report);
    }
}
