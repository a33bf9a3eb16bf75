/*
 * Lists the remarks about one hero and lets the player add to them. OnOpen shows the info it is
 * given and at once asks the realm for a fresh one, which replaces it on arrival. A sent remark or
 * a like goes into m_info before the realm has answered; while the dialog is enabled, a change of
 * player data asks again, and the answer takes the place of such local entries. Rows are filled by
 * UpdateItem from m_info.discussInfo by place.
 */
namespace Quarnel;

/// <summary>What players say about a hero. A new remark shows at once.</summary>
public sealed class GameDialogHeroDiscuss : Component, IGameDialog<HeroDiscussInfo>
{
    const string NAME = "HeroDiscuss";

    public Label? labelTitle;
    public TextInput? input;
    public Button? buttonSend, buttonClose;
    public Picture? heroIcon;
    public Sprite? frame;
    public UIWrapListHelper discussWrapList = null!;

    readonly UIHeroDiscussCompare m_discussCompare = new();
    HeroDiscussInfo? m_info;
    float lastSend;
    /// <summary>
    /// Remarks sent from here count downwards (-1, -2, -3), so their ids can't meet one of the
    /// realm's, and the sign tells a row that the remark is not numbered yet.
    /// </summary>
    int index = -1;         // the realm numbers remarks upwards from 1

    public void OnOpen(HeroDiscussInfo info)
    {
        SetInfo(info);
        Ask();
    }

    /// <summary>From the row, so that the like is still there when the row comes into sight again.</summary>
    public void OnDiscussLiked(long discussId)
    {
        if (m_info?.discussInfo.Find(remark => remark.discussId == discussId) is { } liked) liked.likeTwice++;
    }

    protected override void OnCreated()
    {
        discussWrapList.OnRenderEvent = UpdateItem;
        buttonSend?.OnClick.Add(HandleOnButtonSendClick);
        buttonClose?.OnClick.Add(static () => GameUI.CloseDialog(NAME));
    }

    protected override void OnEnabled() => PlayerMessage.PlayerDataChanged += AskAgain;

    /// <summary>
    /// The event is static and outlives the dialog: a handler left in it would go on sending
    /// requests after closing.
    /// </summary>
    protected override void OnDisabled() => PlayerMessage.PlayerDataChanged -= AskAgain;

    /// <summary>A refused remark or like is undone by loading everything anew.</summary>
    void AskAgain(Player player) => Ask();

    void Ask()
    {
        // A missing info and an empty hero id both end here, as there is no hero to ask about.
        if (m_info is not { id: not "" } board) return;
        HeroMessage.SendOpenHeroDiscussReq(board.id, info =>
        {
            // The answer comes later. By then the dialog may be gone or show another hero, and the
            // answer is dropped.
            if (IsLive && info.id == m_info?.id) SetInfo(info);
        });
    }

    void SetInfo(HeroDiscussInfo info)
    {
        m_info = info;
        // For an unknown hero m_info is already the new one, but title, picture and rows stay as
        // they were.
        if (HeroMgr.GetDef(info.id) is not { } def) return;
        labelTitle.Write(UIUtility.Format(UIUtility.GetLocal("DISCUSS/DISCUSS_TITLE"), UIUtility.GetLocal(def.DisplayName)));
        if (heroIcon != null)
        {
            UIUtility.SetImage(heroIcon, def.portrait, "missing_texture");
            UIUtility.SetUnitIconGray(heroIcon, 0, def.unitClass);
        }
        UIUtility.SetRarityFrame(frame?.Node, def.rarity, def.unitClass);
        CreateSessions();
    }

    void CreateSessions()
    {
        if (m_info is not { } board || PlayerMgr.GetLocalPlayer() is null) return;
        // Sorts the list inside the info itself, so whoever else holds that object sees the new
        // order too. It has to precede the refresh, since rows ask for remarks by place.
        board.discussInfo.Sort(m_discussCompare);
        discussWrapList.RefreshCount(board.discussInfo.Count, resetPosition: true);
    }

    void UpdateItem(Node row, int place)
    {
        // A place beyond the end of the list leaves the row unchanged.
        if (PlayerMgr.GetLocalPlayer() is not { } player || m_info?.discussInfo.ElementAtOrDefault(place) is not { } remark) return;
        // Whether the remark is liked comes from the player's own list of ids; a missing list
        // counts as not liked.
        row.Get<UIHeroDiscussItem>()?.SetInfo(new()
        {
            contetnt = remark.content, time = remark.recordTime, playerName = remark.playerName, userId = remark.userId, isHot = remark.isHot,
            discussId = remark.discussId, likeTwice = remark.likeTwice, liked = player.likedDiscussId?.Contains(remark.discussId) == true,
        });
    }

    void HandleOnButtonSendClick()
    {
        // Checked before anything is added, so that a refused text stays in the input and starts
        // no new waiting time.
        if (input == null || PlayerMgr.GetLocalPlayer() is not { } player || !MaySend(input.Value)) return;
        m_info ??= new();
        m_info.discussInfo.Add(new()
        {
            content = input.Value, recordTime = QUtility.NowMilliSec, heroId = m_info.id, likeTwice = 0,
            userId = player.m_userId, playerName = player.name, discussId = index--,
        });
        CreateSessions();
        HeroMessage.SendAddHeroDiscussReq(m_info.id, input.Value);
        lastSend = QUtility.realtimeSinceStartup;
        // Cleared last, because both the remark and the request read input.Value.
        input.Value = "";
    }

    /// <summary>
    /// The first test that fails gives its message: waiting time, then blank text, then length.
    /// With the default limit 70 characters pass and 71 do not.
    /// </summary>
    bool MaySend(string text)
    {
        var config = GameCore.Configuration;
        var limit = config.GetInt("DiscussContentLength", 70);
        // A lastSend of 0 means that nothing has been sent, so the first remark need not wait.
        // With the default of 60, a remark sent at 100 blocks the next up to and including 160.
        if (lastSend > 0 && QUtility.realtimeSinceStartup - lastSend <= config.GetFloat("DiscussTime", 60)) GameUI.Warn("DISCUSS/DISCUSS_TOO_BUSY");
        else if (string.IsNullOrWhiteSpace(text)) GameUI.Warn("DISCUSS/DISCUSS_INPUT_TEXT");
        else if (text.Length > limit) GameUI.Message(UIUtility.Format(UIUtility.GetLocal("INPUT/MAX_CHAR_TIPS"), limit, limit / 2), GameUI.MessageType.Warning);
        else return true;
        return false;
    }
}

/// <summary>Hot remarks first, then the newest.</summary>
public sealed class UIHeroDiscussCompare : IComparer<HeroDiscussData>
{
    public int Compare(HeroDiscussData? x, HeroDiscussData? y)
    {
        // Comparing y with x turns the order round: true comes before false, and below that a
        // later recordTime before an earlier one.
        var byHeat = y!.isHot.CompareTo(x!.isHot);
        return byHeat != 0 ? byHeat : y.recordTime.CompareTo(x.recordTime);
    }
}
