/*
 * Handles choosing a talent, opening its upgrade popup and confirming the upgrade. A talent widget
 * calls HandleSelectPlayerElementAbility, which stores the selection that the later steps work on.
 * The upgrade button then opens the popup through FillPopup, and the confirm button sends the
 * request to the provider. The result comes back through UpdatePlayerElementSkill, which refreshes
 * the widgets and, if the same talent is still selected, the popup and captions.
 */
namespace Quarnel;

/// <summary>Choosing a talent and raising it.</summary>
public sealed partial class GameScreenPlayerHeroElement
{
    const string LOCAL_KEY_TELENT_MAX_LEVEL = "ELEMENT/ABILITY_MAX_LEVEL", LOCAL_KEY_LACK_TALENT_POINT = "ELEMENT/LACK_TALENT_POINT";

    public Button? btnUpgrade, btnCloseSkill, btnConfirm;
    public Label? labelMaxLv, confirmLabel, upgradeLabel;
    public UIPlayerElementAbilityInfoPopup? upgradeAbilityDialog;

    string? m_selectId;
    Element m_selectElement;
    PlayerElementInfo? m_elementInfo;

    public void HandleSelectPlayerElementAbility(PlayerElementInfo info)
    {
        // A talent without a predecessor gives null, which doesn't match the pattern, so it counts
        // as reachable. A predecessor at level 0 makes the button grey, and one at level 1
        // doesn't.
        var isReachable = PlayerHeroElementMgr.GetPrevious(info) is not { level: < 1 };
        btnUpgrade?.NormalSprite = isReachable ? "btn_common" : "btn_common_gray";
        m_selectId = info.id;
        m_selectElement = info.element;
        m_elementInfo = info;
        foreach (var column in Node.GetAllDown<UIArchetypeAbilityTree>()) column.ResetSeletObjectActive(info);
        selectArchetypeAbilityInfo?.SetInfo(info);
        selectArchetypeAbilityInfo.Show(true);
        archetypeTreeDesc.Show(false);
        RefreshLabel();
    }

    public void HandleBtnUpgradeOnClick()
    {
        if (m_elementInfo is not { } node) return;
        // The grey button still takes clicks, and this is where the player learns which talent has
        // to come first.
        if (PlayerHeroElementMgr.GetPrevious(node) is { level: < 1 } previous && AbilityData.GetAbilityData(previous.ability) is { } needed)
        {
            var text = UIUtility.GetLocal("ELEMENT/NEED_UNLOCK_PREVIOUS_ABILITY");
            GameUI.Message(UIUtility.Format(text, UIUtility.GetLocal(needed.DisplayName)), GameUI.MessageType.Warning);
        }
        else if (FillPopup(node, justSpent: 0))
        {
            upgradeAbilityDialog.Show(true);
        }
    }

    void RefreshLabel()
    {
        if (m_elementInfo is null) return;
        var caption = UIUtility.GetLocal(m_elementInfo.level == 0 ? "ELEMENT/UNLOCK" : "ELEMENT/UPGRADE");
        upgradeLabel.Write(caption);
        confirmLabel.Write(caption);
    }

    void HandleBtnConfirmOnClick()
    {
        if (m_archetypeTreeInfoProvider is not { } provider || m_elementInfo is not { } node) return;
        // Only the level limit is tested here. Whether the points suffice was settled by
        // FillPopup, which shows the confirm button on YES alone.
        if (node.level < node.maxLevel) provider.UpgradeAbility(m_selectElement, m_selectId);
        else GameUI.Warn("ELEMENT/MAX_ABILITY_LEVEL");
    }

    void HandleBtnCloseAbilityOnClick() => upgradeAbilityDialog.Show(false);

    void UpdatePlayerElementSkill(PlayerElementInfo info, PlayerElementInfo? ne)
    {
        if (archetypeTreeGrid is null) return;
        foreach (var widget in archetypeTreeGrid.Node.GetAllDown<UIArchetypeAbilityInfo>())
        {
            // The raised talent gets no predecessor, which SetInfo reads as reachable. Its
            // successor gets the raised talent as predecessor and so loses its grey once that is
            // at level 1.
            if (widget.Compare(info)) widget.SetInfo(info, null);
            else if (ne is not null && widget.Compare(ne)) widget.SetInfo(ne, info);
        }
        if (m_elementInfo is { } before && before.id == info.id)        // he may have chosen another one while he waited
        {
            m_elementInfo = info;
            selectArchetypeAbilityInfo?.SetInfo(info);
            // The price just paid is taken from the former state, since info already carries the
            // price of the next level. CanUpgrade needs it because the purse may not have been
            // reduced yet.
            FillPopup(info, before.toNextLevelExp);
            RefreshLabel();
            if (before.level == 0 && btnConfirm is not null) UiInput.Renew(btnConfirm.Node);        // from now on it waters
        }
        RefreshResetRoot();
    }

    /// <summary>
    /// Answers false when the popup or the ability's data is missing, and the caller then doesn't
    /// open it.
    /// </summary>
    bool FillPopup(PlayerElementInfo node, int justSpent)
    {
        if (upgradeAbilityDialog is null || AbilityData.GetAbilityData(node.ability) is not { } ability) return false;
        // A talent at level 0 is described as at level 1. The growth texts begin with level 2, so
        // entry 0 is filled in for level 2 and entry 3 for level 5.
        upgradeAbilityDialog.SetInfo(new()
        {
            name = ability.DisplayName,
            desc = ability.Detail,
            icon = ability.Icon,
            level = node.level,
            maxLevel = node.maxLevel,
            cost = node.toNextLevelExp,
            stats = AbilityLocalizationParser.LocalizeAbilityData(ability.Detail, Math.Max(1, node.level), null),
            levelStats = [.. ability.GrowthLvDesc.Select((text, i) => AbilityLocalizationParser.LocalizeAbilityData(text, i + 2, null))],
        });
        // The question goes by m_selectId, not by node, so the selection must be set beforehand.
        // Without a provider the answer is null, which hides the confirm button like a refusal.
        var answer = m_archetypeTreeInfoProvider?.CanUpgrade(m_selectId, justSpent);
        btnConfirm.Show(answer == TTCanUpgradeResult.YES);
        labelMaxLv.Show(answer != TTCanUpgradeResult.YES);
        // Answers other than MAX_LEVEL get the text about lacking points. For YES it is written
        // too, but the label is hidden.
        labelMaxLv.Write(UIUtility.GetLocal(answer == TTCanUpgradeResult.MAX_LEVEL ? LOCAL_KEY_TELENT_MAX_LEVEL : LOCAL_KEY_LACK_TALENT_POINT));
        return true;
    }
}
