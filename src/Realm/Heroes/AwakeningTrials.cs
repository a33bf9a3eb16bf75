namespace Quarnel.Realm;

/// <summary>A player's running trials.</summary>
static class AwakeningTrials
{
    /// <summary>The client's clock rounds up, and it asks only once when its countdown ends.</summary>
    const int CLOCK_SLACK = 2;

    public sealed class RunningTrial
    {
        public AwakeningTrial Trial = new();

        /// <summary>In ten-thousandths, as the last report has told it.</summary>
        public int Progress;
    }

    sealed class RunningTrials
    {
        public List<RunningTrial> Trials = [];
    }

    public static RunningTrial? Find(Player player, string awakeningId) => Of(player).Find(running => running.Trial.awakeningId == awakeningId);

    public static IEnumerable<string> Heroes(Player player) => Of(player).Select(running => Cell(running, "HeroId"));

    public static void Begin(Player player, string awakeningId) =>
        player.Thing<RunningTrials>().Trials.Add(new() { Trial = new() { awakeningId = awakeningId, startTime = player.Turn.Second } });

    public static void End(Player player, RunningTrial running) => Of(player).Remove(running);

    public static MsgHeroAwakeningUpdateRsp List(Player player)
    {
        var list = new MsgHeroAwakeningUpdateRsp();
        list.trials.AddRange(Of(player).Select(running => Packing.Copy(running.Trial)));
        return list;
    }

    public static void Tell(Player player) => player.Push(MSG_HERO_AWAKENING_UPDATE_RSP, List(player));

    /// <summary>A trial whose time is over gives its scroll back.</summary>
    public static void DropLapsed(Player player)
    {
        foreach (var running in Of(player)) running.Trial.startTime = Math.Min(running.Trial.startTime, player.Turn.Second);        // the clock was once ahead
        var oldestStart = player.Turn.Second + CLOCK_SLACK - Design.Setting("AwakeningTrialLastHours", 168) * 3600;
        foreach (var lapsed in Of(player).FindAll(running => running.Trial.startTime <= oldestStart))
        {
            End(player, lapsed);
            player.AddItem(Cell(lapsed, "AwakeningScroll"), 1);
        }
    }

    static List<RunningTrial> Of(Player player) => player.Find<RunningTrials>()?.Trials ?? [];

    static string Cell(RunningTrial running, string column) => Design.Row("Awakening", running.Trial.awakeningId)[column];
}
