/*
 * Shows the defences of a pairing with both players and their kills. The view hands each team to
 * the item at the same index, and the item decides on its own whether its hero grid must be
 * rebuilt. Button and label are set on every call, the grid only when the number of heroes or the
 * team's status differs.
 */
namespace Quarnel;

/// <summary>All four defences of a pairing, and what each player has felled.</summary>
public sealed class UITournamentBattleView : Component
{
    public UITournamentBattleItem[] items = [];
    public UITournamentPlayerInfoItem? oppItem, ownItem;
    public Label? labSore1, labSore2;

    public void SetContent(UITournamentBattleViewInfo? info, bool isEnd)
    {
        if (info is null) return;
        // If the numbers differ, no item is touched, while players and scores are still updated.
        if (items.Length > 0 && info.teams.Count == items.Length)
            foreach (var (index, item) in items.Index()) item.SetContent(info.teams[index], isEnd);
        ownItem.OrNone()?.SetContent(info.ownInfo);
        oppItem.OrNone()?.SetContent(info.oppInfo);
        ShowScore(labSore1, info.killsCount1);
        ShowScore(labSore2, info.killsCount2);
    }

    /// <summary>
    /// A score of zero hides the label altogether.
    /// </summary>
    static void ShowScore(Label? label, int score)
    {
        label.Write(UIUtility.Format("{0} {1}", UIUtility.GetLocal("SETTINGS/TOTAL_KILLS"), UIUtility.FormatValueString(score, UIValueType.Number)));
        label.Show(score > 0);
    }
}

/// <summary>One defence: the player's own, or one that he may attack.</summary>
public sealed class UITournamentBattleItem : Component
{
    const int SLOTS = 5;

    public Label? labState;
    public Grid? heroesGrid;
    public Button? attackButton;
    public Template? heroItemTemplate;

    readonly HashSet<string> m_heroes = [];     // whom it has shown so far
    int m_defenderPos;
    TournamentTeamStatus m_status;

    public void SetContent(UITournamentBattleInfo? info, bool isEnd)
    {
        if (info is null) return;
        m_defenderPos = info.defenderPos;
        var isDefending = info.status == TournamentTeamStatus.TTS_DEFENDING;
        // Attacking takes a team that is not the player's, is still defending, and a battle that
        // has not ended.
        attackButton.Show(!info.isOwn && isDefending && !isEnd);
        labState.Write(info.isOwn && isDefending ? UIUtility.GetLocal("TOURNAMENT/DEFENDING") : "");
        labState.Show(labState?.Text != "");
        // Compares numbers, not ids: four heroes listed and four shown so far means no rebuild
        // unless the team's status has changed.
        var hasOthers = heroItemTemplate is not null && info.heroList is { Count: > 0 } heroes && heroes.Count != m_heroes.Count;
        if (!hasOthers && info.status == m_status) return;
        CreateSelected(info.heroList, heroesGrid);
        m_status = info.status;
    }

    /// <summary>
    /// The set only grows until the item is disabled, and an id that comes again is counted once.
    /// </summary>
    public void CreateSelected(List<UIBattlePlayerHeroInfo>? heros, Grid? grid)
    {
        TournamentHeroSlots.Fill(grid, heroItemTemplate, heros, SLOTS, statusOf: static hero => hero.status);
        m_heroes.UnionWith((heros ?? []).Select(static hero => hero.id));
    }

    /// <summary>
    /// The position is read at the click, so this one handler serves whichever team was set last.
    /// </summary>
    protected override void OnCreated() => attackButton?.OnClick.Add(() => TournamentMgr.Instance.EnterEdit(m_defenderPos));

    /// <summary>
    /// With the set empty, the next team that has heroes differs in number and is drawn.
    /// </summary>
    protected override void OnDisabled()
    {
        m_heroes.Clear();
        m_status = TournamentTeamStatus.TTS_NONE;
    }
}
