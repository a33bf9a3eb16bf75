/*
 * Shows one of the four pages of the war tab. Each SetContent overload calls Begin, which switches
 * the root and empties m_infoList, and then fills its page. The prepare and result pages share one
 * gameTimer, which OnFrame counts down: at zero the prepare page becomes the battle page, built
 * from the sides kept in m_infoList, and the result page asks the realm for news. A touched
 * opponent stays in selectedInfo until the prompt calls Declare.
 */
namespace Quarnel;

/// <summary>The war tab: whom to meet, the time before it, how it goes, how it went.</summary>
public sealed class UIAllianceWarView : Component
{
    /// <summary>
    /// The values are indexes into viewRoots, so both must keep the same order: Prepare is 1 and
    /// shows viewRoots[1].
    /// </summary>
    enum Page { Choose, Prepare, Battle, Result }

    public Node[] viewRoots = [];
    public Label? labelRating;
    public Button? btnRules, btnPrepare, warbtn;
    public Label? noneLabel;
    public Template? itemChooseItem;
    public Grid? opponentGrid;
    public Label? prepareTime, coolTime, reslutTitle;
    public UIAllianceWarAllianceItem[] prepareList = [], processList = [];
    public UIAllianceWarEndItem[] resultList = [];

    List<UIAllianceWarAllianceBaseInfo> m_infoList = [];
    GameTimer? gameTimer;
    UIAllianceWarOpponentInfo? selectedInfo;

    public void SetContent(UIAllianceWarChooseInfo? info)
    {
        if (info is null) return;
        Begin(Page.Choose);
        noneLabel.Show(info.opponentList.Count == 0);
        noneLabel.Write(UIUtility.GetLocal("ALLIANCEWAR/NOBODY"));
        m_infoList.AddRange(info.opponentList);
        RowList.Fill(opponentGrid, itemChooseItem, info.opponentList,
            static (UIAllianceWarOpponentItem row, UIAllianceWarOpponentInfo opponent) => row.SetContent(opponent));
    }

    /// <summary>A house of two has nobody to send.</summary>
    public void ShowTooSmall()
    {
        // The choose page comes first and the text second, because SetContent writes its own
        // message to the same label.
        SetContent(new UIAllianceWarChooseInfo());
        noneLabel.Write(UIUtility.GetLocal("ERROR/ALLIANCE_WAR_NOT_ENOUGH_ACTIVE_MEMBER"));
    }

    public void SetContent(UIAllianceWarPrepareInfo? info)
    {
        if (info is null) return;
        Begin(Page.Prepare);
        Count(prepareTime, info.prepareTime);
        Fill(prepareList, info.allianceList);
        EnableFor("DisableNewMemberPrepareInWar", btnPrepare);
    }

    public void SetContent(UIAllianWarBattleInfo? info)
    {
        if (info is null) return;
        Begin(Page.Battle);
        Fill(processList, info.allianceList);
        EnableFor("DisableNewMemberProcessingInWar", warbtn);
    }

    public void SetContent(UIAllianceWarResultInfo? info)
    {
        if (info is null) return;
        Begin(Page.Result);
        Count(coolTime, info.coolTime);
        // By now the page and its countdown are set; without exactly two items and two sides, the
        // items and the title keep what they had.
        if (resultList.Length != 2 || info.allianceList.Count != 2) return;
        foreach (var (item, side) in resultList.Zip(info.allianceList))
        {
            item.SetContent(side);
            m_infoList.Add(side);
            // Only the side marked itSelf names the outcome, so the other side's result cannot
            // overwrite the title.
            if (side.itSelf) reslutTitle.Write(UIUtility.GetLocal(side.result ? "BATTLE_RESULT_VICTORY" : "BATTLE_RESULT_DEFEAT"));
        }
    }

    public void SetRating(int rating) => labelRating.Write(rating.ToString());

    /// <summary>Until the realm has told how things stand.</summary>
    public void HideAllRoot()
    {
        foreach (var root in viewRoots) root.Active = false;
    }

    public bool SwitchRoot(int index)
    {
        // An index without a root changes nothing: with three roots, Result (3) answers false and
        // the page before it stays on.
        if (index < 0 || index >= viewRoots.Length) return false;
        for (var i = 0; i < viewRoots.Length; i++) viewRoots[i].Active = i == index;
        return true;
    }

    /// <summary>A row has been touched.</summary>
    public void OnOpponentClicked(UIAllianceWarOpponentInfo? info)
    {
        if (info is null) return;
        // Kept here because Declare runs later, when the prompt is answered, and is handed only
        // the yes or no.
        selectedInfo = info;
        var alliance = AllianceMgr.Instance;
        if (!alliance.IsOwnPositionLeaderOrOfficer()) GameUI.Warn("ERROR/ALLIANCE_NOT_ENOUGH_PERMISSION");
        else if (alliance.GetMemberCount() < GameCore.Configuration.GetInt("AllianceWarActiveMemberRequire", 0)) GameUI.Warn("ERROR/ALLIANCE_WAR_NOT_ENOUGH_ACTIVE_MEMBER");
        else GameUI.Prompt(UIUtility.Format(UIUtility.GetLocal("ALLIANCE/DECLARE_WAR_TEXT"), info.name), UIUtility.GetLocal("ALLIANCE/DECLARE_WAR_TITLE"), Declare);
    }

    protected override void OnCreated()
    {
        btnRules?.OnClick.Add(static () => AllianceWarMgr.Instance.ShowRule());
        btnPrepare?.OnClick.Add(EnterMap);
        warbtn?.OnClick.Add(EnterMap);
    }

    protected override void OnFrame()
    {
        if (gameTimer is not { } timer || !timer.Update() || QUtility.InRealtimeUpdateProgress) return;
        var remaining = timer.Remaining;
        // Dropped before the page acts on it, so the end of a countdown is handled once.
        if (remaining <= 0) gameTimer = null;
        if (IsOn(Page.Prepare))
        {
            prepareTime.Write(QUtility.DayTimeToString(remaining));
            // Only a prepare page that got exactly two sides has filled m_infoList; otherwise the
            // battle page opens with its items untouched.
            if (remaining <= 0) SetContent(new UIAllianWarBattleInfo { allianceList = [.. m_infoList.OfType<UIAllianceWarAllianceDetailInfo>()] });
        }
        else if (IsOn(Page.Result))
        {
            coolTime.Write(QUtility.DayTimeToString(remaining));
            if (remaining <= 0) AllianceMessage.SendAllianceWarInfoReq();
        }
    }

    static void EnterMap() => ClientContext.Instance.SwitchIn(ContextNodeType.AllianceWarMap);

    /// <summary>Whoever came after the war had begun stays at home.</summary>
    static void EnableFor(string setting, Button? button)
    {
        // With the setting off, the button keeps the state it already has.
        if (GameCore.Configuration.GetBool(setting, true)) button?.Enabled = AllianceMgr.Instance.CanAllianceWar();
    }

    void Begin(Page page)
    {
        SwitchRoot((int)page);
        m_infoList = [];
    }

    bool IsOn(Page page) => viewRoots.ElementAtOrDefault((int)page) is { Active: true };

    void Count(Label? label, long seconds)
    {
        // This replaces a countdown begun by another page. The label is written at once, since
        // OnFrame writes it only when the timer next reports a step.
        gameTimer = new(seconds, 1);
        label.Write(QUtility.DayTimeToString(seconds));
    }

    void Fill(UIAllianceWarAllianceItem[] items, List<UIAllianceWarAllianceDetailInfo> alliances)
    {
        // Two against two or nothing: a shorter list would leave old content in one item, and
        // m_infoList stays empty.
        if (items.Length != 2 || alliances.Count != 2) return;
        foreach (var (item, side) in items.Zip(alliances)) item.SetContent(side);
        m_infoList.AddRange(alliances);
    }

    void Declare(bool isConfirmed)
    {
        if (!isConfirmed || selectedInfo is null) return;
        SoundMgr.PlayUISound("alliance_war");
        AllianceMessage.SendAllianceWarStartReq(selectedInfo.allianceId);
    }
}
