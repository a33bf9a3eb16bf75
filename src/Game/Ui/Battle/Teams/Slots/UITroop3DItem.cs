/*
 * Adds a standing 3D figure, a lock, an add sign and a new mark to the troop slot. SetContent has
 * the base fill or clear the slot, then copies the lock state and decides what is shown on top.
 * The figure's view is made on first need and kept for later troops.
 */
namespace Quarnel;

/// <summary>A troop's slot in which one of its soldiers stands. It may be empty, new or locked.</summary>
public sealed class UITroop3DItem : UITroopDeployItem
{
    public Picture? troopIcon3D;
    public bool iconIs3D, autoChangeTo3D = true, play3DAnimation = true;
    public UI3DIconForTroop? ui3DIcon;
    public Sprite? addSprite;
    public Button? btnLock;
    public Label? labelLock;
    public Node? newLabel;

    string m_lockTip = "";
    bool m_lock;

    /// <summary>Whether a troop could step in here.</summary>
    public bool available => troopId == "" && !m_lock;

    public void SetColor(Vector4 colour) => addSprite?.Color = colour;

    public override void Clear()
    {
        base.Clear();
        ui3DIcon?.Enabled = false;
        troopIcon3D.Show(false);
    }

    public override void SetContent(UIBattlePlayerHeroInfo? info)
    {
        base.SetContent(info);
        if (info is null) return;
        // Kept for the lock button, whose handler is wired only once and reads the tip when
        // tapped.
        m_lockTip = info.lockTip;
        m_lock = info.isLock;
        if (iconIs3D && info.troopModel != "" && UI3DIcon.Use3DIcon && troopIcon3D != null) ShowModel(info.troopModel);
        labelLock.Write(info.lockSign);
        btnLock.Show(m_lock);
        // Reads troopId and m_lock, so both must be set by now: an empty id with isLock false
        // shows the sign, while a troop or a lock hides it.
        addSprite.Show(available);
        newLabel.Show(info.isNew);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnLock?.OnClick.Add(() => TellLock(m_lockTip));
    }

    /// <summary>Where there is no figure, the portrait stays.</summary>
    void ShowModel(string model)
    {
        troopIcon.Show(false);
        troopFrame.Show(false);
        troopIcon3D.Show(true);
        if (ui3DIcon == null)
        {
            ui3DIcon = Node.Add<UI3DIconForTroop>();
            // The view gets no flat picture here, as ShowModel has hidden the portrait itself.
            ui3DIcon.Init(null, troopIcon3D!, autoChangeTo3D);
        }
        ui3DIcon.Enabled = true;
        ui3DIcon.SetModel(model, null, play3DAnimation);
    }
}
