/*
 * Drives the page of one new unit: names, stars, rarity, sound and light. The caller sets
 * PreSetCurRarity and the skip flag first, then shows the node, then calls SetInfo. SetInfo fills
 * the page while it is hidden and leaves the reveal to the model's task. Close hides the node and
 * reports through OnSummonComplete, and disabling the page clears m_info.
 */
namespace Quarnel;

/// <summary>Presents one new unit: light gathers, and there it stands. One that the player had already shrinks into its stones.</summary>
public partial class UIHeroSummoned : Component, IModelViewerHost
{
    /// <summary>How a rarity is presented, in full and in short.</summary>
    public sealed class FxStrCfg
    {
        public Rarity Rarity = Rarity.R;
        public string stageFxStr = "", stageFxSkipStr = "";
        /// <summary>
        /// Seconds until the model is asked for and the page is revealed, in full and in short.
        /// </summary>
        public float delayHeroView = 2.3f, delaySkipHeroView = 0.8f;
        public string summonUISoundStr = "new_hero_summoned", summonUISkipSoundStr = "new_hero_summoned2";
    }

    public Label labelProfession = null!, labelName = null!, title_summon = null!;
    public Node iconRarity = null!, rarityTipsPos = null!, baseAllView = null!;
    public Button buttonClose = null!;
    public Button? btnPreview;
    public StarRating stars = null!;
    public ModelViewerHostHelper viewerHost = null!;
    public UIInventoryItem itemStone = null!;
    public List<FxStrCfg> FxStrCfgList = [];
    public Action? OnSummonComplete;
    /// <summary>
    /// Kept apart from m_info because the light is chosen on enabling, before SetInfo has brought
    /// the unit.
    /// </summary>
    public Rarity PreSetCurRarity = Rarity.N;

    /// <summary>
    /// Null from disabling until the next SetInfo, so handlers that can run in between check it.
    /// </summary>
    protected UIHeroSummonedInfo? m_info;

    bool m_skip;

    public void SetSkip(bool skip) => m_skip = skip;

    /// <summary>
    /// The first entry for the rarity wins. Without one the result is null, and the callers play no
    /// light and no sound.
    /// </summary>
    public FxStrCfg? GetFxStrCfg() => FxStrCfgList.Find(cfg => cfg.Rarity == PreSetCurRarity);

    public void SetupViewport(Viewport viewport, out bool fullscreen) => viewerHost.SetupViewport(viewport, out fullscreen);

    public virtual void SetInfo(UIHeroSummonedInfo info)
    {
        m_info = info;
        // Hidden until the delay has passed or, for a relic, until the model has shrunk.
        baseAllView.Active = false;
        // Only filled here; it is shown when the relic's model has shrunk.
        if (info.chestRelic) itemStone.SetInfo(info.itemStone);
        stars.SetStars(info.star);
        iconRarity.Active = info.iconRarity != "";
        if (iconRarity.Active) UIUtility.SetImage(iconRarity, info.iconRarity, "missing_texture");
        WriteNames(info);
        // Reads m_info and m_skip, so it has to follow the assignment above.
        SetHeroView();
        if (!info.chestRelic && GetFxStrCfg() is { } cfg) SoundMgr.PlayUISound(m_skip ? cfg.summonUISkipSoundStr : cfg.summonUISoundStr);
    }

    protected override void OnCreated()
    {
        buttonClose.OnClick.Add(Close);
        btnPreview?.OnClick.Add(Preview);
        iconRarity.GetOrAdd<Trigger>().WhileHeld(ShowRarityTip, static () => GameUI.Common?.HideToolTips(null));
    }

    protected override void OnEnabled()
    {
        // The viewer is shown before the light is played on its stage.
        HeroSummonedViewer.Instance.Show(true);
        OnEnableFxPlay();
    }

    protected override void OnDisabled()
    {
        if (GameCore.IsQuiting) return;
        // Drops delayed calls such as the second burst of the EX page, which would otherwise go
        // off after closing.
        CancelCalls();
        HeroSummonedViewer.Instance.Show(false);
        itemStone.Show(false);
        m_info = null;
    }

    protected virtual void OnEnableFxPlay()
    {
        if (GetFxStrCfg() is { } cfg) HeroSummonedViewer.Instance?.PlayStageFx(m_skip ? cfg.stageFxSkipStr : cfg.stageFxStr);
    }

    void WriteNames(UIHeroSummonedInfo info)
    {
        var rarity = HeroMgr.GetRarityDef(info.Rarity);
        UIUtility.SetLocal(labelName, info.name);
        // Rarity R gets no title even if it has a definition; an unknown rarity gets none either,
        // and its name is white.
        title_summon.Text = info.Rarity == Rarity.R || rarity is null ? "" : UIUtility.GetLocal(rarity.chestTitleLocTag);
        labelName.Color = rarity?.chestTitleColor ?? Colours.White;
        title_summon.Color = labelName.Color;
        labelProfession.Text = info.profession;
        labelProfession.Show(info.profession != "");
        if (MgrResHeroElement.GetElementInfo(info.element) is { } element) labelProfession.Color = element.labelColor;
    }

    void ShowRarityTip()
    {
        if (m_info is null) return;
        // Turns the marker's world position into the page's own space and adds the page's offset
        // in its parent. With an unscaled page at x 100 and the marker 20 to its right, the tip
        // gets x 120.
        var place = Node.LocalPosition + Node.PointToLocal(rarityTipsPos.Position);
        GameUI.Common?.ShowResTips(place, new() { needLoc = true, desc = m_info.locTagRarityDesc });
    }

    void Preview()
    {
        if (m_info is not null) GameUI.OpenHeroPreviewDialog(m_info.id, m_info.star);
    }

    void Close()
    {
        if (!ButtonMgr.CheckGameButton(buttonClose.Node)) return;
        // Hidden before reporting, because the report lets the dialog go on to the next unit,
        // which may use this same page. The other way round, that unit could be hidden at once.
        Node.Active = false;
        OnSummonComplete?.Invoke();
    }
}
