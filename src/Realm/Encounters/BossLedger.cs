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

    /// <summary>Once no board shows them any more.</summary>
    public void ReleaseRecordings(Turn turn)
    {
        foreach (var own in Tries)
        {
            Recordings.Release(turn, own.battleId);
            own.battleId = 0;
        }
    }
}
