/*
 * Shows a running mission with its time bar and the gem cost of finishing it now, and asks before
 * it is claimed or abandoned. SetContent starts the timer; OnFrame calls UpdateTime when the timer
 * reports a step, which redraws time, bar and cost and closes the view at zero. Both questions go
 * through Ask, which hands the mission to the GameScreenQuest above and then closes the view.
 */
namespace Quarnel;

/// <summary>A mission on its way, which can be called off or brought home at once.</summary>
public sealed class UIMissionProgressView : Component
{
    public Button btnClose = null!, btnAbandon = null!, btnClaim = null!;
    public Slider remainTimeBar = null!;
    public Label labelRemainTime = null!, labelName = null!, labelDesc = null!, labelCost = null!;

    GameTimer? m_timer;
    UIMissionItemInfo? m_missionInfo;
    /// <summary>
    /// The mission's full length in seconds, against which the bar is measured.
    /// </summary>
    float m_maxTime;

    public void SetContent(UIMissionItemInfo mission)
    {
        m_missionInfo = mission;
        if (QuestMgr.GetResMissionInfo(mission.questID) is not { } design) return;
        m_maxTime = design.needHourTime * QUtility.ONE_HOUR_SECOND;
        labelName.Text = UIQuestBaseItem.NameOf(mission);
        labelDesc.Text = UIUtility.Format(UIUtility.GetLocal(mission.description), UIUtility.GetElementLocal(design.requireType));
        // A negative remainTime counts as 0, which makes UpdateTime close the view.
        m_timer = new(Math.Max(0, mission.remainTime), 1);
        UpdateTime();
    }

    protected override void OnCreated()
    {
        btnClose.OnClick.Add(Close);
        btnClaim.OnClick.Add(HandleBtnClaimClick);
        btnAbandon.OnClick.Add(HandleBtnAbandonClick);
    }

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) UpdateTime();
    }

    protected override void OnDisabled()
    {
        // While the UI is hidden or the game is quitting, mission and timer are kept, so the view
        // still has them if it is enabled again without SetContent.
        if (!GameUI.IsVisible || GameCore.IsQuiting) return;
        m_missionInfo = null;
        m_timer = null;
    }

    void UpdateTime()
    {
        if (m_timer is not { } timer || QUtility.InRealtimeUpdateProgress) return;
        var left = timer.Remaining;
        labelRemainTime.Text = QUtility.GetFriendlyTimeString(left);
        // The bar fills as time passes: with 7200 seconds in all and 1800 left it stands at 0.75.
        // A length of 0 gives a full bar and avoids dividing by zero.
        remainTimeBar.Value = m_maxTime > 0 ? (m_maxTime - left) / m_maxTime : 1;
        // Part seconds are cut off, so 59.9 seconds are priced as 59.
        var cost = PlayerMgr.GetGemCurrencyCost((int)left, 0, 0);
        // Too few gems put a red color tag before the cost. Without a local player the comparison
        // with null is false, and the cost stays plain.
        labelCost.Text = $"{(PlayerMgr.GetLocalPlayer()?.gemCurrency < cost ? "[ff0000]" : "")}{cost}";
        if (left <= 0) Close();
    }

    void HandleBtnClaimClick()
    {
        if (m_missionInfo is null) return;
        // The cost may carry the red tag, so the white one after it keeps the rest of the question
        // from turning red.
        var question = UIUtility.Format(UIUtility.GetLocal("QUEST/MISSION_CLAIM_MESSAGE"), labelCost.Text + "[ffffff]");
        Ask(question, "QUEST/MISSION_CLAIM_TITLE", static (screen, mission) => screen.HandleMissionClaimByGem(mission));
    }

    void HandleBtnAbandonClick() => Ask(UIUtility.GetLocal("QUEST/MISSION_ABANDON_MESSAGE"), "QUEST/MISSION_ABANDON", static (screen, mission) => screen.HandleMissionAbandon(mission));

    void Ask(string question, string titleKey, Action<GameScreenQuest, UIMissionItemInfo> act) => GameUI.Prompt(question, UIUtility.GetLocal(titleKey), (bool isYes) =>
    {
        // Read when the answer comes and not when the question is put: if the countdown has closed
        // the view meanwhile, OnDisabled has cleared the mission and a yes does nothing.
        if (!isYes || m_missionInfo is not { } mission) return;
        if (Node.GetUp<GameScreenQuest>() is { } screen) act(screen, mission);
        Close();
    });

    /// <summary>
    /// Switching the node off also brings on OnDisabled, where mission and timer are let go.
    /// </summary>
    void Close() => Node.Active = false;
}
