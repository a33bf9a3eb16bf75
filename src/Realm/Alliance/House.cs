namespace Quarnel.Realm;

/// <summary>An alliance. What its members are called and can do is read from themselves, never kept here.</summary>
sealed class House
{
    public long Id;
    public string Name = "", Country = "", Declaration = "", Notice = "";
    public int Logo, LevelReq, RatingReq;
    public AllianceType Type;

    public int Level = 1, Exp, Gold;
    public List<Resident> Residents = [];
    public List<Applicant> Applicants = [];

    /// <summary>Townsfolk who have been sent away do not come back.</summary>
    public HashSet<string> Refused = [];

    /// <summary>The newest of its operations, the latest first.</summary>
    public List<AllianceRecordInfo> Book = [];

    public bool WantsCommunity;

    /// <summary>Counted from 1970: up to which its life has been worked out, and when the next of the townsfolk may come.</summary>
    public long Minute, NextGuest;

    /// <summary>In this turn.</summary>
    internal bool IsCaughtUp;

    public Resident? Find(string player) => Residents.Find(resident => resident.Id == player);

    public Resident Leader => Residents.Find(static resident => resident.Position == AlliancePosition.AlliancePosLeader) ?? Residents[0];

    public bool IsFull => Residents.Count >= Houses.MostMembers;

    /// <summary>Kept by townsfolk, who decide as the clock tells them.</summary>
    public bool IsRobots => Residents.Count > 0 && Robots.Is(Leader.Number);
}

/// <summary>A member.</summary>
sealed class Resident
{
    public string Id = "";
    public AlliancePosition Position;

    /// <summary>The minute in which he came.</summary>
    public long Since;
    public int Activity;

    /// <summary>Given for the present level.</summary>
    public int Exp, Gold;

    public long Number => long.Parse(Id);
}

sealed class Applicant
{
    public string Id = "";

    /// <summary>The minute in which he asked.</summary>
    public long Since;
}
