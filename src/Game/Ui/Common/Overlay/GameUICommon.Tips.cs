namespace Quarnel;

/// <summary>The tips beside a held finger: one for each kind of thing, and never two at a time.</summary>
public sealed partial class GameUICommon
{
    const string ITEM_SOUND = "show_item_tips", HERO_SOUND = "show_hero_tips";

    public UIPopOpponentHeroPanel? popHeroPanel;
    public UIPopLootItemPanel? popItemPanel, popStonePanel;
    public UIPopLootCommonPanel? popCommonPanel;
    public UIRunePopInfoPanel? popRunePanel;
    public UITacticsPopInfoPanel? popTacticsPanel;
    public UIPopResTips? popResTips;
    public UIPopTowerInfoPanel? popTowerPanel, popTowerGlobalPanel;
    public UITroopTipsPanel? popTroopPanel;
    public UISpellTipsPanel? popSpellPanel;
    public UIPopUnitInfoPanel? popUnitPanel;
    public UIPopHeroSkinTips? popHeroSkinTips;
    public UISpellBookTipsPanel? popSpellBookPanel;
    public UIPopUnitGlobalInfoPanel? popUnitGlobalPanel;
    public UISacrificeStonePanel? popSpellSacrificeStonePanel;
    public UIRunePopInfoPanel? popSpellSacrificeRunePanel;
    public UIAwakeningShardPanel? popAwakeningShardPanel;
    public UIAwakeningScrollPanel? popAwakeningScrollPanel;
    public UIPopResTips? popResWithStarTips;

    readonly List<UIPopBasePanel> m_allTipsPanel = [];
    UIBattlePveHeroInfo? m_guradianHeroInfo;        // whose owner's name is still to come

    public void ShowItemTips(Vector3 tempPos, UICombatRewardDetail? detail)
    {
        if (detail is not null) ShowTips(FillItemTip(detail), tempPos, ITEM_SOUND);
    }

    public void ShowHeroTips(Vector3 tempPos, UIBattlePveHeroInfo? heroInfo)
    {
        if (heroInfo is null) return;
        popHeroPanel.OrNone()?.SetInfo(heroInfo);
        ShowTips(popHeroPanel, tempPos, HERO_SOUND);
        if (heroInfo is { showOwnerName: true, ownerName: "", ownerId.Length: > 0 }) WaitForOwnerName(heroInfo);
    }

    public void ShowAuxiliaryTips(Vector3 tempPos, UIHeroItemDetailInfo? auxiliaryInfo)
    {
        if (auxiliaryInfo is null) return;
        var tip = auxiliaryInfo is UITroopItemDetailInfo ? popTroopPanel : popTowerPanel;
        tip.OrNone()?.SetInfo(auxiliaryInfo);
        ShowTips(tip, tempPos, HERO_SOUND);
    }

    public void ShowTowerGlobalInfo(Vector3 tempPos, UIHeroItemDetailInfo? auxiliaryInfo)
    {
        popTowerGlobalPanel.OrNone()?.SetInfo(auxiliaryInfo);
        ShowTips(popTowerGlobalPanel, tempPos, HERO_SOUND);
    }

    public void ShowUnitTips(Vector3 tempPos, UIHeroItemDetailInfo? auxiliaryInfo) =>
        Show(popUnitPanel, tempPos, auxiliaryInfo, static (tip, info) => tip.SetContent(info), HERO_SOUND);

    public void ShowHeroSkinTips(Vector3 tempPos, UIHeroSkinTipsInfo? tipsInfo) =>
        Show(popHeroSkinTips, tempPos, tipsInfo, static (tip, info) => tip.SetInfo(info), HERO_SOUND);

    public void ShowSpellTips(Vector3 tempPos, UISpellItemDetailInfo? spellInfo) => Show(popSpellPanel, tempPos, spellInfo, static (tip, info) => tip.SetInfo(info));

    public void ShowSpellBookTips(Vector3 tempPos, UISpellItemDetailInfo? spellInfo) =>
        Show(popSpellBookPanel, tempPos, spellInfo, static (tip, info) => tip.SetInfo(info));

    public void ShowUnitGlobalTips(Vector3 tempos, UIUnitGlobalItemDetailInfo? info) =>
        Show(popUnitGlobalPanel, tempos, info, static (tip, unit) => tip.SetContent(unit));

    public void ShowSacrificeStoneTips(Vector3 tempPos, UICombatRewardDetail? detail) =>
        Show(popSpellSacrificeStonePanel, tempPos, detail, static (tip, info) => tip.SetInfo(info));

    public void ShowSacrificeRuneTips(Vector3 tempPos, UIRuneItemInfo? info) =>
        Show(popSpellSacrificeRunePanel, tempPos, info, static (tip, rune) => tip.SetContent(rune, null, false));

    public void ShowAwakeningShardTips(Vector3 tempPos, UIAwakeningShardDetail? detail) =>
        Show(popAwakeningShardPanel, tempPos, detail, static (tip, info) => tip.SetInfo(info));

    public void ShowAwakeningScrollTips(Vector3 tempPos, UIAwakeningScrollDetail? detail) =>
        Show(popAwakeningScrollPanel, tempPos, detail, static (tip, info) => tip.SetInfo(info));

    public void ShowResTips(Vector3 tempPos, UIResTipsInfo? detail) => Show(popResTips, tempPos, detail, static (tip, info) => tip.SetInfo(info));

    public void ShowTipsWithStar(Vector3 tempPos, UIResTipsInfo? detail, int starCount) =>
        Show(popResWithStarTips, tempPos, detail, (tip, info) => tip.SetInfo(info, starCount));

    public void ShowRuneTips(Vector3 tempPos, UIRuneItemInfo? detail) => Show(popRunePanel, tempPos, detail, static (tip, rune) => tip.SetContent(rune, null, false));

    public void ShowTacticsTips(Vector3 tempPos, UITacticsItemInfo? detail)
    {
        if (popTacticsPanel == null) return;
        popTacticsPanel.SetContent(detail);
        ShowTips(popTacticsPanel, tempPos, ITEM_SOUND);
    }

    /// <summary>Shows one that is filled, in place of any other.</summary>
    public void ShowTips(UIPopBasePanel? tipsPanel, Vector3 tempPos, string soundStr)
    {
        HideToolTips(tipsPanel);
        if (tipsPanel == null) return;
        tipsPanel.Node.Active = true;
        tipsPanel.SetPopPosition(tempPos);
        SoundMgr.PlayUISound(soundStr);
        GameUI.NotifyTipsOpen();
    }

    /// <param name="tipsPanel">The one to spare.</param>
    public void HideToolTips(UIPopBasePanel? tipsPanel)
    {
        CancelWaitForOwnerName();
        var hasClosed = false;
        foreach (var tip in m_allTipsPanel)
        {
            if (tip == null || tip == tipsPanel || !tip.IsLive) continue;
            tip.Node.Active = false;
            hasClosed = true;
        }
        if (hasClosed) GameUI.NotifyTipsClose();
    }

    void RegisterTips()
    {
        UIPopBasePanel?[] all =
        [
            popHeroPanel, popStonePanel, popItemPanel, popCommonPanel, popRunePanel, popResTips, popTowerPanel, popTowerGlobalPanel, popUnitPanel, popTroopPanel,
            popSpellPanel, popHeroSkinTips, popSpellBookPanel, popUnitGlobalPanel, popSpellSacrificeStonePanel, popSpellSacrificeRunePanel, popAwakeningShardPanel,
            popAwakeningScrollPanel, popResWithStarTips, popTacticsPanel,
        ];
        foreach (var tip in all) if (tip != null) m_allTipsPanel.Add(tip);
    }

    void Show<TTip, TInfo>(TTip? tip, Vector3 place, TInfo? info, Action<TTip, TInfo> fill, string sound = ITEM_SOUND) where TTip : UIPopBasePanel where TInfo : class
    {
        if (info is null) return;
        if (tip != null) fill(tip, info);
        ShowTips(tip, place, sound);
    }

    UIPopBasePanel? FillItemTip(UICombatRewardDetail detail)
    {
        switch (detail.itemType)
        {
            case UIItemType.Item:
                popItemPanel.OrNone()?.SetInfo(detail);
                return popItemPanel;
            case UIItemType.Stone:
                popStonePanel.OrNone()?.SetInfo(detail);
                return popStonePanel;
            case UIItemType.Rune:
                popRunePanel.OrNone()?.SetContent(detail.runeInfo, null, false);
                return popRunePanel;
            case UIItemType.Resource or UIItemType.Chest or UIItemType.Common or UIItemType.EXP:
                popCommonPanel.OrNone()?.SetInfo(detail);
                return popCommonPanel;
            case UIItemType.HeroSkin:
                popHeroSkinTips.OrNone()?.SetInfo(detail);
                return popHeroSkinTips;
            case UIItemType.Shard:
                popAwakeningShardPanel.OrNone()?.SetInfo(detail);
                return popAwakeningShardPanel;
            case UIItemType.Tactics:
                popTacticsPanel.OrNone()?.SetContent(detail.tacticInfo);
                return popTacticsPanel;
            default: return null;
        }
    }

    void WaitForOwnerName(UIBattlePveHeroInfo hero)
    {
        m_guradianHeroInfo = hero;
        PlayerMgr.Instance.onNameCacheUpdated += HandleOnHeroOwnerNameCacheUpdated;
    }

    void CancelWaitForOwnerName()
    {
        if (m_guradianHeroInfo is null) return;
        m_guradianHeroInfo = null;
        PlayerMgr.Instance.onNameCacheUpdated -= HandleOnHeroOwnerNameCacheUpdated;
    }

    void HandleOnHeroOwnerNameCacheUpdated(ICollection<IdNameMapping>? names)
    {
        if (m_guradianHeroInfo is not { } hero || names?.FirstOrDefault(name => name.userId == hero.ownerId) is not { } owner) return;
        hero.ownerName = owner.userName;
        popHeroPanel.OrNone()?.SetInfo(hero);
        CancelWaitForOwnerName();
    }
}
