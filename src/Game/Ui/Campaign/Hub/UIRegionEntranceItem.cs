/*
 * Draws one entrance with its pictures, its bar and either a name or a countdown, and passes
 * clicks on. SetContent fills it, OnFrame runs the countdown and reports its end through
 * timeEndFunc. Whether TargetClickFunc is set decides the role: with it a click goes to that
 * function, without it to the info itself once ButtonMgr agrees. It must therefore be set before
 * SetContent, which registers the scripted button only when it is null.
 */
namespace Quarnel;

/// <summary>A side event or a place of the Ring: on its own page it opens it, at the edge of another it points there.</summary>
public sealed class UIRegionEntranceItem : Component
{
    const float LOW = 0.2f, HALF = 0.5f;

    static readonly Vector4 AMBER = new(1, 0.74f, 0, 1);

    public Button btn = null!;
    public Node left = null!, right = null!, LockedRoot = null!, noticeRoot = null!, barRoot = null!;
    public Picture frame = null!, icon = null!;
    public Label labelTime = null!;
    public Widget m_glowBg = null!;
    public Slider m_bar = null!;
    public Sprite m_fill = null!;

    public Action<UIEntranceType>? timeEndFunc;

    /// <summary>At the screen's edge, where it is only an arrow.</summary>
    public Action<UIEntranceType>? TargetClickFunc;

    GameTimer? m_timer;

    public UIRegionEntranceItemInfo? Info { get; private set; }

    public void SetContent(UIRegionEntranceItemInfo? entranceItemInfo, int curChapter)
    {
        Info = entranceItemInfo;
        // A countdown of the former content must not run on; this also ensures that a running
        // timer has an Info, on which OnFrame relies.
        m_timer = null;
        UpdateArrow(curChapter);
        // Null clears only the arrows and the timer. Hiding the node is left to the caller.
        if (Info is not { } info) return;
        Node.Name = $"Entrance_C{curChapter}_{SuffixOf(info)}";
        if (TargetClickFunc is null) GameButton.ScriptSetup(Node, Node.Name, 0.6f);     // lessons want the place, not an arrow to it
        noticeRoot.Active = info.notice;
        LockedRoot.Active = info.locked;
        ShowPicture(frame, info.frame);
        ShowPicture(icon, info.icon);
        icon.Color = info.iconColor;
        // Other frame types keep the material that the icon already has.
        if (GetFrameMatName(info.frameType) is { } name && BuiltIn.Load<Material>(name) is { } shape) icon.Material = shape;
        if (info.showTime) SetTimer(info);
        else ShowCaption(info.nameTag);
        m_glowBg.Show(info.glowColor is not null);
        if (info.glowColor is { } glow) m_glowBg.Color = glow;
        m_bar.Value = info.barValue;
        // A value of 0.2 is still red, 0.35 is amber, and 0.5 is already green.
        m_fill.Color = info.barValue <= LOW ? UIUtility.RED : info.barValue < HALF ? AMBER : UIUtility.GREEN;
        barRoot.Active = info.showBar;
    }

    public void UpdateArrow(int chapter)
    {
        var pointsAway = Info is not null && Info.ShowOnMenu(chapter);
        left.Active = pointsAway && Info!.ShowOnLeft(chapter);
        right.Active = pointsAway && !left.Active;
    }

    protected override void OnCreated() => btn.OnClick.Add(HandleTargetClick);

    protected override void OnFrame()
    {
        if (m_timer is null || !m_timer.Update()) return;
        if (m_timer.Remaining > 0)
        {
            ShowCaption(QUtility.GetFriendlyTimeString(m_timer.Remaining));
            return;
        }
        // Cleared before the call, since the handler may fill this item again and start a new
        // timer that must survive.
        m_timer = null;
        timeEndFunc?.Invoke(Info!.type);
    }

    /// <summary>
    /// Relies on the order of the enum: types before PvpOpponent1 go by their own name, the rest by
    /// whose side they are on.
    /// </summary>
    static string SuffixOf(UIRegionEntranceItemInfo info) =>
        info.type < UIEntranceType.PvpOpponent1 ? info.type.ToString() : info.isPvpOwn ? "PvpOwner" : "PvpOpp";

    static string? GetFrameMatName(HeroRarityDef.FrameType type) => type switch
    {
        HeroRarityDef.FrameType.Diamond => "unitIconNormal",
        HeroRarityDef.FrameType.Square => "spellIconNormal",
        _ => null,
    };

    static void ShowPicture(Picture picture, string name)
    {
        picture.Show(name != "");
        if (name != "") UIUtility.SetImage(picture, name, "missing_texture");
    }

    void SetTimer(UIRegionEntranceItemInfo info)
    {
        // With no time left no timer starts, so the caption is hidden and timeEndFunc is not
        // called.
        if (info.remainTime > 0) m_timer = new(info.remainTime, updateInterval: 1);
        labelTime.Color = info.timeColor;
        ShowCaption(m_timer is null ? "" : QUtility.GetFriendlyTimeString(info.remainTime));
    }

    void ShowCaption(string text)
    {
        labelTime.Text = text;
        labelTime.Show(text != "");
    }

    void HandleTargetClick()
    {
        if (Info is not { } info) return;
        if (TargetClickFunc is { } turnThere) turnThere(info.type);
        else if (ButtonMgr.CheckGameButton(Node)) info.NotifyEntranceNodeClick();
    }
}
