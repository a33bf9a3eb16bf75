/*
 * Fills a pre-battle screen from its provider. OnOpen drops the old provider, takes the new one,
 * writes the campaign's figures and loot, and refreshes the resource panel. The 3D line-up follows
 * by a delayed call, which reads the campaign info that SetContent has stored. The two buttons
 * hand control back to the provider, either to go back or to go on to editing. Disabling cancels
 * the pending call and lets the provider go, so the screen needs a new OnOpen before its buttons
 * act again.
 */
namespace Quarnel;

/// <summary>The look at a battle before it: its story, its enemies and what it may bring. Every mode's set-up screen derives from it.</summary>
public class GameScreenCombatSetupBase : UIReportLootWarpListBaseView, IGameScreen<IBattleBaseSetupInfoProvider>, IGameResourceUpdate
{
    const string BACK_GATE = "BattleSetupBack", CONFIRM_GATE = "BattleSetupConfirm";

    /// <summary>The figures come when the screen stands, so that loading them does not hold it up.</summary>
    const float PREVIEW_DELAY = 0.35f;

    public Label? labelCampainName, labelEnemiesPower, labelDescription;
    public Button? btnBack, btnEnterBattle;
    public UIGameResourcePanel? resPanel;
    public Node? heroTipPosition;
    public Picture? previewTexture;

    protected IBattleBaseSetupInfoProvider? m_baseInfoProvider;
    /// <summary>
    /// The info last shown. RemoveInfoProvider does not clear it, so the preview and the tips read
    /// it here without asking the provider again.
    /// </summary>
    protected UICampaignBaseInfo? m_tempInfo;
    /// <summary>
    /// Made by the first delayed load and kept for later ones; it is null until then.
    /// </summary>
    UI3DHeroGroup? m_3dPreview;

    public string Context { get; set; } = "";

    public void OnOpen(IBattleBaseSetupInfoProvider provider)
    {
        RemoveInfoProvider();
        InitInfoProvider(provider);
        SetContent();
        SetResource(isInit: true);
    }

    public virtual void HandleResourceUpdate() => SetResource(isInit: false);

    public virtual void OnVisibleWithoutTransition() { }

    public virtual bool BeginTransitionIn() => false;

    public virtual bool BeginTransitionOut() => false;

    public override UICombatRewardDetail? GetItemDeail(string id) => m_baseInfoProvider?.GetRewardDetail(id);

    protected override void OnCreated()
    {
        base.OnCreated();
        DoBlur(true);
    }

    protected override void OnFirstFrame() => InitButtons();

    protected override void OnEnabled()
    {
        InitGameButtons();
        ForceUpdateScrollView();
    }

    protected override void OnDisabled()
    {
        CancelCalls(nameof(HandleLoad3dPreview));
        RemoveInfoProvider();
    }

    protected virtual void DoBlur(bool doBlur)
    {
        if (doBlur) UIScreenBlur.Init(Node);
        else UIScreenBlur.Fini(Node);
    }

    protected virtual void InitButtons()
    {
        btnBack?.OnClick.Add(OnButtonCloseClicked);
        btnEnterBattle?.OnClick.Add(OnBtnMenuClicked);
    }

    protected virtual void InitGameButtons()
    {
        NameButton(btnBack, BACK_GATE);
        NameButton(btnEnterBattle, CONFIRM_GATE);
    }

    /// <summary>Gives it the name by which lessons point at it.</summary>
    protected static void NameButton(Button? button, string name)
    {
        if (button != null) GameButton.ScriptSetup(button.Node, name);
    }

    protected virtual void OnButtonCloseClicked()
    {
        if (m_baseInfoProvider is not null && ButtonMgr.Instance.NotifyButtonActivate(BACK_GATE)) m_baseInfoProvider.Back();
        DoBlur(false);
    }

    protected void OnBtnMenuClicked()
    {
        // The tap is reported to ButtonMgr only while a provider is bound, and ButtonMgr's answer
        // decides whether editing begins.
        if (m_baseInfoProvider is not null && ButtonMgr.Instance.NotifyButtonActivate(CONFIRM_GATE)) m_baseInfoProvider.EnterEdit();
    }

    protected virtual void SetResource(bool isInit) => resPanel?.SetResource(isInit);

    protected virtual void InitInfoProvider(IBattleBaseSetupInfoProvider provider) => m_baseInfoProvider = provider;

    protected virtual void RemoveInfoProvider() => m_baseInfoProvider = null;

    protected virtual void SetContent()
    {
        // Without a provider or campaign info the labels, the loot and the stored info stay as
        // they were, and no preview is scheduled.
        if (m_baseInfoProvider?.GetCampaignInfo() is not { } info) return;
        m_tempInfo = info;
        labelEnemiesPower.Write(UIUtility.NumFormat(info.enemiesPower));
        labelDescription.Write(UIUtility.GetLocal(info.campaignDescription));
        labelCampainName.Write(UIUtility.GetLocal(info.campaignName));
        ShowLoots(info, pressable: true);
        // The old line-up is emptied at once, so that the last campaign's enemies are not seen
        // during the delay. Cancelling before calling restarts the wait when content is set twice
        // within 0.35 seconds.
        m_3dPreview?.SetModel([]);
        CancelCalls(nameof(HandleLoad3dPreview));
        Call(nameof(HandleLoad3dPreview), PREVIEW_DELAY);
    }

    protected void ShowLoots(UICampaignBaseInfo info, bool pressable) =>
        CreateRewards(RewardTiles.EachOnce(info.loots), clickable: false, pressable, layer: -1, quantityActive: true, boxColider: true);

    /// <summary>Only the first structure is seen. The others keep their places, so that a stage's number is its enemy's.</summary>
    public static List<HeroGroupViewer.HeroInfo> ModelsOf(List<UIBattlePveHeroInfo> enemies)
    {
        // With no structure among the enemies this is null, and the test below then matches
        // nobody. A troop followed by two structures gives three models, the third marked notShow,
        // so index 2 still means the third enemy.
        var firstStructure = enemies.Find(static enemy => enemy.unitClass == UnitClass.STRUCTURE);
        return enemies.ConvertAll(enemy =>
        {
            var model = enemy.ToGroupViewerInfo();
            return enemy.unitClass == UnitClass.STRUCTURE && enemy != firstStructure ? model with { notShow = true } : model;
        });
    }

    void HandleLoad3dPreview()
    {
        // The group needs a picture to draw into; without one, none is made and the SetModel call
        // below is skipped. The info can be taken as present, because SetContent stores it before
        // it schedules this call.
        if (m_3dPreview == null && previewTexture != null)
        {
            m_3dPreview = Node.Add<UI3DHeroGroup>();
            m_3dPreview.Init(previewTexture, OnHeroGroupStageSelect, isPlayer: false);
        }
        m_3dPreview?.SetModel(ModelsOf(m_tempInfo!.armyHeros));
    }

    void OnHeroGroupStageSelect(bool isSelected, HeroGroupViewerStage stage)
    {
        // The stage's index is looked up in the same list that ModelsOf turned into models, which
        // is why that method may not drop entries. An index outside the list shows no tip.
        if (!isSelected) GameUI.Common?.HideToolTips(null);
        else if (m_tempInfo?.armyHeros.ElementAtOrDefault(stage.Index) is { } enemy)
            GameUI.Common?.ShowHeroTips(heroTipPosition is null ? default : UIUtility.PlaceOnCanvas(heroTipPosition), enemy);
    }
}
