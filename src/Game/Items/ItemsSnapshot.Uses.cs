/*
 * Turns what the player holds into currency, other items or ability levels. Selling, crafting and
 * ability raising follow one path: check the holdings and the definitions, return false with
 * nothing booked if a check fails, then change the player's data and send the matching request.
 * Abilities are raised on a copy of the unit or artifact, which UpdateUnit or UpdateArtifact then
 * puts in place.
 */
namespace Quarnel;

/// <summary>Selling, combining and teaching: each is booked here first and then told to the server.</summary>
public sealed partial class ItemsSnapshot
{
    /// <summary>What an item is sold for: a stone for the marks of its unit's element, all else for gold.</summary>
    static ResourceType SaleCurrency(ItemDef? item) =>
        item is { IsStone: true, StoneHero: { } hero } ? GlobalConfig.TransResourceType(hero.element) : ResourceType.ResGoldCurrency;

    /// <param name="id">An item's id, or a rune's number.</param>
    public bool SellInventoryItem(string id, int count)
    {
        // An id under which the player holds no item is taken for a rune's number, so the result
        // is then the rune provider's.
        if (owner.GetItem(id) is not { } held) return runeInfoProvider.SellRune(id, checkHighLevel: false);
        if (count < 1 || held.number < count || ItemMgr.GetInfo(id) is not { } design) return false;
        // The product is taken as a long and clamped, so 100,000 pieces at 50,000 each pay
        // 2,147,483,647 instead of a wrapped number.
        owner.AddResource(SaleCurrency(design), int.CreateSaturating((long)count * design.value), false);
        owner.ModItem(id, -count);
        ItemMessage.SendSellReq(id, count);
        return true;
    }

    public bool CraftInventoryItem(string id)
    {
        // With a shardReq of 10, one craft takes ten of design.shard and adds one item.
        if (ItemMgr.GetInfo(id) is not { } design || CanDirectCraft(id, owner, false) < 1) return false;
        owner.ModItem(design.shard, -design.shardReq);
        owner.ModItem(id, 1);
        ItemMessage.SendCombineReq(id);
        return true;
    }

    /// <summary>No unit has slots for items.</summary>
    public bool EquipInventoryItem(string id, string target, int slotIndex) => true;

    /// <param name="itemId">An ability item, or a twin of the target.</param>
    public bool UseUnitAbilityUpItem(string itemId, string targetId, int slot)
    {
        if (HeroMgr.GetDef(targetId) is not { } design || HeroMgr.GetUnit(targetId, false) is not { } target) return false;
        var level = HeroMgr.GetAbilityLevel(target.info, slot);
        if (level <= 0) return false;

        var copy = new Hero(target.info);
        // An id without a hero definition is taken for an ability item, which must then carry the
        // tag of the unit's class.
        var isAbilityItem = !HeroMgr.DefExists(itemId);
        if (isAbilityItem)
        {
            if (!Holds(itemId, ItemMgr.GetUnitAbilityItemTag(design.unitClass))) return false;
            HeroMgr.SetAbilityLevelUp(copy.info, slot, level + 1);
            owner.HeroMgr.UpdateUnit(copy, UnitChange.Ability);
            owner.ModItem(itemId, -1);
        }
        else
        {
            // The twin must be another unit of the same design, since it is removed below once its
            // level has been used.
            if (itemId == targetId || HeroMgr.GetUnit(itemId, false) is not { } twin || twin.Def?.id != design.id) return false;
            // No slot is passed here: the amount is the level of the twin's main ability, or 0 if
            // it has none.
            HeroMgr.SetAbilityLevelUp(copy.info, HeroMgr.GetUnitMainAbility(twin.info)?.level ?? 0);
            owner.HeroMgr.UpdateUnit(copy, UnitChange.Ability);
            owner.HeroMgr.RemoveUnit(itemId);
        }
        HeroMessage.SendUnitSkillUpReq(targetId, slot, itemId, isAbilityItem);
        return true;
    }

    /// <param name="itemId">An ability item, or a twin of the target.</param>
    public bool UseArtifactAbilityUpItem(string itemId, string targetId)
    {
        if (ArtifactMgr.GetArtifactDef(targetId) is not { } design || ArtifactMgr.GetArtifact(targetId) is not { } target) return false;

        var copy = ArtifactMgr.GetCopyArtifact(target);
        var twinDesign = ArtifactMgr.GetArtifactDef(itemId);
        if (twinDesign is null)
        {
            if (!Holds(itemId, ItemMgr.GetArtifactAbilityItemTag())) return false;
            copy.abilityLevel++;
            ArtifactMgr.UpdateArtifact(copy);
            owner.ModItem(itemId, -1);
        }
        else
        {
            if (twinDesign.name != design.name || ArtifactMgr.GetArtifact(itemId) is not { } twin || twin.id == target.id) return false;
            // Levels add up to the cap: 4 and 3 with a MaxLevel of 5 give 5. Without ability data
            // nothing caps the sum.
            var highest = AbilityData.GetAbilityData(design.ability)?.MaxLevel ?? int.MaxValue;
            copy.abilityLevel = Math.Min(copy.abilityLevel + twin.abilityLevel, highest);
            ArtifactMgr.UpdateArtifact(copy);
            ArtifactMgr.RemoveArtifact(twin);
        }
        HeroMessage.SendArtifactSkillUpReq(target.id, itemId, isAbilityItem: twinDesign is null);
        return true;
    }

    bool Holds(string itemId, string tag) => ItemMgr.GetInfo(itemId)?.tag == tag && CountOf(owner, itemId) > 0;
}
