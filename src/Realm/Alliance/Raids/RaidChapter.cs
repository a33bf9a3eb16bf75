namespace Quarnel.Realm;

/// <summary>What a house has done in the chapters that its members open together.</summary>
sealed class HouseRaids
{
    public List<RaidChapter> Chapters = [];

    /// <summary>Up to which the townsfolk's part has been worked out, counted from 1970; 0 for a new house.</summary>
    public long Hour;

    public RaidChapter? Find(int number) => Chapters.Find(chapter => chapter.Number == number);
}

sealed class RaidChapter
{
    public int Number;
    public AllianceRaidsState State;

    /// <summary>Towards its opening. While it is open, also the fees: whoever stands here may fight.</summary>
    public List<AllianceRaidsContribution> Gifts = [];

    public bool IsEverFinished;

    /// <summary>When it closes, or has closed.</summary>
    public DateTimeOffset End;

    /// <summary>In the order of the sheet; all of them from the opening on.</summary>
    public List<BossLedger> Bosses = [];

    public bool IsOpen => State == AllianceRaidsState.AllianceRaidsInProcess;

    public AllianceRaidsContribution? GiftOf(string player) => Gifts.Find(gift => gift.userId == player);

    public int Given => Gifts.Sum(static gift => gift.contribution);

    public void Give(string player, int amount)
    {
        if (GiftOf(player) is not { } gift) Gifts.Add(gift = new() { userId = player });
        gift.contribution += amount;
    }
}
