/*
 * Carries out summons, power-ups, awakenings and power updates on the registered units. Most paths
 * build a new Hero and pass it to UpdateUnit, which swaps it in and raises the events for the kind
 * of change. Used-up units are removed before that swap. UpdateHeroPower is the exception and
 * writes into the records directly.
 */
namespace Quarnel;

/// <summary>Applies what the player or the server decides about units.</summary>
public sealed partial class HeroMgr
{
    /// <summary>
    /// The new list replaces the former one whole; nothing is merged.
    /// </summary>
    public static void HandleGetUnitOnUseInfoRsp(MsgGetUnitOnUseInfoRsp rsp) => S.m_UnitOnUseInfoList = rsp.infoList;

    public void HandleHeroChangeArtifactRsp(MsgHeroChangeArtifactRsp rsp) => handleHeroChangeArtifact?.Invoke(rsp.id, rsp.heroId);

    /// <summary>Registers a summoned unit and takes its stones.</summary>
    public void HandleSummonHeroRsp(Hero newer)
    {
        // Comes first so that listeners to the later events find the unit registered.
        AddUnit(newer, true, UnitClass.UC_NONE);
        var id = newer.info.id;
        var info = UnitComparison.SummonedOf(newer);
        // Stones are taken only if the player has an item for them; the price depends on the star
        // with which the unit arrives.
        if (PlayerMgr.GetLocalPlayer() is { } player && player.GetItem(ItemMgr.GetStoneId(id)) is not null)
            player.ModItem(ItemMgr.GetStoneId(id), -GetStarSummonNeed(info.star));
        info.model = newer.Def?.GetModel(newer.info.star, newer.info.skinSlot, 0) ?? "";
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_ACQUIREHEROES, new(id));
        handleSummonHero?.Invoke(info);
    }

    /// <param name="info">The unit as it is afterwards.</param>
    public void HandleHeroPowerUp(MemHero info, List<string> consumeHeroes, bool starUp)
    {
        var unit = new Hero(info);
        // Raised before UpdateUnit, while the old unit is still registered, so a listener can
        // compare the two.
        CheckIsAbilityUp?.Invoke(unit);
        foreach (var id in consumeHeroes) RemoveUnit(id);
        UpdateUnit(unit, starUp ? UnitChange.Star : UnitChange.Level);
        // Only a new star can become world news; a level never does.
        if (starUp) TellWorld(unit);
    }

    /// <summary>Raises the main unit's star; what is used up of its own kind gives it its ability levels.</summary>
    public void HandleOnAutoPowerUp(string main, List<string> comsumes)
    {
        var levels = 0;
        foreach (var id in comsumes)
        {
            // Must be read before RemoveUnit takes the unit away. Two consumed units of the main
            // one's design with main abilities at levels 2 and 1 add 3 to each main ability, up to
            // its highest level. Other designs add nothing.
            if (GetDefIdFromHeroId(id) == GetDefIdFromHeroId(main) && GetMemHero(id) is { } consumed) levels += GetUnitMainAbility(consumed)?.level ?? 0;
            RemoveUnit(id);
        }
        if (GetMemHero(main) is not { } before)
        {
            Log.Error($"can not find old hero {main}");
            return;
        }
        var unit = new Hero(before);
        if (levels > 0) SetAbilityLevelUp(unit.info, levels);
        unit.info.star++;
        UpdateUnit(unit, UnitChange.Star);
    }

    /// <summary>The server's word on power counts until the unit changes.</summary>
    public void UpdateHeroPower(IList<HeroPowerInfo> infos)
    {
        foreach (var info in infos)
            if (GetUnit(info.id, false) is { } unit) unit.info.power = info.power;
        // The records were written directly, so the change has to be noted by hand, once for the
        // whole batch. UpdateUnit would not do: it calls UpdatePower on the unit, which could
        // replace the server's numbers.
        NoteChange();
    }

    public void HeroAwakening(string fromHeroId, MemHero toHero, string? awakeningType)
    {
        // The old record is fetched before UpdateUnit, which may replace it.
        var info = new UIHeroSummonedInfo { oldHero = GetMemHero(fromHeroId), newHero = toHero, isAwakening = true };
        // UpdateUnit replaces only a unit already registered under the new record's id; otherwise
        // it logs an error and changes nothing, yet the dialog still opens.
        UpdateUnit(new(toHero));
        if (GetDef(fromHeroId) is { } def)
        {
            info.id = def.id;
            info.SetDefInfo(def);
            info.model = def.GetModel(1, toHero.skinSlot, 0);
        }
        // A given type wins, then the best one found among the unit's awakenings, then an empty
        // text.
        info.awakeningType = string.IsNullOrEmpty(awakeningType) ? AwakeningMgr.GetBestAwakeningType(toHero.awakening?.awakenings) ?? "" : awakeningType;
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_AWAKENINGHEROS, new(info.awakeningType));
        GameUI.OpenDialog("HeroAwakenedEx", info, "screen_awakening_trial");
    }

    /// <summary>A great hero's new star is news for everybody.</summary>
    static void TellWorld(Hero unit)
    {
        // Without configuration nothing is sent. With a broadcast level of 5, a hero reaching star
        // 4 stays quiet and one reaching 5 is told.
        if (unit.Def is not { unitClass: UnitClass.HERO } def || !GameCore.Configuration.GetBool("SendSSRBroadcast", false)
            || unit.info.star < GameCore.Configuration.GetInt("SendSSRBroadcastLevel", 0)) return;
        // The values go by position and without names, so their order must stay as it is.
        string[] parameters = [def.id, unit.info.star.ToString(), PlayerMgr.LocalPlayerName, "MSG_HERO_EVOLVE", PlayerMgr.LocalPlayerLevel.ToString()];
        ChatMgr.Instance.SendWorldNotify(ChatMgr.ContructData("hero", parameters), null);
    }
}
