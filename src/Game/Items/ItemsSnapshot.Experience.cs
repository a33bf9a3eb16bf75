namespace Quarnel;

/// <summary>Feeds experience items to a unit or an artifact.</summary>
public sealed partial class ItemsSnapshot
{
    /// <summary>What one more item makes of its target.</summary>
    readonly record struct Meal(ItemDef Item, int Level, Action Apply);

    /// <summary>What has been fed while the finger is held, and is still to be sent.</summary>
    HeroExpSource? m_preUseSource;
    string m_preUseTarget = "";
    int m_preUseLevel;

    public bool UseInventoryItem(string id, string? target)
    {
        if (string.IsNullOrEmpty(target) || ItemMgr.GetInfo(id) is null)
        {
            Log.Error($"use item error,id= {id}");
            return false;
        }
        if (!PreUseInventoryItem(id, 1, target)) return false;
        SendGathered();
        return true;
    }

    /// <summary>Feeds one item, whatever the count; <see cref="EndPreUseInventoryItems"/> tells the server of all at once.</summary>
    public bool PreUseInventoryItem(string id, int count, string? target)
    {
        if (string.IsNullOrEmpty(target) || ItemMgr.GetInfo(id) is not { } item) return false;
        if (CountOf(owner, id) < 1)
        {
            Log.Info($"item is not exist, id: {id}");
            return false;
        }
        if ((HeroMgr.GetUnit(target, false) is { } hero ? MealFor(hero, item) : MealForArtifact(target, item)) is not { } meal) return false;

        // Gathered first: whoever hears of the change may end the hold on the spot.
        Gather(meal, target);
        owner.ModItem(id, -1);
        meal.Apply();
        return true;
    }

    public bool EndPreUseInventoryItems(string id, string? target, bool IsTroop) =>
        ItemMgr.GetInfo(id) is not null && !string.IsNullOrEmpty(target) && SendGathered();

    void Gather(Meal meal, string target)
    {
        if (m_preUseSource?.itemId != meal.Item.id || m_preUseTarget != target) SendGathered();
        m_preUseSource ??= new() { type = HeroGetExpSourceType.ExpSourceItem, itemId = meal.Item.id };
        m_preUseSource.exp += meal.Item.exp;
        m_preUseSource.itemCount++;
        m_preUseTarget = target;
        m_preUseLevel = meal.Level;
    }

    /// <summary>Tells the server of what has been fed so far, if there is anything.</summary>
    public bool SendGathered()
    {
        if (m_preUseSource is not { } source) return false;
        m_preUseSource = null;
        HeroMessage.SendGetExp(m_preUseTarget, source.exp, m_preUseLevel, [source]);
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_USEITEM, new(source.itemId, Count: source.itemCount));
        return true;
    }

    Meal? MealFor(Hero hero, ItemDef item)
    {
        if (hero.Def is null)
        {
            Log.Error($"error when item give hero exp : hero def or xpInfo not exist {hero.info.id}");
            return null;
        }
        if (ExperienceAfter(item, hero.info.exp, hero.info.level, hero.info.star) is not { } exp) return null;
        var copy = new Hero(hero.info);
        copy.info.exp = exp;
        copy.info.level = HeroMgr.GetLevelFromTotalXp(exp);
        return new(item, copy.info.level, () => owner.HeroMgr.UpdateUnit(copy, UnitChange.Level));
    }

    static Meal? MealForArtifact(string target, ItemDef item)
    {
        if (!ArtifactMgr.GetIdByNameId(target, out var number) || ArtifactMgr.GetArtifact(number) is not { } artifact) return null;
        if (ArtifactMgr.GetArtifactDef(artifact.name) is null)
        {
            Log.Error($"error when item give artifact exp :artifact def or xpInfo not exist {target}");
            return null;
        }
        if (ExperienceAfter(item, artifact.exp, artifact.level, artifact.star) is not { } exp) return null;
        var copy = ArtifactMgr.GetCopyArtifact(artifact);
        copy.exp = exp;
        copy.level = HeroMgr.GetLevelFromTotalXp(exp);
        return new(item, copy.level, () => ArtifactMgr.UpdateArtifact(copy, UnitChange.Level));
    }

    /// <summary>Null for one who can learn no more; the player is told why.</summary>
    static int? ExperienceAfter(ItemDef item, int exp, int level, int star)
    {
        Log.Info($"hero before use exp item {exp} in level {level}");
        var starMaximum = HeroMgr.GetStarInfo(star).maxLevel;
        var levelCap = HeroMgr.UnitLevelCap;
        var cap = levelCap >= starMaximum ? HeroMgr.GetCapXpByStar(star) : HeroMgr.GetTotalXpFromLevel(levelCap + 1) - 1;
        if (exp < cap) return Math.Clamp(exp + item.exp, 0, cap);

        var reason = level >= HeroMgr.UnitMaxLevel ? "POWERUP/UNIT_ALREADY_MAX_LEVEL"
            : level >= starMaximum ? "POWERUP/UNIT_REACH_STAR_MAX_LEVEL"
            : "POWERUP/UNIT_CANNOT_BEYOND_PLAYER_LEVEL";
        GameUI.Warn(reason);
        return null;
    }
}
