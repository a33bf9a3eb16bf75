/*
 * Plain data of one daily challenge, with empty strings and 0 until filled.
 */
namespace Quarnel;

public sealed partial class ResDailyChallenge
{
    public string encounterId = "";

    public string campaignId = "";
    public int abilityCD;

    public string nameKey = "";
}
