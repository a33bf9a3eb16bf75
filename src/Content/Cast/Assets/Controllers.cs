using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>What every figure plays when; a figure's own controller adds its clips.</summary>
static class Controllers
{
    public const string BATTLE = "CTL_FIGURE", CITY = "CTL_WALKER", STAGE = "CTL_STAGE", CHEST = "CTL_CHEST";

    public static AnimatorAsset Battle => new()
    {
        Name = BATTLE,
        Layers =
        [
            new(
                new("Idle", "Idle", [.. Orders, new("Trans-Victory", "Victory")]),
                new("CombatReady", "CombatReady", [.. Orders, new("Trans-Victory", "Victory")]),
                new("Locomotion", "Locomotion", [.. Orders, new("CombatReady", new AnimatorCondition("Move", AnimatorTest.NotSet))]),
                new("AttackDefault01", "DefaultAttack", [.. Orders, Over("CombatReady")]),
                new("Ability01", "Ability01", [.. Orders, Over("CombatReady")]),
                new("Stun", "Stun", [.. Orders, new("StunToIdle", new AnimatorCondition("Stun", AnimatorTest.NotSet))]),
                new("StunToIdle", "StunToIdle", [.. Orders, Over("CombatReady")]),
                new("Turtle", "Turtle", [.. Orders, new("CombatReady", new AnimatorCondition("Turtle", AnimatorTest.NotSet))]),
                new("ThrowAir", "Throw", new("Die", "Die"), new("ThrowDown", "ThrowDown")),
                new("ThrowDown", "ThrowDown", Over("Down")),
                new("Down", "Down", new("Dead", "Die"), new("StandUpDown", "StandUp")),
                new("StandUpDown", "StandUp", Over("CombatReady")),
                new("Die", "Die", new("Idle", "Reset"), Over("Dead")),
                new("Dead", "Dead", new AnimatorWay("Idle", "Reset")),
                new("Trans-Victory", "ToVictory", Over("Victory")),
                new("Victory", "Victory", [.. Orders, new("Idle", "Reset")])),

            // a hit shakes the upper body, whatever the legs do
            new(new AnimatorState("Calm", ""), new AnimatorState("TakeHit", "TakeHit", Over("Calm")))
            {
                FromAny = [new("TakeHit", "TakeHit") { ToItself = true, Fade = .05f }], Weight = .6f, Bones = ["spine"]
            }
        ]
    };

    public static AnimatorAsset City => new()
    {
        Name = CITY,
        Layers =
        [
            // Every word is used up, also where he follows it already: an old "Idle" would have him slide through his next walk.
            new(new("Idle", "Idle"), new("Walk", "Walk"), new("Greet", "Victory", new AnimatorWay("Idle") { After = 1, Fade = .25f }))
            {
                FromAny = [Told("Greet", "OneTimeIdle"), Told("Idle", "Idle"), Told("Walk", "Walk")]
            }
        ]
    };

    /// <summary>Where a figure is looked at: it greets or cheers once, and waits again.</summary>
    public static AnimatorAsset Stage => new()
    {
        Name = STAGE,
        Layers =
        [
            new(
                new("Idle", "Idle"),
                new("Emote", "Emote", new AnimatorWay("Idle") { After = 1, Fade = .25f }),
                new("Trans-Victory", "ToVictory", Over("Victory")),
                new("Victory", "Victory", new AnimatorWay("Idle") { After = 1, Fade = .4f }))
            {
                FromAny = [Told("Trans-Victory", "Victory"), Told("Emote", "EmoteSummoned")]
            }
        ]
    };

    /// <summary>It stays open until it is told to wait again.</summary>
    public static AnimatorAsset Chest => new()
    {
        Name = CHEST,
        Layers = [new(new("ANM_CHS_Idle01", "Idle", new AnimatorWay("ANM_CHS_Open01", "Open")), new AnimatorState("ANM_CHS_Open01", "Victory"))]
    };

    /// <summary>What interrupts a figure, most urgent first. An order that he follows already is used up too, or it would break into his next deed.</summary>
    static AnimatorWay[] Orders =>
    [
        new("Die", "Die"), new("ThrowAir", "Throw"), new("Ability01", "Ability01") { ToItself = true },
        new("Locomotion", "MoveStart") { ToItself = true }, new("AttackDefault01", "AttackDefault") { ToItself = true, Fade = .08f },
        new("Stun", "Stun"), new("Turtle", "Turtle", new("Stun", AnimatorTest.NotSet))
    ];

    static AnimatorWay Told(string to, string word) => new(to, word) { ToItself = true, Fade = .25f };

    /// <summary>Leads on when the clip has come to its end.</summary>
    static AnimatorWay Over(string to) => new(to) { After = 1 };
}
