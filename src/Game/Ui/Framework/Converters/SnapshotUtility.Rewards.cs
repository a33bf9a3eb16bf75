/*
 * Holds the common rule that turns a GameThingInfo into what a reward cell shows. Shown makes an
 * empty target and calls GtToCombatReward, which sets the shared fields and then lets Describe
 * fill in the rest by kind: currencies first, other kinds through the switch. Given a player,
 * GtToCombatReward also reports the amount held before the reward. GameThingGen goes the other way
 * and finds the thing that a design name stands for, so its result can be passed to Shown.
 */
namespace Quarnel;

/// <summary>Turns the game's state into what the screens show. Every answer is new and belongs to the caller.</summary>
public static partial class SnapshotUtility
{
    const string RUNE_TAB = "tab_inventory_runes", RUNE_BLANK = "icon_rune_02_bg", RUNE_TASK = "icon_quest_runes";

    /// <summary>A thing as the screens show it.</summary>
    public static UIGameThingInfo Shown(GameThingInfo? thing) => Shown<UIGameThingInfo>(thing);

    /// <summary>
    /// T lets a caller have a richer subclass filled by the same rule. A null thing gives a blank T
    /// and not null, because GtToCombatReward returns before touching it.
    /// </summary>
    public static T Shown<T>(GameThingInfo? thing) where T : UIGameThingInfo, new()
    {
        var shown = new T();
        GtToCombatReward(thing, shown);
        return shown;
    }

    /// <summary>The rule for how a thing looks as a reward.</summary>
    /// <param name="player">Whose purse counts for the answer.</param>
    /// <param name="playerIsUpdated">The purse holds the reward already.</param>
    /// <returns>How much of it the player had before.</returns>
    public static int GtToCombatReward(GameThingInfo? info, UIGameThingInfo? reward, Player? player = null, bool playerIsUpdated = false)
    {
        if (info is null || reward is null) return 0;
        // These defaults come before Describe so that a kind can override them. They are set on
        // each call, so a caller that wants the count hidden must say so afterwards. Fields that a
        // kind does not set, such as heroStar for most, keep what a reused object already had.
        reward.itemType = UIItemType.Item;
        reward.thing = info.thing;
        reward.itemId = info.key;
        reward.isHideFrame = true;
        reward.isHideCount = false;
        reward.frameIcon = UIUtility.GetRartiyFrameName(info.key);
        Describe(info, reward);
        // Null means that no player was given or that the player has no such item; both end as 0.
        var held = player is null ? null : Held(info, reward, player);
        // The subtraction binds tighter than the ??, so a null held gives 0 and not a negative
        // number. With 150 held after an update and a reward of 50, the answer is 100.
        return playerIsUpdated ? held - info.count ?? 0 : held ?? 0;
    }

    public static string GetIconStrFromGameThing(GameThing type) => UIUtility.GetResourceTypeIcon(GlobalConfig.TransResourceType(type));

    /// <summary>The thing that a name in the design tables means: a currency, an item, a unit or a kind of runes.</summary>
    public static GameThingInfo? GameThingGen(int count, string drop)
    {
        // The first match wins, in the order currency, item, unit, rune template, and a name known
        // to none of them gives null. The rune case ignores the count asked for and gives 1.
        if (Currency.Of(drop) is { } currency) return new() { thing = currency.Thing, count = count };
        if (ItemMgr.GetInfo(drop) is not null) return new() { thing = GameThing.GameItem, key = drop, count = count };
        if (HeroMgr.GetDef(drop) is { } unit) return new() { thing = GameThing.GameHero, key = unit.id, count = count };
        return RuneMgr.GetRuneGenTemplate(drop) is not null ? new() { thing = GameThing.GameRune, key = drop, count = 1 } : null;
    }

    /// <summary>
    /// Experience and items have their own places in the player; other kinds are read through
    /// GetAmount.
    /// </summary>
    static int? Held(GameThingInfo info, UIGameThingInfo reward, Player player) => info.thing switch
    {
        GameThing.GameExp => player.exp,
        GameThing.GameItem => player.GetItem(info.key)?.number,
        _ => player.GetAmount(info.thing),
    };

    static void Describe(GameThingInfo info, UIGameThingInfo reward)
    {
        // Currencies leave here, so a case for one in the switch below would not be reached.
        if (Currency.Of(info.thing) is { } currency)
        {
            DescribeCurrency(currency, info, reward);
            return;
        }
        switch (info.thing)
        {
            // Keeps the defaults from GtToCombatReward and sets no id, name, icon or count.
            case GameThing.GameNone: break;
            case GameThing.GameExp: DescribeExperience(info, reward, "GAMETHING/PLAYER_EXP"); break;
            case GameThing.GameHeroExp: DescribeExperience(info, reward, "GAMETHING/HERO_EXP"); break;
            case GameThing.GameHero: DescribeHero(info, reward); break;
            case GameThing.GameRune: DescribeRune(info, reward); break;
            case GameThing.GameTactics: DescribeTactic(info, reward); break;
            case GameThing.GameArtifact: DescribeArtifact(info, reward); break;
            case GameThing.GameItem: DescribeItem(info, reward); break;
            case GameThing.GameSpecialExp: DescribeSpecialExperience(info, reward); break;
            // The loot key serves as both id and text key, so two loots differ in id, unlike the
            // kinds below that use the enum name as id.
            case GameThing.GameLoot: Name(reward, "LOOT/" + info.key, "LOOT/" + info.key, "icon_quest_supplies", info.count); break;
            case GameThing.GamePlayerBuff: DescribeBuff(info, reward); break;
            case GameThing.GameRuneGen:
                var rune = RuneMgr.GetRuneGenTemplate(info.key);
                // A missing template falls back to the general name and, below, to 0 stars. The
                // count is stored although it is hidden.
                Name(reward, info.thing, rune?.locTag ?? "GAMETHING/RUNE_GEN", RUNE_TASK, info.count);
                reward.heroStar = rune?.star ?? 0;
                reward.isHideCount = true;
                break;
            case GameThing.GameTacticsGen:
                var tactic = TacticsMgr.GetTacticsGenTemplate(info.key);
                // Falls back like the rune template above, but the count stays visible.
                Name(reward, info.thing, tactic?.locTag ?? "GAMETHING/RUNE_GEN", RUNE_TASK, info.count);
                reward.heroStar = tactic?.star ?? 0;
                break;
            case GameThing.GamePortraitFrame: DescribePortraitFrame(info, reward); break;
            case GameThing.GameHeroPromo:
                Name(reward, info.thing, "GAMETHING/UNKONW_HERO_STONE", "icon_four_star_up", info.count);
                reward.itemType = UIItemType.HeroPromo;
                break;
            case GameThing.GamePerpetualPackage:
                Name(reward, info.thing, "GAMETHING/GEM", GameCore.Configuration.Get("GamePerpetualPackage_Icon", "icon_IAP_lifetimepass"), info.count);
                // One package shows no number; two or more do.
                reward.isHideCount = info.count < 2;
                break;
            case GameThing.GameDailyBoost: Name(reward, info.thing, "GAMETHING/DAILY_BOOST", "icon_daily_buff", reward.count); break;
            case GameThing.GameVipPoints:
                Name(reward, info.thing, "GAMETHING/VIP_POINTS", UIUtility.GetVipPointsIcon(), info.count);
                reward.itemType = UIItemType.vipPoints;
                break;
            // Kinds without a case get only a type and a count; their id, name and icon stay as
            // they were in the reward.
            default:
                reward.itemType = UIItemType.Common;
                reward.count = info.count;
                break;
        }
    }

    /// <summary>
    /// Uses the enum member's name as the id, so things of one kind share it whatever their key.
    /// </summary>
    static void Name(UIGameThingInfo reward, GameThing thing, string name, string? icon, int count) => Name(reward, thing.ToString(), name, icon, count);

    static void Name(UIGameThingInfo reward, string id, string? name, string? icon, int count)
    {
        reward.id = id;
        reward.name = name;
        reward.icon = icon;
        reward.count = count;
    }
}
