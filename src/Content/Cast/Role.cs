namespace Quarnel.Content;

/// <summary>A part in the game that a figure plays.</summary>
/// <param name="Stem">What the game's tables call its model, after "RIG_".</param>
/// <param name="Element">The clear colour of its element.</param>
/// <param name="Weapon">Says how it stands and strikes; see <see cref="Arms"/>.</param>
public sealed record Role(string Name, string Stem, string Element, string Weapon, Func<Figure> Make)
{
    public const int HERO_BUDGET = 2500, SOLDIER_BUDGET = 600, FAR_BUDGET = 500;

    /// <summary>For what opens: a lighter model loses what the lid covers.</summary>
    public const int WHOLE = 20_000;

    /// <summary>The kind of its model: RIG_ a figure, PFB_ a thing, WEP_ a weapon.</summary>
    public string Prefix { get; init; } = "RIG_";
    public string Asset => Prefix + Stem;

    /// <summary>Its scale in the game.</summary>
    public float Size { get; init; } = 1;

    /// <summary>Triangles of its model in battle.</summary>
    public int Budget { get; init; } = HERO_BUDGET;

    /// <summary>Stands in a crowd: its moves are baked into its corners.</summary>
    public bool IsSoldier { get; init; }

    /// <summary>What it holds is a part of its own, which can be made to glow.</summary>
    public bool ShowsToolApart { get; init; }

    /// <summary>The chapter in which players first meet it; the first one is needed to begin.</summary>
    public int Chapter { get; init; } = 1;

    /// <summary>Big figures need longer for every move.</summary>
    public float Slow => MathF.Sqrt(MathF.Max(1, Size));
}
