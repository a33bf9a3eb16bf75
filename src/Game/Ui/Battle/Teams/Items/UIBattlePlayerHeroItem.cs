/*
 * Fills a list item or slot from hero data: the base class draws the portrait, and this part adds
 * level, stars, health, side colour, lock and status. SetInfo goes one of two ways. A null hero or
 * a blank id means an empty slot, which gets only its lock and new marks; otherwise the unit is
 * written out, with ShowOwn for what only a UIBattlePlayerHeroInfo carries. SetStatus,
 * SetHighLight and SetDeployEffects can be called later to change the marks alone.
 */
namespace Quarnel;

/// <summary>One of the player's units in a list, or a slot for one.</summary>
public partial class UIBattlePlayerHeroItem : UIBattleHeroItem
{
    public StarRating? stars;
    public Node? selectedObj, invalidObj, emptyObj, deadObj;
    public Node? hightLight;
    public Label? labelLevel;
    public string heroID = "";
    public UIBattleHeroInfo? heroInfo;
    public Slider? hpBar;
    public Widget? fillView;
    public Vector4 enemyHPColor = UIUtility.RED, friendHPColor = UIUtility.GREEN;
    public Button? btnLock;
    public Label? labelLock;
    public Node? spriteAdd, newLabel;
    public string filterStr = GameScreenBasicEditTeam.FILTER_HEROES_TAG;

    string m_lockTip = "";
    UIDeployAbilityEffectBar? m_effectBar;

    public override void SetInfo(UIBattleHeroInfo? hero)
    {
        InitBtn();
        base.SetInfo(hero);
        var own = hero as UIBattlePlayerHeroInfo;
        // A hero of another type makes own null, which does not match the blank id, so it is still
        // shown as a unit.
        if (hero is null || own is { id: "" })
        {
            hpBar.Show(false);
            ShowLock(own);
            newLabel.Show(own is { isNew: true });
            return;
        }
        labelLevel.Write(hero.level.ToString());
        labelLevel.Show(hero.level > 0);
        stars?.SetStars(hero.starRating);
        heroInfo = hero;
        if (own is not null) ShowOwn(own);
    }

    public void SetStatus(HeroItemStatus status)
    {
        invalidObj.Show(status == HeroItemStatus.Invalid);
        // The stars follow a status only where the layout has the matching mark.
        if (invalidObj != null) stars?.SetInvalid(status == HeroItemStatus.Invalid);
        selectedObj.Show(status == HeroItemStatus.Selected);
        if (selectedObj != null) stars?.SetSelected(status == HeroItemStatus.Selected);
        deadObj.Show(status == HeroItemStatus.Dead);
        emptyObj.Show(status == HeroItemStatus.Empty);
        info.Show(status != HeroItemStatus.Empty);
    }

    public void SetHighLight(bool on) => hightLight.Show(on);

    public void SetDeployEffects(List<string>? effects, Node? barTemplate)
    {
        if (m_effectBar == null)
        {
            if (UIUtility.AddChild(Node, barTemplate) is not { } made) return;
            m_effectBar = made.Get<UIDeployAbilityEffectBar>();
            if (m_effectBar == null)
            {
                // Without its bar component the new child is useless; it is destroyed so that
                // repeated calls do not pile up nodes.
                Node.Destroy(made);
                return;
            }
            made.LocalPosition = barTemplate!.LocalPosition;
        }
        m_effectBar.SetInfo(effects);
    }

    void ShowOwn(UIBattlePlayerHeroInfo unit)
    {
        heroID = unit.id;
        // A rate of 0 hides the bar rather than showing it empty.
        hpBar.Show(unit.hpRate > 0);
        hpBar?.Value = unit.hpRate;
        fillView?.Color = unit.isEnemy ? enemyHPColor : friendHPColor;
        ShowLock(unit);
        // Has to follow base.SetInfo, which shows the info node that an Empty status hides again.
        if (unit.useStatus) SetStatus(unit.status);
        // A class without a filter keeps the current filterStr, at first the heroes' tab.
        if (UIUnitDeployItem.GetFilterStr(unit.unitClass) is not { Length: > 0 } filter) return;
        filterStr = filter;
    }

    void ShowLock(UIBattlePlayerHeroInfo? slot)
    {
        // A null slot counts as unlocked, and its empty tip keeps HandleLockClick silent.
        var isLocked = slot is { isLock: true };
        m_lockTip = slot?.lockTip ?? "";
        labelLock.Write(slot?.lockSign ?? "");
        btnLock.Show(isLocked);
        spriteAdd.Show(!isLocked);
    }
}
