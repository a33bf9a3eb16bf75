/*
 * Brings the alliance war into the main view: its tab, the pages for each stage, the ranks and the
 * fire at the tab. HandleBtnWarClick opens the page and asks the provider, whose answers arrive as
 * events, one for each stage, and are drawn only while the page is visible. BindWar and UnbindWar
 * connect those events to the current provider. OnFrame keeps the fire in step with the war.
 */
namespace Quarnel;

public sealed partial class UIAllianceMainView
{
    const float SECONDS_A_LOOK = 3;

    public UIAllianceWarRank? warRankView;
    public UIAllianceWarView? warView;
    public Node? redObj;
    public string fxName = "fx_ui_alliaceWar_fire";

    IFXInstance? m_fx;
    float m_updateTime;

    static bool IsShown(Component? view) => view is { Node.ActiveInScene: true };

    /// <summary>While there is war, a fire burns at its tab. Effects stand before the whole interface, so it hides under a window.</summary>
    protected override void OnFrame()
    {
        // The layer is set on each frame, since a window can cover the tab at any time; the war
        // itself is looked at only every few seconds below.
        m_fx?.SceneObject?.SetLayer(IsWarTabCovered() ? Layers.Find("Hidden") : redObj!.Layer);
        m_updateTime += Clock.Delta;
        if (m_updateTime <= SECONDS_A_LOOK) return;
        m_updateTime = 0;
        if (!AllianceMgr.Instance.InWarProcess) StopFire();
        else m_fx ??= UIUtility.PlayUIFXWithFXReturn(fxName, null, redObj);
    }

    /// <summary>
    /// The tab counts as covered when something other than the button itself is uppermost at its
    /// position. If nothing is found there, it counts as uncovered.
    /// </summary>
    bool IsWarTabCovered() => btnWar != null && UiInput.Top(Root.PixelsOf(btnWar.Node.Position)) is { } uppermost && uppermost != btnWar.Node;

    void StopFire()
    {
        m_fx?.Dispose();
        m_fx = null;
    }

    void BindWar(IAllianceMemberInfoProvider provider)
    {
        provider.OnOpponentDataReady += ShowOpponents;
        provider.OnWarPrepareDataReady += ShowPreparation;
        provider.OnAllianWarDataReady += ShowBattle;
        provider.OnWarEndDataReady += ShowResult;
        provider.OnAllianceWarRankDataReady += ShowWarRanks;
        provider.OnWarDataUpdateTrigger += AskForWar;
    }

    void UnbindWar()
    {
        // Works on the provider still held in m_infoProvider, which is why SetContent calls this
        // before it stores the next one. Each event in BindWar needs its line here.
        if (m_infoProvider is not { } provider) return;
        provider.OnOpponentDataReady -= ShowOpponents;
        provider.OnWarPrepareDataReady -= ShowPreparation;
        provider.OnAllianWarDataReady -= ShowBattle;
        provider.OnWarEndDataReady -= ShowResult;
        provider.OnAllianceWarRankDataReady -= ShowWarRanks;
        provider.OnWarDataUpdateTrigger -= AskForWar;
    }

    void HandleBtnWarClick()
    {
        if (!GameCore.Configuration.GetBool("AllianceWarEnable", false))
        {
            GameUI.Message(UIUtility.GetLocal("ALLIANCE/WAR_COMEIN_NOTICE"), GameUI.MessageType.Success);
            return;
        }
        SwitchView(AllianceMainViewType.war);
        // The view is switched first, because SwitchView hides all roots of the war view and would
        // hide this message too. Only an explicit false brings it up, not a missing provider.
        if (m_infoProvider?.AllianceWar() == false) warView?.ShowTooSmall();
    }

    void AskForWarRanks()
    {
        // Old ranks are cleared at once, so they are not read as current while the request is
        // under way.
        warRankView?.ClearChildren();
        m_infoProvider?.SendAllianceWarRankReq();
    }

    void ShowOpponents(UIAllianceWarChooseInfo info)
    {
        // An answer may come after the player has turned to another page; it is then dropped, and
        // the next click on the tab asks again.
        if (IsShown(warView)) warView!.SetContent(info);
    }

    void ShowPreparation(UIAllianceWarPrepareInfo info)
    {
        if (IsShown(warView)) warView!.SetContent(info);
    }

    void ShowBattle(UIAllianWarBattleInfo info)
    {
        if (IsShown(warView)) warView!.SetContent(info);
    }

    void ShowResult(UIAllianceWarResultInfo info)
    {
        if (!IsShown(warView)) return;
        warView!.SetContent(info);
        warView.SetRating(AllianceMgr.Instance.AllianceWarRating);
    }

    void AskForWar()
    {
        // A change in the war is followed up only by those who are looking at it.
        if (IsShown(warView)) m_infoProvider?.AllianceWar();
    }

    void ShowWarRanks()
    {
        if (!IsShown(warRankView) || m_infoProvider is not { } provider) return;
        // The rating is refreshed along with the ranks, which are then read from the provider, as
        // the event carries no data.
        warView?.SetRating(AllianceMgr.Instance.AllianceWarRating);
        warRankView!.SetRankList(provider.GetWarRankList());
    }
}
