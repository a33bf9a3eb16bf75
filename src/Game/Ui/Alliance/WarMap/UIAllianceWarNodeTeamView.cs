/*
 * Shows one place of the war: its holder, worth, costs, defenders and the actions open to the
 * player. SetContent stores the detail and fills the view from it; SetInPrepareTime and the
 * resource updates then refresh parts of it from the stored detail. OnFrame counts the shield and
 * the retreat delay down. Buttons and run-out timers go through Tell to the GameScreenAllianceWar
 * above this node, which carries out the action. Disabling the view drops the detail, so
 * SetContent is needed again after that.
 */
namespace Quarnel;

/// <summary>Who holds a place on the Heath, what it is worth, and what can be done about it. The screen round it acts.</summary>
public sealed partial class UIAllianceWarNodeTeamView : Component, IUnitTipHost
{
    const string PLAIN_FRAME = "player_headframe_01";

    public Picture? Icon, frameIcon;
    public Label? nameValue, ratingValue, foodCost, warTokenCost, guildShortNameValue, powerValue;
    public Button? btnAttack, btnAttackGrey, btnDefend, btnRetreat, btnGreyRetreat, btnClose, btnResWarToken;
    public Grid? playerInfoRoot;
    public Label? protectTime, labelVictoryPoint, labelGeneration, labelTitle;
    public Table? costRoot;
    public Node? foodRoot, warTokenRoot, protectionRoot, bountyIcon, genRoot;
    public UIAllianceWarNodeBuffInfoItem? buffItem;

    /// <summary>
    /// Null before the first SetContent and after the view is disabled; the handlers test it before
    /// they use it.
    /// </summary>
    UIAllianceWarNodeDetailInfo? m_detailInfo;
    bool m_inPrePareTime;
    /// <summary>
    /// Kept as text for the reminder box, and rewritten by CountDown as the time runs.
    /// </summary>
    string m_retreatLeftTime = "";
    int m_ownWarToken;
    GameTimer? m_retreatLeftTimer, m_captturedLeftTimer;

    public void SetContent(UIAllianceWarNodeDetailInfo? detailInfo, int ownerFood, int ownerWarToken)
    {
        if (detailInfo is null) return;
        m_detailInfo = detailInfo;
        // Must be stored before ShowAttackButtons runs, which compares it with the cost.
        m_ownWarToken = ownerWarToken;
        ShowWorth(detailInfo);
        buffItem.Show(detailInfo.abilityInfo is not null);
        buffItem?.SetContent(detailInfo.abilityInfo, detailInfo.nodeSlot, detailInfo.pecalBuffLevelTime);

        ShowAttackButtons(detailInfo);
        btnAttack?.Enabled = detailInfo.CanAttack();
        btnDefend.Show(detailInfo.CanDefend());
        btnDefend?.Enabled = detailInfo.IsOwner();
        // With 90 seconds left the grey button stands here and tells the waiting time; at 0 the
        // working one takes its place.
        btnRetreat.Show(detailInfo.CanRetreat() && detailInfo.retreatLeftTime == 0);
        btnGreyRetreat.Show(detailInfo.CanRetreat() && detailInfo.retreatLeftTime > 0);

        foodCost.Write(UIUtility.NumFormat(detailInfo.foodCost));
        warTokenCost.Write(UIUtility.NumFormat(detailInfo.warTokenCost));
        Colour(foodCost, ownerFood, detailInfo.foodCost);
        Colour(warTokenCost, ownerWarToken, detailInfo.warTokenCost);
        ShowHolder(detailInfo);
        foodRoot.Show(detailInfo.foodCost > 0);
        warTokenRoot.Show(detailInfo.warTokenCost > 0);
        bountyIcon.Show(detailInfo.hasBounty);
        ShowTeam(detailInfo);
        // Comes last, once the food and token parts are shown or hidden, so the table is laid out
        // for what is visible.
        costRoot?.Reposition();
    }

    /// <summary>Nobody fights yet.</summary>
    public void SetInPrepareTime(bool active)
    {
        // Remembered even with no place shown, so the next SetContent respects it.
        m_inPrePareTime = active;
        if (m_detailInfo is { } detail) ShowAttackButtons(detail);
    }

    public void UpdateResource(int ownerFood)
    {
        if (m_detailInfo is { } detail) Colour(foodCost, ownerFood, detail.foodCost);
    }

    public void UpdateWarTokenResource(int ownerToken)
    {
        // Stored outside the check because the war token tip reads it as the owned count.
        m_ownWarToken = ownerToken;
        if (m_detailInfo is { } detail) Colour(warTokenCost, ownerToken, detail.warTokenCost);
    }

    protected override void OnCreated()
    {
        btnClose?.OnClick.Add(() => Node.Active = false);
        btnAttack?.OnClick.Add(() => Tell(static (host, slot) => host.HandleAttackWarNode(slot)));
        btnDefend?.OnClick.Add(() => Tell(static (host, slot) => host.HandleDefendWarNode(slot)));
        btnRetreat?.OnClick.Add(() => Tell(static (host, slot) => host.HandleRetreatWarNode(slot)));
        btnAttackGrey?.OnClick.Add(static () => GameUI.Warn("ERROR/NOT_ENOUGH_WAR_TOKEN"));
        // The text is read at the press, not when the button is wired, so the box tells the time
        // as last counted.
        btnGreyRetreat?.OnClick.Add(() => GameUI.MessageBox(
            UIUtility.Format(UIUtility.GetLocal("ALLIANCEWAR/RETREAT_REMINDER_TEXT"), m_retreatLeftTime), UIUtility.GetLocal("ALLIANCEWAR/RETREAT_REMINDER_TITLE")));
        btnResWarToken?.Node.GetOrAdd<Trigger>().WhileHeld(OnWarTokenPress, OnRelease);
        bountyIcon?.GetOrAdd<Trigger>().WhileHeld(OnBountyPress, OnRelease);
    }

    protected override void OnDisabled()
    {
        // From here on Tell and the hero tips do nothing until a new detail comes. An open tip is
        // closed too, unless the game is quitting.
        m_detailInfo = null;
        if (!GameCore.IsQuiting) OnRelease();
    }

    protected override void OnFrame() => CountDown();

    /// <summary>
    /// Having exactly enough counts as enough: 40 owned against a cost of 40 is white, 39 is marked
    /// as lacking.
    /// </summary>
    static void Colour(Label? label, int owned, int cost) => label?.Color = owned < cost ? UIUtility.LACKING : Colours.White;

    /// <summary>
    /// Zero or less gives no timer at all, so CountDown passes over it and no time-over message is
    /// sent.
    /// </summary>
    static GameTimer? TimerOf(int seconds) => seconds > 0 ? new(seconds, 1) : null;

    /// <summary>
    /// Looks up the enclosing screen at the moment of the call. Without a shown place or such a
    /// screen, the action is dropped silently.
    /// </summary>
    void Tell(Action<GameScreenAllianceWar, string> what)
    {
        if (m_detailInfo is { } detail && Node.GetUp<GameScreenAllianceWar>() is { } screen) what(screen, detail.nodeSlot);
    }

    void ShowAttackButtons(UIAllianceWarNodeDetailInfo detail)
    {
        // With 3 tokens, a cost of 3 shows the working button and a cost of 4 the grey one. A
        // place the player can defend shows neither, nor does the preparation time.
        var isOpen = !detail.CanDefend() && !m_inPrePareTime;
        btnAttack.Show(isOpen && detail.warTokenCost <= m_ownWarToken);
        btnAttackGrey.Show(isOpen && detail.warTokenCost > m_ownWarToken);
    }

    void ShowWorth(UIAllianceWarNodeDetailInfo detail)
    {
        labelTitle.Write(detail.nodeTitle);
        costRoot.Show(!detail.isFriend);
        labelGeneration.Write(UIUtility.Format(UIUtility.GetLocal("TIME_PER_MINUTE"), detail.victoryPointGenerationRate));
        genRoot.Show(detail.victoryPointGenerationRate > 0);
        labelVictoryPoint.Write(UIUtility.NumFormat(detail.captureVictoryPointAmount));
        protectionRoot.Show(detail.hubbleLeftTime > 0);
        // Replaced with each new detail, so a countdown of the place shown before does not run on.
        m_captturedLeftTimer = TimerOf(detail.hubbleLeftTime);
        protectTime.Write(QUtility.GetFriendlyTimeString(detail.hubbleLeftTime));
        m_retreatLeftTimer = TimerOf(detail.retreatLeftTime);
        m_retreatLeftTime = QUtility.GetFriendlyTimeString(detail.retreatLeftTime);
    }

    void ShowHolder(UIAllianceWarNodeDetailInfo detail)
    {
        nameValue.Write(detail.playerName);
        ratingValue.Write(UIUtility.NumFormat(detail.playerRating));
        UIUtility.SetTexture(Icon, detail.playerIcon, "missing_texture");
        // An empty frame name means the plain frame; the missing texture is the fallback handed
        // over for the picture itself.
        UIUtility.SetTexture(frameIcon, detail.playerFrameIcon == "" ? PLAIN_FRAME : detail.playerFrameIcon, "missing_texture");
        guildShortNameValue.Write(detail.allianceName);
        guildShortNameValue.Show(detail.allianceName != "");
        powerValue.Write(UIUtility.NumFormat(detail.teamPower));
        // After the alliance name is shown or hidden, so the grid closes the gap.
        playerInfoRoot?.Reposition();
    }

    void CountDown()
    {
        if (QUtility.InRealtimeUpdateProgress) return;
        if (m_captturedLeftTimer is { } shield && shield.Update())
        {
            protectTime.Write(QUtility.GetFriendlyTimeString(shield.Remaining));
            if (shield.Remaining <= 0)
            {
                // Dropped before the screen is told: the message goes out once, and a timer that
                // the screen sets through SetContent in answer is not wiped.
                m_captturedLeftTimer = null;
                Tell(static (host, slot) => host.AllianceWarNodeProtectionTimeOver(slot));
            }
        }
        // These early returns end the whole method, so a further countdown has to stand above this
        // line.
        if (m_retreatLeftTimer is not { } stay || !stay.Update()) return;
        m_retreatLeftTime = QUtility.GetFriendlyTimeString(stay.Remaining);
        if (stay.Remaining > 0) return;
        m_retreatLeftTimer = null;
        Tell(static (host, slot) => host.AllianceWarNodeRetreatTimeOver(slot));
    }
}
