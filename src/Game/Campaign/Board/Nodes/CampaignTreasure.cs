/*
 * Shows the treasure event on the board. Trigger state and remaining time come from
 * MapTreasureMgr, whose update event drives CheckForRefresh from creation to destruction.
 * Active(true) resets the chest; a tap switches to the treasure screen and then opens it.
 */
namespace Quarnel;

/// <summary>Where a chest turns up.</summary>
public sealed class CampaignTreasure : CampaignStandaloneNode
{
    public const string OPEN = "Open", RESET = "Reset";

    public Animator? treasureAnimator;

    public override bool IsTriggered => MapTreasureMgr.Instance.IsTriggered(m_chapter);

    public override float RemainingTime => MapTreasureMgr.Instance.RemainTime;

    public override void Active(bool active)
    {
        base.Active(active);
        if (active) ToggleTreasure(false);
    }

    public void ToggleTreasure(bool open)
    {
        // An Animator trigger stays set until a transition consumes it, so the opposite one is
        // cleared first.
        treasureAnimator?.ResetTrigger(open ? RESET : OPEN);
        treasureAnimator?.SetTrigger(open ? OPEN : RESET);
    }

    protected override void OpenEvent()
    {
        ClientContext.Instance.SwitchIn(ContextNodeType.MapTreasure, new() { BI = "tap_map_treasure_node" });
        ToggleTreasure(true);
    }

    protected override void OnCreated() => MapTreasureMgr.Instance.onMapTreasureUpdated += CheckForRefresh;

    protected override void OnDestroyed() => MapTreasureMgr.Instance.onMapTreasureUpdated -= CheckForRefresh;
}
