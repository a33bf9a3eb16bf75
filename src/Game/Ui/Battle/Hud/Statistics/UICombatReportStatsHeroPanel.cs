namespace Quarnel;

/// <summary>One side's rows in a battle's statistics. A row that is held tells more.</summary>
public sealed class UICombatReportStatsHeroPanel : Component, IUnitTipHost
{
    public Template? itemPrefab;
    public Grid? grid;
    public ScrollView? scrollView;
    public UICombatReportStatsPopPanel? popPanel;
    public Label? nothingDone;

    List<UICombatReportHeroStatsInfo>? m_heros;
    UICombatReportHeroStatsInfo? m_towerInfo;

    public void SetTowerInfo(UICombatReportHeroStatsInfo? info) => m_towerInfo = info;

    /// <summary>A row for each unit that has done anything of the kind.</summary>
    public void CreateHeros(List<UICombatReportHeroStatsInfo>? heros, int summary, bool showDamage, bool isEnemy)
    {
        if (grid is null) return;
        QUtility.ClearChildren(grid.Node);
        popPanel.Show(false);
        nothingDone.Show(heros?.Exists(hero => (showDamage ? hero.damage : hero.healing) > 0) != true);
        if (heros is not { Count: > 0 } || itemPrefab is null) return;
        m_heros = heros;
        foreach (var (index, hero) in heros.Index())
        {
            if ((showDamage ? hero.damage : hero.healing) <= 0) continue;
            hero.id += index;       // two units of one kind have one name
            var row = itemPrefab.Make<UIBattlePlayerHeroStatsItem>(grid.Node);
            row.showDamange = showDamage;
            row.SetClickable(false);
            row.SetStatsInfo(hero, summary, isEnemy);
            row.SetPressable(true);
            row.InitPress();
        }
        grid.Reposition();
        scrollView?.ResetPosition();
    }

    public void OnHeroSelected(UIBattlePlayerHeroItem item)
    {
        if (m_heros is null || item == null || grid is null) return;
        var detail = (m_heros.FindLast(hero => hero.id == item.heroID) ?? m_towerInfo)?.detail;
        var rows = grid.Node.GetAllDown<UIBattlePlayerHeroStatsItem>();
        foreach (var row in rows) row.SetHighLight(row.heroID == item.heroID);
        if (!rows.Exists(row => row.heroID == item.heroID)) popPanel.Show(false);
        else if (detail is not null)
        {
            popPanel.Show(true);
            popPanel?.SetContent(detail);
        }
    }

    public void OnHeroPressRelease() => popPanel.Show(false);
}
