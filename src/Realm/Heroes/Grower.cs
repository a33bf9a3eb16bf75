namespace Quarnel.Realm;

/// <summary>A unit or an artifact as the rules of stars see it.</summary>
/// <param name="Skill">The ability levels that it gives to one of its kind.</param>
sealed record Grower(string Kind, UnitClass Class, int Star, int Level, int Exp, GameThing Marks, int Skill)
{
    public static Grower Of(MemHero unit) =>
        new(Growth.KindOf(unit.id), Growth.ClassOf(unit.id), unit.star, unit.level, unit.exp, Growth.MarkOf(unit.id), Growth.MainSkill(unit));

    public static Grower Of(Artifact artifact) =>
        new(artifact.name, UnitClass.ARTIFACT, artifact.star, artifact.level, artifact.exp, Artifacts.MarkOf(artifact), artifact.abilityLevel);

    /// <summary>What its own kind among these teach it.</summary>
    public int SkillFrom(IEnumerable<Grower> used) => used.Where(other => other.Kind == Kind).Sum(other => other.Skill);
}
