/*
 * Answers each request for a rating icon with an empty string, never null, whatever the id and
 * whether or not it is an artifact.
 */
namespace Quarnel;

public static partial class HeroStatsRating
{
    public static string GetHeroBasicAttackDamageIcon(string heroId, bool isArtifact) => "";

    public static string GetHeroBasicAttackCycleTimeIcon(string heroId, bool isArtifact) => "";

    public static string GetHeroHealthIcon(string heroId, bool isArtifact) => "";

    public static string GetHeroDefenseIcon(string heroId, bool isArtifact) => "";

    public static string GetHeroCommandIcon(string heroId, bool isArtifact) => "";
}
