/*
 * Fills one row of the boss ranking and passes its replay button on to the ranking screen.
 * SetContent keeps the battle id and the replay flag for a later press, and returns false without
 * touching the row when it gets null.
 */
namespace Quarnel;

/// <summary>A row of a boss ranking. The first three stand out.</summary>
public sealed class UIWorldBossRankListItem : Component
{
    const int TOP_RANKS = 3;

    public Picture? iconFrame, iconPlayer;
    public Label? topRankLabel, smallRankLabel, allianceNameLabel, levelLabel, damageLabel, playerNameLabel;
    public Button? replayBtn;

    long m_battleId;
    bool m_canReplay;

    public bool SetContent(UIWorldBossRankListItemInfo? info)
    {
        if (info is null) return false;
        m_battleId = info.battleId;
        m_canReplay = info.canShowReplay;
        playerNameLabel.Write(info.playerName);
        levelLabel.Write(UIUtility.Format(UIUtility.GetLocal("PVP/LEVEL_INFO"), info.level));
        damageLabel.Write(UIUtility.StatsFormat(info.damage));
        ShowRank(info.rank);
        UIUtility.SetTexture(iconPlayer, info.icon);
        UIUtility.SetTexture(iconFrame, info.frameIcon);
        allianceNameLabel.Write(info.allianceName);
        replayBtn.Show(m_canReplay);
        return true;
    }

    /// <summary>
    /// Attached once; the handler reads the fields at the press, so a row that is filled again
    /// replays its newest battle.
    /// </summary>
    protected override void OnCreated() => replayBtn?.OnClick.Add(HandleBtnReplayClick);

    void HandleBtnReplayClick()
    {
        if (m_canReplay) Node.GetUp<GameScreenWorldBossRanking>()?.HandleSiegeRankReplay(m_battleId);
    }

    void ShowRank(int rank)
    {
        // Rank 2 goes to the top label and rank 4 to the small one. A layout without a top label
        // shows rank 2 in the small one.
        var isTop = topRankLabel != null && rank <= TOP_RANKS;
        var text = UIUtility.NumFormat(rank);
        topRankLabel.Write(text);
        smallRankLabel.Write(text);
        topRankLabel.Show(isTop);
        smallRankLabel.Show(!isTop && rank > 0);
    }
}
