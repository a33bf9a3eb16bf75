/*
 * Prepares heroes for the team and battle screens and adds up the power of a team. The longer
 * CreateUIBattlePvePlayerHeroInfo fills in what design data and plain values give; the one taking
 * a MemHero picks the awakening, calls it and adds ability level and power. CreateUIHeroItem then
 * puts such an info into a node. The CalcLocalTeamPower overloads sum OwnPower, and GuestPower for
 * lent heroes.
 */
namespace Quarnel;

public static partial class SnapshotUtility
{
    public static UIBattlePlayerHeroInfo? CreateUIBattlePvePlayerHeroInfo(HeroItemStatus status, string name, int level, int star, int skinSlot, float hpRate,
        string? awakeningType, string? bestAwakeningType)
    {
        // An unknown hero gives null, which the overload below passes on.
        if (HeroMgr.GetDef(name) is not { } def) return null;
        return new()
        {
            id = name, status = status, level = level, starRating = star, Icon = def.GetPortrait(skinSlot), model = def.GetModel(star, skinSlot, 0),
            troopModel = def.SoldierPrefab, awakeningType = awakeningType ?? "", rarity = def.rarity, torsoModel = def.GetTorsoModel(skinSlot),
            unitType = def.type, unitClass = def.unitClass, heroProfession = def.Profession, hpRate = hpRate,
        };
    }

    /// <summary>The player sees his own heroes as he has chosen, and others at their best.</summary>
    public static UIBattlePlayerHeroInfo? CreateUIBattlePvePlayerHeroInfo(HeroItemStatus status, MemHero hero, bool isPlayerSelf, float hpRate)
    {
        var best = AwakeningMgr.GetBestAwakeningType(hero);
        // An own hero for whom no choice is recorded gets null, which ends as an empty text in the
        // info, not as his best awakening.
        var awakening = isPlayerSelf ? hero.awakening is { selectedSpecified: true } chosen ? chosen.selected : null : best;
        if (CreateUIBattlePvePlayerHeroInfo(status, hero.id, hero.level, hero.star, hero.skinSlot, hpRate, awakening, best) is not { } made) return null;
        (made.abilityLevel, made.power) = (HeroMgr.GetAbilityLevel(hero, ACTIVE_SLOT), hero.power);
        return made;
    }

    /// <summary>
    /// A missing team counts 0, and so does each id without a unit.
    /// </summary>
    public static int CalcLocalTeamPower(List<string>? team) => team?.Sum(OwnPower) ?? 0;

    /// <summary>Heroes that others have lent count too, as strong as they fight here.</summary>
    public static int CalcLocalTeamPower(List<TeamHeroInfo>? team) =>
        team?.Sum(static member => HeroMgr.GetUserIdFromHeroId(member.HeroId) is null ? OwnPower(member.HeroId) : GuestPower(member.HeroId)) ?? 0;

    /// <summary>
    /// The lender's power is scaled by the growth at the capped level over the growth at the hero's
    /// real level, with the star unchanged. A power of 1000 with growths of 40 and 50 gives 800;
    /// the cast drops the fraction. A guardian who is not found counts 0.
    /// </summary>
    static int GuestPower(string id) => AllianceMgr.Instance.GetGuardian(id)?.hero is { } hero
        ? (int)(hero.power * UnitPower.PowerGrowth(hero.star, AllianceMgr.CapHeroHired(hero).level) / UnitPower.PowerGrowth(hero.star, hero.level)) : 0;

    public static Node? CreateUIHeroItem(UIBattlePlayerHeroInfo h, Template? template, Node parent, bool isReserver, bool clickable, bool pressable, bool draggable,
        HeroItemStatus status, bool iconIs3D)
    {
        if (UIUtility.AddChild(parent, template) is not { } made) return null;
        // A template without the hero component still gives its node, just not filled in; null
        // means only that no child was added.
        if (made.Get<UIBattlePlayerHeroItem>() is not { } item) return made;
        // Set ahead of SetInfo so that it is in place when the hero is filled in.
        item.iconIs3D = iconIs3D;
        item.SetInfo(h);
        item.SetIsReserve(isReserver);
        item.SetClickable(clickable);
        item.SetStatus(status);
        // Pressing and dragging are set up only on request; passing false leaves the item as the
        // template made it.
        if (pressable)
        {
            item.InitPress();
            item.SetPressable(true);
        }
        if (draggable) item.InitDrag();
        return made;
    }

    /// <summary>
    /// A hero without a unit counts 0, so the sum over a team goes on.
    /// </summary>
    static int OwnPower(string heroId) => HeroMgr.GetUnit(heroId, false)?.info.power ?? 0;
}
