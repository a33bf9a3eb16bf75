/*
 * Lists the units of one side that dealt damage or healed, and opens a pop-up for a selected one.
 * CreateHeros keeps the list in m_heros and changes the units' ids, by which OnHeroSelected later
 * finds both detail and row. SetTowerInfo supplies the entry to fall back on when no unit matches.
 */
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
        popPanel.Show(false);
        // A null list yields null here, so the notice shows just as it does for a list of idle
        // units.
        nothingDone.Show(heros?.Exists(hero => (showDamage ? hero.damage : hero.healing) > 0) != true);
        m_heros = heros;
        var busy = heros?.Index().Where(unit => (showDamage ? unit.Item.damage : unit.Item.healing) > 0);
        RowList.Fill(grid, itemPrefab, busy, (UIBattlePlayerHeroStatsItem row, (int Index, UICombatReportHeroStatsInfo Hero) unit) =>
        {
            var hero = unit.Hero;
            // Written into the object that m_heros holds too, so OnHeroSelected can match it by
            // the row's id. The index was taken before idle units dropped out: if the second of
            // three is idle, the others use 0 and 2.
            hero.id += unit.Index;      // two units of one kind have one name
            row.showDamange = showDamage;
            row.SetClickable(false);
            row.SetStatsInfo(hero, summary, isEnemy);
            row.SetPressable(true);
            row.InitPress();
        }, scrollView);
    }

    public void OnHeroSelected(UIBattlePlayerHeroItem item)
    {
        if (m_heros is null || item == null || grid is null) return;
        var detail = (m_heros.FindLast(hero => hero.id == item.heroID) ?? m_towerInfo)?.detail;
        var rows = grid.Node.GetAllDown<UIBattlePlayerHeroStatsItem>();
        foreach (var row in rows) row.SetHighLight(row.heroID == item.heroID);
        // An id without a row closes the pop-up, even if the tower's detail was found.
        if (!rows.Exists(row => row.heroID == item.heroID)) popPanel.Show(false);
        else if (detail is not null)
        {
            popPanel.Show(true);
            popPanel?.SetContent(detail);
        }
    }

    public void OnHeroPressRelease() => popPanel.Show(false);
}
