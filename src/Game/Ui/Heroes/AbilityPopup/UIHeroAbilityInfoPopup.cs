/*
 * Shows one ability and turns its buttons into requests to the hosts above it. SetInfo opens the
 * popup on an ability and resets the item list, guide effect and artifact choice; UpdateInfo
 * redraws after growth and leaves an open item list alone until the top level is reached. Both end
 * in ShowOrFlash, which writes the texts at once or lets a flash play and writes them halfway
 * through. The buttons work from curInfo and m_ownerId, so both must be current before a click.
 */
namespace Quarnel;

/// <summary>Has the popup that tells about an ability.</summary>
public interface IAbilityPopupHost
{
    void HandleOnPopInfoClose();
    void HandleOnPopInfoDisable() { }
}

/// <summary>Tells all about one ability. What it cannot do itself it asks of its host.</summary>
public sealed partial class UIHeroAbilityInfoPopup : Component, IArtifactChoice
{
    const string SKILL_XP_TAG = "SKILL XP";
    const int SLOT_ACTIVE = 2, SLOT_COMMAND = 4, SLOT_PASSIVE = 5, SLOT_ARTIFACT = 6, SLOT_TACTICS = 7;

    public Node? flashEffect, addXpGuideFx;
    public Button? buttonUpgrade, buttonPreview, buttonClose, buttonAddXp, buttonAddMaxLv;
    public UIAbilityUpItemListView? abilityItemListView;
    public UIHeroAbilityInfo? curInfo;

    /// <summary>
    /// Names whose items the list should gather; HandleOnButtonAddXp puts it into the list's tag.
    /// </summary>
    string m_ownerId = "";

    public void SetInfo(UIHeroAbilityInfo? info, bool showPreview, bool showUpgrade)
    {
        if (info is null) return;
        m_ownerId = info.ownerId;
        buttonPreview.Show(showPreview);
        // An open list holds items gathered for the former owner, so it closes and is gathered
        // again on demand.
        HideAbilityItemList();
        ShowGrowthButtons(info, showUpgrade && info.slot != SLOT_COMMAND);
        ShowOrFlash(info);
        SetAddXPGuideFx(false);
        OfferArtifacts(info);
    }

    /// <summary>Its level or experience has changed.</summary>
    public void UpdateInfo(UIHeroAbilityInfo? info)
    {
        if (info is null) return;
        m_ownerId = info.ownerId;
        // An open list is refreshed because growth may have used up some of its items; at the top
        // level it has no more use and closes.
        RefreshXPItems();
        if (info.level >= info.maxLevel) HideAbilityItemList();
        ShowGrowthButtons(info, canGrow: true);
        ShowOrFlash(info);
    }

    public void SetAddXPGuideFx(bool isActive) => addXpGuideFx.Show(isActive);

    /// <summary>A list that is closed gathers anew when it opens.</summary>
    public void RefreshXPItems()
    {
        if (abilityItemListView is { IsLive: true } list) list.RefreshXPItems();
    }

    public void HideAbilityItemList() => abilityItemListView.Show(false);

    public void HandleOnButtonCloseXpPanel() => HideAbilityItemList();

    protected override void OnCreated()
    {
        buttonClose?.OnClick.Add(() => Node.GetUp<IAbilityPopupHost>()?.HandleOnPopInfoClose());
        buttonUpgrade?.OnClick.Add(HandleOnButtonUpgrade);
        buttonPreview?.OnClick.Add(HandleOnButtonPreview);
        buttonAddXp?.OnClick.Add(HandleOnButtonAddXp);
        buttonAddMaxLv?.OnClick.Add(static () => GameUI.Warn("ABILITYUP/ABILITY_MAX_LEVEL"));
        btnChange?.OnClick.Add(HandleOnButtonChangeArtifact);
        btnConfirm?.OnClick.Add(HandleOnButtonConfirmArtifact);
    }

    protected override void OnDisabled()
    {
        // When the game is quitting, neither the flash nor the host is touched.
        if (GameCore.IsQuiting) return;
        // Ends a flash that was cut short. Left active, it would make PlayAbilityUpgradedEffect
        // refuse the next one.
        flashEffect.Show(false);
        // The host may be inactive by now, as when the whole page closes, so the search includes
        // inactive nodes.
        Node.GetUp<IAbilityPopupHost>(inactiveToo: true)?.HandleOnPopInfoDisable();
    }

    static string TutorialButtonOf(UIHeroAbilityInfo info) => "HeroSkillAddExp_" + info.id;

    /// <summary>
    /// With a top level of 5, level 3 shows the button to add experience, level 5 the one that
    /// warns of the maximum, and level 0 neither.
    /// </summary>
    void ShowGrowthButtons(UIHeroAbilityInfo info, bool canGrow)
    {
        buttonAddXp.Show(canGrow && info.level > 0 && info.level < info.maxLevel);
        buttonAddMaxLv.Show(canGrow && info.level >= info.maxLevel);
    }

    void ShowOrFlash(UIHeroAbilityInfo info)
    {
        // Must be worked out before curInfo is replaced. The same ability of the same owner going
        // from 3 to 4 has risen; another ability, an equal level or a first showing has not.
        var hasRisen = curInfo?.name == info.name && curInfo.ownerId == info.ownerId && curInfo.level < info.level;
        curInfo = info;
        if (!hasRisen || !PlayAbilityUpgradedEffect()) DoSetInfo(info);
    }

    /// <summary>The texts change behind the flash, when it is brightest.</summary>
    bool PlayAbilityUpgradedEffect()
    {
        // Answers false if there is no flash, if one is already running or if it has no tween; the
        // caller then writes the texts at once.
        if (flashEffect is not { Active: false } || flashEffect.Get<WidgetTween>() is not { } tween) return false;
        flashEffect.Active = true;
        tween.OnFinished.Add(HideFlash);
        tween.Play();
        tween.Reset();
        Call(nameof(DelayedSetInfo), tween.Duration / 2);
        return true;
    }

    void HideFlash() => flashEffect.Show(false);

    /// <summary>
    /// Reads curInfo when it runs, not when it was scheduled, so an ability set in the meantime is
    /// the one written. ShowOrFlash sets curInfo before it schedules this.
    /// </summary>
    void DelayedSetInfo() => DoSetInfo(curInfo!);

    void HandleOnButtonUpgrade()
    {
        if (curInfo is null || !ButtonMgr.Instance.NotifyButtonActivate(TutorialButtonOf(curInfo))) return;
        if (curInfo.upgradable) Node.GetUp<IAbilityHost>()?.OnButtonAbilityUpgradeClicked(curInfo);
        else GameUI.Warn(curInfo.unupgradableInfo);
    }

    void HandleOnButtonPreview()
    {
        if (!string.IsNullOrEmpty(curInfo?.id)) Node.GetUp<IAbilityHost>()?.OnButtonAbilityPreviewClicked(curInfo.id);
    }

    /// <summary>
    /// Opens the item list, or closes it if it is open. The list has to know its provider and tag
    /// before it gathers, and it is shown only if it found something; otherwise a warning takes its
    /// place.
    /// </summary>
    void HandleOnButtonAddXp()
    {
        if (abilityItemListView is not { } list) return;
        if (list.Node.Active)
        {
            HideAbilityItemList();
            return;
        }
        SetAddXPGuideFx(false);
        list.m_inventoryInfoProvider = ItemsSnapshot.Instance;
        // The list cuts the tag after the "#": "SKILL XP#Brann" has the mark at index 8, so
        // "Brann" is taken from index 9.
        list.itemTypeTag = $"{SKILL_XP_TAG}#{m_ownerId}";
        list.ClearPool();
        if (!list.GatherAndCreateAddXPItems())
        {
            GameUI.Warn("ITEM/NO_ABILITYUP_ITEM");
            return;
        }
        list.Show(true);
        list.RepositionAddXPItems();
    }
}
