/*
 * Lets the player try looks on the hero and ask for one to be worn. The owning screen sets
 * Company, then calls SetContent when the unit changes and Refresh when its clothes do. Fill
 * builds the rows, and TryOn moves the check mark, dresses the figure through GameScreenHero and
 * offers the confirm box. The worn slot belongs to the unit, while m_shown only follows the
 * figure, and Confirm asks the provider to make the two agree.
 */
namespace Quarnel;

/// <summary>A hero's clothes: tried on by the figure on the stage, and worn if the player has them.</summary>
public sealed class UIHeroWardrobe : Component
{
    public Button? buttonHeroSkin, buttonSkinConfirm;
    public Picture? curHeroSkinIcon;
    public Node? curHeroFrame, heroSkinArrow, heroSkinSelectView;
    public ScrollView? heroSkinScroll;
    public Grid? heroSkinGrid;
    public Template? heroSkinItemTemplate;
    public Label? labelChangeSkin, labelBtnSkinConfirm;

    UIHeroSkinInfo? m_shown;        // on the figure, worn or only tried on

    /// <summary>None while the screen is away.</summary>
    public IHeroInfoProvider? Company { get; set; }

    /// <summary>
    /// Both conditions count, which is why Fill enables the scroll view and Open shows its node.
    /// </summary>
    public bool IsOpen => heroSkinScroll is { Node.Active: true, Enabled: true };

    UIHeroInfo? Unit => Company?.CurrentUnit;
    /// <summary>
    /// False when looking at another player's hero, so the arrow and the list are not offered
    /// there.
    /// </summary>
    bool HasSkins => Company is { } company && !company.isPeek() && company.GetCurHeroSkinList().Count > 0;
    /// <summary>
    /// Inactive rows are included because Close hides the list before TryOn searches it for the
    /// worn look.
    /// </summary>
    List<UIHeroSkinItem> Rows => heroSkinGrid?.Node.GetAllDown<UIHeroSkinItem>(inactiveToo: true) ?? [];

    /// <summary>For the unit that stands there now.</summary>
    /// <param name="isOffered">An open list stays open.</param>
    public void SetContent(bool isOffered)
    {
        DressButton();
        if (isOffered && HasSkins) Fill();
        else Hide();
        heroSkinSelectView.Show(false);
        heroSkinArrow.Show(HasSkins && !IsOpen);
    }

    /// <summary>The unit has changed its clothes.</summary>
    public void Refresh()
    {
        DressButton();
        if (IsOpen) Fill();
    }

    /// <summary>The figure puts its own clothes on again.</summary>
    public void Close()
    {
        if (!IsOpen) return;
        Hide();
        // With slot 0 worn and slot 2 tried on, TryOn(0) dresses the figure in slot 0 again and
        // hides the confirm box, since 0 equals the worn slot.
        if (Unit is { } unit && m_shown is { } shown && shown.slot != unit.skinSlot) TryOn(unit.skinSlot);
    }

    /// <summary>For pages that need the room.</summary>
    public void PutAway()
    {
        Close();
        SetContent(isOffered: false);
    }

    public void Hide()
    {
        heroSkinSelectView.Show(false);
        heroSkinScroll.Show(false);
        if (Unit is { isArtifact: false }) heroSkinArrow.Show(HasSkins);
    }

    public void TryOn(int slot)
    {
        if (Unit is not { } unit) return;
        var rows = Rows;
        // A slot without a row clears the marks and then stops, leaving the figure and icon alone.
        foreach (var row in rows) row.SetCheckMark(row.skinInfo?.slot == slot);
        if (rows.FindLast(row => row.skinInfo?.slot == slot)?.skinInfo is not { } picked) return;

        // Picking the look already on the figure skips the dressing, but the confirm box below is
        // still brought up to date.
        if (picked.slot != m_shown?.slot)
        {
            m_shown = picked;
            ShowIcon(picked.icon);
            Node.GetUp<GameScreenHero>()?.Dress(picked);
            UIUtility.SetLocal(labelChangeSkin, picked.unlock ? "HERO/SKIN_CHANGE_CONTENT" : "HERO/SKIN_CHANGE_LOCK_CONTENT");
            UIUtility.SetLocal(labelBtnSkinConfirm, picked.unlock ? "CONFIRM" : "OKAY");
        }
        heroSkinSelectView.Show(unit.skinSlot != picked.slot);
    }

    protected override void OnCreated()
    {
        buttonHeroSkin?.OnClick.Add(Toggle);
        buttonSkinConfirm?.OnClick.Add(Confirm);
    }

    void Toggle()
    {
        if (IsOpen) Close();
        else if (HasSkins) Open();
    }

    void Open()
    {
        // DressButton clears m_shown on a change of unit, so rows left from another hero are built
        // anew here.
        if (Rows.Count == 0 || m_shown is null) Fill();
        heroSkinScroll.Show(true);
        heroSkinArrow.Show(false);
    }

    void DressButton()
    {
        if (Unit is not { } unit) return;
        m_shown = null;
        ShowIcon(unit.icon);
        if (curHeroFrame != null) UIUtility.SetHeroFrameImage(curHeroFrame, unit.id, unit.rarity);
    }

    void Fill()
    {
        var worn = Unit?.skinSlot ?? 0;
        var skins = Company!.GetCurHeroSkinList();
        // If the worn slot is not in the list the earlier look stays, which can be none right
        // after DressButton.
        m_shown = skins.Find(skin => skin.slot == worn) ?? m_shown;
        RowList.Fill(heroSkinGrid, heroSkinItemTemplate, skins, (UIHeroSkinItem row, UIHeroSkinInfo skin) =>
        {
            row.Node.Name += skin.slot;
            row.SetContent(skin);
            row.SetCheckMark(skin.slot == worn);
        }, heroSkinScroll);
        if (m_shown is { } shown) ShowIcon(shown.icon);
        heroSkinScroll?.Enabled = true;
    }

    void ShowIcon(string icon)
    {
        if (curHeroSkinIcon != null) UIUtility.SetImage(curHeroSkinIcon, icon);
    }

    void Confirm()
    {
        if (Company is not { CurrentUnit: { } unit } company || m_shown is not { } picked) return;
        if (!picked.unlock)
        {
            // A locked look cannot be worn, so confirming it puts the worn one back, and TryOn
            // hides the box.
            TryOn(unit.skinSlot);
            return;
        }
        if (picked.slot == unit.skinSlot) return;

        company.ChangeHeroSkin(picked.slot);
        heroSkinSelectView.Show(false);
        Node.GetUp<GameScreenHero>()?.RefreshNotif();
    }
}
