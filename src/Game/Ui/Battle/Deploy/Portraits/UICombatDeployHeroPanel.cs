/*
 * Builds up to five portraits from a hero list and shows which army is selected. CreateHeros has
 * to run first, since selection and deploy effects are looked up in m_items by heroID. Holding or
 * releasing a portrait is reported up to the screen, and HandleHeroSelect draws the result: the
 * highlight, the 3D icon and one of two popups.
 */
namespace Quarnel;

/// <summary>The portraits of one side. Holding one selects its army.</summary>
public sealed class UICombatDeployHeroPanel : Component, IUnitTipHost
{
    const int MAX_HERO_COUNT = 5;

    public Template itemPrefab = null!;
    public Grid grid = null!;
    public bool isPlayer;
    public UIDeployPopInfoPanel popPanelNoSkill = null!, popPanel = null!;
    public Node? deployAbilityEffectBarPrefab;

    readonly List<UIBattlePlayerHeroItem> m_items = [];
    UIBattlePlayerHeroItem? m_selectedItem;

    public void CreateHeros(List<UIBattlePlayerHeroInfo>? heroes)
    {
        m_items.Clear();
        // The remembered portrait belongs to the old row; if kept, it would be faded at the next
        // selection.
        m_selectedItem = null;
        RowList.Fill(grid, itemPrefab, heroes?.Take(MAX_HERO_COUNT), (UIBattlePlayerHeroItem item, UIBattlePlayerHeroInfo hero) =>
        {
            item.iconIs3D = true;
            item.autoChangeTo3D = false;
            hero.level = 0;     // shows none
            item.SetInfo(hero);
            item.SetClickable(false);
            item.SetPressable(true);
            item.SetHighLight(hero.status == HeroItemStatus.Selected);
            item.InitPress();
            m_items.Add(item);
        });
    }

    public void HandleHeroSelect(string id, UIArmyAbilityInfo? info, bool pressed)
    {
        foreach (var item in m_items) item.SetHighLight(item.heroID == id);
        var selected = m_items.FindLast(item => item.heroID == id);
        // Fades only when the selection changes, so a repeated call for the same army does not
        // restart it. When no id matches, selected is null and the old portrait just returns to
        // 2D.
        if (selected != m_selectedItem)
        {
            m_selectedItem?.ui3DIcon?.CrossfadeTo2D(-1);
            selected?.ui3DIcon?.CrossfadeTo3D();
            m_selectedItem = selected;
        }

        // An army with an ability gets popPanel and one without gets popPanelNoSkill; a release or
        // a null info hides both.
        var wanted = info?.ability is null ? popPanelNoSkill : popPanel;
        var isTold = pressed && info is not null;
        popPanel.Show(isTold && wanted == popPanel);
        popPanelNoSkill.Show(isTold && wanted == popPanelNoSkill);
        if (isTold) wanted.SetContent(info!);
    }

    public void SetHeroDeployEffects(string id, List<string> effects) =>
        m_items.Find(item => item.heroID == id)?.SetDeployEffects(effects, deployAbilityEffectBarPrefab);

    public void OnHeroSelected(UIBattlePlayerHeroItem item) => Node.GetUp<GameScreenCombatDeploy>()?.OnPlayerPanelHeroSelected(item.heroID);

    /// <summary>
    /// The empty text does not parse as a number, which the screen takes as a release.
    /// </summary>
    public void OnHeroPressRelease() => Node.GetUp<GameScreenCombatDeploy>()?.OnPlayerPanelHeroSelected("");
}
