/*
 * Builds the detail record for a reward's tip from its id. GetRewardDetail tries items first, then
 * player frames by prefix, then rune templates, and returns null if none fits. Each kind has its
 * own builder.
 */
namespace Quarnel;

public static partial class SnapshotUtility
{
    const string FRAME = "Frame_";

    /// <summary>A reward in full, for its tip.</summary>
    public static UICombatRewardDetail? GetRewardDetail(string? id)
    {
        if (string.IsNullOrEmpty(id)) return null;
        if (ItemMgr.GetInfo(id) is { } item) return DetailOf(item);
        // The prefix settles the kind: "Frame_12" gives frame 12, while "Frame_x" gives null and
        // is not tried as a rune.
        if (id.StartsWith(FRAME)) return int.TryParse(id[FRAME.Length..], out var frame) ? FrameDetail(id, frame) : null;
        return RuneMgr.GetRuneGenTemplate(id) is { } runes ? RunesDetail(runes) : null;
    }

    /// <summary>
    /// The switch binds tighter than the plus, so it tests the rate and its result is joined to the
    /// key. Arms are tried in order: 99 gives 1, 100 and 499 give 2, 500 gives 3, 2000 gives 4,
    /// 5000 gives 5 and 10000 gives 6.
    /// </summary>
    public static string GetCampaignDropRateLocTag(int rate) => "GAMETHING/DESC_DROP_RATE_" + rate switch
    {
        <= 99 => 1,
        < 500 => 2,
        < 2000 => 3,
        <= 4999 => 4,
        <= 9999 => 5,
        _ => 6,
    };

    static UICombatRewardDetail DetailOf(ItemDef item)
    {
        var detail = new UICombatRewardDetail { id = item.id, price = item.value, description = item.longDesc, icon = item.icon };
        TakeLook(detail, item);
        detail.ownCount = detail.count = PlayerMgr.GetLocalPlayer()?.GetItem(item.id)?.number ?? 0;
        // A shard keeps the number owned as its count; anything else counts as 1. With 7 owned, a
        // shard shows 7 and another item shows 1, with ownCount 7 in both cases.
        if (item.IsShard) (detail.itemType, detail.frameIcon) = (UIItemType.Shard, ShardFrame(item.id));
        else detail.count = 1;
        if (item.IsStone)
        {
            detail.itemType = UIItemType.Stone;
            if (item.StoneHero is { } unit) ShowUnit(detail, unit);
        }
        else if (item.IsHeroSkin && HeroMgr.GetSkinDef(item.id) is { } skin)
        {
            detail.itemType = UIItemType.HeroSkin;
            detail.icon = skin.icon;
            detail.modelStr = skin.prefab;
        }
        return detail;
    }

    static UICombatRewardDetail FrameDetail(string id, int number)
    {
        // An unknown frame number still gives a record with its ids, but with name and icon null.
        var frame = PlayerMgr.GetFrameIconDef(number);
        return new()
        {
            id = id, itemId = id, name = frame?.nameLocTag, icon = frame?.frameIcon, description = frame is null ? "" : UIUtility.GetLocal(frame.descLocTag),
        };
    }

    /// <summary>Nobody knows what a rune is worth before it is cut.</summary>
    static UICombatRewardDetail RunesDetail(RuneGenTemplate runes)
    {
        var set = RuneMgr.GetSetDef(runes.set);
        // The price is drawn anew on each call, so two tips for the same id can differ.
        return new()
        {
            id = runes.id, itemId = runes.id, price = Rand.Int(100, 10000), name = set.name, description = UIUtility.GetLocal(set.longDesc),
            requirements = "rune", ownCount = 1, count = 1, icon = "",
        };
    }
}
