/*
 * Turns guardians and heroes into rows for the view, reading the slots that AllianceMgr holds and
 * never changing them. Describe fills what all rows share from the hero's design, and its callers
 * then add what is special to their list. Rows are built anew at each call, so a view must ask
 * again after OnGuardianDataReady.
 */
using System.Globalization;

namespace Quarnel;

/// <summary>What the guardians' view shows.</summary>
public sealed partial class AllianceMgr
{
    /// <summary>
    /// Select passes the position along as index, so the order of OwnGuardians decides which slot a
    /// row stands for and when it unlocks.
    /// </summary>
    public IReadOnlyCollection<UIAllianceGuardianOwnItemInfo> GetDispatchGuardianList() => [.. OwnGuardians.Select(CreateGuardianOwnItem)];

    /// <summary>
    /// Null means that no data has come yet, while an empty list means there are no guardians.
    /// Empty slots and unknown designs give null rows, which OfType drops.
    /// </summary>
    public IReadOnlyCollection<UIAllianceGuardianItemBaseInfo>? GetAllGuardianList() => m_guardians is null ? null
        : [.. OwnGuardians.Concat(m_guardians.otherGuardians).Select(CreateGuardianItem).OfType<UIAllianceGuardianItemBaseInfo>()];

    /// <summary>Whom the player could lend, the strongest first.</summary>
    public IReadOnlyCollection<UIAllianceGuardianItemBaseInfo> GetOwnHeroList()
    {
        var heroes = new List<UIAllianceGuardianItemBaseInfo>();
        // Without a local player the loop runs over nothing and the list comes out empty.
        foreach (var hero in PlayerMgr.GetLocalPlayer()?.HeroMgr.ReadyHeroes ?? [])
        {
            var row = new UIAllianceGuardianItemBaseInfo();
            if (!Describe(row, hero.info.id, hero.info.level, hero.info.star, hero.info.skinSlot)) continue;
            row.power = UnitPower.EvaluateHeroPower(hero.info);
            row.awakeningType = hero.AwakeningSelected ?? "";
            // Must follow Describe, which sets the status to Common. The match is by design, so a
            // second hero of a design already lent is marked too.
            if (GetOwnGuardian(row.id) is not null) row.status = HeroItemStatus.Invalid;
            heroes.Add(row);
        }
        var names = CultureInfo.CurrentCulture.CompareInfo;
        // Heroes of equal power are ordered by id under the current culture, which keeps their
        // order the same from call to call.
        return [.. heroes.OrderByDescending(static hero => hero.power).ThenBy(static hero => hero.id, Comparer<string>.Create(names.Compare))];
    }

    public UIBattlePveHeroInfo? GetHeroTips(string heroId) => SnapshotUtility.GetHeroTips(heroId, inAllianceView: true);

    /// <summary>
    /// A slot with a hero is never shown as locked, whatever the alliance's level; only an empty
    /// one is checked. If the design is unknown the row keeps just its index.
    /// </summary>
    UIAllianceGuardianOwnItemInfo CreateGuardianOwnItem(AllianceGuardianInfo guardian, int index)
    {
        var slot = new UIAllianceGuardianOwnItemInfo { index = index };
        if (guardian.hero is { } hero)
        {
            if (Describe(slot, hero.id, hero.level, hero.star, hero.skinSlot))
                slot.defenseTime = -QUtility.SecondsUntil(guardian.time);
        }
        else if (LevelOpening(index) is { } level && level > Level)
        {
            slot.isLock = true;
            slot.unLockRequirement = UIUtility.Format(UIUtility.GetLocal("ALLIANCE/UNLOCK_AT_LEVEL"), level);
        }
        return slot;
    }

    /// <summary>The level after the last one that has too few slots; null when the first has enough.</summary>
    int? LevelOpening(int index)
    {
        // Slot index 1 needs two slots. With a guardianNum of 1, 1, 2 at places 1, 2 and 3, the
        // last one below 2 is at place 2, so the slot opens at level 3. This relies on the array
        // being indexed by level; null entries are passed over.
        var level = Array.FindLastIndex(m_allianceInfos, info => info is not null && info.guardianNum < index + 1);
        return level < 0 ? null : level + 1;
    }

    /// <summary>
    /// Null for an empty slot or an unknown design. The owner is read out of the hero's id, and a
    /// name that isn't known becomes an empty text.
    /// </summary>
    static UIAllianceGuardianItemBaseInfo? CreateGuardianItem(AllianceGuardianInfo guardian)
    {
        var row = new UIAllianceGuardianItemBaseInfo();
        if (guardian.hero is not { } hero || !Describe(row, hero.id, hero.level, hero.star, hero.skinSlot)) return null;
        if (HeroMgr.GetUserIdFromHeroId(hero.id) is { } owner) row.ownerName = PlayerMgr.Instance.GetNameById(owner) ?? "";
        if (hero.awakening is { selectedSpecified: true } awakening) row.awakeningType = awakening.selected;
        return row;
    }

    /// <summary>False for a hero whom the designs don't know.</summary>
    static bool Describe(UIAllianceGuardianItemBaseInfo row, string heroId, int level, int star, int skinSlot)
    {
        // Checked before anything is written, so on false the row is untouched.
        if (HeroMgr.GetDef(heroId) is not { } def) return false;
        row.id = heroId;
        row.Icon = def.GetPortrait(skinSlot);
        row.unitType = def.type;
        row.unitClass = def.unitClass;
        row.heroProfession = def.Profession;
        row.preamble = def.Preamble;
        row.name = def.DisplayName;
        row.rarity = def.rarity;
        row.level = level;
        row.starRating = star;
        row.status = HeroItemStatus.Common;
        return true;
    }
}
