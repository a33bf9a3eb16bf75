/*
 * Lets the player try skins on the figure before wearing one. Picking a row goes through
 * HeroSkinSlotSelected to LoadSkinModel, which changes the figure and the button's icon but not
 * the unit; the confirm button then asks the provider for the change. What is tried on is held in
 * m_curSkinInfo, what is worn in the unit's skinSlot, and the two are compared to decide whether
 * to offer a confirmation or to undress the figure again.
 */
namespace Quarnel;

/// <summary>A hero's clothes: tried on in the viewer, and worn if the player has them.</summary>
public sealed partial class GameScreenHero
{
    public Button? buttonHeroSkin, buttonSkinConfirm;
    public Picture? curHeroSkinIcon;
    public Node? curHeroFrame, heroSkinArrow, heroSkinSelectView;
    public ScrollView? heroSkinScroll;
    public Grid? heroSkinGrid;
    public Template? heroSkinItemTemplate;
    public Label? labelChangeSkin, labelBtnSkinConfirm;

    /// <summary>
    /// The skin on the figure, which may differ from the worn one. Null means that the rows have
    /// not been listed for this unit, and ShowSkinList then lists them.
    /// </summary>
    UIHeroSkinInfo? m_curSkinInfo;

    public bool IsSkinListShow => heroSkinScroll is { Node.Active: true, Enabled: true };

    bool HasSkins => !IsPeek && m_infoProvider?.GetCurHeroSkinList() is { Count: > 0 };
    /// <summary>
    /// Hidden rows count too, because the worn skin is selected again after the list has been
    /// closed.
    /// </summary>
    List<UIHeroSkinItem> SkinItems => heroSkinGrid?.Node.GetAllDown<UIHeroSkinItem>(inactiveToo: true) ?? [];

    public void HeroSkinSlotSelected(int skinSlot)
    {
        if (Unit is not { } unit) return;
        var items = SkinItems;
        foreach (var item in items) item.SetCheckMark(item.skinInfo?.slot == skinSlot);
        if (items.FindLast(item => item.skinInfo?.slot == skinSlot)?.skinInfo is not { } picked) return;

        if (picked.slot != m_curSkinInfo?.slot)
        {
            LoadSkinModel(picked);
            UIUtility.SetLocal(labelChangeSkin, picked.unlock ? "HERO/SKIN_CHANGE_CONTENT" : "HERO/SKIN_CHANGE_LOCK_CONTENT");
            UIUtility.SetLocal(labelBtnSkinConfirm, picked.unlock ? "CONFIRM" : "OKAY");
        }
        // Nothing needs confirming when the picked skin is the worn one, so going back to it also
        // takes the confirm view away.
        heroSkinSelectView.Show(unit.skinSlot != picked.slot);
    }

    void WireSkins()
    {
        buttonHeroSkin?.OnClick.Add(HandleButtonSkinClick);
        buttonSkinConfirm?.OnClick.Add(HandleButtonSkinConfirmClick);
    }

    void SetSkinInfo(bool show, int slot)
    {
        if (Unit is { } unit) DressSkinButton(unit);
        var isOffered = show && HasSkins;
        if (isOffered) ListSkins(slot);
        buttonHeroSkin.Show(true);
        if (!isOffered) HideSkinList();
        heroSkinSelectView.Show(false);
        // The arrow invites the player to open the list, so it goes while the list is open.
        heroSkinArrow.Show(HasSkins && !IsSkinListShow);
    }

    void DressSkinButton(UIHeroInfo unit)
    {
        // Forgets the last unit's skin; otherwise ShowSkinList would find old rows and a skin, and
        // keep showing those.
        m_curSkinInfo = null;
        SetHeroSkinButtonIcon(unit.icon);
        if (curHeroFrame != null) UIUtility.SetHeroFrameImage(curHeroFrame, unit.id, unit.rarity);
    }

    void ListSkins(int wornSlot)
    {
        // Callers check HasSkins first, which also guarantees a provider here.
        var skins = m_infoProvider!.GetCurHeroSkinList();
        m_curSkinInfo = skins.Find(skin => skin.slot == wornSlot) ?? m_curSkinInfo;
        RowList.Fill(heroSkinGrid, heroSkinItemTemplate, skins, (UIHeroSkinItem item, UIHeroSkinInfo skin) =>
        {
            item.Node.Name += skin.slot;
            item.SetContent(skin);
            item.SetCheckMark(skin.slot == wornSlot);
        }, heroSkinScroll);
        if (m_curSkinInfo is { } worn) SetHeroSkinButtonIcon(worn.icon);
        heroSkinScroll?.Enabled = true;
    }

    void SetHeroSkinButtonIcon(string icon)
    {
        if (curHeroSkinIcon != null) UIUtility.SetImage(curHeroSkinIcon, icon);
    }

    void HandleButtonSkinClick()
    {
        if (!IsSkinListShow)
        {
            if (HasSkins) ShowSkinList();
            return;
        }

        HideSkinList();
        // Closing without confirming undoes the trial. If slot 0 is worn and slot 2 tried, 2
        // differs from 0, so slot 0 is selected and its model loaded again.
        if (Unit is { } unit && m_curSkinInfo is { } tried && tried.slot != unit.skinSlot) HeroSkinSlotSelected(unit.skinSlot);
    }

    void ShowSkinList()
    {
        if (SkinItems.Count == 0 || m_curSkinInfo is null) ListSkins(Unit?.skinSlot ?? 0);
        heroSkinScroll.Show(true);
        heroSkinArrow.Show(false);
    }

    void HideSkinList()
    {
        heroSkinSelectView.Show(false);
        heroSkinScroll.Show(false);
        if (Unit is { isArtifact: false }) heroSkinArrow.Show(HasSkins);
    }

    /// <summary>For pages that need the room: the figure puts its own clothes on again.</summary>
    void PutSkinsAway()
    {
        // This has to come before SetSkinInfo, which clears m_curSkinInfo and with it the means to
        // tell that another skin was on trial.
        if (IsSkinListShow) HandleButtonSkinClick();
        SetSkinInfo(false, 0);
    }

    void LoadSkinModel(UIHeroSkinInfo info)
    {
        // m_staged is left alone, so HandleOnListRefresh sees no change of look and does not
        // undress the figure during a trial.
        m_curSkinInfo = info;
        SetHeroSkinButtonIcon(info.icon);
        if (Unit is not { } unit) return;

        var weapon = ArtifactMgr.GetArtifactDef(unit.artifact?.name)?.number ?? 0;
        var hidesAwakening = Settings.Has(AwakeningMgr.AWAKEN_DESPLAY_HIDE_PREFIX + unit.id);
        var model = HeroDef.WithWeapon(info.model, weapon);
        Load(new(model, CharacterDef.LoadType.Viewer, hidesAwakening ? null : unit.awakeningType) { TroopModel = unit.bindTroopModel });
    }

    void HandleButtonSkinConfirmClick()
    {
        if (m_infoProvider is not { CurrentUnit: { } unit } provider || m_curSkinInfo is not { } picked) return;
        if (!picked.unlock)
        {
            // A locked skin cannot be worn: its button reads "OKAY" and puts the worn skin back on
            // the figure.
            HeroSkinSlotSelected(unit.skinSlot);
            return;
        }
        if (picked.slot == unit.skinSlot) return;

        provider.ChangeHeroSkin(picked.slot);
        heroSkinSelectView.Show(false);
        RefreshNotif();
    }
}
