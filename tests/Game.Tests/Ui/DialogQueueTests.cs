/*
 * Checks the rules by which GameUI opens, queues and refuses dialogs, using probe views instead of
 * real ones. Each test registers its dialogs with AddDialog, calls Begin once to bring the
 * interface up, and then alternates OpenDialog and CloseDialog with Step, since queued dialogs and
 * fades move on only as frames pass. The probes record what each opening was given, so the order
 * in Passbys shows the order in which the queue was served.
 */
using static Quarnel.GameUI;
using static Quarnel.GameUI.OpenDialogResult;

namespace Quarnel.Tests;

public sealed class DialogQueueTests : InterfaceTest
{
    /// <summary>
    /// A smaller number is more important, and an equal one still gets in. In "5 3 4" the last
    /// dialog opens because 4 is compared with the 5 that opened first, not with the 3 on top.
    /// </summary>
    [Theory]
    [InlineData("5 3", Success)]            // more important than the first
    [InlineData("5 5", Success)]
    [InlineData("3 4", Queued)]
    [InlineData("5 3 4", Success)]          // the first one sets the bar, not the last
    public void The_first_open_dialog_sets_the_bar(string priorities, OpenDialogResult last)
    {
        var all = priorities.Split(' ').Select(int.Parse).ToArray();
        for (var i = 0; i < all.Length; i++) AddDialog($"Dialog {i}", all[i]);
        Begin();

        // ToArray makes the lazy Select open the dialogs here, in order.
        var results = all.Select((_, i) => OpenDialog($"Dialog {i}")).ToArray();

        Assert.Equal(last, results[^1]);
        Assert.All(results[..^1], result => Assert.Equal(Success, result));
    }

    [Fact]
    public void A_dialog_fades_in_whenever_it_opens()
    {
        var view = AddDialog("Again", fades: true);
        Begin();
        for (var round = 0; round < 2; round++)
        {
            OpenDialog("Again");
            // No Step lies between opening and this check, so the alpha must be reset by
            // OpenDialog itself; the second round starts from a view that had already reached 1.
            Assert.InRange(view.Node.Get<Widget>()!.Alpha, 0, 0.01f);
            Step(30);
            Assert.Equal(1, view.Node.Get<Widget>()!.Alpha);
            CloseDialog("Again");
            Step(30);
        }
    }

    [Fact]
    public void Sixteen_wait_and_the_next_is_turned_away()
    {
        AddDialog("First", priority: 1);
        var late = AddDialog("Late", priority: 9);
        Begin();
        OpenDialog("First");

        // Priority 9 cannot open over 1, so each call waits. The same name may wait many times,
        // each entry with its own passby.
        var results = Enumerable.Range(0, 17).Select(i => OpenDialog("Late", i)).ToArray();

        Assert.All(results[..16], result => Assert.Equal(Queued, result));
        Assert.Equal(QueueFull, results[16]);
        // The first round closes "First" and lets entry 0 in; the sixteenth closes entry 14 and
        // lets in 15, so the refused 16 never reaches the view.
        for (var i = 0; i < 16; i++)
        {
            CloseDialog(GetCurDialogName()!);
            Step();
        }
        Assert.Equal(Enumerable.Range(0, 16).Cast<object?>(), late.Passbys);
    }

    [Fact]
    public void A_notice_that_has_to_wait_holds_back_no_question()
    {
        AddDialog("Options", 1);
        var question = AddDialog("Question", 1);
        AddDialog("Notice", 9);
        Begin();
        OpenDialog("Options");
        OpenDialog("Question", "first");
        OpenDialog("Notice");
        OpenDialog("Question", "second");

        // "first" opened over the options at equal priority, and "second" had to wait behind the
        // notice because its view was in use. Now the notice (9) is still blocked by the options
        // (1), so "second" overtakes it.
        CloseDialog("Question");
        Step();
        Assert.Equal(["first", "second"], question.Passbys);
        Assert.False(IsDialogOpened("Notice"));     // less important than the options

        CloseDialog("Question");
        CloseDialog("Options");
        Step();
        Assert.True(IsDialogOpened("Notice"));
    }

    [Fact]
    public void A_dialog_that_fades_out_opens_again_when_it_is_gone()
    {
        var shop = AddDialog("Shop", fades: true);
        Begin();
        OpenDialog("Shop", "first");
        CloseDialog("Shop");

        // The view is still fading out and cannot serve two openings at once, so the request waits
        // until the node is free.
        Assert.Equal(Queued, OpenDialog("Shop", "second"));
        Assert.True(shop.Node.Active);
        Step(4);

        Assert.Equal(["first", "second"], shop.Passbys);
        Assert.True(shop.Node.Active && IsDialogOpened("Shop"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_dialog_may_close_while_it_opens(bool fades)
    {
        var notice = AddDialog("Notice", fades: fades);
        // Closing happens inside OnOpen, before OpenDialog has returned, yet the call still
        // reports Success.
        notice.WhenOpened = () => CloseDialog("Notice");
        Begin();

        Assert.Equal(Success, OpenDialog("Notice"));
        Step(4);

        Assert.Equal((false, false, true), (notice.Node.Active, IsAnyDialogOpened, IsIdle));
    }

    /// <summary>The pause ends with its dialog, so the dialog must not wait for the pause to end.</summary>
    [Fact]
    public void Dialogs_come_and_go_while_the_game_stands_still()
    {
        var pause = AddDialog("Pause", fades: true);
        AddDialog("Sure", 9, fades: true);
        Begin();
        Clock.Scale = 0;

        OpenDialog("Pause");
        // With 9 against the default 5 this one waits, and appears only after the pause has faded
        // out, all at a clock scale of 0.
        OpenDialog("Sure");
        Step(4);
        Assert.Equal((1, true), (pause.Node.Get<Widget>()!.Alpha, IsIdle));

        CloseDialog("Pause");
        Step(5);
        Assert.False(pause.Node.Active);
        Assert.Equal("Sure", GetCurDialogName());
    }

    [Fact]
    public void A_dialog_that_wants_quiet_is_refused_during_a_switch()
    {
        // The probe then answers true to BeginTransitionIn and reports no end, and no Step follows
        // SwitchScreen, so the switch is still under way at both calls.
        AddScreen("Manor").PlaysIn = true;
        AddDialog("Quiet", requireIdle: true);
        Begin();
        SwitchScreen("Manor");

        Assert.Equal(RequireIdle, OpenDialog("Quiet"));
        Assert.Equal(Success, OpenDialog("Quiet", ignoreRequireIdle: true));
    }

    [Fact]
    public void A_dialog_that_hides_itself_is_left_alone_and_makes_room()
    {
        var menu = AddDialog("Menu", 1);
        // OnClose then returns true, which leaves hiding to the view. The probe does not hide, so
        // its node stays active, but the queue must move on.
        menu.HidesItself = true;
        AddDialog("Next", 2);
        Begin();
        OpenDialog("Menu");
        OpenDialog("Next");

        CloseDialog("Menu");
        Step(2);

        Assert.True(menu.Node.Active);
        Assert.True(IsDialogOpened("Next"));
    }
}
