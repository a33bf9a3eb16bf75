/*
 * Shows one mission of the quest list with its heroes, its reward and the buttons for its state,
 * and passes clicks to the GameScreenQuest above it in the tree. SetContent fills the item and
 * keeps the mission in missionItemInfo, which the click handlers read later. They reach the screen
 * through Report, which does nothing without a mission or a screen. The countdown in m_timer is
 * inherited from the base item.
 */
using static net.quarnel.proto.MissionStateType;

namespace Quarnel;

/// <summary>A place for a hero who goes on a mission.</summary>
public sealed class HeroSlotTran
{
    public Node baseRoot = null!, infoRoot = null!, FrameIcon = null!, emptyRoot = null!;
    public Picture heroIcon = null!;
    public StarRating star = null!;
    public Button btn = null!;

    public void SetInfo(bool empty)
    {
        emptyRoot.Active = empty;
        infoRoot.Active = !empty;
        star.Node.Active = !empty;
    }
}

/// <summary>A mission in its list: to be started, on its way or come home.</summary>
public sealed class UIMissionItem : UIQuestBaseItem
{
    public Grid heroRoot = null!;
    public HeroSlotTran[] heroSlots = [];
    public Node progressRoot = null!, finishRoot = null!, startRoot = null!;
    public Button btnProgress = null!, btnClaim = null!, btnStart = null!, btnRule = null!;
    public Label labelNeedHourTime = null!, labelType = null!, labelBonus = null!;
    [Authored] Vector4 bonusColor = Vector4.One, heroXpColor = Vector4.One;

    UIMissionItemInfo? missionItemInfo;

    public void SetContent(UIMissionItemInfo mission)
    {
        SetBaseInfo(mission);
        missionItemInfo = mission;
        // The three roots exclude each other; a state other than these three hides them all.
        finishRoot.Active = mission.state == MISSION_STATE_TYPE_COMPLETE;
        startRoot.Active = mission.state == MISSION_STATE_TYPE_OPEN;
        progressRoot.Active = mission.state == MISSION_STATE_TYPE_INPROGRESS;
        labelNeedHourTime.Text = QUtility.GetFriendlyTimeString(mission.needHourTime * QUtility.ONE_HOUR_SECOND);
        // The item may be filled again with another mission. The old countdown has to go first,
        // since a new one starts only for a running mission with at least one second left.
        m_timer = null;
        if (mission is { state: MISSION_STATE_TYPE_INPROGRESS, remainTime: >= 1 }) CountDown(mission.remainTime);
        labelType.Text = mission.heroTagType;
        ShowBonus(mission);
        // Goes over the slots the item owns and not over the mission's places, so that surplus
        // slots get hidden.
        for (var i = 0; i < heroSlots.Length; i++) ShowSlot(heroSlots[i], mission, i);
        heroRoot.Enabled = true;
        // Comes last, when ShowSlot has settled which slots are on.
        heroRoot.Reposition();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnClaim.OnClick.Add(() => Report(static (screen, mission) => screen.HandleMissionClaimClicked(mission)));
        btnStart.OnClick.Add(HandleStartClick);
        btnProgress.OnClick.Add(HandleProgressClick);
        btnRule.OnClick.Add(() => Report(static (screen, mission) => screen.HandleMissionRuleClicked(mission)));
        foreach (var slot in heroSlots) slot.btn.OnClick.Add(HandleStartClick);
    }

    /// <summary>
    /// Passes screen and mission as arguments, which lets the callers use static lambdas that
    /// capture nothing.
    /// </summary>
    void Report(Action<GameScreenQuest, UIMissionItemInfo> what)
    {
        if (missionItemInfo is { } mission && Node.GetUp<GameScreenQuest>() is { } screen) what(screen, mission);
    }

    void ShowBonus(UIMissionItemInfo mission)
    {
        labelBonus.Show(mission.state != MISSION_STATE_TYPE_COMPLETE);
        // A bonus text takes the place of the hero experience line, and the color follows the same
        // choice.
        var hasBonus = mission.bonusStr != "";
        labelBonus.Text = hasBonus ? mission.bonusStr : UIUtility.Format(UIUtility.GetLocal("QUEST/MISSION_XP_DESC"), mission.heroXpReward);
        labelBonus.Color = hasBonus ? bonusColor : heroXpColor;
    }

    static void ShowSlot(HeroSlotTran slot, UIMissionItemInfo mission, int index)
    {
        // With a heroSlot of 3, the slots 0 to 2 show and the later ones are hidden.
        slot.baseRoot.Active = index < mission.heroSlot;
        // Past the end of the list this gives null: with 3 places and 1 hero, the slots 1 and 2
        // show as empty.
        var hero = mission.heroInfoList.ElementAtOrDefault(index);
        slot.SetInfo(empty: hero is null);
        // Stands before the null check so that an emptied slot goes back to the frame for rarity N
        // instead of keeping the last hero's.
        UIUtility.SetRarityFrame(slot.FrameIcon, hero?.rarity ?? Rarity.N, UnitClass.HERO);
        if (hero is null) return;
        UIUtility.SetTexture(slot.heroIcon, hero.Icon, "missing_texture");
        slot.star.SetStars(hero.starRating);
    }

    /// <summary>Only what has not begun has places to fill.</summary>
    void HandleStartClick()
    {
        // The slot buttons share this handler in all states, so without the check a click on a
        // hero already away would ask to start the mission again.
        if (missionItemInfo is { state: MISSION_STATE_TYPE_OPEN }) Report(static (screen, mission) => screen.HandleMissionStartClicked(mission));
    }

    void HandleProgressClick()
    {
        // Writes the running countdown back to the mission, because UIMissionProgressView starts
        // its timer from remainTime. Halves round up here: 89.5 seconds become 90. During a
        // realtime update the stored value is left alone.
        if (missionItemInfo is { } mission && m_timer is { } timer && !QUtility.InRealtimeUpdateProgress)
            mission.remainTime = (int)MathF.Round(timer.Remaining, MidpointRounding.AwayFromZero);
        Report(static (screen, mission) => screen.HandleMissionProgressClicked(mission));
    }
}
