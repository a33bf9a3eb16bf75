/*
 * Lists the saved teams and passes the player's loading, saving, renaming and unlocking on to the
 * provider. Saving and unlocking only send requests; the list changes when the provider's events
 * reach HandlePresetSaved, which refills one item, or HandlePresetUnlocked, which rebuilds them
 * all. Loading is different, as it redraws the team's rows at once.
 */
namespace Quarnel;

/// <summary>The page of saved teams.</summary>
public partial class GameScreenBasicEditTeam
{
    public Node? presetPage;
    public ScrollView? presetView;
    public Grid? presetRoot;
    public Template? presetItemPrefab, presetItemGemUnlock;

    IEnumerable<UITeamItem> PresetItems => ItemsIn<UITeamItem>(presetRoot?.Node);

    void CreateTeamList(List<UITeamListItemBaseInfo> presets, bool keepPlace = false)
    {
        if (presetRoot is null || m_infoProvider is not { } provider) return;
        RowList.Fill(presetRoot, presetItemPrefab, presets, (UITeamItem item, UITeamListItemBaseInfo preset) =>
        {
            item.Node.Name = "preset_team_" + preset.index;
            item.SetContent(preset, provider.GetUsedIds());
            item.SetSaveState(provider.GetSeletedCount() > 0);
        });
        // The tile that sells another slot is added only below the maximum: with the fallback of
        // 10, nine presets get it and ten do not.
        if (presets.Count < GameCore.Configuration.GetInt("TeamPresetMaxCount", 10)) UIUtility.AddChild(presetRoot.Node, presetItemGemUnlock);
        presetRoot.Reposition();
        presetView?.InvalidateBounds();
        // Skipped after an unlock, so that the list is not scrolled away from the new slot.
        if (!keepPlace) Call(nameof(ResetPresetView));
    }

    void ResetPresetView()
    {
        presetRoot?.Reposition();
        presetView?.ResetPosition();
    }

    public void HandleLoadSelected(int index)
    {
        // The provider must take the preset first, because the rows and the power below are read
        // back from it.
        m_infoProvider?.SetPresetTeam(index);
        RedrawRow(UnitClass.HERO);
        RedrawRow(UnitClass.TROOP);
        RedrawRow(UnitClass.SPELL);
        SetBaseInfo();
        UpdateTroopNotice();
    }

    public void HandleSaveSelected(UITeamItem item) => m_infoProvider?.SendSavePresetTeamReq(item.index, item.presetName);

    public void HandleSaveName(UITeamItem item) => m_infoProvider?.SendSavePresetTeamNameReq(item.index, item.presetName);

    void HandlePresetSaved(PresetTeam preset)
    {
        var provider = m_infoProvider!;
        // Only the item with the same index is refilled; if none is listed, nothing is drawn.
        PresetItems.FirstOrDefault(item => item.index == preset.index)?.SetContent(provider.PersetTeam2Info(preset), provider.GetUsedIds());
        UpdateTabView();
    }

    /// <summary>The new slot appears where the player has just paid for it.</summary>
    void HandlePresetUnlocked(int count) => CreateTeamList(m_infoProvider!.GetPresetTeamList(), keepPlace: true);

    public void UnlockRequest(UIGemUnlockItem item)
    {
        // The price grows by one step with each unlock counted: at the fallback scale of 100,
        // counts of 0, 1 and 2 give 100, 200 and 300.
        var price = GameCore.Configuration.GetInt("GemUnlockScale", 100) * (PlayerMgr.Instance.TeamPresetUnlockTwice + 1);
        GameUI.PromptGemCost("TEAM/UNLOCK_MORE_TITLE", "TEAM/UNLOCK_MORE_CONTENT", price, UIUtility.GetGemIcon(),
            () => m_infoProvider?.SendUnlockPresetTeams(PlayerMgr.Instance.TeamPresetUnlockTwice),
            needLoc: true, canOffer: PlayerMgr.GetLocalPlayer()?.gemCurrency >= price);
    }
}
