/*
 * Creates a UICampaignHUD when the region's bob is finished, refills it on refresh and destroys it
 * when the stop sinks or the component is disabled. Its content and the node it follows are both
 * worked out from the stop's present state. m_hud is null while no sign exists, and UpdateHUD then
 * does nothing.
 */
namespace Quarnel;

/// <summary>The sign at a stop that is up: its stars, its boss or a lock.</summary>
public sealed class CampaignNodeHud : CampaignNodeComponent
{
    /// <summary>Where it hangs until the stop is won.</summary>
    public Node? extra_hud_anchor;

    /// <summary>Where it hangs instead of the stop's top.</summary>
    public Node? extra_bottom_hud_anchor;
    public string bossIcon = "";

    UICampaignHUD? m_hud;

    /// <summary>
    /// The first anchor that is set wins, and this node itself is the last resort. Winning the stop
    /// takes extra_hud_anchor out of the choice.
    /// </summary>
    Node HudAnchor => (node_owner.IsFinished ? null : extra_hud_anchor) ?? extra_bottom_hud_anchor ?? node_owner.top ?? Node;

    public void ShowHud()
    {
        if (m_hud == null) InitHUD();
        m_hud?.Show();
    }

    public void HideHud()
    {
        Node.DestroyNow(m_hud.OrNone()?.Node);
        m_hud = null;
    }

    public void UpdateHUD()
    {
        if (m_hud == null) return;
        // The target is set anew because a victory since the last update may have changed
        // HudAnchor.
        m_hud.ResetFollowTarget(HudAnchor);
        SetHudContent();
    }

    protected override void OnAwake()
    {
        node_owner.onRegionBobFinish += ShowHud;
        node_owner.onSinkStart += HideHud;
        node_owner.onRefresh += UpdateHUD;
    }

    protected override void OnDisabled() => HideHud();

    void InitHUD()
    {
        m_hud = UICampaignHUD.Create(HudAnchor);
        // Hidden while it is filled, so that ShowHud reveals it with its content in place.
        m_hud?.Hide();
        SetHudContent();
    }

    /// <summary>
    /// The order of cases matters: a beaten boss shows stars, and a boss not yet beaten shows its
    /// icon even if the stop is locked.
    /// </summary>
    void SetHudContent() => m_hud?.SetContext(new()
    {
        hudType = node_owner switch
        {
            { IsFinished: true } => UICampaignHUDType.Region_Stars,
            _ when bossIcon != "" => UICampaignHUDType.Region_Boss,
            { CanDoCampaign: false } => UICampaignHUDType.World_Lock,
            _ => UICampaignHUDType.Empty,
        },
        intValue = node_owner.Stars,
        strValue = bossIcon,
    });
}
