/*
 * Runs the page in two states: a troop without a type sees the list of types, one with a type sees
 * its tactics and the bag. Init has to come before SetContent, which does nothing without a
 * provider. SetContent takes the troop's snapshot, picks the state, and rebuilds the lists only
 * when asked. A tap on a type merely previews it in m_currentType; the choice counts once the
 * server has been asked, and news of the troop arrives through troopInfoUpdate, which leads back
 * to SetContent.
 */
namespace Quarnel;

/// <summary>The hero screen's page of tactics: a troop first chooses a type, then carries up to three of it.</summary>
public sealed partial class UITroopTacticsPanel : Component, ITacticCardHost
{
    /// <summary>
    /// Keeps the delegate in the World's state instead of a static field, so its subscribers belong
    /// to that World.
    /// </summary>
    sealed class Shared { public Action<Hero, bool>? troopInfoUpdate; }

    public Node? tacticsTypeTrans, tacticsItemTrans;
    public ScrollView? tacticsTypeScroll, abilityScroll, abilityItemScroll;
    public Grid tacticsTypeGrid = null!;
    public Template tacticsTypeItem = null!;
    public Button? btnConfirmTactics, btnReassign, btnOptimize;
    public Label? cannotSelectType, noSelectTacticsDesc, countLabelInItems, countLabelInType;
    public Label? labelAbilityName, labelAbilityDesc, labelAbilityNameInItem, labelAbilityDescInItem;
    public UIGameResourcePanel? resPanel;

    ITacticsInfoProvider? m_infoProvider;
    UIHeroInfo? m_currentTroop;
    string m_currentType = "";      // the troop's, or the one that was tapped while it has none
    /// <summary>
    /// Taken from the last SetInTroopTacticsInfo; it also picks the bonus to be described.
    /// </summary>
    int m_troopTacticsCount;

    /// <summary>A troop's tactics have changed elsewhere; true if the bag's list is to be made anew.</summary>
    public static Action<Hero, bool>? troopInfoUpdate
    {
        get => World.State<Shared>().troopInfoUpdate;
        set => World.State<Shared>().troopInfoUpdate = value;
    }

    public void Init(ITacticsInfoProvider? provider)
    {
        if (provider is null) Log.Error("tactics provider is null !!");
        // Lets go of the former provider first, so calling Init again does not leave two
        // subscriptions.
        m_infoProvider?.onUpdateTacticsItems -= HandleUpdateTacticsItems;
        m_infoProvider = provider;
        m_infoProvider?.onUpdateTacticsItems += HandleUpdateTacticsItems;
    }

    public void SetContent(UIHeroInfo? troopInfo, bool refresh)
    {
        // Without tactics data or a provider the page keeps showing what it did.
        if (troopInfo?.tacticsData is not { } data || m_infoProvider is null) return;
        HideCards();
        m_currentTroop = troopInfo;
        // Set before the lists are made, as CreateTacticsItems asks the provider for this type.
        m_currentType = data.selectedTactics ?? "";
        ShowPage(hasType: m_currentType != "");
        SetBagInfo();
        // Without refresh the tiles stay as they are, so a caller has to pass true when the type
        // or the bag's list is different.
        if (refresh)
        {
            CreateSelectTypeItems(m_infoProvider);
            CreateTacticsItems();
        }
        SetInTroopTacticsInfo(data.tactics);
    }

    public void SetResource(bool isInit) => resPanel?.SetResource(isInit);

    public void OnTacticsTypeSelect(string type) => Preview(type, isOwned: true);

    public void OnDisabledTacticsTypeSelect(string type)
    {
        // Preview shows the label, and its text with the type's name is written afterwards.
        Preview(type, isOwned: false);
        var name = UIUtility.GetLocal(TacticsMgr.GetSetDef(type).name);
        cannotSelectType.Write(UIUtility.Format(UIUtility.GetLocal("TACTICS/HAS_NOT_THIS_TYPE_TACTICS"), name));
    }

    protected override void OnCreated()
    {
        btnConfirmTactics?.OnClick.Add(HandleConfirmTacticClick);
        btnReassign?.OnClick.Add(HandleReassignClick);
        btnOptimize?.OnClick.Add(HandleOptimizeClick);
        // Undone in OnDestroyed and not in OnDisabled, so a hidden page still hears of its troop.
        troopInfoUpdate += HandleTroopUpdate;
        SetResource(true);
    }

    protected override void OnDisabled()
    {
        // Forgets a type that was only previewed; the next SetContent reads the troop's own.
        m_currentType = "";
        HideCards();
    }

    protected override void OnDestroyed()
    {
        troopInfoUpdate -= HandleTroopUpdate;
        m_infoProvider?.onUpdateTacticsItems -= HandleUpdateTacticsItems;
    }

    /// <summary>The answer may come when the player looks at another troop.</summary>
    void HandleTroopUpdate(Hero troop, bool refreshList)
    {
        // News of other troops is dropped. If the provider gives no snapshot, SetContent ignores
        // the null.
        if (troop.info.id == m_currentTroop?.id) SetContent(m_infoProvider?.GetCurrentTroop(troop), refreshList);
    }

    void ShowPage(bool hasType)
    {
        tacticsTypeTrans.Show(!hasType);
        tacticsItemTrans.Show(hasType);
        btnReassign.Show(hasType);
        btnOptimize.Show(hasType);
        btnConfirmTactics.Show(false);
        cannotSelectType.Show(false);
        // Hidden until UpdateTacticsAbilityInfo finds a bonus to put in them.
        foreach (var label in (Label?[])[labelAbilityName, labelAbilityDesc, labelAbilityNameInItem, labelAbilityDescInItem])
            label.Show(false);
        noSelectTacticsDesc.Show(!hasType);
        noSelectTacticsDesc.Write(UIUtility.GetLocal("TACTICS/NEED_SELECT_TACTICS"));
        countLabelInType.Show(true);
    }

    void SetBagInfo()
    {
        var fill = GearLooks.BagFill(m_infoProvider?.Tactics.Count ?? 0, TacticsSnapshot.GetTacticsMaxCount());
        countLabelInItems.Write(fill);
        countLabelInType.Write(fill);
    }

    void CreateSelectTypeItems(ITacticsInfoProvider provider)
    {
        RowList.Fill(tacticsTypeGrid, tacticsTypeItem, TacticsMgr.AllTacticsSets, (UITacticsTypeItem entry, TacticsSetDef set) =>
        {
            entry.Node.Name = "type" + set.set;
            // A null list compares as false, so such a type counts as not owned and turns grey.
            entry.SetContent(provider.GetTacticsSetInfo(set.set), provider.GetTacticsByType(set.set)?.Count > 0);
        }, tacticsTypeScroll);
    }

    void UpdateTacticsAbilityInfo()
    {
        // The lookup counts from zero and the level from one: with two tactics carried, entry 2 is
        // shown as level 3. Without an entry the labels are left alone.
        if (TacticsMgr.GetTacticsAbilityInfo(m_currentType, m_troopTacticsCount) is not { } bonus) return;
        var level = m_troopTacticsCount + 1;
        // Both states of the page have their own pair of labels; both are filled, whichever is
        // visible.
        ShowBonus(labelAbilityName, labelAbilityDesc, abilityScroll);
        ShowBonus(labelAbilityNameInItem, labelAbilityDescInItem, abilityItemScroll);

        void ShowBonus(Label? name, Label? description, ScrollView? view)
        {
            name.Show(true);
            name.Write(GearLooks.LevelAndName(level, bonus.abilityName));
            name?.Color = TacticsMgr.GetAbilityColor(level);
            description.Show(true);
            description.Write(GearLooks.TacticsBonus(bonus, level));
            // A new text starts at its top, wherever the last one was scrolled to.
            view?.ResetPosition();
        }
    }

    /// <summary>
    /// Changes only what is shown. The type is sent when the confirm button is clicked, and that
    /// button appears only for an owned type.
    /// </summary>
    void Preview(string type, bool isOwned)
    {
        m_currentType = type;
        UpdateTacticsAbilityInfo();
        btnConfirmTactics.Show(isOwned);
        // A former request may have left it disabled.
        btnConfirmTactics?.Enabled = true;
        cannotSelectType.Show(!isOwned);
        noSelectTacticsDesc.Show(false);
        countLabelInType.Show(false);
        foreach (var entry in tacticsTypeGrid.Node.GetAllDown<UITacticsTypeItem>()) entry.selected = entry.typeID == type;
    }

    /// <summary>The server would refuse a second choice, so the button rests until it has answered.</summary>
    void HandleConfirmTacticClick()
    {
        if (m_currentTroop is not { } troop) return;
        btnConfirmTactics?.Enabled = false;
        TacticsMessage.SendSelectTacticsReq(troop.id, m_currentType, error =>
        {
            // After an error SetContent puts back the troop's own type and the full lists, which
            // also ends the preview. Success is not handled here.
            if (error != ErrorCode.NONE && troop == m_currentTroop) SetContent(troop, refresh: true);
        });
    }

    void HandleReassignClick() => GameUI.PettyPrompt(
        UIUtility.GetLocal("TACTICS/CONTENT_REASSIGN"), UIUtility.GetLocal("TACTICS/BUTTON_REASSIGN"), ConfirmReassign);

    void ConfirmReassign(bool isConfirmed)
    {
        if (!isConfirmed || m_currentTroop is null) return;
        TacticsMessage.SendReassignTacticsReq(m_currentTroop.id, "");
        // The message goes out first, then the provider is told about the same troop.
        m_infoProvider?.ReassignTactics(m_currentTroop.id);
    }
}
