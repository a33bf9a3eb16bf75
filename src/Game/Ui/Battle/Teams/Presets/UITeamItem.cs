/*
 * Shows one saved team and passes save, load and rename to the GameScreenBasicEditTeam up the
 * tree. SetContent rebuilds the whole row: name and buttons, then the troop, then a portrait for
 * each unit, and last the layout of both grids. A rename goes through GameDialogPresetTeamSet and
 * comes back to HandleNameEditEnd, which stores the name here before the screen is told, because
 * the screen is handed this item.
 */
namespace Quarnel;

/// <summary>One saved team, or a free place for one.</summary>
public sealed class UITeamItem : Component
{
    public Label? teamName;
    public Node? labelEmpty;
    public Button? btnSave, btnLoad, btnEdit;
    public Grid heroRoot = null!, troopRoot = null!;
    public Template teamItemPrefab = null!;
    public Node? troopItemPrefab;
    /// <summary>
    /// Negative until SetContent has run; HandleNameEditEnd ignores an answer while it is.
    /// </summary>
    public int index = -1;

    /// <summary>Empty while it goes by its number.</summary>
    public string presetName = "";

    string DefaultLabel => UIUtility.GetLocal("EDITTEAM/PRESET_TEAM_" + index);

    public bool SetContent(UITeamListItemBaseInfo? item, List<string> usedIds)
    {
        // Leaves the row untouched and tells the caller that nothing was shown.
        if (item is null) return false;
        var isSaved = item.teamList.Count > 0;
        btnLoad?.Enabled = isSaved;
        btnEdit?.Enabled = isSaved;
        labelEmpty.Show(!isSaved);
        // Set before the name is written, since DefaultLabel builds its key from it: index 2 gives
        // EDITTEAM/PRESET_TEAM_2.
        index = item.index;
        presetName = item.name;
        teamName.Write(presetName == "" ? DefaultLabel : presetName);

        // Without this, a second call would add its portraits to the earlier ones.
        QUtility.ClearChildren(heroRoot.Node);
        QUtility.ClearChildren(troopRoot.Node);
        ShowTroop(item.troop);
        foreach (var unit in item.teamList) AddUnit(unit, usedIds.Contains(unit.id) ? HeroItemStatus.Invalid : HeroItemStatus.Common);
        FilterAndSortPresetItems();
        return true;
    }

    public void SetSaveState(bool canSave) => btnSave?.Enabled = canSave;

    public void FilterAndSortPresetItems()
    {
        heroRoot.Reposition();
        troopRoot.Reposition();
    }

    protected override void OnCreated()
    {
        btnSave?.OnClick.Add(() => Node.GetUp<GameScreenBasicEditTeam>()?.HandleSaveSelected(this));
        btnLoad?.OnClick.Add(() => Node.GetUp<GameScreenBasicEditTeam>()?.HandleLoadSelected(index));
        btnEdit?.OnClick.Add(AskForName);
    }

    void ShowTroop(UIHeroSelectInfo? troop)
    {
        var widget = troopItemPrefab?.Get<UITroopDeployItem>();
        // Despite its name this node is filled in place, not copied.
        troopItemPrefab.Show(widget is not null);
        widget?.SetContent(troop);
        widget?.SetStatus(HeroItemStatus.Common);
        widget?.SetClickable(false);
    }

    void AddUnit(UIBattlePlayerHeroInfo unit, HeroItemStatus status)
    {
        // Only troops go to the troop row; other classes share the hero row.
        var row = unit.unitClass == UnitClass.TROOP ? troopRoot : heroRoot;
        var made = SnapshotUtility.CreateUIHeroItem(unit, teamItemPrefab, row.Node, isReserver: true,
            clickable: false, pressable: false, draggable: false, status, iconIs3D: false);
        GameButton.ScriptSetup(made, UIUtility.Format("EditTeam{0}_{1}", "Select", unit.id));
    }

    void AskForName() =>
        GameUI.OpenDialog(GameDialogPresetTeamSet.NAME, new UIPresetTeamNameInfo { defaultText = presetName, callback = HandleNameEditEnd });

    void HandleNameEditEnd(string? text)
    {
        // The answer arrives later, when this row may already be gone.
        if (text is null || index < 0 || this == null) return;
        // Confirming the default label stores "", so the team goes on being called by its number.
        presetName = text == DefaultLabel ? "" : text;
        Node.GetUp<GameScreenBasicEditTeam>()?.HandleSaveName(this);
        Log.Info(text + "..." + index);
    }
}
