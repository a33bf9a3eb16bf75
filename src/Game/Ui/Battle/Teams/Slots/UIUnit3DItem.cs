/*
 * Adds a 3D view, a lock, an add button and a new mark to the general unit slot. SetContent lets
 * the base fill or clear the slot, then sets these extras from the same record. The view is
 * created once by ShowModel and reused.
 */
namespace Quarnel;

/// <summary>A unit's slot that can show its model. It may be empty, new or locked.</summary>
public sealed class UIUnit3DItem : UIUnitDeployItem
{
    public Picture? icon3D;
    public bool iconIs3D, autoChangeTo3D = true, play3DAnimation = true;
    public UI3DIconForUnit? ui3DIcon;
    public Button? lockbtn, addbtn;
    public Label? labelLock;
    public Node? newLabel;

    UnitClass m_unitClass;
    string m_lockTip = "";

    public override void Clear()
    {
        base.Clear();
        ui3DIcon?.Enabled = false;
        icon3D.Show(false);
    }

    public override void SetContent(UIBattlePlayerHeroInfo? unit)
    {
        base.SetContent(unit);
        if (unit is null) return;
        m_unitClass = unit.unitClass;
        m_lockTip = unit.lockTip;
        // Only a slot that is both open and empty invites a unit: a locked one with no id shows
        // the lock alone.
        addbtn.Show(!unit.isLock && unit.id == "");
        newLabel.Show(unit.isNew);
        labelLock.Write(unit.lockSign);
        lockbtn.Show(unit.isLock);
        if (iconIs3D && unit.model != "" && UI3DIcon.Use3DIcon && icon3D != null) ShowModel(unit.model);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        lockbtn?.OnClick.Add(() => TellLock(m_lockTip));
        // The class is kept in its own field because clearing an empty slot also wipes filterStr.
        // It is read at the tap, so SPELL opens the spell filter.
        addbtn?.OnClick.Add(() => Node.GetUp<GameScreenBasicEditTeam>()?.ForceSwitchToSpell(GetFilterStr(m_unitClass)));
    }

    void ShowModel(string model)
    {
        icon.Show(false);
        icon3D.Show(true);
        if (ui3DIcon == null)
        {
            ui3DIcon = Node.Add<UI3DIconForUnit>();
            ui3DIcon.Init(null, icon3D!, autoChangeTo3D);
        }
        ui3DIcon.Enabled = true;
        ui3DIcon.SetModel(model, null, play3DAnimation);
    }
}
