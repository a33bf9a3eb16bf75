namespace Quarnel;

public sealed partial class SpecialEventMgr
{
    /// <summary>What the event is paid in.</summary>
    public ItemDef? CurrentEventCurrencyDef => m_specialEvent?.eventCurrencyId is { Length: > 0 } id ? ItemMgr.GetInfo(id) : null;

    /// <summary>What battles bring besides, while it runs.</summary>
    public string? CurrentLootTable =>
        m_specialEvent is { eventState: SpecialEventState.START, lootTable: { Length: > 0 } table } ? table : null;

    public List<SpecialLootCondition>? LootConditions => m_specialEvent is { lootConditions: { Count: > 0 } conditions } ? conditions : null;

    /// <summary>The page about it; null without one.</summary>
    public string? CurrentUrl
    {
        get
        {
            if (m_specialEvent is not { } current || HasNoEvent) return null;
            var page = GameCore.Configuration.Get("WebServer", "");
            if (page == "") page = GameCore.Instance?.SelectedAssetServer ?? "";
            if (page == "") return null;
            return m_buildingState switch
            {
                EventAreaBuildingState.Prepare => page + current.preURL,
                EventAreaBuildingState.Start when current.url is { Length: > 0 } path => $"{page}{path}?id={QNetworkClient.Instance?.UserId}&addr={PageServer}",
                _ => page,
            };
        }
    }

    /// <summary>Where the page may ask about the player. It gets no session: that would let it act for him.</summary>
    static string PageServer
    {
        get
        {
            var address = QNetworkClient.Instance?.ServerAddr ?? "";
            var end = address.LastIndexOf("game", StringComparison.Ordinal);
            return Uri.EscapeDataString(end < 0 ? address : address[..end] + "event");
        }
    }

    public string? GetBossFromTier(int tier) =>
        m_specialEvent is { eventType: SpecialEventType.CHALLENGEBOSS } current ? current.bosses.Find(boss => boss.tier == tier)?.bossName : null;

    /// <summary>Adds what the event lets this kind of battle bring.</summary>
    public void CheckEventLoots(BattleMode mode, IList<UIGameThingInfo> loots)
    {
        if (CurrentLootTable is not { } table || LootConditions?.Exists(condition => condition.battleMode == mode) != true) return;
        foreach (var loot in SnapshotUtility.GetCombatRewardsFromLoots(table, makeCount: true, sort: true)) loots.Add(loot);
    }

    /// <summary>Several features may share the place; the first that has something to show takes the tap.</summary>
    public void OnEventAreaClick()
    {
        if (IsEnding)
        {
            OpenEvent(m_specialEvent!.url[ENDING.Length..]);
            return;
        }
        if (SalePromotionMgr.ShowSalePromotionInEventArea)
        {
            if (!SalePromotionMgr.IsActive) return;
            SalePromotionMgr.OnSalePromotionClick();
            PlayOpenSound();
            return;
        }
        if (!SpecialChallengeMgr.ShowInTopLeft && !SpecialChallengeMgr.IsEnd)
        {
            SpecialChallengeMgr.OpenSpecialChallenge();
            return;
        }
        var miniEvent = MiniBossMgr.Instance;
        if (miniEvent.ShowMiniBossStoreInEventArea)
        {
            if (!miniEvent.MiniEventActived)
            {
                CheckEvent();
                return;
            }
            miniEvent.UpdateMiniEventData();
            GameUI.OpenDialog("MiniEvent");
            return;
        }
        var isOpen = m_buildingState is EventAreaBuildingState.Start or EventAreaBuildingState.Prepare;
        if (m_specialEvent is not null && !HasNoEvent && isOpen) OpenEvent("");
    }

    /// <param name="ending">Empty while the event runs: with nothing, the dialog would show what it showed last.</param>
    void OpenEvent(string ending)
    {
        PlayOpenSound();
        GameUI.OpenDialog("DialogSpecialEvent", ending);
        m_needNotice = false;
    }

    static void PlayOpenSound() => SoundMgr.PlayUISound(GameCore.Configuration.Get("EventAreaOpenSound", "bld_emporium"));
}
