namespace Quarnel.Realm;

/// <summary>The townsfolk who fight a boss too. What they have done by now follows from the clock.</summary>
/// <param name="Visit">Decides who hits how hard.</param>
/// <param name="Share">Of his health, which they take evenly over his whole stay.</param>
/// <param name="Pause">Between two battles of one of them.</param>
sealed record BossCrowd(string Visit, IReadOnlyList<RobotCard> Members, double Share, TimeSpan Stay, TimeSpan Pause)
{
    readonly IReadOnlyList<double> m_weights = WeightsOf(Visit, Members.Count);

    /// <summary>The whole damage of each in turn, and his best battle.</summary>
    /// <param name="total">What all of them have done together.</param>
    public IEnumerable<(RobotCard Card, int Total, int Best)> Deeds(long total, TimeSpan since)
    {
        var battles = 1 + (int)(since / Pause);
        return Members.Select((card, index) =>
        {
            var own = total * m_weights[index];
            return (card, (int)own, (int)(own / battles * (battles > 1 ? 1.2 : 1)));
        });
    }

    static List<double> WeightsOf(string visit, int count)
    {
        var dice = FixedDice.For(visit);
        var weights = Enumerable.Range(0, count).Select(_ => 0.3 + dice.NextDouble()).ToList();
        return weights.ConvertAll(weight => weight / weights.Sum());
    }
}
