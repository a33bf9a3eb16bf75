/*
 * Runs the loot buttons of the wheel: their price, labels and fading, and the countdown to the
 * next free play. DoLoot turns a tap into a draw or a reset, either at once or after a gem prompt
 * whose confirm handler calls the provider. btnLootActive says whether the buttons may be seen at
 * all, and SetBtnLoot uses it with isFreePlay to show one of the two.
 */
namespace Quarnel;

public sealed partial class GameScreenFortuneTeller
{
    public Button? btnLoot, btnFree;
    public Label? labelFree, labelCostText, labelCost, remainTimeValue;
    public TweenAlpha? btnLootTweener;
    bool btnLootActive;
    GameTimer? m_timer;

    static void AskForGems(IFortuneTellerInfoProvider wheel, int cost, string title, string content, Action confirm, string context) =>
        GameUI.PromptGemCost(title, content, cost, UIUtility.GetGemIcon(), confirm, needLoc: true, canOffer: wheel.gemCurrency >= cost, context: context);

    void UpdateTime()
    {
        if (m_timer is null || m_infoProvider is null || QUtility.InRealtimeUpdateProgress) return;
        remainTimeValue.Show(!m_infoProvider.isFreePlay && CurrentState == State.Ready);
        var time = QUtility.GetFriendlyTimeString(m_timer.Remaining, singleNum: true);
        remainTimeValue.Write(UIUtility.Format(UIUtility.GetLocal("FORTUNETELLER/FREE_IN_TIME"), time));
        SetBtnLoot();
        // SetBtnLoot has run once more by now; with the timer gone, later calls return at the top.
        if (m_timer.Remaining <= 0) m_timer = null;
    }

    void SetBtnLoot()
    {
        if (m_infoProvider is not { } wheel) return;
        btnLoot.Show(btnLootActive && !wheel.isFreePlay);
        btnFree.Show(btnLootActive && wheel.isFreePlay);
        labelCost.Write((wheel.IsLootRunOut ? wheel.resetCost : wheel.cost).ToString());
        UIUtility.SetLocal(labelCostText, wheel.IsLootRunOut ? "RESET" : "FORTUNETELLER/SPIN");
        UIUtility.SetLocal(labelFree, wheel.IsLootRunOut ? "RESET" : "FORTUNETELLER/FREE_SPIN");
    }

    void PlayBtnLootAlpha(float from, float to, bool active)
    {
        if (btnLootTweener is { } fade)
        {
            fade.From = from;
            fade.To = to;
            fade.Play();
            fade.Reset();
        }
        btnLoot?.Enabled = active;
        btnLootActive = active;
        // When fading out, the buttons are hidden after the fade's duration, or after 0.5 seconds
        // without a tweener, since hiding them at once would cut the fade off.
        if (active) SetBtnLoot();
        else Call(nameof(SetBtnLoot), btnLootTweener?.Duration ?? 0.5f);
    }

    /// <summary>
    /// A tap on the free button after the free play has lapsed falls through to the gem prompt, for
    /// free and isFreePlay must both hold.
    /// </summary>
    void DoLoot(bool free)
    {
        if (isInPlay || m_infoProvider is not { } wheel) return;
        if (wheel.IsLootRunOut)
        {
            if (wheel.isFreePlay) wheel.DoReset();
            else AskForGems(wheel, wheel.resetCost, "FORTUNETELLER/COST_GEM_RESET_TITLE", "FORTUNETELLER/COST_GEM_RESET_CONTENT",
                HandleBtnResetCostConfirm, "fortuneteller_gem_loot_reset");
        }
        else if (free && wheel.isFreePlay) wheel.PlayLoot();
        else AskForGems(wheel, wheel.cost, "FORTUNETELLER/COST_GEM_TITLE", "FORTUNETELLER/COST_GEM_CONTENT",
            HandleBtnCostConfirm, "fortuneteller_gem_loot");
    }

    void HandleBtnCostConfirm() => m_infoProvider?.PlayLoot();

    void HandleBtnResetCostConfirm()
    {
        m_infoProvider?.DoReset();
        itemInfo = null;
    }
}
