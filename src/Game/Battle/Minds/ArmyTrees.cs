using static Quarnel.ArmyAI;
using static Quarnel.Engine.TreeWords;

namespace Quarnel;

/// <summary>What an army does, by rank: a branch further up takes over from those below it.</summary>
static class ArmyTrees
{
    /// <summary>Longer than the half second for which one command may hold up the whole stream.</summary>
    const float PATIENCE = 0.6f;

    static readonly Var TeleportLocation = new("TeleportLocation");

    [Template("Army AI")]
    static TreeAsset Army() => new(() => Watch([.. AtRest(), .. HeldUp(), March(), .. Fighting()]));

    [Template("Teleport AI")]
    static TreeAsset Teleporter() => new(() => Watch([.. AtRest(), Jump(), .. HeldUp(), .. Fighting()]));

    /// <summary>For developers: it keeps to ranks and files, takes the pather's ways, and walks about while it has nobody to fight.</summary>
    [Template("Wanderer AI")]
    static TreeAsset Wanderer() => new(() => Watch([.. AtRest(), .. HeldUp(), .. Wandering()]));

    static TreeBranch[] AtRest() =>
    [
        // in deploy, replay and broadcast, and after the army's own end
        When(Is(k_pause)).Do(),
        // blows never kill: an army without hit points lives until this posts its death
        When(Any(Is(k_death), Not(new AiConditionHasHP()))).Do(new AiActionDeath(), Set(k_pause, true)),
    ];

    static TreeBranch[] HeldUp() =>
    [
        // above stun, turtle and retreat, which would cut it off; the flag falls last, so a second trigger cannot fire twice
        When(Is(k_activeAbility), Not(new AiConditionIsStunned()), Not(Is(k_retreat)), Not(Is(k_victory))).Do(
            Try(new AiActionActiveAbilitySelect()), Set(k_activeAbility, false)),
        When(new AiConditionIsStunned()).Do(new AiActionStun()),
        When(new AiConditionIsTurtle()).Do(new AiActionTurtle()),
        // above victory: after a time-out the losers hear both
        When(Is(k_retreat)).Do(new AiActionRetreat(), Set(k_pause, true)),
        When(Is(k_victory)).Do(new AiActionVictory(), Set(k_pause, true)),
    ];

    // The first that fits the army. Guards whom nobody reaches march after all.
    static TreeBranch March() => When(new AiConditionIsMarch()).Do(Marching());

    static TreeTask Marching() => First(
        AtMost(8, new AiActionMarchInPlace { k_noTargetPauseTime = 2 }),
        new AiActionMarchMelee { k_marchWatchdogTime = 0.5f },
        new AiActionMarchRanged { k_marchWatchdogTime = 0.5f });

    // Asked in every tick, so that its clock runs on in a fight; never into an ability that is on its way.
    static TreeBranch Jump() =>
        When(Not(Is(k_activeAbility)), new AiConditionTeleportTimer { teleportLocation = TeleportLocation }).Do(
            new AiActionTeleport { teleportLocation = TeleportLocation, k_delayTime = 0.5f },
            new AiActionClearTarget(),
            new AiActionTeleportComplete());

    static TreeBranch[] Fighting() =>
    [
        // without insisting, an archer at the edge of its range would move and stop in every frame of its cooldown
        While(new AiConditionHasTarget()).Do(
            new AiActionMoveLos { k_marchWatchdogTime = PATIENCE },
            Insist(0.25f, new AiActionAbility())),
        // the controller searches by sight on its own; this helps after half a second without a find
        When(new AiConditionNeedsTarget()).Do(First(new AiActionFindSelectiveTarget(), new AiActionForceTarget())),
    ];

    static TreeBranch[] Wandering() =>
    [
        While(new AiConditionIsMarchEnabled(), new AiConditionIsMarch()).Do(Marching()),
        While(new AiConditionHasTarget()).Do(
            First(new AiActionMoveLos { k_marchWatchdogTime = PATIENCE, inLine = true }, new AiActionMovePath()),
            Insist(0.25f, new AiActionAbility())),
        When(new AiConditionHasEnemies(), new AiConditionMustWander()).Do(First(
            new AiActionWanderTarget(),
            new AiActionWanderEnemy(),
            new AiActionWanderFriend(),
            new AiActionWanderNeedy())),
    ];
}
