/*
 * Extends the tower slot with a 3D view laid over the flat picture. SetContent lets the base fill
 * the slot first and then, if a model can be shown, swaps the picture for a view that is built
 * once and reused; Clear switches that view off.
 */
namespace Quarnel;

/// <summary>A tower whose picture can fade into its model.</summary>
public sealed class UITower3DItem : UITowerDeployItem
{
    public Picture? towerIcon3D;
    public bool iconIs3D, autoChangeTo3D = true, play3DAnimation = true;
    public UI3DIcon? ui3DIcon;

    public override void Clear()
    {
        base.Clear();
        ui3DIcon?.Enabled = false;
        towerIcon3D.Show(false);
        towerFrame.Show(false);
    }

    public override void SetContent(UIBattlePlayerHeroInfo? tower)
    {
        base.SetContent(tower);
        // A null tower has already been cleared by the base, and a tower without a torso model
        // keeps its flat picture.
        if (!iconIs3D || tower is not { torsoModel: not "" } || !UI3DIcon.Use3DIcon || towerIcon3D == null) return;
        towerIcon.Show(false);
        towerIcon3D.Show(true);
        if (ui3DIcon == null)
        {
            ui3DIcon = Node.Add<UI3DIcon>();
            ui3DIcon.Init(towerIcon, towerIcon3D, autoChangeTo3D);
        }
        ui3DIcon.Enabled = true;
        ui3DIcon.SetModel(tower.torsoModel, null, play3DAnimation);
    }
}
