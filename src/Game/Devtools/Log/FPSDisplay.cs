/*
 * Counts the pictures a second over an interval and draws the result as one line. OnFirstFrame
 * sets the starting time, frame number and place; OnFrame works out a new rate when calcInterval
 * has passed; OnLateFrame draws the latest rate in each frame, because DevGui drops what is not
 * named again. CheckboxFPS ties a toggle to GameCore's DisplayFPS.
 */
namespace Quarnel;

/// <summary>A line with the pictures a second, the window's size and the quality of the picture.</summary>
public sealed class FPSDisplay : Component
{
    public enum PositonMode { ConstantPosition, Top }

    const float SHORTEST_INTERVAL = 0.1f, TOP_MARGIN = 10;

    public int fps;
    public int renderedFrameCount;
    public float calcInterval = 1;
    public GuiStyle textStyle = new(Colours.White, 20);
    public Rect position = DevGui.At(0, 0, 420, 28);
    public bool destroyOnLoad;
    public PositonMode positionMode = PositonMode.Top;

    float m_lastCalcTime;

    public static float CurrentTime => QUtility.realtimeSinceStartup;

    public static string PrintFPS(int lastFPS) => UIUtility.Format("FPS:{0}@{1}x{2} {3}", lastFPS, Screen.Width, Screen.Height, GameQualities.Level);

    protected override void OnFirstFrame()
    {
        // With an interval of 0, OnFrame could divide by an elapsed time of 0.
        if (calcInterval <= 0) calcInterval = SHORTEST_INTERVAL;
        m_lastCalcTime = CurrentTime;
        renderedFrameCount = Clock.Frame;
        if (!destroyOnLoad && Node.Parent is null) Node.Keep();
        if (positionMode != PositonMode.Top) return;
        var y = position.Bottom > 0 ? position.Bottom : TOP_MARGIN;
        // Centres the line: on a screen 1280 wide, a width of 420 starts at 430.
        position = DevGui.At(Screen.Width / 2 - position.Width / 2, y, position.Width, position.Height);
    }

    protected override void OnFrame()
    {
        var now = CurrentTime;
        var elapsed = now - m_lastCalcTime;
        if (elapsed < calcInterval) return;
        // Uses the real elapsed time, so 61 frames in 1.02 seconds give 59.8, shown as 60.
        fps = (int)MathF.Round((Clock.Frame - renderedFrameCount) / elapsed);
        m_lastCalcTime = now;
        renderedFrameCount = Clock.Frame;
    }

    protected override void OnLateFrame() => DevGui.Label(position, PrintFPS(fps), textStyle);
}

/// <summary>Switches that line on and off.</summary>
public sealed class CheckboxFPS : Component
{
    Toggle? m_toggle;

    protected override void OnCreated()
    {
        m_toggle = Node.Get<Toggle>();
        if (m_toggle is null || GameCore.Instance is not { } core) return;
        // The value is set before the handler is added, so this first setting does not call
        // OnToggleChange.
        m_toggle.Value = core.DisplayFPS;
        m_toggle.OnChange.Add(OnToggleChange);
    }

    void OnToggleChange() => GameCore.Instance!.DisplayFPS = m_toggle!.Value;
}
