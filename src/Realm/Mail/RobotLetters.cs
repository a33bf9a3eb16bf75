namespace Quarnel.Realm;

/// <summary>The townsfolk write when they have had time to: a neighbour to whoever is new in town, anybody to whoever has written to him.</summary>
static class RobotLetters
{
    static readonly TimeSpan TO_A_NEWCOMER = TimeSpan.FromMinutes(10), TO_A_FRIEND = TimeSpan.FromMinutes(1);

    /// <summary>By the robot's id. Each writes one letter at a time.</summary>
    sealed class Drafts
    {
        public Dictionary<string, Draft> Letters = [];
    }

    sealed class Draft
    {
        public long Due;
        public string Title = "", Text = "";
    }

    public static void Greet(Player newcomer)
    {
        var neighbour = Robots.IdOf(newcomer.Number % Robots.COUNT);
        Begin(newcomer, neighbour, "LETTER/NEIGHBOUR_TITLE", "LETTER/NEIGHBOUR_TEXT", TO_A_NEWCOMER);
    }

    public static void Answer(Player writer, RobotCard robot, string title)
    {
        var answers = Design.Rows("RobotLetters");
        Begin(writer, robot.Id, title, answers[writer.Turn.Dice.Next(answers.Count)]["Text"], TO_A_FRIEND);
    }

    public static void Deliver(Player reader)
    {
        if (reader.Find<Drafts>() is not { } drafts) return;
        var now = reader.Turn.Millisecond;
        var latest = now + (long)TO_A_NEWCOMER.TotalMilliseconds;        // beyond it, the clock was once ahead
        foreach (var (robot, draft) in drafts.Letters.Where(draft => draft.Value.Due <= now || draft.Value.Due > latest).ToList())
        {
            drafts.Letters.Remove(robot);
            Post.SendLetter(Robots.Card(reader.Turn, robot)!, reader, draft.Title, draft.Text);
        }
    }

    static void Begin(Player reader, string robot, string title, string text, TimeSpan after) =>
        reader.Thing<Drafts>().Letters[robot] = new() { Due = reader.Turn.Millisecond + (long)after.TotalMilliseconds, Title = title, Text = text };
}
