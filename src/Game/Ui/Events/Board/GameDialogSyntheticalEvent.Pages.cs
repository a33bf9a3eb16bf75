/*
 * Fills the right half of the events screen with the page whose id it is given. RefreshRightView
 * clears what the last page left, sets the ranking labels and the figure, and lets Fill choose the
 * method for the page's type. Those methods hang a prefab under otherViews or fill the views
 * already on the screen. m_eventId remembers the page shown, so a second request for it does
 * nothing and a claimed streak redraws the right side only while its own page is open.
 */
using System.Collections.Immutable;

namespace Quarnel;

public sealed partial class GameDialogSyntheticalEvent
{
    const float FIGURE_TURN = -30;

    /// <summary>How many of each kind count for a player's power.</summary>
    static readonly ImmutableArray<(UnitClass Kind, string Setting, int Usual)> POWER_SHARES =
    [
        (UnitClass.HERO, "TotalHeroMaxCount", 10),
        (UnitClass.TROOP, "TotalTroopMaxCount", 20),
        (UnitClass.SPELL, "TotalSpellMaxCount", 10),
        (UnitClass.STRUCTURE, "TotalStructureMaxCount", 10),
    ];

    public void RefreshRightView(string eventId)
    {
        // The id of the page already shown counts as nothing to do. OnDisabled empties m_eventId,
        // so the same page is built afresh when the screen opens again.
        if (eventId == "" || eventId == m_eventId || PlayerMgr.GetLocalPlayer() is not { } player) return;
        // Must run before m_eventId changes, since SetButtonState finds the tab by that id; here
        // it puts out the tab of the page being left.
        SetButtonState(false);
        m_eventId = eventId;
        if (ResSyntheticalEventMgr.GetSyntheticalInfo(eventId) is not { } page) return;
        titleLable.Write(UIUtility.GetLocal(page.title));
        QUtility.ClearChildren(otherViews);
        normalTrans.Show(false);
        eventNoticeScroll.Show(false);
        btnRankReward.Show(false);
        salePromotionCountdown.Show(false);
        ShowRanking(player, page.type);
        ShowFigure(page.textureModel);
        Fill(page);
    }

    void Fill(ResSyntheticalEventInfo page)
    {
        switch (page.type)
        {
            case SyntheticalType.Event: RefreshSeason(); break;
            case SyntheticalType.CPEvent: HandleRefreshContinuousPuchaseView(); break;
            case SyntheticalType.SalePromotionEvent: RefreshSalePromotion(); break;
            case SyntheticalType.UpdateInfo: RefreshView(page); break;
            case SyntheticalType.NoticeInfo: CreateNoticeView(); break;
            case SyntheticalType.PowerRank: RefreshPowerRank(); break;
        }
    }

    void ShowRanking(Player player, SyntheticalType page)
    {
        rankLastTime.Show(page == SyntheticalType.PowerRank && player.rankLastTime > 0);
        m_timer = new(player.rankLastTime, 1);
        UpdateTime();
        // Adds up one power figure per row of POWER_SHARES. The row's Usual number goes along as
        // the default for its setting, such as 20 for troops.
        var total = POWER_SHARES.Sum(share => HeroMgr.GetUnitsSortbyPower(share.Kind, GameCore.Configuration.GetInt(share.Setting, share.Usual)));
        myPowerLabel.Write(UIUtility.GetLocal("POWER/MY_POWER") + UIUtility.NumFormat(total));
    }

    void ShowFigure(string model)
    {
        figure.Show(model != "");
        if (model != "") figure?.SetModel(model, null, FIGURE_TURN);
    }

    void RefreshSeason()
    {
        // Takes the place of the provider that OnOpen was given.
        m_seasonEventProvider = SeasonEventMgr.Instance;
        UIUtility.AddChild(otherViews, seasonEventObj)?.Get<GameDialogSeasonEvent>()?.OnOpen(m_seasonEventProvider);
    }

    /// <summary>The streak may change while another page is read.</summary>
    void HandleRefreshContinuousPuchaseView()
    {
        if (ResSyntheticalEventMgr.GetSyntheticalInfo(m_eventId) is not { type: SyntheticalType.CPEvent }) return;
        // Coming from Fill the views are empty already, but after a claim the old streak page
        // still hangs here and would be doubled.
        QUtility.ClearChildren(otherViews);
        UIUtility.AddChild(otherViews, continuePurchaseObj)?.Get<GameDialogContinuousPurchase>()?.SetContent(ContinuousPurchaseDetailMgr.spData);
    }

    void RefreshSalePromotion() =>
        UIUtility.AddChild(otherViews, salePromotionEventObj)?.Get<UIDialogSalePromotion>()?.ReplaceCountDown(salePromotionCountdown);

    void RefreshPowerRank()
    {
        btnRankReward.Show(true);
        // A missing prefab, a missing component and an OnOpen that returns false all count as not
        // filled, and the title then stays the page's own.
        var isFilled = UIUtility.AddChild(otherViews, powerRankObj)?.Get<GameDialogPowerRanking>()?.OnOpen() == true;
        if (isFilled) titleLable.Write(UIUtility.GetTimeGradeLoc());
    }

    /// <summary>The server's own words, and its picture.</summary>
    void RefreshView(ResSyntheticalEventInfo page)
    {
        normalTrans.Show(true);
        if (viewTexture is not { } view || PlayerMgr.Instance.SyntheticEventData.GetValueOrDefault(page.id)?.data is not { } news) return;
        updateText.Write(news.text);
        if (string.IsNullOrEmpty(news.icon)) return;
        if (UIUtility.GetUITexture(news.icon).OrNone() is { } picture)
        {
            // aspectRatio is height over width: a view 600 wide with a ratio of 0.5 becomes 300
            // high.
            view.Height = (int)(news.aspectRatio * view.Width);
            view.MainTexture = picture;
        }
        else UIUtility.SetImage(view, news.icon, "missing_texture");
    }

    void CreateNoticeView()
    {
        if (eventNoticeTable is not { } table || MgrResEventNotice.EventNotice is not { } notices) return;
        eventNoticeScroll.Show(true);
        QUtility.ClearChildren(table);
        foreach (var notice in notices.Values) UIUtility.AddChild(table, eventNoticePrefab)?.Get<UIItemEventNotice>()?.SetInfo(EventNoticeInfo.Of(notice));
        // Comes after the loop because the places depend on GetHeight, and SetInfo may have
        // changed the banner heights.
        Call(nameof(RepositionActiveWindow));
    }

    void RepositionActiveWindow()
    {
        var y = 0f;
        foreach (var child in eventNoticeTable?.Children ?? [])
        {
            // A child without a notice takes up no room in the column.
            if (child.Get<UIItemEventNotice>() is not { } notice) continue;
            child.LocalPosition = new(0, y, 0);
            // Places run downwards: with heights of 200 and 100 and a spaceY of 15, the first
            // notice sits at 0, the second at -215 and a third at -330.
            y -= notice.GetHeight + spaceY;
        }
        eventNoticeScroll?.ResetPosition();
    }
}
