namespace Quarnel;

/// <summary>A chapter's label over its land on the board.</summary>
public sealed class UIMapRegionInfo : Component
{
    /// <summary>Half of its size with the picture that stands out at the left, and a margin.</summary>
    static readonly Vector2 ROOM = new(330, 100);

    public Node root = null!, iconTran = null!, lockTran = null!, noticeNewTran = null!;
    public Label chapterNo = null!, chapterName = null!;
    public Button btnEnter = null!;
    public TweenAlpha mainViewTween = null!;

    Follow? followTarget => Node.Get<Follow>();

    /// <summary>Null when there is no interface to hang it in.</summary>
    public static UIMapRegionInfo? Create(Node region)
    {
        if (GameUI.PrimaryUI.OrNone() is not { } ui) return null;
        var label = Layouts.Make<UIMapRegionInfo>(ui);
        var follow = label.Node.Add<Follow>();
        follow.Target = UICampaignHUD.TopOf(region);
        follow.Room = ROOM;
        return label;
    }

    public void ResetFollowTarget(Node region)
    {
        if (followTarget is not { } follow) return;
        follow.Target = UICampaignHUD.TopOf(region);
        follow.UpdateNextFrame();
    }

    public void SetContext(UIChapterInfoBaseInfo baseIfno)
    {
        chapterNo.Text = $"{UIUtility.GetLocal("CAMPAIGN/CHAPTER")} {baseIfno.chapterNumStr}";
        chapterName.Text = UIUtility.GetLocal(baseIfno.chapterName);
        UIUtility.SetImage(iconTran, baseIfno.chapterIcon, "missing_texture");
        UpdateLock(baseIfno.locked, baseIfno.lockedTip, baseIfno.inChapter);
        if (lockTran.Active) UpdateNoticeNew(false);
    }

    /// <param name="inChapter">An open chapter has its label only once the player has reached it.</param>
    public void UpdateLock(bool locks, bool lockTip, bool inChapter)
    {
        var isOpen = !locks && !lockTip;
        lockTran.Active = !isOpen;
        iconTran.Active = isOpen;
        mainViewTween.Node.Active = !isOpen || inChapter;
    }

    public void UpdateNoticeNew(bool notice) => noticeNewTran.Active = notice;

    public void Show()
    {
        root.Active = true;
        PlayTweenAlpha(0, 1);
        if (followTarget is not { } follow) return;
        follow.UpdateNextFrame();
        follow.Enabled = true;
    }

    public void Hide()
    {
        if (followTarget is { } follow) follow.Enabled = false;
        root.Active = false;
    }

    public void PlayTweenAlpha(float from, float to)
    {
        mainViewTween.Node.Get<Widget>()!.Alpha = from;
        mainViewTween.From = from;
        mainViewTween.To = to;
        UIUtility.PlayTweener(mainViewTween.Node, true);
    }
}
