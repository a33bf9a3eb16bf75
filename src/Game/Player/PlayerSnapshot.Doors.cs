/*
 * Connects the hero screens with the rest of the game: the player's currencies, items, runes and
 * skins, requests to the server, and the way to other screens. Most members read owner and fall
 * back to a harmless value when there is none. Stone details are remembered in m_lastStoneDetail,
 * which OnPlayerItemChanged keeps up to date. OpenHeroView works on the snapshot that Shown
 * returns, which need not be this one.
 */
namespace Quarnel;

public partial class PlayerSnapshot
{
    const string STONE_LINK = "AddHeroStoneLink";

    RuneSnapshot? runeMgr;
    TacticsSnapshot? tacticsMgr;
    UIInventoryItemDetail? m_lastStoneDetail;

    public int gemCurrency => owner?.gemCurrency ?? 0;
    public int goldPoint => owner?.GetResource(ResourceType.ResGoldCurrency) ?? 0;
    /// <summary>
    /// Without an owner runes count as locked, which also keeps IsNoticeRune false.
    /// </summary>
    public bool IsLockRune => owner?.IsRuneLocked ?? true;
    public bool IsNoticeRune => !IsLockRune && RuneGetHelper.IsNewRuneIn();

    public IInventoryInfoProvider? InventoryInfoProvider => ItemsSnapshot.Instance;
    /// <summary>
    /// Made when first asked for and then kept, so that later callers share the same one.
    /// </summary>
    public IRuneInfoProvider? RuneInfoProvider => runeMgr ??= new(owner, this);
    public ITacticsInfoProvider? TacticsInfoProvider => tacticsMgr ??= new(owner, this);

    /// <summary>
    /// ManorMgr is tested first; while there is none, DailyLoginMgr is not asked at all.
    /// </summary>
    public static bool CanClaimDailyReward() => ManorMgr.Instance is not null && DailyLoginMgr.Instance.CanReq() && !DailyLoginMgr.Instance.IsLocked();

    public static void OpenDailyLogin() => ManorMgr.Instance?.DailyLogin();

    public bool EvolveHero() => true;

    /// <summary>
    /// True says only that the request was sent, not that the hero has been summoned.
    /// </summary>
    public bool SummonHero()
    {
        if (CurrentId is not { } id) return false;
        HeroMessage.SendSummonHeroReq(id);
        return true;
    }

    /// <summary>Where the stones of the current unit come from.</summary>
    public UIInventoryItemDetail? GetHeroStoneFrom()
    {
        if (CurrentId is not { } id || ItemsSnapshot.Instance is not { } items) return null;
        // Stones go by the design's name or id, so the id from the list is translated first. A
        // hero without a design has no stones to show.
        if (CurrentUnit is { isArtifact: true } artifact) id = ArtifactMgr.GetNameByNameId(artifact.id);
        else if (HeroMgr.GetDef(id) is { } def) id = def.id;
        else return null;
        m_lastStoneDetail = items.GetInventoryItemDetail(ItemMgr.GetStoneId(id), true);
        // States is a list shared by the snapshots and would take the same entry twice, hence the
        // test.
        if (m_lastStoneDetail is not null && !States.Contains(STONE_LINK)) States.Add(STONE_LINK);
        return m_lastStoneDetail;
    }

    /// <summary>
    /// Stays with the unit that GetHeroStoneFrom last looked up, even if another one is selected
    /// since.
    /// </summary>
    public UIInventoryItemDetail? GetLastHeroStoneFrom() => m_lastStoneDetail;

    public List<UIHeroSkinInfo> GetCurHeroSkinList()
    {
        if (GetCurrentSelectedHero() is not { Def: { } def } hero || HeroMgr.GetHeroSkinDefList(def.id) is not { } skins) return [];
        // The look without a skin comes first, in slot 0. It is always unlocked and drawn at star
        // 1 without an artifact.
        var own = new UIHeroSkinInfo { model = def.GetModel(1, 0, 0), awakeningType = hero.AwakeningDisplay ?? "", unlock = true, icon = def.GetPortrait(0) };
        return [own, .. skins.Select(skin => CreateUISkinInfo(skin, hero.AwakeningDisplay))];
    }

    /// <summary>
    /// A skin is unlocked if the owner has an item with the skin's id; slot 0 needs none.
    /// </summary>
    public UIHeroSkinInfo CreateUISkinInfo(HeroSkinDef skinDef, string? awakeningType) => new()
    {
        slot = skinDef.skinSlot, model = skinDef.prefab, awakeningType = awakeningType ?? "", icon = skinDef.icon,
        unlock = skinDef.skinSlot == 0 || owner?.GetItem(skinDef.id) is not null,
    };

    /// <summary>Shows at once; the server confirms it later.</summary>
    public void ChangeHeroSkin(int slot)
    {
        // A slot that was never specified is sent even if it equals the one asked for.
        if (GetCurrentSelectedHero()?.info is not { } info || info.skinSlotSpecified && info.skinSlot == slot) return;
        info.skinSlot = slot;
        // CurrentUnit loads again only when HeroMgr.Changes differs, so the new slot must be
        // written before the change is noted.
        HeroMgr.NoteChange();
        HeroMessage.SendHeroChangeSkinReq(info.id, slot);
    }

    public void OpenInventory() => ClientContext.Instance.SwitchIn(ContextNodeType.ItemManage, new()
    {
        Snapshot = ItemsSnapshot.Instance, BI = "screen_herocouncil_btn_inventory",
    });

    public void OpenTroopView() { }

    /// <summary>The one that the overlay shows. If it shows something else, it is given the player's own.</summary>
    public static PlayerSnapshot Shown()
    {
        var common = GameUI.Common.OrNone();
        if (common?.PlayerInfoProvider is PlayerSnapshot shown) return shown;
        common?.PlayerInfoProvider = Instance;
        return Instance;
    }

    /// <summary>Leads to the player's own heroes, whoever's are shown here.</summary>
    public void OpenHeroView()
    {
        var snapshot = Shown();
        // The lists are built for curScreenType, so it must be set before ReSetUnit.
        snapshot.curScreenType = ScreenUnitType.HERO;
        snapshot.ReSetUnit();
        ClientContext.Instance.SwitchIn(ContextNodeType.HeroTempleSelect, new() { Snapshot = snapshot });
        snapshot.OnScreenTypeChange?.Invoke(ScreenUnitType.HERO);
    }

    void OnPlayerItemChanged(string itemId, ItemEvent itemEvent)
    {
        // Only the item shown last is told; changes to other items are passed over.
        if (m_lastStoneDetail?.id == itemId) m_lastStoneDetail.NotifyItemUpdate();
    }
}
