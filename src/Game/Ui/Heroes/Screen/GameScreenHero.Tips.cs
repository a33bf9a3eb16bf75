/*
 * Shows short explanations over the screen: tips for listed units, for race and rarity while their
 * icons are held, the panel of ranks, and the way to a hero's community page. WireTips connects
 * the buttons and icons, while the item handlers are public and lead to ShowUnitTip. It also plays
 * the wild card effect, one at a time, keeping the running one in m_fx.
 */
namespace Quarnel;

/// <summary>Tips, the ranks explained, and what others say of a hero.</summary>
public sealed partial class GameScreenHero
{
    public Button? btnRankInfo, btnRankInfoClose, btnHeroCommunity;
    public Node? rankInfoPanel;
    public string wildCardFxStr = "fx_ui_hero_craft";

    IFXInstance? m_fx;

    public void PlayWildCardEffectFX(Node? fxRoot)
    {
        if (fxRoot is not { ActiveInScene: true }) return;
        // The earlier effect is stopped first, since m_fx can hold just one and the old one would
        // be out of reach.
        if (m_fx is not null) FXMgr.StopFX(m_fx);
        m_fx = wildCardFxStr == "" ? null : FXMgr.PlayFX(wildCardFxStr, fxRoot, default, default);
        if (m_fx is null) return;

        m_fx.Node.SetLayer(fxRoot.Layer);
        // An effect without an FXAnimCtrl is not kept: it is stopped and m_fx cleared.
        if (m_fx.Node.Get<FXAnimCtrl>() is not null) return;
        Log.Warn($"No anim ctrl component found on {m_fx.Config?.Name}.  Stopping FX.");
        FXMgr.StopFX(m_fx);
        m_fx = null;
    }

    public void ShowAutoPowerUpItemDetail(UIAutoPowerUpItem item)
    {
        // A slot without a unit closes any open tip, unlike the two inventory handlers below,
        // which then do nothing.
        if (item.unitInfo is { } unit) ShowUnitTip(item.Node, unit.id, unit.isArtifact);
        else OnRelease();
    }

    public void ShowInventoryItemDetail(UIHeroInventoryListItem item)
    {
        if (item.info is { } unit) ShowUnitTip(item.Node, unit.id, unit.isArtifact);
    }

    public void ShowInventorySelectedItemDetail(UIHeroInventorySelectedItem item)
    {
        if (item.curInfo is { } unit) ShowUnitTip(item.Node, unit.id, unit.isArtifact);
    }

    static void OnRelease() => GameUI.Common?.HideToolTips(null);

    static void ShowUnitTip(Node item, string id, bool isArtifact)
    {
        // An artifact is listed under its name id, which must be turned into the id that its tip
        // is looked up by; a hero's id serves as it is.
        var tip = isArtifact ? SnapshotUtility.GetArtifactTips(ArtifactMgr.GetIdByNameId(id)) : SnapshotUtility.GetHeroTips(id);
        GameUI.Common?.ShowHeroTips(UIUtility.PlaceOnCanvas(item), tip);
    }

    void WireTips()
    {
        iconRace?.Node.GetOrAdd<Trigger>().WhileHeld(OnRacePress, OnRelease);
        iconRarity?.Node.GetOrAdd<Trigger>().WhileHeld(OnRarityPress, OnRelease);
        btnRankInfo?.OnClick.Add(() => rankInfoPanel.Show(true));
        btnRankInfoClose?.OnClick.Add(() => rankInfoPanel.Show(false));
        btnHeroCommunity?.OnClick.Add(HandleOnBtnHeroCommunity);
    }

    void OnRacePress()
    {
        if (Unit?.raceInfo is not { } race) return;
        // The race's description is passed as finished text, while OnRarityPress passes a tag
        // still to be localised. The icon is not null here, as the handler is wired through it.
        GameUI.Common?.ShowResTips(UIUtility.PlaceOnCanvas(iconRace!.Node), new() { desc = race.desc, needLoc = false });
    }

    void OnRarityPress()
    {
        if (Unit is not { } unit) return;
        GameUI.Common?.ShowResTips(UIUtility.PlaceOnCanvas(iconRarity!.Node), new() { desc = unit.locTagRarityDesc, needLoc = true });
    }

    void ShowCommunityButton() => btnHeroCommunity.Show(curScreenType != ScreenUnitType.NONE && !IsPeek);

    void HandleOnBtnHeroCommunity()
    {
        if (HeroMgr.GetDef(Unit?.id) is not { } def) return;
        // The discussion dialog is the default when "UseDiscuss" is not configured; false opens
        // the hero's topic instead.
        if (!GameCore.Configuration.GetBool("UseDiscuss", true))
        {
            GameCore.OpenHeroTopic(def);
            return;
        }
        GameUI.OpenDialog("HeroDiscuss", new HeroDiscussInfo { id = def.id });
    }
}
