using System.Globalization;
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>Somebody who touches everything without sense. SOAK_MINUTES=60 in the environment plays a whole hour of game time.</summary>
public sealed class SoakTests : GameTest
{
    const int SEED = 12, PARTS = 4, WAYS_BACK = 30;
    const float TOUCHES_A_MINUTE = 60;
    const double GROWTH = 1.1;

    static readonly (int Width, int Height)[] WINDOWS = [(1280, 720), (1024, 768), (1950, 900), (1920, 1080), (800, 600)];

    readonly Random m_chance = new(SEED);

    [Fact]
    public void Senseless_play_finds_no_fault_no_dead_end_and_no_growth()
    {
        var minutes = float.Parse(Environment.GetEnvironmentVariable("SOAK_MINUTES") ?? "2", CultureInfo.InvariantCulture);
        Game.ToCity();
        var memory = new List<long>();
        for (var part = 0; part < PARTS; part++)
        {
            for (var i = 0; i < minutes * TOUCHES_A_MINUTE / PARTS; i++) Touch();
            ComeHome();
            memory.Add(GC.GetTotalMemory(forceFullCollection: true));
        }
        Assert.True(memory[^1] < memory[1] * GROWTH, $"The memory grew: {string.Join(", ", memory.Select(bytes => $"{bytes / 1e6:0.0}"))} MB.");
    }

    void Touch()
    {
        switch (m_chance.Next(20))
        {
            case 0: var (width, height) = WINDOWS[m_chance.Next(WINDOWS.Length)]; Game.Hand.Resize(width, height); break;
            case 1 or 2: Game.Hand.Back(); break;
            case < 7: Game.Hand.Drag(Anywhere(), Anywhere()); break;
            default: Game.Hand.Click(Anywhere()); break;
        }
        Game.Step(m_chance.Next(60));
    }

    Vector2 Anywhere() => new(m_chance.Next(Screen.Width), m_chance.Next(Screen.Height));

    /// <summary>From wherever it is, the back key leads to the city.</summary>
    void ComeHome()
    {
        for (var i = 0; i < WAYS_BACK && !IsHome; i++)
        {
            Game.Hand.Back();
            Game.Step(60);
        }
        Assert.True(IsHome, $"No way back from the screen {GameUI.CurrentScreen}, dialog {GameUI.GetCurDialogName()}.");
    }

    static bool IsHome => GameUI.CurrentScreen == "Manor" && GameUI.IsIdle && string.IsNullOrEmpty(GameUI.GetCurDialogName());
}
