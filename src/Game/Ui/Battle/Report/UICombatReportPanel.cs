namespace Quarnel;

/// <summary>What the victory and the defeat have in common: the rewards with their caption, and the row of buttons.</summary>
public abstract class UICombatReportPanel : UIReportLootBaseView
{
    public Grid btnsRoot = null!;
    public Button? buttonConfirm, buttonRetry, buttonStats;
    public Label? labelRetryFoodCost, labelRewardLocaled, labelRewardCustomised;
    public Node?[] animators = [];

    /// <summary>Stands in for "continue" while that must wait.</summary>
    protected virtual Button? StandIn => null;

    protected override void OnEnabled()
    {
        ArrangeButtons();

        // Both panels have a button of this name: the tutorial must find the one that shows.
        if (buttonConfirm?.Node.Get<GameButton>() is { } named) ButtonMgr.Instance.RegisterButton(named, removeRepeat: true);
    }

    protected void ListRewards(List<UIGameThingInfo> rewards, Node? root, bool clickable = false, bool clearChildren = true) =>
        CreateRewards(rewards, root, clickable, pressable: true, layer: -1, clearChildren,
            quantityActive: true, boxColider: true, showIndex: false, merge: true);

    protected void SetCaption(string? customised)
    {
        var isCustomised = !string.IsNullOrEmpty(customised) && labelRewardCustomised != null;
        labelRewardLocaled.Show(!isCustomised);
        labelRewardCustomised.Show(isCustomised);
        if (isCustomised) labelRewardCustomised.Write(customised!);
    }

    protected void SetAnimators(bool animate)
    {
        foreach (var animator in animators) ReportAnimator.Set(animator, animate);
    }

    protected void OfferRetry(ICombatReportNormalInfo report, bool now = true)
    {
        var canRetry = report.CanRetry;
        buttonRetry.Show(canRetry && now);
        if (canRetry) labelRetryFoodCost.Write(report.foodCost.ToString());
    }

    /// <summary>"Continue" is the middle one of three buttons, and the right one of two.</summary>
    protected void ArrangeButtons()
    {
        var last = btnsRoot.Node.Children.Count - 1;
        switch (btnsRoot.Node.Children.Count(static child => child.Active))
        {
            case 3:
                StandIn?.Node.SiblingIndex = 0;
                buttonRetry?.Node.SiblingIndex = 0;
                buttonStats?.Node.SiblingIndex = last;
                break;
            case 2:
                buttonConfirm?.Node.SiblingIndex = last;
                StandIn?.Node.SiblingIndex = last;
                break;
        }
        Arrange(btnsRoot.Node);
    }
}
