/*
 * Keeps the label over a chapter's land in step with the view. The first frame creates the label
 * at guideArea, fills it and subscribes to chapter and game mode changes. Entering a chapter or
 * leaving campaign mode hides it; going back out schedules HandleExitChapter, which renews lock
 * and news and shows it again. A tap on it runs Enter, which hands over to
 * CampaignMapSnapshot.SwitchChapter.
 */
namespace Quarnel;

/// <summary>A chapter's land. Its label shows while the whole road is in view, and leads into it.</summary>
public sealed class CampaignRegionArea : Component
{
    /// <summary>So much of the flight out is over when the labels come.</summary>
    const float LABEL_DELAY_SHARE = 0.65f;

    public int chapter, minAlphaNum, maxAlphaNum;
    public Collider? guideArea;
    public CampaignRegionBG? background;
    public CampaignNode[] nodes = [];
    public UIMapRegionInfo? hud;

    bool IsLevelLocked => CampaignMgr.IsChapterLvLocked(chapter) > 0;

    /// <summary>
    /// Both ends belong to the range: with 3 and 7, the numbers 3 and 7 are inside.
    /// </summary>
    public bool Contain(int alphaNum) => minAlphaNum <= alphaNum && alphaNum <= maxAlphaNum;

    protected override void OnFirstFrame()
    {
        if (guideArea is null) return;
        hud = UIMapRegionInfo.Create(guideArea.Node);
        if (hud is null) return;
        // Without a row the label is destroyed but the field stays set, so later uses test hud
        // again before they touch it.
        if (CampaignMgr.GetChapterInfo(chapter) is { } row) FillLabel(hud, row);
        else Node.DestroyNow(hud.Node);
        CampaignMgr.Instance.onChapterEnter += HandleChapterEnter;
        CampaignMgr.Instance.onChapterExit += HandleChapterExit;
        ClientControl.Instance?.onGameModeChanged += HandleGameModeChanged;
    }

    protected override void OnDestroyed()
    {
        // On quitting nothing is unhooked, so no manager is asked for while the game shuts down.
        if (GameCore.IsQuiting) return;
        Node.Destroy(hud.OrNone()?.Node);
        CampaignMgr.Instance.onChapterEnter -= HandleChapterEnter;
        CampaignMgr.Instance.onChapterExit -= HandleChapterExit;
        ClientControl.Instance?.onGameModeChanged -= HandleGameModeChanged;
    }

    void FillLabel(UIMapRegionInfo label, ResChapterInfo row)
    {
        label.Node.Name = $"Chapter{chapter}";
        label.SetContext(new()
        {
            chapterName = row.name,
            chapterIcon = UIUtility.GetChapterIconById(chapter),
            chapterNumStr = row.numStr,
            locked = IsLevelLocked,
            lockedTip = CampaignMgr.CanChapterLockTip(chapter),
            inChapter = CampaignMgr.CanDoChapter(chapter),
        });
        label.btnEnter.OnClick.Add(Enter);
        HandleExitChapter();
        // Must follow HandleExitChapter, which ends by showing the label; inside a chapter it has
        // to be hidden again.
        if (CampaignMgr.IsRegionView) label.Hide();
    }

    void Enter()
    {
        // A chapter not reached is reported before a level too low. On a screen other than the
        // campaign's, a tap on an open chapter does nothing.
        if (!CampaignMgr.CanDoChapter(chapter)) GameUI.Warn("CAMPAIGN/NOT_REACHED");
        else if (IsLevelLocked) GameUI.Warn("CAMPAIGN/LEVEL_TOO_LOW");
        else if (GameUI.CurrentScreen == "Campaign") CampaignMapSnapshot.Instance.SwitchChapter(chapter);
    }

    void HandleExitChapter()
    {
        if (hud == null) return;
        var isReached = CampaignMgr.CanDoChapter(chapter);
        hud.UpdateLock(IsLevelLocked, CampaignMgr.CanChapterLockTip(chapter), isReached);
        hud.Show();
        var isOnBoard = ClientControl.Instance?.GameMode == GameMode.GAMEMODE_CAMPAIGN;
        hud.UpdateNoticeNew(isReached && isOnBoard && HasNews());
    }

    bool HasNews() => MapTreasureMgr.Instance.ShowNotification(chapter) || RandomDungeonMgr.Instance.ShowNotification(chapter);

    void HandleChapterEnter(int entered)
    {
        // A showing still scheduled from an earlier exit would otherwise bring the label back over
        // the open chapter.
        CancelCalls(nameof(HandleExitChapter));
        hud.OrNone()?.Hide();
    }

    void HandleChapterExit(float visualTime)
    {
        CancelCalls(nameof(HandleExitChapter));
        // A flight of 2 seconds brings the label after 2 * 0.65 = 1.3 seconds.
        Call(nameof(HandleExitChapter), visualTime * LABEL_DELAY_SHARE);
    }

    /// <summary>
    /// Treats a mode change like a chapter change. Coming back to the whole road passes 1 as the
    /// flight time, so the label returns after 0.65 seconds.
    /// </summary>
    void HandleGameModeChanged(GameMode from, GameMode to)
    {
        if (to != GameMode.GAMEMODE_CAMPAIGN) HandleChapterEnter(chapter);
        else if (!CampaignMgr.IsRegionView) HandleChapterExit(1);
    }
}
