/*
 * Leads to the campaign map, with region and tier chosen before the screen shows. In campaign mode
 * SwitchIn shows the screen at once; otherwise it leaves the node in the shared slot and changes
 * the mode. OnCampaignLoadedBegin and OnCampaignLoadedFinish then pick up the waiting node, and
 * the latter empties the slot.
 */
namespace Quarnel;

/// <summary>The campaign map, whole or at one region.</summary>
public sealed class ContextNodeCampaign : ContextNodeScreen
{
    /// <summary>The node that waits for the map to load.</summary>
    sealed class Shared { public ContextNodeCampaign? s_user; }

    bool m_toWorld;
    ContextParams m_param = new();
    ResCampaignInfo? m_resNodeEeter;

    static Shared S => World.State<Shared>();

    public static new ContextNodeCampaign Builder => new();

    public ContextNodeCampaign SetWorld(bool on)
    {
        m_toWorld = on;
        return this;
    }

    public static void OnCampaignLoadedBegin()
    {
        if (S.s_user is { } user && CampaignMgr.IsRegionView) CampaignMgr.EnterRegion(CampaignMgr.RegionNo, user.m_param.Instant);
    }

    public static void OnCampaignLoadedFinish()
    {
        var user = S.s_user;
        S.s_user = null;
        if (user is null) return;
        user.ShowScreen();
        if (user.ScreenName == "Campaign" && CampaignMgr.CanDoChapter(2) && !TActionSwitchCtrl.Get("PveShopDisable"))
            PremiumShopMgr.PushPromotion("daily", "Campaign");
    }

    public override void SwitchIn(ContextParams param)
    {
        if (param.Ignore) return;
        if (param.IgnoreOnce)
        {
            param.IgnoreOnce = false;
            return;
        }
        m_param = param;
        m_resNodeEeter = param.EnterCampaign;
        // Runs before ChooseChapter, which with UseCache reads RegionNo and SelectedTier back.
        if (m_toWorld) CampaignMgr.SetupChapter(-1, CampaignMgr.SelectedTier);
        var (chapter, tier) = ChooseChapter(param);
        // -1 asks for no region: the default EnterRegion leaves the current one alone.
        var isOther = chapter != -1 && chapter != CampaignMgr.RegionNo;
        if (isOther) CampaignMgr.SetupChapter(chapter, tier);
        if (ClientControl.Instance?.GameMode == GameMode.GAMEMODE_CAMPAIGN)
        {
            if (isOther) CampaignMgr.EnterRegion(chapter, true);
            ShowScreen();
        }
        else
        {
            // Stored before the mode changes, so that the loading callbacks find it even if they
            // run within the call.
            S.s_user = this;
            ClientControl.Instance?.ChangeGameMode(GameMode.GAMEMODE_CAMPAIGN, param.Save, null);
        }
        // Waits for the next load too, even if the screen was shown just now.
        if (param.OverrideLoader) S.s_user = this;
    }

    (int Chapter, int Tier) ChooseChapter(ContextParams param)
    {
        // A given campaign wins over UseCache, and UseCache over EnterRegion.
        if (m_resNodeEeter is not null)
        {
            CampaignMgr.SetupCampaign(m_resNodeEeter, 1);
            return (m_resNodeEeter.chapter, 1);
        }
        return param.UseCache ? (CampaignMgr.RegionNo, CampaignMgr.SelectedTier) : (param.EnterRegion, 1);
    }

    void ShowScreen() => base.SwitchIn(m_param);
}
