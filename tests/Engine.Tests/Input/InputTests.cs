/*
 * Plays fingers, keys, the wheel and window events into the input and checks what polling,
 * components and gesture recognisers make of them. HandTest gives the shorthands for fingers;
 * whatever a test pushes before one Step belongs to the same frame. For gestures, recognisers are
 * added to the node of an Ear, whose private methods are reached by message and write down what
 * they are told. Take returns these lines and clears them, so each check covers the time since the
 * last one.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>Plays the player's hand.</summary>
public abstract class HandTest : WorldTest
{
    protected static void Down(float x, float y, int finger = 0) => Input.Push(new(InputKind.Down) { Finger = finger, Place = new(x, y) });
    protected static void Move(float x, float y, int finger = 0) => Input.Push(new(InputKind.Move) { Finger = finger, Place = new(x, y) });
    protected static void Up(float x, float y, int finger = 0) => Input.Push(new(InputKind.Up) { Finger = finger, Place = new(x, y) });
}

public sealed class InputTests : HandTest
{
    [Fact]
    public void A_click_within_one_frame_is_seen_and_over()
    {
        // Press and release fall into one frame, so both must be reported although nothing is held
        // at its end. The second Step shows that the pressed state lasts for one frame.
        Down(10, 20);
        Up(10, 20);
        Input.Push(new(InputKind.KeyDown) { Key = Key.Escape });
        Input.Push(new(InputKind.KeyUp) { Key = Key.Escape });
        Step();
        Assert.True(Input.WasPressed(0) && Input.WasReleased(0) && !Input.IsHeld(0));
        Assert.True(Input.WasPressed(Key.Escape) && !Input.IsHeld(Key.Escape));
        Assert.Equal(new Vector2(10, 20), Input.Pointer);
        Step();
        Assert.False(Input.WasPressed(0) || Input.WasPressed(Key.Escape));
    }

    sealed class Sleeper : Component
    {
        public string Told = "";
        protected override void OnAppPaused(bool paused) => Told += paused ? "sleeps " : "wakes ";
        protected override void OnAppFocused(bool focused) => Told += focused ? "looks " : "looks away ";
    }

    [Fact]
    public void Components_are_told_when_the_window_is_left_and_hidden()
    {
        var sleeper = new Node("Sleeper").Add<Sleeper>();
        // The order of the kinds in this array is the order of the words expected in Told.
        foreach (var kind in new[] { InputKind.Blur, InputKind.Pause, InputKind.Resume, InputKind.Focus }) Input.Push(new(kind));
        Step();
        Assert.Equal("looks away sleeps wakes looks ", sleeper.Told);
    }

    [Fact]
    public void The_interface_hears_first_and_keeps_the_keys_it_uses()
    {
        // Returning true uses the event up, so key A does not reach the polled state, while B
        // passes through.
        Input.First = happened => happened.Key == Key.A;
        Input.Push(new(InputKind.KeyDown) { Key = Key.A });
        Input.Push(new(InputKind.KeyDown) { Key = Key.B });
        Step();
        Assert.True(!Input.WasPressed(Key.A) && Input.WasPressed(Key.B));
        // A handler that throws has not used the event: the fault is logged and the finger still
        // counts.
        Input.First = _ => throw new InvalidOperationException("bad widget");
        Down(1, 1);
        Step();
        Expect("bad widget");
        Assert.Equal(1, Input.TouchCount);
        Input.First = null;
        // Neither finger 0 nor key B was ever released here, so leaving the window has to let go
        // of both.
        Input.Push(new(InputKind.Blur));
        Step();
        Assert.True(Input.TouchCount == 0 && !Input.IsHeld(0) && !Input.IsHeld(Key.B));
    }
}

public sealed class GestureTests : HandTest
{
    sealed class Ear : Component
    {
        public readonly List<string> Heard = [];
        public Action<Gesture>? OnStart;

        void OnDrag(Gesture gesture)
        {
            Heard.Add($"{gesture.State} {gesture.Start.X}>{gesture.Place.X} by {gesture.Move.X}");
            // Runs while the start of the drag is still being told, which lets a test change the
            // recognisers in the middle of it.
            if (gesture.State == GestureState.Started) OnStart?.Invoke(gesture);
        }

        void OnPinch(Gesture gesture) => Heard.Add($"pinch {gesture.State} {gesture.Delta}");
        void OnTap(Gesture gesture) => Heard.Add($"tap {gesture.Place.X} on {gesture.Selection?.Name ?? "nothing"}");
        void OnFingerDown(Gesture gesture) => Heard.Add($"down {gesture.Place.X}");
        void OnFingerUp(Gesture gesture) => Heard.Add($"up {gesture.Place.X}");

        public string Take()
        {
            var all = string.Join(", ", Heard);
            Heard.Clear();
            return all;
        }
    }

    readonly Ear m_ear;

    public GestureTests() => m_ear = new Node("Ear").Add<Ear>();

    T Add<T>() where T : Recogniser, new()
    {
        var recogniser = m_ear.Node.Add<T>();
        // In pixels the tolerance can be compared directly with the coordinates the tests push.
        recogniser.DistanceUnit = DistanceUnit.Pixels;
        recogniser.MoveTolerance = 5;
        return recogniser;
    }

    [Fact]
    public void A_drag_starts_beyond_its_tolerance_and_reports_every_move_also_within_one_frame()
    {
        Add<DragRecogniser>();
        // 104 is only 4 pixels away and stays silent. 110 is beyond the 5 allowed, and the first
        // report counts its movement from where the finger went down, hence 10 and not 6. Then 113
        // adds 3, and the release adds 0.
        Down(100, 0);
        Move(104, 0);
        Move(110, 0);
        Move(113, 0);
        Up(113, 0);
        Step();
        Assert.Equal("Started 100>110 by 10, InProgress 100>113 by 3, Ended 100>113 by 0", m_ear.Take());
    }

    [Fact]
    public void A_recogniser_added_in_the_middle_of_a_drag_takes_up_the_finger()
    {
        Add<DragRecogniser>();
        var other = new Node("Army").Add<Ear>();
        // The second recogniser comes into being while the first one reports its start at 110, so
        // it has missed the finger going down. It still takes 100 as its start, and its first
        // report at 120 covers all 20 pixels.
        m_ear.OnStart = _ =>
        {
            var late = other.Node.Add<DragRecogniser>();
            (late.DistanceUnit, late.MoveTolerance) = (DistanceUnit.Pixels, 5);
        };
        Down(100, 0);
        Move(110, 0);
        Step();
        Move(120, 0);
        Step();
        Up(120, 0);
        Step();
        Assert.Equal("Started 100>120 by 20, Ended 100>120 by 0", other.Take());
    }

    [Fact]
    public void The_filter_is_asked_once_when_the_finger_goes_down_and_can_be_replaced()
    {
        Add<DragRecogniser>();
        var seen = 0;
        Gestures.Any += _ => seen++;
        // The place where the finger goes down decides: 100 is refused, and moving on to 20, which
        // would pass, does not change that.
        Gestures.Filter = (_, place) => place.X < 50;
        Down(100, 0);
        Move(20, 0);
        Up(20, 0);
        Step();
        Input.Push(new(InputKind.Wheel) { Place = new(0, -1) });
        Step();
        Assert.Equal(("", 2), (m_ear.Take(), seen));        // the idle detector hears of both all the same
        // The old filter is held in a local because the new one calls it; reading Gestures.Filter
        // inside the lambda would make it call itself without end.
        var before = Gestures.Filter;
        Gestures.Filter = (finger, place) => before(finger, place) || finger == 0;
        Down(100, 0);
        Move(20, 0);
        Step();
        Assert.Equal("Started 100>20 by -80", m_ear.Take());
        Up(20, 0);
        // The filter is asked only about a finger going down, so the release pushed before still
        // ends the first drag. A filter that throws does not refuse the finger, and the second
        // drag starts.
        Gestures.Filter = (_, _) => throw new InvalidOperationException("bad filter");
        Down(100, 0);
        Move(20, 0);
        Step();
        Expect("bad filter");
        Assert.Equal("Ended 100>20 by 0, Started 100>20 by -80", m_ear.Take());
    }

    [Fact]
    public void A_switched_off_recogniser_ends_its_drag_and_hears_no_more()
    {
        var drag = Add<DragRecogniser>();
        Down(0, 0);
        Move(10, 0);
        Step();
        // Switching off ends the drag at its last reported place, 10. The finger is still down
        // when the recogniser comes back, yet the move to 30 starts nothing new.
        drag.Enabled = false;
        Move(20, 0);
        Step();
        drag.Enabled = true;
        Move(30, 0);
        Step();
        Assert.Equal("Started 0>10 by 10, Ended 0>10 by 0", m_ear.Take());
    }

    [Fact]
    public void Two_fingers_and_the_wheel_pinch()
    {
        Add<PinchRecogniser>();
        // Delta is the change in the distance between the fingers: 100 to 110 gives 10, 110 to 105
        // gives -5, and lifting one finger ends the pinch with 0. The wheel then reports a single
        // InProgress with no start or end around it.
        Down(0, 0);
        Down(100, 0, finger: 1);
        Move(110, 0, finger: 1);
        Move(105, 0, finger: 1);
        Up(0, 0);
        Input.Push(new(InputKind.Wheel) { Place = new(0, -1) });
        Step();
        Assert.Equal("pinch Started 10, pinch InProgress -5, pinch Ended 0, pinch InProgress -40", m_ear.Take());
    }

    [Fact]
    public void Two_fingers_drag_together()
    {
        Add<DragRecogniser>().FingerCount = 2;
        // One finger alone starts nothing, even when it moves 20 pixels. Start and Place are the
        // middle of both fingers: (0 + 100) / 2 = 50 and (20 + 120) / 2 = 70.
        Down(0, 0);
        Move(20, 0);
        Down(100, 0, finger: 1);
        Move(120, 0, finger: 1);
        Step();
        Assert.Equal("Started 50>70 by 20", m_ear.Take());
    }

    [Fact]
    public void A_tap_reaches_the_recognisers_node_and_the_one_it_hits()
    {
        var camera = new Node("Camera") { Tag = Camera.MAIN_TAG }.Add<Camera>();
        camera.Node.Position = new(0, 0, -10);
        var hit = new Node("Castle").Add<Ear>();
        hit.Node.Add<BoxCollider>();
        Add<TapRecogniser>();
        // The first tap drifts by 1 pixel, within the tolerance, and hits the castle. The second
        // hits nothing but still reaches the recogniser's node. The third ends where it began, but
        // was 60 pixels away in between, so it is no tap.
        Down(640, 360);
        Up(641, 360);
        Down(0, 0);
        Up(0, 0);
        Down(640, 360);
        Move(700, 360);
        Up(640, 360);                                       // strayed
        Step();
        Assert.Equal("tap 641 on Castle, tap 0 on nothing", m_ear.Take());
        Assert.Equal("tap 641 on Castle", hit.Take());
    }

    [Fact]
    public void Fingers_are_told_down_and_up()
    {
        Add<FingerDetector>();
        Down(5, 0);
        Step();
        // A detector tells of down and up alone, so this move leaves no line.
        Move(50, 0);
        Up(60, 0);
        Step();
        Assert.Equal("down 5, up 60", m_ear.Take());
    }
}
