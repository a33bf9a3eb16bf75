namespace Quarnel.Realm;

/// <summary>What is kept of one boss whom many fight, until he is settled.</summary>
sealed class BossLedger
{
    /// <summary>Which of his visits this is; empty before the first.</summary>
    public string Visit = "";
    public DateTimeOffset Start;
    public int Health;
    public List<WorldBossCampaignTry> Tries = [];
    public bool IsSettled;

    public WorldBossCampaignTry? Find(string player) => Tries.Find(one => one.userId == player);
}
