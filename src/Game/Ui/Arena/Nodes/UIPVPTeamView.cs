/*
 * Shows a team with its units, buffs and costs, in an attacking or a defending layout. The arena
 * dialog uses it both for the place's own team and for a challenged opponent, filling it through
 * SetContent. Its buttons look up the dialog at the click and call the matching method there;
 * attack and defence pass a check by ButtonMgr first. Units report a press back through
 * OnHeroSelected and OnHeroPressRelease, which show and hide their tips.
 */
namespace Quarnel;

/// <summary>The team on a place of the arena, with the buttons that move it or fight it.</summary>
public sealed class UIPVPTeamView : Component, IUnitTipHost
{
    public Label? playerName, allianceName, power, reputation, defensePoint;
    public Picture? playerIcon, playerFrame;
    public Grid? infoGrid, teamUpGrid, teamDownGrid, realmBuffGrid;
    public Template? heroItemPrefab, unitItemPrefab, troopItemPrefab, buffItemPrefab;
    public Button? changeBtn, attackBtn, defenseBtn, defenseGreyBtn, retreatBtn, challengeBtn, closeBtn;
    public Label? changeValue, attackValue, challengeValue, challenge2Value;
    public Node? changeIcon, attackIcon, challengeIcon, challenge2Icon;
    public Node? attackRoot, defenseRoot, noDefence;

    public void SetContent(UIPVPTeamViewInfo? info)
    {
        if (info is null) return;
        WriteOrHide(playerName, info.playerName);
        WriteOrHide(allianceName, info.allianceName);
        power.Write(UIUtility.NumFormat(info.pvpPower));
        reputation.Write(UIUtility.NumFormat(info.pvpReputation));
        UIUtility.SetImage(playerIcon, info.playerIcon, "missing_texture");
        UIUtility.SetImage(playerFrame, info.playerFrame, "missing_texture");
        // These two costs are written only for the attacking layout, whose root is shown below.
        if (info.isAttack)
        {
            ShowCost(attackValue, attackIcon, info.attackCostInfo);
            ShowCost(changeValue, changeIcon, info.changeCostInfo);
        }
        ShowCost(challengeValue, challengeIcon, info.challengeCostInfo);
        ShowCost(challenge2Value, challenge2Icon, info.challenge2CostInfo);
        attackRoot.Show(info.isAttack);
        defenseRoot.Show(!info.isAttack);
        // The notice needs both: a defending place and no unit on it.
        noDefence.Show(!info.isAttack && info.units.Count == 0);
        RowList.Fill(realmBuffGrid, buffItemPrefab, info.realmBuffs,
            static (UIPVPRealmBuffItem item, UIPVPRealmBuffInfo buff) => item.SetContent(buff));

        // Both grids are emptied once, up front. Heroes and structures share teamUpGrid, so
        // clearing it between the AddUnits calls would remove the heroes again.
        QUtility.ClearChildren(teamUpGrid?.Node);
        QUtility.ClearChildren(teamDownGrid?.Node);
        AddUnits(info.units, UnitClass.HERO, heroItemPrefab, teamUpGrid);
        AddUnits(info.units, UnitClass.STRUCTURE, unitItemPrefab, teamUpGrid);
        AddUnits(info.units, UnitClass.TROOP, troopItemPrefab, teamDownGrid);

        // Comes from the manager's present state, not from the record that was handed in.
        retreatBtn.Show(PvpMgr.Instance.RetreatEnaable);
        // The two defence buttons replace each other: with 1 point the real one shows, with 0 the
        // grey one, which only gives a warning.
        defenseBtn.Show(info.ownDefensePoint > 0);
        defenseGreyBtn.Show(info.ownDefensePoint < 1);
        defensePoint.Write($"{UIUtility.GetLocal("PVP/DEFENSE_POINT")}: {info.ownDefensePoint} / {info.maxDefensePoint}");
        infoGrid?.Reposition();
    }

    /// <summary>Those of one kind, whose tips show while they are held.</summary>
    public static void AddUnits(IEnumerable<UIBattleHeroInfo> units, UnitClass kind, Template? template, Grid? grid) =>
        RowList.Add(grid, template, units.Where(unit => unit.unitClass == kind),
            static (UIBattlePlayerHeroItem item, UIBattleHeroInfo unit) =>
            {
                // The unit reacts to holding but not to tapping. InitPress comes last, once the
                // record and both switches are set.
                item.SetInfo(unit);
                item.SetPressable(true);
                item.SetClickable(false);
                item.InitPress();
            });

    protected override void OnCreated()
    {
        changeBtn?.OnClick.Add(() => Node.GetUp<GameDialogPvpNode>()?.ChangeOpponet());
        retreatBtn?.OnClick.Add(() => Node.GetUp<GameDialogPvpNode>()?.Retreat());
        challengeBtn?.OnClick.Add(() => Node.GetUp<GameDialogPvpNode>()?.ChallengeOpponent());
        // Hides only this view; the dialog around it stays open and is not told.
        closeBtn?.OnClick.Add(() => Node.Active = false);
        defenseGreyBtn?.OnClick.Add(static () => GameUI.Warn("PVP/NO_DENFENSE_POINT_TIP"));
        Register(attackBtn, "PvpAttack", static dialog => dialog.AttackOpponent());
        Register(defenseBtn, "PvpDefense", static dialog => dialog.EditTeam());
    }

    static void WriteOrHide(Label? label, string text)
    {
        label.Write(text);
        label.Show(text != "");
    }

    static void ShowCost(Label? value, Node? icon, UIGameThingInfo? cost)
    {
        // Without a cost the label and icon keep what they had.
        if (cost is null) return;
        value.Write(UIUtility.NumFormat(cost.count));
        if (icon != null) UIUtility.SetImage(icon, cost.icon);
    }

    /// <summary>
    /// For buttons that carry a script name and must pass CheckGameButton. The dialog is looked up
    /// at each click; if the check fails or no dialog is found, the click has no effect.
    /// </summary>
    void Register(Button? button, string name, Action<GameDialogPvpNode> act)
    {
        if (button == null) return;
        GameButton.ScriptSetup(button.Node, name);
        button.OnClick.Add(() =>
        {
            if (ButtonMgr.CheckGameButton(button.Node) && Node.GetUp<GameDialogPvpNode>() is { } dialog) act(dialog);
        });
    }

    public void OnHeroSelected(UIBattlePlayerHeroItem item)
    {
        // Only a unit whose record is a UIBattlePlayerHeroInfo has details to show; others are
        // passed over silently.
        if (item.heroInfo is UIBattlePlayerHeroInfo unit) GameUI.Common?.ShowHeroTips(UIUtility.PlaceOnCanvas(item.Node), SnapshotUtility.GetHeroTips(unit));
    }

    public void OnHeroPressRelease() => GameUI.Common?.HideToolTips(null);
}
