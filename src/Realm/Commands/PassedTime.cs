namespace Quarnel.Realm;

/// <summary>How far developers have moved the realm's clock before the world's. It belongs to the file: no town may go back in time.</summary>
sealed class PassedTime
{
    public long Seconds;
}
