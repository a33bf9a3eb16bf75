namespace Quarnel.Realm;

/// <summary>One contest of two houses on the Heath. All of it counts in milliseconds, as the client does.</summary>
sealed class War
{
    public long Id, Start;

    /// <summary>The house that has called, then the one that was called.</summary>
    public List<WarSide> Sides = [];
    public List<WarPlace> Places = [];

    /// <summary>Up to which minute from its start the clock has been heard.</summary>
    public int Minute;

    /// <summary>0 while it is on.</summary>
    public long End, Winner;

    public bool IsOn => End == 0;

    public WarSide? SideOf(long house) => Sides.Find(side => side.House == house);

    public WarSide Other(WarSide side) => side == Sides[0] ? Sides[1] : Sides[0];

    public WarPlace? Find(string slot) => Places.Find(place => SlotOf(place) == slot);

    public string SlotOf(WarPlace place) => $"{place.Node}_{Id}";
}

sealed class WarSide
{
    public long House;

    /// <summary>Gems that beating this house brings beside the usual ones.</summary>
    public int Bonus;

    /// <summary>Those who lived there when it was called.</summary>
    public List<WarFighter> Fighters = [];

    /// <summary>By element.</summary>
    public int[] Points = new int[(int)Element.VOID + 1];

    public int Total => Points.Sum();

    public WarFighter? Find(string player) => Fighters.Find(fighter => fighter.Id == player);
}

sealed class WarFighter
{
    public string Id = "";

    /// <summary>As it was when the war began: later looks must not find another one.</summary>
    public int Power;
    public int Points;
    public bool HasFought;
}

sealed class WarPlace
{
    public string Node = "";

    /// <summary>A house, or 0.</summary>
    public long Owner;

    /// <summary>Empty where only neighbours stand.</summary>
    public string Defender = "";

    /// <summary>A real player's; townsfolk always have theirs at hand.</summary>
    public DefenderInfo? Defence;
    public int Power;
    public long Captured, ShieldedUntil;
    public int Fort, FortSteps, Captures, Held, HeldPoints;

    /// <summary>When the attacks on it began that are still on.</summary>
    public Dictionary<long, long> Attacks = [];
}

/// <summary>What a house has won on the Heath so far.</summary>
sealed class WarStanding
{
    public int Rating = Wars.FIRST_RATING;

    /// <summary>The last war, also when it is over; 0 before the first.</summary>
    public long War;

    /// <summary>The weeks in which it fought last, and for which it was paid last.</summary>
    public int Fought, Paid;
}
