/*
 * Turns a press on a hero or reward tile into the matching tip, and a release into hiding it.
 * OnItemPress chooses by the kind of tile, and PressReward then chooses by the kind of thing on
 * it. The helpers ending in "Of" build a fresh detail record, which ShowItem completes with the
 * context and hands to GameUI.Common. Without a GameUI.Common these tips are silently skipped.
 * Views can override the press and release handlers, or just the lookup of item details.
 */
namespace Quarnel;

/// <summary>Shows the tip of whatever tile below it the player holds. Views that list rewards or opponents derive from it.</summary>
public class UILootToolTipsHelper : Component, ITileHost
{
    public virtual void OnHeroPress(UIBattleOpponentHeroItem? heroItem)
    {
        // A tile with no hero, or with hero info of another type, opens nothing.
        if (heroItem.OrNone()?.m_hero is UIBattlePveHeroInfo hero) GameUI.Common?.ShowHeroTips(PlaceOf(heroItem!), hero);
    }

    public virtual void OnHeroRelease(UIBattleOpponentHeroItem? heroItem) => GameUI.Common?.HideToolTips(null);

    public virtual void OnItemPress(IUIRewardItem? item)
    {
        // The first match wins, so the order matters. A UIInventoryItem whose Id is null or empty
        // fails the second case and is still tried against the later ones.
        switch (item)
        {
            case UIInventoryItemHero hero: PressHero(hero); break;
            case UIInventoryItem { Id: { Length: > 0 } id } tile: ShowItem(tile, GetItemDeail(id)); break;
            case UIRuneListItem rune: GameUI.Common?.ShowRuneTips(PlaceOf(rune), rune.itemInfo); break;
            case UIRewardItemBase { gameThingInfo: { } thing } tile: PressReward(tile, thing); break;
        }
    }

    /// <summary>
    /// Both OnItemPress and PressReward look items up through this, so one override changes the
    /// details for both routes.
    /// </summary>
    public virtual UICombatRewardDetail? GetItemDeail(string id) => SnapshotUtility.GetRewardDetail(id);

    public virtual void OnItemRelease(IUIRewardItem? item) => GameUI.Common?.HideToolTips(null);

    protected override void OnCreated() { }

    static Vector3 PlaceOf(Component tile) => UIUtility.PlaceOnCanvas(tile.Node);

    /// <summary>
    /// Towers, troops and heroes all keep their key in heroId, so the tile's type decides which
    /// lookup is used. A tower without a detail shows nothing, while a troop's lookup result is
    /// passed on unchecked.
    /// </summary>
    static void PressHero(UIInventoryItemHero tile)
    {
        if (tile is UIInventoryTower)
        {
            if (HeroMgr.GetAuxiliaryDetail(tile.heroId) is { } tower) GameUI.Common?.ShowTowerGlobalInfo(PlaceOf(tile), tower);
        }
        else if (tile is UIInventoryTroop) GameUI.Common?.ShowAuxiliaryTips(PlaceOf(tile), HeroMgr.GetAuxiliaryDetail(tile.heroId));
        else if (tile.heroId != "") GameUI.Common?.ShowHeroTips(PlaceOf(tile), SnapshotUtility.CreateHeroTipsInfo(tile.heroId));
    }

    void PressReward(UIRewardItemBase tile, UIGameThingInfo thing)
    {
        switch (thing.thing)
        {
            case GameThing.GameExp or GameThing.GameHeroExp: ShowItem(tile, ExperienceOf(thing), thing.context); break;
            case GameThing.GameHero:
                // A hero without an id gets no tip and no warning either.
                if (!string.IsNullOrEmpty(thing.id)) ShowUnit(tile, SnapshotUtility.CreateHeroTipsInfo(thing.id));
                break;
            case GameThing.GameArtifact: ShowUnit(tile, SnapshotUtility.GetArtifactDefaultTips(thing.id ?? "")); break;
            case GameThing.GameRune or GameThing.GameTactics: ShowItem(tile, EquipmentOf(thing), thing.context); break;
            case GameThing.GameRuneGen or GameThing.GameTacticsGen: ShowItem(tile, BlankOf(thing), thing.context); break;
            case GameThing.GameItem or GameThing.GamePortraitFrame or GameThing.GameSpecialExp: ShowItem(tile, GetItemDeail(thing.id ?? ""), thing.context); break;
            // The three kinds named here go to the warning below even when Currency.Of knows them.
            // Any other kind not handled above gets a currency tip if Currency.Of finds it.
            case not (GameThing.GamePvpTicket or GameThing.GameWarToken or GameThing.GameTournamentToken) when Currency.Of(thing.thing) is not null:
                ShowItem(tile, CurrencyOf(thing), thing.context);
                break;
            default: Log.Warn($"Trying to Show Tip But not supported. {thing.thing}--{thing.id}"); break;
        }
    }

    static void ShowItem(Component tile, UICombatRewardDetail? detail, string? context = null)
    {
        if (detail is null) return;
        // The context is written into the record itself, and an empty one leaves the record's own
        // in place. It matters because UIPopLootPanel shows the drop rate for "campaign" alone.
        if (!string.IsNullOrEmpty(context)) detail.context = context;
        GameUI.Common?.ShowItemTips(PlaceOf(tile), detail);
    }

    /// <summary>Where nothing lies over the screen there is room for the whole portrait.</summary>
    static void ShowUnit(Component tile, UIBattlePveHeroInfo? unit)
    {
        if (unit is null) return;
        // With a dialog open or on the luck tree screen the small tip is used. Otherwise the
        // preview dialog opens, which is given just the definition id and the stars.
        if (GameUI.IsAnyDialogOpened || GameUI.IsLuckTreeScreen) GameUI.Common?.ShowHeroTips(PlaceOf(tile), unit);
        else GameUI.OpenHeroPreviewDialog(unit.defId, unit.starRating);
    }

    static UICombatRewardDetail CurrencyOf(UIGameThingInfo thing)
    {
        var detail = DetailOf(thing);
        // Without a local player the count is 0, for which UIPopLootPanel hides the number.
        detail.ownCount = PlayerMgr.GetLocalPlayer()?.GetAmount(thing.thing) ?? 0;
        detail.description = UIUtility.GetLocal(thing.name + "_DESC");
        // Filled in whatever the context, but UIPopLootPanel writes it out in the campaign only.
        detail.dropRateDesc = SnapshotUtility.GetCampaignDropRateLocTag(LootMgr.CERTAIN);
        return detail;
    }

    static UICombatRewardDetail ExperienceOf(UIGameThingInfo thing)
    {
        var detail = DetailOf(thing);
        (detail.useTexture, detail.description) = (true, UIUtility.GetLocal("GAMETHING/PLAYER_EXP_DESC"));
        return detail;
    }

    /// <summary>
    /// A thing with a name gets its description from the key name + "_DESC"; one without gets the
    /// general name and no description.
    /// </summary>
    static UICombatRewardDetail EquipmentOf(UIGameThingInfo thing)
    {
        var detail = DetailOf(thing);
        // One that is still to be carved has no name yet.
        if (string.IsNullOrEmpty(thing.name)) detail.name = "GAMETHING/RUNE_GEN";
        else detail.description = UIUtility.GetLocal(thing.name + "_DESC");
        // Whatever is not a rune counts as a tactic, which holds because PressReward sends just
        // those two kinds here.
        detail.itemType = thing.thing == GameThing.GameRune ? UIItemType.Rune : UIItemType.Tactics;
        (detail.runeInfo, detail.tacticInfo) = (thing.runeInfo, thing.tacticInfo);
        return detail;
    }

    /// <summary>Before a rune or a tactic is made only its set is known, and of some their stars.</summary>
    static UICombatRewardDetail BlankOf(UIGameThingInfo thing)
    {
        var detail = new UICombatRewardDetail { icon = thing.icon, heroStar = thing.heroStar };
        if (thing.thing == GameThing.GameRuneGen)
        {
            // The set comes from the template that itemId finds. If there is no template, or it
            // names no set, thing.id is taken as the set, and an empty string if that is null too.
            var set = RuneMgr.GetSetDef(RuneMgr.GetRuneGenTemplate(thing.itemId ?? "")?.set ?? thing.id ?? "");
            detail.name = set.name;
            detail.description = UIUtility.GetLocal(set.longDesc);
        }
        else if (TacticsMgr.GetTacticsAbilityInfo(TacticsMgr.GetTacticsGenTemplate(thing.itemId ?? "")?.set ?? thing.id ?? "", 0) is { } bonus)
        {
            // When no bonus is found this is skipped, and the tip has just its icon and stars.
            detail.name = bonus.abilityName;
            detail.description = GearLooks.TacticsBonus(bonus, 1);
        }
        return detail;
    }

    /// <summary>
    /// Copies what the kinds have in common. The context is left out, since ShowItem adds it later.
    /// </summary>
    static UICombatRewardDetail DetailOf(UIGameThingInfo thing) => new()
    {
        id = thing.id, icon = thing.icon, name = thing.name, count = thing.count, colorRank = thing.colorRank, itemType = thing.itemType,
    };
}
