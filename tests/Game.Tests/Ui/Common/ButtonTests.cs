/*
 * Presses buttons through the test interface and counts what their handlers hear. The button tests
 * attach one helper component to a fresh button (repeating, resting, the back key, moving a
 * slider), let 0.1 s pass and then touch it. The last test works on the shared ButtonMgr instead,
 * which knows buttons by a name given in ScriptSetup, apart from the name of the node.
 */
namespace Quarnel.Tests;

public sealed class ButtonTests : WidgetTest
{
    /// <summary>
    /// The first hold of 0.4 s ends before the half second, so it counts as one click. The second
    /// lasts 1 s, which leaves about half a second for repeats, and the bounds are for both holds
    /// together.
    /// </summary>
    [Fact]
    public void A_held_button_repeats_after_half_a_second_and_stops_when_let_go()
    {
        var clicks = 0;
        var button = Button("plus");
        button.OnClick.Add(() => clicks++);
        button.Node.Add<UIButtonPresser>();
        Ui.Run(0.1f);

        Ui.Hold("plus", 0.4f);
        Assert.Equal(1, clicks);                // the tap's own
        Ui.Hold("plus", 1);
        Assert.InRange(clicks, 8, 13);
        var atEnd = clicks;
        Ui.Run(1);
        Assert.Equal(atEnd, clicks);
    }

    /// <summary>
    /// The second click comes with no time between and is lost. The click after 0.5 s counts and
    /// starts another rest, which hiding and showing the node must end without waiting.
    /// </summary>
    [Fact]
    public void A_button_rests_after_a_click_unless_it_is_hidden_meanwhile()
    {
        var clicks = 0;
        var button = Button("buy");
        button.OnClick.Add(() => clicks++);
        button.Node.Add<UIButtonCooldown>();
        Ui.Run(0.1f);

        Ui.Click("buy");
        Ui.Click("buy");
        Assert.Equal(1, clicks);
        Ui.Run(0.5f);
        Ui.Click("buy");
        Assert.Equal(2, clicks);

        button.Node.Active = false;
        button.Node.Active = true;
        Ui.Click("buy");
        Assert.Equal(3, clicks);
    }

    [Fact]
    public void The_back_key_presses_what_appeared_last()
    {
        var pressed = new List<string>();
        var (lower, upper) = (Back("lower"), Back("upper"));
        Ui.Run(0.1f);

        Ui.Back();
        Ui.Run(0.1f);
        upper.Active = false;
        Ui.Back();
        Ui.Run(0.1f);
        // The node stays active here, so a disabled Button alone must be enough for the key to
        // pass it by.
        lower.Get<Button>()!.Enabled = false;
        Ui.Back();
        Ui.Run(0.1f);

        Assert.Equal(["upper", "lower"], pressed);

        Node Back(string name)
        {
            var button = Button(name);
            button.OnClick.Add(() => pressed.Add(name));
            button.Node.Add<UIBackButton>();
            return button.Node;
        }
    }

    /// <summary>
    /// With n steps the slider has n places from 0 to 1, so one step is 1 / (n - 1): 5 steps give
    /// 0.75 + 0.25 = 1, and 10 give 7/9 + 1/9. With 0 set, nine places give 0.5 - 1/8 = 0.375.
    /// Stepping down from 0 stays at 0.
    /// </summary>
    [Theory]
    [InlineData(5, 0.75f, true, 1)]
    [InlineData(5, 0, false, 0)]
    [InlineData(10, 7 / 9f, true, 8 / 9f)]      // ninths are never exact
    [InlineData(0, 0.5f, false, 0.375f)]        // without steps of its own it has nine
    public void A_button_moves_a_slider_by_a_step(int steps, float from, bool up, float to)
    {
        var slider = Box("track").Add<Slider>();
        (slider.NumberOfSteps, slider.Value) = (steps, from);
        // The button is told nothing of the slider; lying below it in the tree is the only link.
        var step = Button("step", slider.Node).Node.Add<ButtonSliderChange>();
        step.increment = up;
        Ui.Run(0.1f);

        Ui.Click("step");

        Assert.Equal(to, slider.Value, 3);
    }

    [Fact]
    public void The_tutorial_forbids_and_hides_buttons_by_name()
    {
        var buttons = ButtonMgr.Instance;
        GameButton.ScriptSetup(Button("quests").Node, "QuestBox");
        // Hidden before a button of that name is set up, so the rule must be kept for one that
        // comes later. QuestBox takes the other order.
        buttons.SetHideButton("MailBox", show: false);
        GameButton.ScriptSetup(Button("mail").Node, "MailBox");
        var heard = new List<string>();
        buttons.AddButtonListener(heard.Add);

        Assert.True(ButtonMgr.CheckGameButton(Ui.Find("quests")));
        buttons.SetButtonEnable("QuestBox", false);
        Assert.False(ButtonMgr.CheckGameButton(Ui.Find("quests")));

        // Two checks were made, one allowed and one refused, yet the listener has a single entry.
        Assert.Equal(["QuestBox"], heard);
        Assert.False(Ui.Find("mail").Active);
    }
}
