/*
 * Builds three pictures: the overlay with its menu open, the signs of a battle and the aids of a
 * lesson. Each Sample method makes layouts below its root and fills them with fixed data, and the
 * Place and Add used here come from SampleBoard. Overlay leaves its parts to ShowBonuses and
 * ShowEntrances and starts ShowNews, which goes on after the method has returned.
 */
using Quarnel.Ui.Testing;
using static Quarnel.SampleBoard;

namespace Quarnel;

/// <summary>What lies over the city and over a battle, filled for its picture.</summary>
static class HudSamples
{
    /// <summary>
    /// Seconds in an hour, as the widgets take their times in seconds.
    /// </summary>
    const int HOURS = 3600;

    [Sample]
    static void Overlay(Node root)
    {
        var common = Layouts.Make<GameUICommon>(root);
        common.Node.Child("Manor")!.Active = true;
        common.panelPlayer!.SetInfo(new() { name = "Wenna Millrace", level = 34, expCurrent = 64, expTotal = 100, icon = "portrait_wenna", frameIcon = "frame_player_brass" });
        ShowBonuses(common);
        ShowEntrances(common.timerEntranceHelper!);
        common.buttonTopRightMenu!.OnClick.Raise();
        common.Run(ShowNews(common));
        Place<UIGameResourcePanel>(root, Root.ActiveWidth / 2f - 30, Root.ActiveHeight / 2f - 62);
    }

    [Sample]
    static void Signs(Node root)
    {
        var board = Layouts.Make("SampleSigns", root);
        // Zip pairs counters and texts by their order and stops at the shorter side, so a fifth
        // counter would keep the layout's text.
        foreach (var (counter, text) in board.Find("counters")!.Children.Zip(["128450", "1320", "34", "Exp.640"]))
        {
            // Relies on the component that follows the player being the last one on its node.
            counter.Components[^1].Enabled = false;      // there is no player to follow
            counter.GetDown<Label>()!.Text = text;
        }
        board.GetDown<ScreenUpdating>()!.Enabled = false;
        board.GetDown<ExpIndicator>()!.m_sprite!.FillAmount = 0.6f;
        board.Add<HUDBuffItem>("blows");
        // A loss without an icon and a gain with one, each in a cell of its own in the row of
        // blows.
        board.Add<QHUDText>("blows").Enqueue(-1885, Colours.Parse("F0806A"), 9, null, null, false);
        board.Add<QHUDText>("blows").Enqueue(412, Colours.Parse("9FD07A"), 9, "icon_up_health", null, false);
        ButtonIndicator.CreateIndicator()!.StartIndicator(board.Find("pointedAt"), inVertical: false, inHorizontal: true);
    }

    /// <summary>
    /// Puts the mask, text, finger, arrow, reminder, tap and hint of a lesson into one picture,
    /// spread out by fixed positions so that they can be told apart.
    /// </summary>
    [Sample]
    static void Lesson(Node root)
    {
        Layouts.Make("SampleLesson", root);
        var lesson = Layouts.Make<GamePanelTutorial>(root);
        lesson.EnableOpMask(new(420, -260, 0), new(440, 130), UITutorialArrow.ArrowType.Down, hideBlackMask: false, null);
        lesson.guideMask!.DoPlay();
        lesson.ShowText("Good morning. There is a stone in the road, and it has opinions.", UITutorialText.Position.Top,
            UITutorialText.Style.TextWithPortrait, "", "RIG_maren", -15, showBg: false, showBgGrandian: true);
        lesson.CreateFinger()!.Node.LocalPosition = new(-60, -300, 0);
        lesson.CreateArrow(new(-480, 160, 0), UITutorialArrow.ArrowType.Right, 130, removePluse: true);
        // The second box runs from -610 to -350 and from 30 to 290. Its middle is -480, 160, where
        // the arrow above stands, so move the two together.
        lesson.CreateRemind(new(new(-600, -400, 0), new(600, 400, 0)), new(new(-610, 30, 0), new(-350, 290, 0)));
        lesson.CreateTapEffect()!.LocalPosition = new(590, -290, 0);
        lesson.CreateDeployTarget()!.LocalPosition = new(-480, -240, 0);
        lesson.hintBut!.Active = true;
    }

    static void ShowBonuses(GameUICommon common)
    {
        common.commonBuffPanel!.SetBuffInfo([
            new() { Id = "sun", icon = "icon_daily_buff", leftTime = 3 * HOURS, redDot = true },
            new() { Id = "bread", icon = "icon_resfoodcurrency", leftTime = 540, showIconFrame = true },
            new() { Id = "wall", icon = "icon_stat_defense", leftTime = -1 },
        ]);
        common.commonPromotionPanelWithoutEvent!.Node.Active = true;
        common.commonPromotionPanelWithoutEvent.SetBuffInfo([
            new UICommonPromotionInfo { Id = "chest", icon = "icon_chest_gold", leftTime = 24 * HOURS, redDot = true },
            new UICommonPromotionInfo { Id = "splinters", icon = "icon_item_wildsplinter_spell", leftTime = 2 * HOURS, showFx = true },
            new UICommonPromotionInfo { Id = "sale", icon = "icon_menu_shop", leftTime = 70 * HOURS },
            new UICommonPromotionInfo { Id = "key", icon = "icon_item_chestgoldkey", leftTime = 20 * HOURS },
            new UICommonPromotionInfo { Id = "beyond", icon = "icon_daily_buff", leftTime = HOURS },
        ]);
    }

    static void ShowEntrances(UIMainMenuTimerEntranceHelper helper)
    {
        (string Icon, string Colour)[] looks = [("portrait_thornback", "DB5A33"), ("portrait_clinker", "8A5CC2"), ("icon_menu_ring", "F0C24B")];
        // Entrances and looks are paired by order, and Index adds the number from which the time
        // is worked out. An entrance beyond the third look stays as it was.
        foreach (var (i, (entrance, look)) in helper.TimerEntranceCfgList.Zip(looks).Index())
        {
            entrance!.root!.Active = true;
            // The three times are 9800, 35000 and 60200 seconds. Taking off 1000 avoids full
            // hours: the first is 2 h 43 min 20 s.
            entrance.SetTimer((i * 7 + 3) * HOURS - 1000, showTimeLabel: true);
            entrance.SetContent(look.Icon, "ring", Colours.Parse(look.Colour));
        }
    }

    /// <summary>The menu looks for news itself once it is open.</summary>
    static IEnumerator<Wait> ShowNews(GameUICommon common)
    {
        // Badges set at once could be undone when the opened menu does its own look, so they are
        // switched on after it.
        yield return Wait.Seconds(0.4f);
        common.notificationMail!.Active = common.notificationDaily!.Active = true;
    }
}
