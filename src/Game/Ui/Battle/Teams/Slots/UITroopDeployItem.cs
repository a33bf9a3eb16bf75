/*
 * Holds one troop by its id and shows its portrait, stars and rarity frame. Both kinds of record
 * are reduced to id, icon and stars and go through ShowTroop, which clears the slot when the id is
 * null or empty. Taps go to the team editor, holds and releases to the nearest tip host above.
 */
namespace Quarnel;

/// <summary>A troop's slot.</summary>
public class UITroopDeployItem() : UIDeployItem(GameScreenBasicEditTeam.FILTER_TROOPS_TAG)
{
    public Picture? troopIcon;
    public Node? troopFrame;
    public string troopId = "";

    public override void Clear()
    {
        troopId = "";
        troopIcon.Show(false);
        troopFrame.Show(false);
        base.Clear();
    }

    public virtual void SetContent(UIBattlePlayerHeroInfo? info) => ShowTroop(info?.id, info?.Icon, info?.starRating);

    public virtual void SetContent(UIHeroSelectInfo? info) => ShowTroop(info?.id, info?.icon, info?.starRating);

    protected override void SendTapped()
    {
        // The slot's own flag is asked first, so a slot that is not clickable never announces a
        // tap to ButtonMgr.
        if (!m_clickable || !ButtonMgr.Instance.NotifyButtonActivate(Node.Name)) return;
        // An empty slot with a filter still switches the editor's list; only a filled one also
        // reports a troop.
        if (filterStr != "") Node.GetUp<GameScreenBasicEditTeam>()?.ForceSwitch(filterStr);
        if (troopId != "") Node.GetUp<GameScreenBasicEditTeam>()?.TroopDeploySelected(troopId);
    }

    protected override void SendHeld()
    {
        if (troopId != "") Node.GetUp<IUnitTipHost>()?.OnTroopPressSelected(this);
    }

    protected override void SendReleased() => Node.GetUp<IUnitTipHost>(inactiveToo: true)?.OnTroopPressRelease();

    void ShowTroop(string? id, string? icon, int? starRating)
    {
        if (string.IsNullOrEmpty(id))
        {
            Clear();
            return;
        }
        troopId = id;
        ShowIcon(troopIcon, icon ?? "", UnitClass.TROOP);
        stars?.SetStars(starRating ?? 0);
        troopFrame.Show(true);
        if (HeroMgr.GetDef(id) is { } def) UIUtility.SetRarityFrame(troopFrame, def.rarity, HeroRarityDef.FrameType.Diamond);
    }
}
