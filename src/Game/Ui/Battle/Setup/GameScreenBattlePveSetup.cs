/*
 * Runs the set-up screen for several kinds of fight. InitInfoProvider attaches the update handler
 * that fits the provider, SetContent draws what the battle mode allows at once, and the updates
 * draw the rest later. RemoveInfoProvider takes the handler off and stops the countdown, which
 * OnFrame drives. BeginTransitionIn plays the entry animation if there is one, and with or without
 * it the screen is uncovered by OnVisibleWithoutTransition.
 */
namespace Quarnel;

/// <summary>The set-up of a stop of the road, an alliance's raid, a boss or a wandering dungeon: its provider's kind says which.</summary>
public sealed partial class GameScreenBattlePveSetup : GameScreenCombatSetupBase
{
    public Node? entry, content;

    /// <summary>All that only some kinds show.</summary>
    public Node[] mainViewList = [];
    public Picture? regionBg;
    public Button? btnBossBattle, btnNewBossBattle;
    public Button? btnRank;
    public Label? labelFoodCost, labelOtherFoodCost, labelBossFoodCost, labelRaidFoodCost;
    public Node? scrollHasMore;

    /// <summary>Where the enemies stand: the usual place, then that for the world boss.</summary>
    public Node[] viewPos = [];

    readonly SetupCountdown m_countdown = new();

    public override bool BeginTransitionIn()
    {
        // Without tweens in entry the screen is shown at once, and false tells the caller that no
        // transition runs.
        if (entry?.GetAll<WidgetTween>() is not [var first, ..] tweens)
        {
            OnVisibleWithoutTransition();
            return false;
        }
        DoBlur(false);
        entry.Active = true;
        content.Show(false);
        foreach (var tween in tweens)
        {
            tween.Play();
            tween.Reset();
        }
        // The first tween ends the transition for the whole screen, so entry is hidden then even
        // if another tween runs longer.
        first.OnFinished.Set(EndTransitionIn);
        return true;
    }

    public override void OnVisibleWithoutTransition()
    {
        DoBlur(true);
        entry.Show(false);
        content.Show(true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The hint has done its work once the player scrolls; SetContent decides on it anew.
        uiWrapListHelper?.OnScrollMoveStart = () => scrollHasMore.Show(false);
    }

    protected override void OnFrame() => m_countdown.Update();

    protected override void InitButtons()
    {
        base.InitButtons();
        btnBossBattle?.OnClick.Add(OnBtnMenuClicked);
        btnNewBossBattle?.OnClick.Add(OnBtnMenuClicked);
        btnLeft?.OnClick.Add(SelectPreviousTier);
        btnRight?.OnClick.Add(SelectNextTier);
        btnRaid?.OnClick.Add(Raid);
        btnRaids?.OnClick.Add(ChooseRaids);
    }

    protected override void InitGameButtons()
    {
        base.InitGameButtons();
        NameButton(btnRaid, RAID_GATE);
    }

    protected override void InitInfoProvider(IBattleBaseSetupInfoProvider provider)
    {
        base.InitInfoProvider(provider);
        switch (provider)
        {
            case IBattlePveInfoProvider campaign:
                campaign.OnRainComplete += HandleRaidComplete;
                break;
            case IAllianceRaidSetupInfoProvider raid:
                raid.OnAllianceRaidDataUpdate += SetAllianceRaidContent;
                break;
            case IBattleAllianceMiniBossSetupInfoProvider:
                // A mini boss provider that is IBattleWorldBossSetupInfoProvider too, as ShowBoss
                // requires, has to be caught before the world boss case.
                AllianceMiniBossMgr.Instance.OnSetupUpdate += SetAllianceMiniBossContent;
                // Requested after subscribing, so that even an immediate answer is heard.
                AllianceMiniBossMgr.Instance.ReqSetup();
                break;
            case IBattleWorldBossSetupInfoProvider worldBoss:
                worldBoss.OnDataUpdate += SetWorldBossContent;
                WorldBossMgr.Instance.ReqRecord();
                break;
            case IEventBossSetupInfoProvider eventBoss:
                eventBoss.OnBossDataUpdate += SetEventBossContent;
                break;
        }
    }

    protected override void RemoveInfoProvider()
    {
        // Mirrors InitInfoProvider: a handler added there needs its counterpart here, or the old
        // provider goes on calling this screen.
        switch (m_baseInfoProvider)
        {
            case IBattlePveInfoProvider campaign: campaign.OnRainComplete -= HandleRaidComplete; break;
            case IAllianceRaidSetupInfoProvider raid: raid.OnAllianceRaidDataUpdate -= SetAllianceRaidContent; break;
            case IBattleAllianceMiniBossSetupInfoProvider: AllianceMiniBossMgr.Instance.OnSetupUpdate -= SetAllianceMiniBossContent; break;
            case IBattleWorldBossSetupInfoProvider worldBoss: worldBoss.OnDataUpdate -= SetWorldBossContent; break;
            case IEventBossSetupInfoProvider eventBoss: eventBoss.OnBossDataUpdate -= SetEventBossContent; break;
        }
        m_countdown.Stop();
        // Comes last, as the switch needs m_baseInfoProvider still in place.
        base.RemoveInfoProvider();
    }

    protected override void SetContent()
    {
        base.SetContent();
        // Hidden first, so that parts of the previous kind do not stay beside those shown below.
        foreach (var view in mainViewList) view.Active = false;
        var shownLoots = uiWrapListHelper?.ContentCount ?? 0;
        // With the default of 5, six loots show the hint and five do not.
        scrollHasMore.Show(shownLoots > GameCore.Configuration.GetInt("ShowScrollHasMoreCount", 5));

        var mode = m_tempInfo?.BattleMode;
        // The usual place first, which also undoes the world boss's place from an earlier call.
        PlacePreview(0);
        if (mode == BattleMode.BATTLE_MODE_CAMPAIGN) SetCampaignContent();
        else if (mode == BattleMode.BATTLE_MODE_WORLDBOSS) PlacePreview(1);
        else if (mode == BattleMode.BATTLE_MODE_RANDOM_DUNGEON) SetRandomDungeonContent();
    }

    void EndTransitionIn()
    {
        OnVisibleWithoutTransition();
        // Reached when the tweens have run; the way without tweens returns false and reports
        // nothing here.
        GameUI.OnScreenTransitionInEnd();
    }

    void PlacePreview(int anchor)
    {
        // If viewPos has no entry for the anchor, the preview stays where it is; with a single
        // entry the world boss keeps the usual place.
        if (previewTexture == null || anchor >= viewPos.Length) return;
        previewTexture.Node.Position = viewPos[anchor].Position;
        previewTexture.Node.LocalScale = viewPos[anchor].LocalScale;
    }

    static void ShowView(Node[] parts)
    {
        foreach (var part in parts) part.Active = true;
    }

    void ShowRegion(UICampaignBaseInfo info)
    {
        UIUtility.SetTexture(regionBg, info.regionBg);
        regionBg?.Cover();
    }

    void ShowFoodCost(UICampaignBaseInfo info)
    {
        // One cost for three labels, so whichever the current view holds is up to date.
        var cost = info.foodCost.ToString();
        labelFoodCost.Write(cost);
        labelOtherFoodCost.Write(cost);
        labelBossFoodCost.Write(cost);
    }
}
