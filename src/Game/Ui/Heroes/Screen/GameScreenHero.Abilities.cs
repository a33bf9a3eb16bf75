/*
 * Leads from a pressed ability to its popup, its demonstration and its upgrade. ShowPopPanel is
 * the way in: it closes what competes for the space and fills infoPopup, whose curInfo the item
 * methods then work on. An item is first only remembered while the player is asked; on a yes it
 * goes to the inventory provider, and the ability is looked up again so that the popup shows its
 * new state. Demonstrations run in abilityWindow or in spellAbility, and WireAbilities has to
 * connect both before they can close themselves.
 */
namespace Quarnel;

/// <summary>An ability's popup, its demonstration, and the items that raise it.</summary>
public sealed partial class GameScreenHero
{
    const float HIDE_ABILITY_WINDOW_DELAY = 0.5f;

    public UIHeroAbilityInfoPopup? infoPopup;
    public UIAbilityWindow? abilityWindow;
    public UISpellAbility? spellAbility;
    public string addAbilitySound = "hero_skills_add_click", addAbilityFx = "fx_ui_hero_ability_levelup";

    string curAbilityUpClickItemId = "";        // waits for the player's yes

    /// <summary>
    /// Does nothing without a popup or an ability. The other panels are closed before the popup is
    /// filled, so that a demonstration of the previous ability does not run on beside it.
    /// </summary>
    public void ShowPopPanel(UIHeroAbilityInfo? info)
    {
        if (infoPopup == null || info is null) return;
        infoPopup.Show(true);
        StopAbilityWindow();
        spellAbility.Show(false);
        heroRelicFromPanel.Show(false);
        panelEvolveup.Show(false);
        wardrobe.PutAway();

        // Only an ability in the active slot can be demonstrated, and not that of a tower. An
        // owner without a unit definition passes the second test, because null differs from the
        // tower type.
        var canPreview = info.slot == (int)AbilitySlot.AS_Active && HeroMgr.GetDef(info.ownerId)?.type != UnitType.UNIT_TOWER;
        infoPopup.SetInfo(info, canPreview, Unit is { heroState: HeroState.HERO_STATE_READY } && !IsPeek);
        panelAbility.SetSkillItemSelected(info);
    }

    public void HidePopInfo()
    {
        HandleOnPopInfoClose();
        StopAbilityWindow();
    }

    public void OnAbilityPress(UIHeroAbilityInfo? info) => ShowPopPanel(info);

    /// <summary>
    /// The id matters only for units shown in abilityWindow. The spell window goes through the
    /// unit's active abilities by itself.
    /// </summary>
    public void OnButtonAbilityPreviewClicked(string id)
    {
        if (Unit is not { } unit) return;
        var isTrap = unit.unitType is UnitType.UNIT_TRAP or UnitType.UNIT_BARRIER;
        // The && binds first: on the spell screen any unit qualifies, on the structure screen only
        // traps and barriers.
        if (curScreenType == ScreenUnitType.SPELL || curScreenType == ScreenUnitType.STRUCTURE && isTrap)
        {
            ShowSpellAbilityWindow(unit);
            return;
        }

        spellAbility.Show(false);
        // A demonstration that is still playing is not restarted by another click. The pattern
        // also fails when there is no window.
        if (abilityWindow is not { IsPlaying: false } || m_infoProvider!.GetAbilityInfo(id) is not { } ability) return;
        // A hide still pending from the last demonstration would otherwise close the window in the
        // middle of this one.
        CancelCalls(nameof(HideAbilityWindow));
        abilityWindow.Appear();
        abilityWindow.Setup(unit.model, unit.awakeningType, ability.name);
        abilityWindow.FireAbility();
    }

    /// <summary>
    /// The popup opens whether or not the upgrade then succeeds. The result is the provider's
    /// answer, or false without a provider.
    /// </summary>
    public bool OnButtonAbilityUpgradeClicked(UIHeroAbilityInfo ability)
    {
        if (m_infoProvider is null) return false;
        ShowPopPanel(ability);
        return m_infoProvider.UpgradeAbility(ability.id);
    }

    public void HandleOnPopInfoClose()
    {
        infoPopup.Show(false);
        panelAbility.HandleOnPopInfoClose();
        artifactPanel.HandleOnPopInfoClose();
    }

    public void HandleOnPopInfoDisable()
    {
        // While the game shuts down, the other nodes may already be gone.
        if (GameCore.IsQuiting) return;
        StopAbilityWindow();
        spellAbility.Show(false);
    }

    /// <summary>
    /// Checks the level on the ability as it is now, not as the popup recorded it. At the maximum a
    /// warning appears, worded for a unit or an artifact, and no item is remembered; below it
    /// nothing is spent until the prompt is confirmed.
    /// </summary>
    public void ClickAbilityUpItem(string itemId)
    {
        if (infoPopup?.curInfo is not { } shown || AsItIsNow(shown) is not { } ability || string.IsNullOrEmpty(itemId)) return;
        if (ability.level >= ability.maxLevel)
        {
            GameUI.Warn(HeroMgr.DefExists(shown.ownerId) ? "ABILITYUP/ABILITY_MAX_LEVEL" : "ABILITYUP/ARTIFACT_MAX_LEVEL");
            return;
        }
        curAbilityUpClickItemId = itemId;
        GameUI.Prompt(UIUtility.GetLocal("SKILLUP/USECONFIRMDES"), UIUtility.GetLocal("SKILLUP/USECONFIRMTITLE"), UseAbilityItemConfirm);
    }

    void WireAbilities()
    {
        // The ability window closes after a short delay, the spell window as soon as its effect
        // ends.
        abilityWindow?.onAbilityFinished += HideAbilityWindowSoon;
        spellAbility?.FxPlayFinishCallBack = spellAbility.Vanish;
        panelAbility.infoPopup = infoPopup;
        panelAbility.abilityWindow = abilityWindow;
    }

    /// <summary>
    /// Opens the popup of the first visible ability below its maximum: at 5 of 5 it goes on, at 3
    /// of 5 it stops. An item without info is passed over, because a comparison with null is false.
    /// If all are full, nothing opens.
    /// </summary>
    void PointAtWeakAbility()
    {
        var shown = panelAbility.abilityItems.Where(static item => item.Node.Active).Select(static item => item.m_info);
        if (shown.FirstOrDefault(static ability => ability?.level < ability?.maxLevel) is not { } weak) return;
        ShowPopPanel(weak);
        infoPopup?.SetAddXPGuideFx(true);
    }

    void ShowSpellAbilityWindow(UIHeroInfo unit)
    {
        if (spellAbility == null) return;
        spellAbility.Appear();
        if (MgrResUnitsInfo.GetInfo(unit.unitType) is not { } type) return;
        foreach (var ability in unit.abilities.Where(static ability => ability.slot == (int)AbilitySlot.AS_Active))
        {
            spellAbility.Setup(ability.name);
            spellAbility.Fire(type.fov);
        }
    }

    /// <summary>
    /// Cancels an earlier call first, so that only one is pending and the delay counts from the
    /// latest finish.
    /// </summary>
    void HideAbilityWindowSoon()
    {
        CancelCalls(nameof(HideAbilityWindow));
        Call(nameof(HideAbilityWindow), HIDE_ABILITY_WINDOW_DELAY);
    }

    void HideAbilityWindow()
    {
        // The screen may have been closed during the delay, so the window vanishes only if it is
        // still in view.
        if (abilityWindow is { Node.ActiveInScene: true }) abilityWindow.Vanish();
    }

    void StopAbilityWindow()
    {
        // Cleared by hand, because OnButtonAbilityPreviewClicked refuses to start a demonstration
        // while this is set.
        abilityWindow?.IsPlaying = false;
        abilityWindow.Show(false);
    }

    UIHeroAbilityInfo? OwnAbility(UIHeroAbilityInfo shown) => Unit?.abilities.Find(ability => ability.id == shown.id);

    /// <summary>A unit's ability, or the one of an artifact.</summary>
    UIHeroAbilityInfo? AsItIsNow(UIHeroAbilityInfo shown)
    {
        // An owner without a unit definition is taken for an artifact, whose ability info is built
        // anew for the current hero. If either of them is missing, the result is null.
        if (HeroMgr.DefExists(shown.ownerId)) return OwnAbility(shown);
        return ArtifactMgr.GetArtifact(shown.ownerId) is { } artifact && HeroMgr.GetUnit(m_currentHero, false) is { } hero
            ? SnapshotUtility.CreatArtifactAbilityInfo(artifact, hero) : null;
    }

    /// <summary>
    /// The id is taken and cleared at once, whatever the answer, so that one click on an item can
    /// be confirmed only once.
    /// </summary>
    void UseAbilityItemConfirm(bool confirm)
    {
        var item = curAbilityUpClickItemId;
        curAbilityUpClickItemId = "";
        if (confirm && item != "") UseUnitAbilityUpItem(item);
    }

    /// <summary>
    /// The popup is read again, since the player has answered a prompt in between. Effect and sound
    /// come only after the provider has accepted the item.
    /// </summary>
    void UseUnitAbilityUpItem(string itemId)
    {
        if (infoPopup?.curInfo is not { } shown || m_inventoryInfoProvider is not { } bag) return;
        if (HeroMgr.DefExists(shown.ownerId))
        {
            if (OwnAbility(shown) is not { } own || !bag.UseUnitAbilityUpItem(itemId, shown.ownerId, own.slot)) return;
            // An id without item info stands for a unit that was fed to this one, so the list has
            // to be rebuilt without it.
            OnHeroAbilityUpgraded(resetList: ItemMgr.GetInfo(itemId) is null);
        }
        else
        {
            if (!bag.UseArtifactAbilityUpItem(itemId, shown.ownerId)) return;
            if (ArtifactMgr.GetArtifact(shown.ownerId) is { } artifact) HandleOnAritifactAbilityUpgrade(artifact);
        }
        UIUtility.PlayUIFX(addAbilityFx, addAbilitySound, infoPopup.icon?.Node);
    }

    /// <param name="resetList">A unit has been used up for it.</param>
    void OnHeroAbilityUpgraded(bool resetList)
    {
        if (infoPopup?.curInfo is { } shown) infoPopup.UpdateInfo(AsItIsNow(shown));
        SetHeroFlowList(resetList, resetCurUnit: false, setViewer: true);
        UpdateContent();
        panelAbility.SetSkillItemSelected(infoPopup?.curInfo);
    }

    void HandleOnAritifactAbilityUpgrade(Artifact artifact)
    {
        if (infoPopup?.curInfo is { } shown) infoPopup.UpdateInfo(AsItIsNow(shown));
        // Only the page that is open gets refreshed: the artifact's own, or else that of the unit.
        if (artifactPanel.Node.Active) RefreshArtifactPage(artifact);
        else UpdateContent();
    }

    void RefreshArtifactPage(Artifact artifact)
    {
        artifactPanel.UpdateContent(artifact);
        artifactPanel.inventoryPanel?.CheckIsArtifactListChanged();
        artifactPanel.inventoryPanel?.UpdateSingleItem(artifact);
    }
}
