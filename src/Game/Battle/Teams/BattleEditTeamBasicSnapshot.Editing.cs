/*
 * Changes the team's member lists and tells listeners. HeroSelected, TroopSelected and
 * UnitSelected are toggles: a member leaves, anyone else joins, both through UpdateUnit, which
 * checks class, open slots and duplicates. Swaps work on the same lists, and become a removal when
 * the target is empty. Events follow once the lists are up to date, and a refusal returns false
 * without one.
 */
namespace Quarnel;

/// <summary>Adding, removing and swapping members.</summary>
public abstract partial class BattleEditTeamBasicSnapshot
{
    public bool IsUnitSelected(string id)
    {
        if (HeroMgr.GetDef(id) is null) Log.Error("def is not exist id=" + id);
        return IsUnitSelected(id, out _);
    }

    public bool IsUnitSelected(string id, out TeamHeroInfo? member)
    {
        member = Selected(HeroMgr.GetUnitClass(id)).Find(other => other.HeroId == id);
        return member is not null;
    }

    /// <summary>Takes a hero into the team, or out of it.</summary>
    public virtual bool HeroSelected(string id)
    {
        var isRemoval = IsUnitSelected(id);
        // Lending matters just on the way in; a guardian who leaves needs no admission.
        var isGuardian = !isRemoval && IsLent(id);
        if (isGuardian && !AdmitGuardian()) return false;
        if (!UpdateUnit(id, isRemoval, isGuardian)) return false;
        NotifyHeroSelected(id, !isRemoval);
        return true;
    }

    public bool TroopSelected(string id) => Toggle(id, onTroopSelectedChanged);

    public virtual bool UnitSelected(string id) => Toggle(id, EventOf(HeroMgr.GetUnitClass(id)));

    /// <param name="heroIds">The dragged one, then the one it was dropped on; without that one it leaves the team.</param>
    public bool SwapHero(List<string> heroIds) => heroIds.Count >= 2 && Swap(heroIds[0], heroIds[1], EditTeam, onHeroSelectedChanged);

    public bool SwapUnit(List<string> heroIds)
    {
        if (heroIds is not [var dragged, var target, ..] || HeroMgr.GetDef(dragged) is not { } def) return false;
        // Places are traded within one class. An empty target is let through, as it stands for
        // removal.
        if (!string.IsNullOrEmpty(target) && HeroMgr.GetUnitClass(target) != def.unitClass) return false;
        return Swap(dragged, target, Selected(def.unitClass), EventOf(def.unitClass));
    }

    public virtual bool HeroActiveAbility(int slotIndex)
    {
        // The index counts from 0 in team order. The switch sits on the member, so it goes with
        // him when places are swapped.
        if (slotIndex < 0 || slotIndex >= EditTeam.Count) return false;
        var hero = EditTeam[slotIndex];
        hero.activeAbilityOff = !hero.activeAbilityOff;
        OnHeroActiveAbilityUpdate?.Invoke();
        return true;
    }

    /// <summary>True if a design is there twice, which the player is then told. Troops and guardians may repeat.</summary>
    public bool CheckHasSameKindUnit()
    {
        foreach (var uc in CLASSES.Remove(UnitClass.TROOP))
        {
            var seen = new HashSet<string>();
            foreach (var id in IdsOf(uc))
            {
                // Lent ids are passed over before they reach the set, so the player's own hero and
                // a lent one of the same design may stand together, while two of his own are
                // caught at the second.
                if (IsLent(id) || seen.Add(HeroMgr.GetDefIdFromHeroId(id))) continue;
                WarnOfTwin(id);
                return true;
            }
        }
        return false;
    }

    public void NotifyHeroSelected(string id, bool on) => onHeroSelectedChanged?.Invoke(id, on);

    protected bool UpdateUnit(string id, bool cancel, bool isGuardian)
    {
        if (HeroMgr.GetDef(id) is not { } def || !CLASSES.Contains(def.unitClass)) return false;
        var members = Selected(def.unitClass);
        if (cancel)
        {
            // Removing someone who is not there still counts as a success and raises the event
            // below.
            if (IsUnitSelected(id, out var leaving)) members.Remove(leaving!);
        }
        else
        {
            // With 3 open slots and 3 members, a fourth is refused.
            if (members.Count >= m_slotInfo.unlockSlot(def.unitClass)) return false;
            var mayRepeat = def.unitClass == UnitClass.TROOP || isGuardian;
            // Lent members are left out of the comparison, so a guardian does not bar the player's
            // own hero of that design.
            if (!mayRepeat && members.Exists(member => !IsLent(member.HeroId) && HeroMgr.GetDef(member.HeroId) == def))
            {
                WarnOfTwin(id);
                return false;
            }
            // Newcomers start with their active ability on, since the flag means off.
            members.Add(new(id, false));
        }
        OnHeroActiveAbilityUpdate?.Invoke();
        return true;
    }

    bool Toggle(string id, Action<string, bool>? changed)
    {
        var isRemoval = IsUnitSelected(id);
        if (!UpdateUnit(id, isRemoval, isGuardian: false)) return false;
        changed?.Invoke(id, !isRemoval);
        return true;
    }

    bool Swap(string dragged, string target, List<TeamHeroInfo> members, Action<string, bool>? changed)
    {
        if (string.IsNullOrEmpty(target))
        {
            if (!UpdateUnit(dragged, cancel: true, isGuardian: false)) return false;
            changed?.Invoke(dragged, false);
            return true;
        }
        var from = members.FindIndex(member => member.HeroId == dragged);
        var to = members.FindIndex(member => member.HeroId == target);
        // Dragging C onto A turns A, B, C into C, B, A. If either is missing or both are the same
        // nothing moves, but the dragged one is still announced as selected.
        if (from >= 0 && to >= 0 && from != to)
        {
            (members[from], members[to]) = (members[to], members[from]);
            OnHeroActiveAbilityUpdate?.Invoke();    // the switches are shown by slot, and go with their heroes
        }
        changed?.Invoke(dragged, true);
        return true;
    }

    /// <summary>
    /// Heroes get null here; HeroSelected and SwapHero announce them through onHeroSelectedChanged
    /// themselves.
    /// </summary>
    Action<string, bool>? EventOf(UnitClass uc) => uc switch
    {
        UnitClass.TROOP => onTroopSelectedChanged,
        UnitClass.STRUCTURE => onStructureSelectedChanged,
        UnitClass.SPELL => onSpellSelectedChanged,
        _ => null,
    };

    static void WarnOfTwin(string id)
    {
        var kind = HeroMgr.GetDef(id) is { } def ? UIUtility.GetLocal(HeroMgr.GetProfessionLoc(def)) : id;
        GameUI.Message(UIUtility.Format(UIUtility.GetLocal("ERROR/EDIT_TEAM_SELECT_UNIT_UNIQUE"), kind), GameUI.MessageType.Warning);
    }
}
