/*
 * Shows one tower in a deploy slot and passes taps and holds on it to the fortress team screen
 * found above it. Both SetContent overloads end in ShowTower, or in Clear when there is no tower.
 * towerId is what a tap reports, so it changes together with the picture.
 */
namespace Quarnel;

/// <summary>A tower to choose, or the place for one.</summary>
public class UITowerDeployItem() : UIDeployItem("towers")
{
    public Picture? towerIcon;
    public Node? towerFrame;
    public string towerId = "";
    public Node? emptyTran;

    public override void Clear()
    {
        towerId = "";
        towerIcon.Show(false);
        base.Clear();
        SetEmpty(true);
    }

    public virtual void SetContent(UIBattlePlayerHeroInfo? tower)
    {
        if (tower is null)
        {
            Clear();
            return;
        }
        ShowTower(tower.id, tower.Icon, tower.unitClass, tower.starRating);
        // Comes after ShowTower, which has just made the frame visible; the other overload sets no
        // rarity.
        UIUtility.SetRarityFrame(towerFrame, tower.rarity, tower.unitClass);
    }

    public virtual void SetContent(UIHeroSelectInfo? tower)
    {
        if (tower is null) Clear();
        else ShowTower(tower.id, tower.icon, tower.unitClass, tower.starRating);
    }

    public override void SetStatus(HeroItemStatus status)
    {
        base.SetStatus(status);
        SetEmpty(status == HeroItemStatus.Empty);
    }

    public void SetEmpty(bool isEmpty) => emptyTran.Show(isEmpty);

    protected override void SendTapped()
    {
        if (!m_clickable) return;
        // The editor turns to this slot's filter before it hears which tower was chosen.
        if (filterStr != "") Node.GetUp<GameScreenBasicEditTeam>()?.ForceSwitch(filterStr);
        Node.GetUp<GameScreenBattleFortressEditTeam>()?.TowerDeploySelected(towerId);
    }

    protected override void SendHeld() => Node.GetUp<GameScreenBattleFortressEditTeam>()?.OnTowerPressSelected(this);

    /// <summary>
    /// The search takes in inactive nodes, so a release still arrives if the screen was hidden
    /// during the hold.
    /// </summary>
    protected override void SendReleased() => Node.GetUp<GameScreenBattleFortressEditTeam>(inactiveToo: true)?.OnTowerPressRelease();

    void ShowTower(string id, string icon, UnitClass unitClass, int starRating)
    {
        towerId = id;
        ShowIcon(towerIcon, icon, unitClass);
        towerFrame.Show(true);
        SetEmpty(false);
        stars?.SetStars(starRating);
    }
}
