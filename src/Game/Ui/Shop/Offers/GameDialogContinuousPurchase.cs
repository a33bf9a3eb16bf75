/*
 * Shows a streak of purchases as day tiles with the time left, and offers the final hero once
 * enough days are claimed. OnOpen fills everything through SetContent; after that OnFrame only
 * rewrites the countdown. The hero is looked up from the configuration at each use, and when he
 * has no definition the tiles and the countdown still appear.
 */
namespace Quarnel;

/// <summary>A streak of purchases: a tile for each day, and the hero at its end.</summary>
public sealed class GameDialogContinuousPurchase : Component, IGameDialog<ContinuousPurchaseData>
{
    const float TILE_SCALE = 0.65f;

    public Button? btnClaim, btnPreview, btnClose;
    public Label? labelRemainingTime, labelClaimedDesc;
    public Grid? grid;
    public Template? itemPackage;
    public UI3DPreviewer? previewer;

    GameTimer? m_timer;

    static HeroDef? FinalReward => HeroMgr.GetDef(GameCore.Configuration.Get("ContinuousPurchaseFinalRewards", "Hero_062"));

    public void OnOpen(ContinuousPurchaseData info) => SetContent(info);

    public void SetContent(ContinuousPurchaseData? info)
    {
        if (info is null) return;
        if (info.remainingTimeSpecified)
        {
            // The time left is in milliseconds and counted from initRspTime, so the seconds since
            // then come off: 90000 shown 15 seconds later gives 90 - 15 = 75.
            m_timer = new(info.remainingTime / 1000 - (QUtility.realtimeSinceStartup - ContinuousPurchaseDetailMgr.initRspTime), 1);
            ShowTime(m_timer.Remaining);
        }
        ListDays(info);
        if (FinalReward is not { } hero) return;
        previewer?.SetModel(hero.GetModel(1, 0, 0));
        var days = info.detailInfo.Count(static day => day.claimed);
        // Both the server record and the count must agree. With the default of 5, four claimed
        // days keep the description, and five bring the button only if spData is there and allows
        // the final reward.
        var canClaim = ContinuousPurchaseDetailMgr.spData is { canGetFinalReward: true }
            && days >= GameCore.Configuration.GetInt("ContinuousPurchaseFinalRewardCondition", 5);
        labelClaimedDesc.Write(UIUtility.Format(UIUtility.GetLocal("CONTINUOUS/FINAL_REWARD_DESC"), UIUtility.GetLocal(hero.DisplayName)));
        labelClaimedDesc.Show(!canClaim);
        btnClaim.Show(canClaim);
    }

    protected override void OnCreated()
    {
        btnClaim?.OnClick.Add(HandleBtnClaimOnClick);
        btnPreview?.OnClick.Add(HandleBtnPreviewOnClick);
        btnClose?.OnClick.Add(static () => GameUI.CloseDialog("ContinuousPurchase"));
    }

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) ShowTime(m_timer.Remaining);
    }

    /// <summary>
    /// The finalReward flag sets this apart from a day's claim, which sends that day's id. The
    /// dialog stays open afterwards.
    /// </summary>
    static void HandleBtnClaimOnClick() => PlayerMessage.SendContinuousPurchaseClaimRewardReq("", finalReward: true);

    static void HandleBtnPreviewOnClick()
    {
        if (FinalReward is { } hero) GameUI.OpenHeroPreviewDialog(hero.id, hero.defaultStarRating);
    }

    void ShowTime(float seconds) =>
        labelRemainingTime.Write(UIUtility.Format(UIUtility.GetLocal("MAPTREASURE/ACTIVE_TIME"), QUtility.GetFriendlyTimeString(seconds)));

    void ListDays(ContinuousPurchaseData info) => RowList.Fill(grid, itemPackage, info.detailInfo,
        static (UIContinuousPurchaseItem tile, ContinuousPurchaseDetailData day) =>
        {
            tile.Node.LocalScale = new(TILE_SCALE);
            tile.SetContent(day);
        });
}
