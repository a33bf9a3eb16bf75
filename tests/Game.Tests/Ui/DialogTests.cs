/*
 * Runs the game's own dialog layouts with simulated taps, holds and the back key, and checks
 * answers, size and position. The constructor prepares layouts, skin, texts and screen size; most
 * tests then load the "UI" scene, open a dialog through GameUI, step until it has appeared and act
 * on it through a UiHost. Callbacks write into m_heard, which is compared at the end. The last two
 * tests skip the scene and build each dialog layout directly under a root of their own.
 */
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>The real dialogs, pressed as a player would.</summary>
public sealed class DialogTests : WorldTest
{
    /// <summary>
    /// Cut repeats these samples to the length it needs; the space at the end of the Arabic one
    /// keeps the repeats apart.
    /// </summary>
    const string ARABIC = "عاد الجسر فوق النهر إلى مكانه ومن يعبره قبل أول ثلج يجد الطاحونة القديمة تدور ولا أحد في داخلها فخذ معك مصباحا وصديقا ";
    const string CHINESE = "河上的桥又修好了，初雪之前过桥的人会看到老磨坊的轮子在转动，里面却没有人。带上一盏灯和一位朋友。";

    /// <summary>
    /// Collects answers in the order in which callbacks run. xUnit builds a new instance for each
    /// case, so it starts empty.
    /// </summary>
    readonly List<string> m_heard = [];

    /// <summary>
    /// One loaded value supplies both the skin and the Localization node. The size is fixed because
    /// the tests tap at computed positions.
    /// </summary>
    public DialogTests()
    {
        Layouts.Use(typeof(GameUI).Assembly);
        Ui.Skin.Load(LayoutTests.s_words.Value);
        LayoutTests.s_words.Value.Load<Node>("Localization")!.Copy();
        Atlases.Add(GameContent.SkinNames());
        Screen.Resize(1920, 1080);
    }

    /// <summary>
    /// The prompts have two callbacks, the plain one first, so "True Yes" is one answer heard by
    /// both. An empty button name stands for the back key, which counts as a refusal with a detail
    /// of its own.
    /// </summary>
    [Theory]
    [InlineData("Message", "buttonConfirm", "done")]
    [InlineData("Message", "buttonClose", "done")]
    [InlineData("Message", "", "done")]                     // the back key
    [InlineData("Prompt", "buttonConfirm", "True Yes")]
    [InlineData("Prompt", "buttonNo", "False No")]
    [InlineData("Prompt", "buttonClose", "False Close")]
    [InlineData("Prompt", "", "False BackEscape")]
    [InlineData("PerfectPrompt", "buttonConfirmRed", "True Yes")]
    [InlineData("PettyPrompt", "buttonNoGray", "False No")]
    [InlineData("Notification", "buttonConfirm", "True")]
    [InlineData("Notification", "buttonClose", "False")]
    [InlineData("Notification", "", "False")]
    [InlineData("ResourceCostConfirm", "btnOkay", "True")]
    [InlineData("ResourceCostConfirm", "btnClose", "False")]
    public void Each_button_gives_its_answer_once_and_closes_the_dialog(string dialog, string button, string answer)
    {
        Scene.Load("UI", add: true, slowly: false);
        // The default arm serves the three prompt dialogs. The colour flags follow the button
        // under test, since the red and grey variants are separate buttons.
        GameUI.OpenDialog(dialog, dialog switch
        {
            "Message" => new UIMessageInfo { callback = () => m_heard.Add("done") },
            "Notification" => new UINotificationsInfo { callback = yes => m_heard.Add($"{yes}") },
            "ResourceCostConfirm" => new UIResourceCostSnapshot { needLoc = false, boolCallback = yes => m_heard.Add($"{yes}") },
            _ => new UIPromptInfo
            {
                promptCallback = yes => m_heard.Add($"{yes}"), promptCallbackDetail = detail => m_heard.Add($"{detail}"),
                useRedConfirm = button == "buttonConfirmRed", useGrayCancel = button == "buttonNoGray",
            },
        });

        Step(10);
        var hand = new UiHost(World.Root);
        // Taken once, before the first tap, so that the second tap hits the same spot while the
        // dialog is already closing. Both taps together may give only one answer.
        var place = button == "" ? default : UiHost.CentreOf(ButtonOf(View(dialog), button));
        for (var tap = 0; tap < 2; tap++)
        {
            if (button == "") hand.Back();
            else hand.Click(place);
        }
        Step(10);

        Assert.Equal(answer, string.Join(" ", m_heard));
        Assert.False(GameUI.IsAnyDialogOpened);
    }

    [Fact]
    public void A_double_tap_does_not_cost_the_next_question()
    {
        Scene.Load("UI", add: true, slowly: false);
        // The three requests share one view: the first opens at once and the others wait their
        // turn.
        foreach (var question in (string[])["first", "second", "third"])
            GameUI.OpenDialog("Prompt", new UIPromptInfo { promptCallback = _ => m_heard.Add(question) });
        Step(10);
        var hand = new UiHost(World.Root);
        var yes = UiHost.CentreOf(ButtonOf(View("Prompt"), "buttonConfirm"));
        hand.Click(yes);
        // This tap lands while the first question is leaving. It must neither answer that one
        // again nor be kept for the second.
        hand.Click(yes);
        Step(10);
        Assert.Equal(["first"], m_heard);
        hand.QuickClicks(yes, 5);
        Step(10);
        Assert.Equal(["first", "second"], m_heard);
        hand.Click(yes);
        for (var i = 0; i < 20; i++) hand.Back();       // while it fades, and in the frame in which it is gone
        Assert.Equal(["first", "second", "third"], m_heard);
    }

    [Fact]
    public void A_dialog_that_grew_closes_at_its_full_size()
    {
        Scene.Load("UI", add: true, slowly: false);
        GameCore.Configuration.Load("DialogScaleAnimation=true", "test");
        GameUI.Objects!.GetDialog("Message")!.doScale = true;
        GameUI.OpenDialog("Message", new UIMessageInfo());
        // A short step catches the frame while it is still growing, well below full size.
        Step(1, 0.05f);
        var frame = GameUI.Objects.GetDialog("Message")!.frame!;
        Assert.InRange(frame.LocalScale.X, 0, 0.9f);
        Step(10);
        GameUI.CloseDialog("Message");
        // Two short steps into closing, the scale must still be exactly 1: the growth is not
        // played backwards.
        Step(2, 0.05f);
        Assert.Equal(1, frame.LocalScale.X);
    }

    [Fact]
    public void A_cost_tells_more_while_it_is_held()
    {
        Scene.Load("UI", add: true, slowly: false);
        GameUI.OnTipsOpen += () => m_heard.Add("tip");
        GameUI.OpenDialog("ResourceCostConfirm", new UIResourceCostSnapshot
        {
            needLoc = false, items = [new() { thing = GameThing.GameGoldCurrency, itemType = UIItemType.Resource, name = "GAMETHING/GOLD", count = 5 }],
        });
        Step(15);

        // The hold lasts long enough for one tip, and the single entry in m_heard shows that it is
        // not opened again while the press goes on.
        new UiHost(World.Root).Hold("loot_0", 0.2f);

        Assert.Equal(["tip"], m_heard);
    }

    [Fact]
    public void A_message_is_as_high_as_its_text_and_stays_on_the_screen()
    {
        Scene.Load("UI", add: true, slowly: false);
        var ui = new UiHost(World.Root);
        // One sentence has 24 characters, so the texts are 24, 192 and 1920 long. Each message is
        // clicked away before the next one opens, and ToArray keeps that order.
        var buttons = ((int[])[1, 8, 80]).Select(sentences =>
        {
            GameUI.MessageBox(string.Concat(Enumerable.Repeat("The goose is out again. ", sentences)));
            ui.Run(0.3f);
            var (text, button) = (ui.Find("labelContent").Get<Label>()!, ui.Find("buttonConfirm"));
            Assert.True(text.PrintedSize.Y <= text.Height && text.Corners[0].Y > button.Position.Y);
            ui.Click(button);
            ui.Run(0.3f);
            return button.Position.Y;
        }).ToArray();

        // Positions grow upwards, so a falling Y means that the button moved down as the text
        // grew.
        Assert.True(buttons[0] > buttons[1] && buttons[1] > buttons[2]);
    }

    [Fact]
    public void A_dialog_covers_the_buttons_of_the_town()
    {
        Scene.Load("UI", add: true, slowly: false);
        GameUI.Objects!.GetScreen("Manor")!.elements[0]!.Active = true;
        var ui = new UiHost(World.Root);
        // This click has to succeed first; otherwise the later refusal would not prove that the
        // message box is what covers the button.
        ui.Click("buttonTopRightMenu");

        GameUI.MessageBox("The goose is out again.");
        ui.Run(0.3f);

        Assert.Contains("is covered", Assert.Throws<InvalidOperationException>(() => ui.Click("buttonTopRightMenu")).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void A_notice_stays_two_seconds_calls_back_once_and_is_no_dialog_for_which_one_would_wait()
    {
        Scene.Load("UI", add: true, slowly: false);
        GameUI.OpenDialog("CityNotice", new UICityNoticeInfo { useLoc = false, title = "A", content = "B", duration = 1, callback = () => m_heard.Add("gone") });
        var view = View("CityNotice");

        Step(15);
        // A duration of 1 does not shorten the stay: after 15 steps the notice ignores its close
        // button and has not called back. The second press comes when it is gone and must not call
        // back again.
        Press(view, "btnClose");
        Assert.Empty(m_heard);
        Assert.Equal((true, false), (GameUI.IsDialogOpened("CityNotice"), GameUI.IsAnyDialogOpened));

        Step(20);
        Press(view, "btnClose");
        Assert.Single(m_heard);
        Assert.False(GameUI.IsDialogOpened("CityNotice"));

        for (var i = 0; i < 3; i++)         // whatever has faded before, the next one can be seen
        {
            GameUI.OpenDialog("CityNotice", new UICityNoticeInfo { useLoc = false, title = "A", content = "B", duration = 1 });
            Step(5);
            Assert.Equal(1, view.Node.Get<Widget>()!.Alpha);
            Step(40);
            Assert.False(GameUI.IsDialogOpened("CityNotice"));
        }
    }

    [Fact]
    public void Texts_of_every_language_fit_into_every_dialog()
    {
        GalleryTests.UseSheets();
        Layouts.ShowsSamples = true;
        var root = Root.Make("Check");
        var tooLarge = new List<string>();
        foreach (var head in Layouts.Heads("dialog"))
        {
            var dialog = Layouts.Make(head.Layout, root.Node);
            // Only labels with letters that shrink or clamp their text are tried, as those have a
            // fixed box to fit into.
            foreach (var label in dialog.GetAllDown<Label>(inactiveToo: true).Where(label => label.Text.Any(char.IsLetter) && label.Overflow is Overflow.Shrink or Overflow.Clamp))
            {
                // Kept apart because the loop overwrites label.Text, and all three variants are
                // measured from the first text. Chinese gets about half the length: 10 characters
                // become 6.
                var text = label.Text;
                foreach (var other in (string[])[Longer(text), Cut(ARABIC, text.Length), Cut(CHINESE, text.Length / 2 + 1)])
                {
                    label.Text = other;
                    // Shrinking to 70 percent of the font size is accepted, and 3 units of
                    // overhang are tolerated.
                    if (label.PrintedFontSize < label.FontSize * 0.7f || label.PrintedSize.X > label.Width + 3 || label.PrintedSize.Y > label.Height + 3)
                        tooLarge.Add($"{head.Name}, {label.Node.Name} in {label.Node.Parent?.Name}, {label.Width} x {label.Height}: {other}");
                }
            }
            Node.DestroyNow(dialog);
        }
        // Misfits are gathered over all dialogs and joined, so that one failure names them all.
        Assert.Empty(string.Join("\n", tooLarge));
    }

    [Fact]
    public void A_rehearsal_leaves_every_dialog_as_it_was()
    {
        GalleryTests.UseSheets();
        Layouts.ShowsSamples = true;
        World.Frame.On(Phase.Drawing, static () => { });
        var root = Root.Make("Check");
        foreach (var head in Layouts.Heads("dialog"))
        {
            var dialog = Layouts.Make(head.Layout, root.Node);
            dialog.Active = false;
            // Parts builds its list at once, so this is a true snapshot of names, sizes and label
            // texts. It asks for inactive nodes too, because the dialog has just been switched
            // off.
            var before = Parts();
            Rehearsal.Run(dialog);
            Assert.Equal(before, Parts());
            Node.DestroyNow(dialog);

            List<string> Parts() => dialog.GetAllDown<Widget>(inactiveToo: true).ConvertAll(static part => $"{part.Node.Name} {part.Width} x {part.Height} {(part as Label)?.Text}");
        }
    }

    /// <summary>
    /// Adds a space and the first 40 percent again, rounded down: "Confirm" becomes "Confirm Co", 7
    /// characters to 10.
    /// </summary>
    static string Longer(string text) => text + " " + text[..(int)(text.Length * 0.4f)];

    /// <summary>
    /// The extra repeat makes sure there is enough to cut from. For 120 characters out of a sample
    /// of 50, 120 / 50 + 1 gives 3 repeats, 150 characters, cut to 120. The text must not be empty,
    /// or the division fails.
    /// </summary>
    static string Cut(string text, int length) => string.Concat(Enumerable.Repeat(text, length / text.Length + 1))[..length];

    /// <summary>
    /// Needs the "UI" scene loaded, as GameUI.Objects holds the dialogs.
    /// </summary>
    static Component View(string dialog) => (Component)GameUI.Objects!.GetDialog(dialog)!.dialog!;

    /// <summary>
    /// Looks the button up by the name of a public field on the view's class, not by its node name.
    /// Renaming such a field breaks these tests at run time, not when compiling.
    /// </summary>
    static Node ButtonOf(Component view, string field) => ((Button)view.GetType().GetField(field)!.GetValue(view)!).Node;

    /// <summary>
    /// Sends the click straight to the node, without a pointer, so it arrives even where a tap
    /// could not.
    /// </summary>
    static void Press(Component view, string button) => ButtonOf(view, button).Send("OnClick");
}
