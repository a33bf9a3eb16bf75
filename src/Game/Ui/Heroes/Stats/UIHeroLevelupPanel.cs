/*
 * Lists the old and new values of a unit that has grown, under a headline. SetInfo is the way in:
 * it writes the headline, has CreateStats rebuild the rows, then plays the celebration and the
 * fades. CreateStats puts general rows such as level and power first and the record's own stats
 * after them, and derived panels override it to add their parts. Rows all come from MakeRow, which
 * may give none.
 */
namespace Quarnel;

/// <summary>Tells what has changed when a unit has grown or put something on.</summary>
public class UIHeroLevelupPanel : Component
{
    const float STATS_DELAY = 1.5f;

    public Label? labelLevelup;
    public Grid? statGrid;
    public Template? statItemTemplate;
    public ScrollView? scrollView;
    public Button? btnClose;
    public UIHeroStatMore? heroStatMore;
    public UIAlphaItemBase? alphaItemPanel, alphaItemStats;
    public TweenPosition? tweenCelebration;

    /// <param name="message">The key of the headline.</param>
    public void SetInfo(UIHeroStatsChangedInfo info, string message)
    {
        UIUtility.SetLocal(labelLevelup, message);
        CreateStats(info);
        PlayAnimation();
        if (alphaItemPanel == null) return;

        // A delayed show left from an earlier call could otherwise reveal the stats too soon. They
        // are hidden here and appear 1.5 seconds after the panel.
        CancelFades();
        alphaItemPanel.OnShow();
        alphaItemStats.Show(false);
        alphaItemStats?.OnDelayShow(STATS_DELAY);
    }

    public virtual void InitBtns() => btnClose?.OnClick.Add(HandleClosePanel);

    public virtual void CreateStats(UIHeroStatsChangedInfo info)
    {
        if (statGrid == null || statItemTemplate is null) return;
        // Old rows go even when the record has no stats, so the list is then empty rather than
        // stale.
        ClearGrid();
        if (info.stats is not null)
        {
            CreateGrowthRows(info);
            foreach (var stat in info.stats) CreateStat(stat);
        }

        statGrid.Enabled = true;
        // Laid out once after the last row is made, and only then can the scroll view return to
        // its start.
        statGrid.Reposition();
        scrollView?.ResetPosition();
    }

    public Node? CreateStat(string stat, string old, string val, bool isYellow)
    {
        var row = MakeRow();
        row?.SetInfo(stat, old, val);
        row?.SetStatTitleColor(isYellow ? UIUtility.YELLOW : UIUtility.WHITE);
        return row?.Node;
    }

    public Node? CreateStat(UIHeroStatChangedEntry stat)
    {
        var row = MakeRow();
        row?.SetInfo(stat);
        return row?.Node;
    }

    public void PlayAnimation()
    {
        tweenCelebration?.Play();
        tweenCelebration?.Reset();
    }

    public void ClearGrid() => QUtility.ClearChildren(statGrid?.Node);

    public void HandleClosePanel()
    {
        // Going inactive also runs OnDisabled, which cancels the fades still waiting.
        Node.Active = false;
        heroStatMore.Show(true);
    }

    protected override void OnCreated() => InitBtns();
    protected override void OnDisabled() => CancelFades();

    void CreateGrowthRows(UIHeroStatsChangedInfo info)
    {
        // Troops' records derive from the level's, and list their rows themselves.
        if (info is UIHeroLevelUpInfo level and not UITroopLevelUpInfo) Row("STATS/LEVEL", level.levelOld, level.levelNew);
        else if (info is UIHeroEvolvedInfo star) Row("STATS/STAR", star.starOld, star.starNew);

        // Power gets a row whenever it differs, up or down, but the ability level only when it
        // rises. Power from 1200 to 1150 is listed, ability level from 5 to 4 is not, and from 5
        // to 6 is listed in yellow.
        if (info.powerNew != info.powerOld) Row("STATS/POWER", info.powerOld, info.powerNew);
        if (info is UIHeroChangeArtifactInfo artifact && artifact.artifactAbilityOld != artifact.artifactAbilityNew)
            Row("STATS/ARTIFACT_ABILITYLV", artifact.artifactAbilityOld, artifact.artifactAbilityNew);
        if (info.abilityLvOld < info.abilityLvNew) Row("STATS/ABILITYLV", info.abilityLvOld, info.abilityLvNew, isYellow: true);

        void Row(string key, int before, int after, bool isYellow = false) =>
            CreateStat(UIUtility.GetLocal(key), before.ToString(), after.ToString(), isYellow);
    }

    UIHeroStatLevelupItem? MakeRow()
    {
        if (UIUtility.AddChild(statGrid?.Node, statItemTemplate) is not { } made) return null;
        var row = made.Get<UIHeroStatLevelupItem>();
        // A template without the row component would leave a blank cell in the grid, so the copy
        // is destroyed and the caller gets null.
        if (row is null) Node.Destroy(made);
        return row;
    }

    void CancelFades()
    {
        alphaItemPanel.OrNone()?.ResetInvoke();
        alphaItemStats.OrNone()?.ResetInvoke();
    }
}
