using System.Globalization;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>A hero's keepsakes. A worn one lies in his record, the others in the player's.</summary>
static class Artifacts
{
    public static SheetRow Definition(string name) => Design.Find("ArtifactDef", name) ?? throw new Refusal(ErrorCode.ARTIFACT_DEF_NOT_EXIST);

    public static Artifact New(string name, int id) =>
        new() { id = id, name = name, star = Definition(name).Int("DefaultStar", 1), level = 1, abilityLevel = 1 };

    /// <summary>Every hero is carved with a tool in his hand.</summary>
    public static void GiveTool(MemHero unit, Func<int> number)
    {
        if (unit.artifact is not null || Design.Find("HeroDef", Growth.KindOf(unit.id))?["Artifact"] is not { Length: > 0 } name) return;
        unit.artifact = New(name, number());
        unit.artifact.ownerId = unit.id;
    }

    public static GameThing MarkOf(Artifact artifact) => Growth.MarkOf(Definition(artifact.name)["HeroId"]);

    public static int LastAbilityLevel(Artifact artifact) => Design.Row("Abilities", Definition(artifact.name)["Ability"]).Int("MaxLevel");

    public static void RaiseAbility(Artifact artifact, int by) =>
        artifact.abilityLevel = Math.Min(artifact.abilityLevel + by, LastAbilityLevel(artifact));

    /// <summary>The number in "Name*12" or "12"; null for a unit's id.</summary>
    public static int? NumberIn(string id) =>
        int.TryParse(id.AsSpan(id.IndexOf('*') + 1), CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <exception cref="Refusal">He has none of that number, free or worn.</exception>
    public static Artifact Of(Player player, int? id) =>
        player.Data.artifacts.Concat(player.Heroes.Select(hero => hero.artifact)).FirstOrDefault(artifact => artifact is not null && artifact.id == id)
        ?? throw new Refusal(ErrorCode.ARTIFACT_NOT_EXIST);

    public static void Free(Player player, MemHero bearer)
    {
        if (bearer.artifact is not { } worn) return;
        worn.ownerId = "";
        player.Data.artifacts.Add(worn);
        bearer.artifact = null;
    }

    /// <summary>Takes these out of the bag, for another one to grow.</summary>
    public static List<Grower> UseUp(Player player, Artifact main, IEnumerable<int?> ids)
    {
        var used = new List<Grower>();
        foreach (var other in ids.Select(id => Of(player, id)))
        {
            if (other.like) throw new Refusal(ErrorCode.ARTIFACT_LIKED);
            if (other == main || !player.Data.artifacts.Remove(other)) throw new Refusal(ErrorCode.HERO_LOCKED);
            used.Add(Grower.Of(other));
        }
        return used;
    }
}
