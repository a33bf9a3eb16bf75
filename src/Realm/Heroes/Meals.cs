namespace Quarnel.Realm;

/// <summary>The items that make units and artifacts grow. Each class has its own.</summary>
static class Meals
{
    /// <summary>Answers the experience that they hold.</summary>
    public static long Take(Player player, UnitClass eater, string item, int count)
    {
        var row = Items.Row(item);
        if (row["Tag"] != WordFor(eater) + "XP") throw new Refusal(ErrorCode.EXP_ITEM_NOT_CORRECT);
        Use(player, item, count);
        return (long)row.Int("Exp") * count;
    }

    /// <summary>Takes all that a request lists, which has to be what it claims.</summary>
    public static void Take(Player player, UnitClass eater, MsgHeroGetExpReq request)
    {
        var exp = request.sources.Sum(source => Take(player, eater, source.itemId, Math.Max(1, source.itemCount)));
        if (exp != request.exp) throw new Refusal(ErrorCode.HERO_GET_EXP_CHECK_FAILED);
    }

    /// <summary>One item that raises an ability.</summary>
    public static void TakeLesson(Player player, UnitClass pupil, string item)
    {
        if (Items.Row(item)["Tag"] != "AbilityItem" + WordFor(pupil)) throw new Refusal(ErrorCode.ITEM_WRONG_ABILITY_ITEM);
        Use(player, item, 1);
    }

    static void Use(Player player, string item, int count)
    {
        player.TakeItem(item, count);
        Quests.Note(player, GAME_EVENT_TYPE_USEITEM, item, count: count);
    }

    static string WordFor(UnitClass kind) => kind switch
    {
        UnitClass.HERO => "Hero",
        UnitClass.TROOP => "Troop",
        UnitClass.SPELL => "Spell",
        UnitClass.STRUCTURE => "Structure",
        _ => "Artifact",
    };
}
