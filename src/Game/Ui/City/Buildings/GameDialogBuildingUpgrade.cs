/*
 * Forms the base of the upgrade dialogs, with the cost, the requirement and the time of a
 * building's next level. SetInfo sets up the labels and buttons from the record and, for a
 * building at work, starts a countdown in m_upgradeTimer. OnFrame moves that countdown on, looks
 * up the instant cost again each second, and the dialog closes when the time is up. A null timer
 * means that there is no work to follow.
 */
namespace Quarnel;

/// <summary>What a building's next level costs, and how long the work on it still takes. The realm builds by itself, so its buttons begin nothing.</summary>
public abstract class GameDialogBuildingUpgrade : GameDialogBuilding, IGameDialog<UIBuildingInfo>
{
    const float REFRESH = 1, TICK = 0.1f, JUMP = 1;
    const string RED = "[ff0000]{0}", PLAIN = "{0}";

    public Label? labelUpgradeCost, labelInstantCost, labelRequirement, labelConstructionTime;
    public Button? buttonUpgrade, buttonInstant;
    public Node? upgradableTransform;

    GameTimer? m_upgradeTimer;
    float m_nextUpdateCostTime;

    public void OnOpen(UIBuildingInfo info)
    {
        m_nextUpdateCostTime = QUtility.realtimeSinceStartup + REFRESH;
        SetInfo(info);
    }

    public bool OnClose()
    {
        m_upgradeTimer = null;
        // This empties the requirement in the record that was passed in, so whoever else holds
        // that record sees it too.
        m_info?.requirement = "";
        return false;
    }

    public override void SetInfo(UIBuildingInfo? info)
    {
        base.SetInfo(info);
        if (info is null) return;
        labelTitle?.Text = UIUtility.Format(UIUtility.GetLocal("BUILDING/NAME_WITH_UPGRADE"), UIUtility.GetLocal(info.name), info.level, info.level + 1);
        if (info.IsUpgrading) FollowWork(info.constructionTimeRemaining);
        else labelConstructionTime?.Text = QUtility.GetFriendlyTimeString(info.constructionTimeTotal);
        UpdateInstantCost(info);
        // Without a local player the comparison with null is false, and the cost shows in red.
        var isAffordable = PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResGoldCurrency) > info.upgradeCost;
        labelUpgradeCost?.Text = UIUtility.Format(isAffordable ? PLAIN : RED, info.upgradeCost);
        var isBarred = !string.IsNullOrEmpty(info.requirement);
        buttonUpgrade.Show(!info.IsUpgrading);
        // During work this part shows and the upgrade button goes. A barred building at rest shows
        // the requirement in place of this part, but keeps the button.
        upgradableTransform.Show(info.IsUpgrading || !isBarred);
        labelRequirement?.Text = isBarred ? UIUtility.GetLocal(info.requirement!) : "";
        labelRequirement.Show(!info.IsUpgrading && isBarred);
    }

    protected override void OnFrame()
    {
        // Without a countdown nothing below runs, so the instant cost is refreshed only while the
        // building is being worked on.
        if (m_upgradeTimer?.Update() != true) return;
        UpdateProgress();
        if (QUtility.realtimeSinceStartup < m_nextUpdateCostTime) return;
        m_nextUpdateCostTime = QUtility.realtimeSinceStartup + REFRESH;
        // Only the cost is taken from the fresh record; m_info and the countdown stay as they are.
        if (m_info?.infoProvider?.GetBuildingInfo(m_info.type) is { } fresh) UpdateInstantCost(fresh);
    }

    /// <summary>A countdown that is nearly right runs on, so that it does not jump.</summary>
    void FollowWork(float seconds)
    {
        // With 60 seconds left, a record that says 60.6 keeps the timer, and one that says 40
        // replaces it.
        if (m_upgradeTimer is null || MathF.Abs(m_upgradeTimer.Remaining - seconds) > JUMP) m_upgradeTimer = new(seconds, TICK);
        UpdateProgress();
    }

    void UpdateInstantCost(UIBuildingInfo info) =>
        labelInstantCost?.Text = UIUtility.Format(PlayerMgr.GetLocalPlayer()?.gemCurrency > info.instantCost ? PLAIN : RED, info.instantCost);

    /// <summary>
    /// Also reached from SetInfo, so work with no time left closes the dialog at once. The timer is
    /// dropped before closing, which keeps OnFrame from coming here again.
    /// </summary>
    void UpdateProgress()
    {
        if (m_upgradeTimer is not { Remaining: var left }) return;
        labelConstructionTime?.Text = QUtility.GetFriendlyTimeString(left);
        if (left > 0) return;
        m_upgradeTimer = null;
        GameUI.CloseDialog(DialogName);
    }
}
