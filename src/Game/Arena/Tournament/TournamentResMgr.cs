/*
 * Holds two sources for tournament rewards, the design sheets and the server's list, and picks
 * between them for its callers; costs come from the sheets alone. Init reads both sheets and has
 * to run before the design rows can be found. The server's rewards and free heroes arrive through
 * the setters and can change at any time, so the getters decide anew at each call.
 * ResTournamentReward and ResTournamentCost each read one sheet row and turn their things into
 * display records through Show.
 */
namespace Quarnel;

/// <summary>What a tournament costs and pays, by design and as the server has last said; its word wins.</summary>
public static class TournamentResMgr
{
    sealed class Shared
    {
        public List<ResTournamentReward> s_tournamentRewards = [];
        public List<ResTournamentCost> s_tournamentCosts = [];
        /// <summary>
        /// Null until the server's rewards are first set. Null and empty mean the same to
        /// GetTournamentRewards: the design rows are used.
        /// </summary>
        public List<TournamentRewardInfo>? s_tournamentServerRewards;
        public List<string>? s_tournamentServerFreeHeroes;
    }

    static Shared S => World.State<Shared>();

    public static void Init()
    {
        LoadRewards();
        LoadCosts();
    }

    public static void LoadRewards()
    {
        // A fresh list is put in place before reading, so loading again replaces the rows and does
        // not double them. Somebody who still holds the earlier list keeps the old rows.
        S.s_tournamentRewards = [];
        var sheet = new Spreadsheet("TournamentRewards");
        foreach (var (tab, row) in sheet.Rows)
        {
            var reward = new ResTournamentReward();
            reward.Load(sheet, tab, row);
            S.s_tournamentRewards.Add(reward);
        }
    }

    public static void LoadCosts()
    {
        S.s_tournamentCosts = [];
        var sheet = new Spreadsheet("TournamentCosts");
        foreach (var (tab, row) in sheet.Rows)
        {
            var cost = new ResTournamentCost();
            cost.Load(sheet, tab, row);
            S.s_tournamentCosts.Add(cost);
        }
    }

    public static void SetServerRewards(List<TournamentRewardInfo>? rewards)
    {
        // The rewards are copied into a list of our own, so later changes to the caller's list do
        // not show here, though the records in it are shared. Null leaves the list empty, which
        // brings the design rows back.
        var kept = S.s_tournamentServerRewards ??= [];
        kept.Clear();
        if (rewards is not null) kept.AddRange(rewards);
    }

    /// <summary>
    /// Keeps the caller's own list, unlike the rewards above; null withdraws the free heroes.
    /// </summary>
    public static void SetServerFreeHeroes(List<string>? freeHeroes) => S.s_tournamentServerFreeHeroes = freeHeroes;

    /// <summary>Lent for this tournament; none before the server has named them.</summary>
    public static List<string>? GetFreeHeroes() => S.s_tournamentServerFreeHeroes;

    /// <summary>
    /// The first row with the title wins if the sheet has several, and null means that there is
    /// none.
    /// </summary>
    public static ResTournamentCost? GetCost(TournamentTitle title) => S.s_tournamentCosts.Find(cost => cost.title == title);

    public static ResTournamentReward? GetClientTournamentRewardRes(TournamentTitle title) => S.s_tournamentRewards.Find(reward => reward.title == title);

    public static TournamentRewardInfo? GetServerReward(TournamentTitle title) => S.s_tournamentServerRewards?.Find(reward => reward.title == title);

    /// <summary>
    /// A server reward is wrapped in a new record with its own list, with name and people left at
    /// their defaults. Otherwise the design row itself is returned, so changing it would change the
    /// table.
    /// </summary>
    public static ResTournamentReward? GetTournamentReward(TournamentTitle title) =>
        GetServerReward(title) is { } server ? new() { title = title, rewards = [.. server.rewards] } : GetClientTournamentRewardRes(title);

    /// <summary>All of the server's, or else all by design; never some of each.</summary>
    public static List<ResTournamentReward> GetTournamentRewards()
    {
        // If the server names one title and the sheets have three, the result has one.
        if (S.s_tournamentServerRewards is not { Count: > 0 } server) return S.s_tournamentRewards;
        // The head count is taken from the design row of the same title. Without such a row it is
        // 0, and a total multiplied by it comes to 0 as well.
        return server.ConvertAll(static reward => new ResTournamentReward
        {
            title = reward.title, rewards = [.. reward.rewards], people = GetClientTournamentRewardRes(reward.title)?.people ?? 0,
        });
    }

    /// <summary>
    /// Null things give an empty list, so the callers need no test of their own.
    /// </summary>
    internal static List<UIGameThingInfo> Show(List<GameThingInfo>? things) => (things ?? []).ConvertAll(static thing => SnapshotUtility.Shown(thing));
}

public sealed class ResTournamentReward
{
    public TournamentTitle title { get; set; }
    public string? name { get; set; }
    public List<GameThingInfo>? rewards { get; set; }

    /// <summary>How many players get it.</summary>
    public int people { get; set; }

    public void Load(Spreadsheet sheet, string tab, int r)
    {
        // The last argument stands in for a cell without a value. Rows are not checked here, so
        // one with TRT_NONE still joins the table.
        title = sheet.GetEnum(tab, "Title", r, TournamentTitle.TRT_NONE);
        name = sheet.GetString(tab, "Name", r, "");
        people = sheet.GetInt(tab, "People", r, 0);
        rewards = sheet.GetThings(tab, r, "Reward", "Reward ID", "Reward Count");
    }

    public List<UIGameThingInfo> GetRewards() => TournamentResMgr.Show(rewards);
}

public sealed class ResTournamentCost
{
    public TournamentTitle title { get; set; }
    public List<GameThingInfo>? things { get; set; }

    public void Load(Spreadsheet sheet, string tab, int r)
    {
        title = sheet.GetEnum(tab, "Title", r, TournamentTitle.TRT_NONE);
        things = sheet.GetThings(tab, r, "Thing Type", "Thing ID", "Thing Count");
    }

    public List<UIGameThingInfo> GetGameThings() => TournamentResMgr.Show(things);
}
