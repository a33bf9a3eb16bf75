/*
 * Drives LevelMgr through loading, failing, returning to a level and waiting for the caller's
 * work. The nested Work stands for that work, and the attributes on Barn and Ruin supply the
 * levels by name. Load starts a level and its callback adds a plus or a minus to m_loaded, so the
 * tests can wait for a certain history of results.
 */
namespace Quarnel.Tests;

public sealed class LevelTests : GameTest
{
    sealed class Work : ITask
    {
        public bool TaskHasProgress => true;
        public float TaskProgress { get; set; }
        public string TaskDescription => "Lighting the lamps";
    }

    [Template("Scenes/Barn")]
    static void Barn(Node level) => _ = new Node("Hay", level);

    [Scene("Ruin")]
    static void Ruin() => throw new InvalidOperationException("The roof fell in.");

    static LevelMgr Levels => LevelMgr.Instance;

    string m_loaded = "";

    /// <summary>
    /// Also asserts that the request was accepted; one made while another level is loading is
    /// refused with false.
    /// </summary>
    void Load(string level, ITask? work = null) => Assert.True(Levels.LoadLevelAsync(level, error => m_loaded += error ? "-" : "+", null, work, false));

    [Fact]
    public void A_scene_that_can_not_be_built_is_reported_as_failed()
    {
        Load("Empty");
        Game.Until(() => m_loaded == "+");
        Load("Ruin");
        Game.Until(() => m_loaded == "+-");
        Expect("Failed to load level async \"Ruin\". Exception: The roof fell in.");
        Expect("InvalidOperationException: The roof fell in.");
    }

    /// <summary>
    /// "Barn@Winter" and "Barn" lead to the same level object, which outlives the failed load in
    /// between even though Current is null after it.
    /// </summary>
    [Fact]
    public void A_level_comes_up_and_is_there_at_once_the_next_time()
    {
        Load("Barn@Winter");
        Assert.False(Levels.LoadLevelAsync("Barn", null, null, null, false));
        Game.Until(() => Levels.Current is not null);
        var barn = Levels.Current;

        Load("Nowhere");
        Game.Until(() => m_loaded == "+-");
        Expect("Failed to load \"Scenes/Nowhere\".");
        Assert.Null(Levels.Current);

        Load("Barn");
        Game.Until(() => m_loaded == "+-+");
        Assert.Equal(barn, Levels.Current);
    }

    [Fact]
    public void The_second_half_of_the_bar_belongs_to_what_the_caller_does()
    {
        var (work, ended) = (new Work(), false);
        Levels.onLoadingEnd += _ => ended = true;
        Load("Barn", work);
        Game.Until(() => m_loaded == "+");
        // Loading fills the first half and the work the second: 0.5 + 0.5 × 0.5 = 0.75. The end is
        // announced only when the work reaches 1.
        work.TaskProgress = 0.5f;
        Game.Step(10);
        Assert.Equal((0.75f, work.TaskDescription, false), (Levels.TaskProgress, Levels.TaskDescription, ended));
        work.TaskProgress = 1;
        Game.Until(() => ended);
        Assert.Equal(1, Levels.TaskProgress);
    }

    /// <summary>
    /// Two visits, because the second finds the level already built and must still show the same
    /// course.
    /// </summary>
    [Fact]
    public void The_bar_stands_until_something_has_loaded_and_never_goes_back()
    {
        for (var visit = 1; visit <= 2; visit++)
        {
            var seen = new List<float>();
            Load("Barn", new Work());
            // The condition also records the bar on each check. The work stays at 0, so the last
            // value is 0.5, and the middle one shows that the bar does not creep ahead of the
            // loading.
            Game.Until(() =>
            {
                seen.Add(Levels.TaskProgress);
                return m_loaded.Length == visit;
            });

            Assert.Equal(seen.Order(), seen);
            Assert.Equal((0, 0.5f), (seen[0], seen[^1]));
            Assert.Equal(0, seen[seen.Count / 2]);
        }
    }

    [Fact]
    public void A_new_level_ends_the_wait_for_the_last_ones_work()
    {
        var ended = new List<string>();
        Levels.onLoadingEnd += ended.Add;
        Load("Barn", new Work());
        Game.Until(() => m_loaded == "+");
        Load("Barn@Winter");
        Game.Until(() => ended.Count > 0);
        // Leaves time for the first level's end to arrive late; its work never finishes, so it
        // must not be announced at all.
        Game.Step(100);
        Assert.Equal(["Barn@Winter"], ended);
    }
}
